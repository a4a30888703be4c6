#include "game/scenes/game_avatar_camera.h"

#include <future>

#include "engine/base/spare_time.h"
#include "engine/draw/camera.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/render_target.h"
#include "engine/files/files.h"
#include "game/data/game_global_data.h"

namespace Game {

LUMO_CLASS(GameAvatarCamera);

namespace {

/// Half as wide and high. What can't be seen has no share in the colour.
std::shared_ptr<Engine::Texture> Halved(const Engine::Texture& picture) {
  const int wide = picture.Width(), size = wide / 2;
  const auto pixels = picture.Pixels();
  std::vector<glm::u8vec4> halved(static_cast<size_t>(size) * size);
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      const auto* first = &pixels[static_cast<size_t>(y * 2 * wide + x * 2)];
      glm::ivec3 colour(0);
      int alpha = 0;
      for (const int next : {0, 1, wide, wide + 1}) {
        colour += glm::ivec3(first[next]) * int{first[next].a};
        alpha += first[next].a;
      }
      if (alpha > 0) halved[static_cast<size_t>(y * size + x)] = glm::u8vec4(colour / alpha, (alpha + 2) / 4);
    }
  const auto half = std::make_shared<Engine::Texture>(size, size);
  half->SetPixels(halved);
  return half;
}

std::shared_ptr<Engine::Texture> CutShoulders(const Engine::Texture& picture) {
  // The ground of avatar/back, as shares of its size.
  constexpr glm::vec2 middle(0.5f, 0.474f);
  constexpr float radius = 0.453f;
  const int size = picture.Width();
  auto pixels = picture.Pixels();
  for (int y = 0; y < static_cast<int>(middle.y * static_cast<float>(size)); ++y)
    for (int x = 0; x < size; ++x) {
      const glm::vec2 point = (glm::vec2(x, y) + 0.5f) / static_cast<float>(size);
      const float inside = (radius - glm::distance(point, middle)) * static_cast<float>(size);
      auto& pixel = pixels[static_cast<size_t>(y * size + x)];
      pixel.a = static_cast<uint8_t>(static_cast<float>(pixel.a) * glm::clamp(inside, 0.0f, 1.0f));
    }
  // It is shown small, too.
  const auto cut = std::make_shared<Engine::Texture>(size, size, Engine::PixelFormat::Rgba32, true);
  cut->SetPixels(pixels);
  return cut;
}

/// Whether another thread is done. Where nobody watches, what comes next doesn't hang on how fast it is.
template <class T>
bool IsReady(const std::future<T>& work) {
  if (!Engine::SpareTime::IsLimited() || work.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
    return true;
  Engine::SpareTime::Refuse();
  return false;
}

}  // namespace

Routine GameAvatarCamera::TakePortrait(std::shared_ptr<Engine::Texture>& portrait) {
  // Twice as large in place of finer edges: for those the shaders would be built again.
  constexpr int size = 440, drawn = size * 2;
  auto& camera = *Get<Engine::Camera>();
  camera.target = std::make_shared<Engine::RenderTarget>(drawn, drawn);
  // All of her, however little time is left.
  Engine::SpareTime::Begin(false);
  camera.Draw();
  const auto picture = std::make_shared<Engine::RenderTarget>(size, size);
  camera.target->CopyTo(*picture);
  camera.target = nullptr;
  // By the next frame it is painted, and nobody waits for it.
  Engine::SpareTime::Refuse();
  co_yield Engine::EndOfFrame();
  auto work = std::async(std::launch::async, [read = picture->Read()] { return CutShoulders(*read); });
  const auto isReady = [&work] { return IsReady(work); };
  co_yield Engine::Until(isReady);
  portrait = work.get();
}

Routine GameAvatarCamera::Save(std::shared_ptr<Engine::Texture> portrait) {
  using Data = GameGlobalData;
  Engine::SpareTime::Refuse();
  co_yield Engine::EndOfFrame();
  auto work = std::async(std::launch::async, [portrait] {
    return std::pair(Engine::PictureFile::WritePng(*portrait), Engine::PictureFile::WritePng(*Halved(*portrait)));
  });
  const auto isReady = [&work] { return IsReady(work); };
  co_yield Engine::Until(isReady);
  const auto [file, small] = work.get();
  const auto write = [](const char* name, const std::string& bytes) {
    if (!bytes.empty()) Engine::Files::Write(Data::GetTexturePersistentDataPath(name), bytes);
  };
  write(Data::CharacterAvatarImagePath, file);
  write(Data::CharacterAvatarImagePathForBig, file);
  write(Data::CharacterAvatarImagePathForSmall, small);
}

}  // namespace Game
