/*
 * Simulates a phone camera by moving a window over a still drawing. `Open` draws the picture
 * somewhat larger than the camera's own size, and `Take` copies a part of it that shifts with
 * time. `Upload` drives this: a new picture is taken only while the camera plays and the pause
 * since the last one is over.
 */
#include "engine/device/device_camera.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/sprite_table.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

constexpr int longSide = 640, shortSide = 480;
// How much more the view holds than one picture shows.
constexpr int sway = 24;

}  // namespace

std::vector<DeviceCamera::Lens>& DeviceCamera::All() {
  static std::vector<Lens> all{{"Camera 0", false, "art/intro-2.svg"}, {"Camera 1", true, "art/intro-1.svg"}};
  return all;
}

// At least one picture a second, so that 0 or less can't divide by zero or give a negative pause.
DeviceCamera::DeviceCamera(int width, int height, int picturesPerSecond)
    : Texture(width, height), pause(Clock::Length(1.0 / std::max(picturesPerSecond, 1))) {}

std::shared_ptr<DeviceCamera> DeviceCamera::Open(const std::string& lens, int width, int height,
                                                 int picturesPerSecond) {
  const auto& all = All();
  const auto found = std::find_if(all.begin(), all.end(), [&](auto& one) { return one.name == lens; });
  if (found == all.end()) {
    Log::Error("The phone has no camera \"{}\"", lens);
    return nullptr;
  }
  // Only the wanted shape counts: taller than wide gives 480 by 640, anything else, a square too,
  // 640 by 480.
  const bool upright = height > width;
  std::shared_ptr<DeviceCamera> camera(
      new DeviceCamera(upright ? shortSide : longSide, upright ? longSide : shortSide, picturesPerSecond));
  camera->name = lens;
  const auto source = ReadPicture(found->view);
  const auto size = source ? PictureFile::SvgSize(source->bytes, found->view) : std::nullopt;
  // Without a readable drawing the camera still opens, but `view` stays empty and `Take` does
  // nothing.
  if (size) {
    // The larger of the two scales, so that both sides are covered. For 640 by 480 the view needs
    // 688 by 528; a drawing of 344 by 528 gives 2 and 1, and is drawn at 688 by 1056.
    const float scale = std::max((camera->width + 2 * sway) / size->x, (camera->height + 2 * sway) / size->y);
    const glm::ivec2 whole(glm::ceil(*size * scale));
    camera->view = PictureFile::DrawSvg(source->bytes, whole.x, whole.y, found->view);
    // Whoever is quicker than the first drawn frame has a photo, too.
    camera->Take(0);
  }
  return camera;
}

void DeviceCamera::Upload() const {
  const auto now = World::Exists() ? World::Get().clock.FrameReal() : Nanoseconds(0);
  // Being looked at is what makes a camera take pictures.
  auto& self = const_cast<DeviceCamera&>(*this);
  if (IsPlaying() && now >= next) {
    // Counted from now, so pictures missed in a slow frame aren't made up for.
    self.next = now + pause;
    self.Take(Clock::Seconds(now));
  }
  Texture::Upload();
}

void DeviceCamera::Take(double seconds) {
  if (!view) return;
  const glm::ivec2 room(view->Width() - width, view->Height() - height);
  // `room` is at least 48 each way, so its half plus or minus 24 never leaves the view. The two
  // speeds differ to keep the sway off a straight line.
  const glm::ivec2 from = room / 2 + glm::ivec2(sway * std::sin(seconds * 0.9), sway * std::sin(seconds * 1.3 + 1));
  const auto seen = view->Pixels();
  // Row by row, because the view's rows are longer than the picture's.
  for (int row = 0; row < height; ++row)
    SetBlock(0, row, width, 1, {&seen[static_cast<size_t>(from.y + row) * view->Width() + from.x], size_t(width)});
}

}  // namespace Engine
