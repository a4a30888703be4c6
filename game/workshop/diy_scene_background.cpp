#include "game/workshop/diy_scene_background.h"

#include <algorithm>

#include "engine/base/spare_time.h"
#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "shell/resources/resource_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneBackground);

namespace {

/// The room is drawn once, nearly as large as it ever comes, and not anew for each distance. Where that is much larger
/// than at first sight, it is drawn for that, too.
class RoomPicture : public Engine::Sprite {
 public:
  RoomPicture(std::shared_ptr<Sprite> value, float nearest) : drawing(std::move(value)), nearest(nearest) {
    size = drawing->size;
    pixelsPerUnit = drawing->pixelsPerUnit;
  }
  Engine::SpritePicture At(float scale) override {
    constexpr float muchLarger = 1.3f, same = 1.01f;
    const float near = nearest * static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
    if (std::exchange(screen, Engine::Screen::Size()) != Engine::Screen::Size()) far = near / muchLarger;
    far = std::min(far, scale);
    // Both are there before the camera moves; while one of them is under way, the other has to wait.
    const int refusals = Engine::SpareTime::Refusals();
    const auto picture = far < near / muchLarger ? drawing->At(far) : Engine::SpritePicture();
    if (Engine::SpareTime::Refusals() != refusals) return picture;
    const auto large = drawing->At(near);
    return scale > far * same || !picture.texture ? large : picture;
  }

 private:
  std::shared_ptr<Sprite> drawing;
  float nearest, far = 0;
  glm::ivec2 screen{0};
};

}  // namespace

void DIYSceneBackground::OnCreate() { Show(Get<Engine::Image>()->sprite); }

void DIYSceneBackground::Show(std::shared_ptr<Engine::Sprite> room) {
  if (room) Get<Engine::Image>()->sprite = std::make_shared<RoomPicture>(std::move(room), nearest);
}

void DIYSceneBackground::SwitchBackground(const std::string& path) {
  if (path == BgAssetPath) return;
  auto picture = RezeZedi::ResourceManagement::ResourceManager::Load<Engine::Sprite>(path);
  if (!picture) return;
  BgAssetPath = path;
  Show(std::move(picture));
}

void DIYSceneBackground::OnLateUpdate() {
  auto* canvas = Engine::Canvas::Of(GetObject());
  if (!canvas || !eye || !figure) return;
  // A new canvas learns the window's shape only when it is drawn.
  canvas->Update();
  const glm::vec2 screen = canvas->Get<Engine::Rect>()->Size() / 2.0f, picture = Get<Engine::Rect>()->Size() / 2.0f;
  const glm::vec3 seen = eye->WorldToScreen(figure->Position());
  glm::vec2 foot(canvas->GetObject().ToLocal(canvas->ScreenToWorld(glm::vec2(seen))));

  // As near as it must be to fill the screen, on all sides of the figure.
  const float above = picture.y - unseen - spot.y, below = picture.y + spot.y + (floor ? floor->Height() : 0);
  const float scale =
      std::max({(paintedFrom + wallBehind) / (seen.z + wallBehind), screen.y * 2 / (above + below),
                floor ? (screen.y - std::max(foot.y, -screen.y)) / above : 0,
                (screen.x + foot.x) / (picture.x + spot.x), (screen.x - foot.x) / (picture.x - spot.x)});
  foot.y = std::min(std::max(foot.y, screen.y - above * scale), below * scale - screen.y);
  GetObject().SetLocalScale(glm::vec3(scale));
  GetObject().SetLocalPosition(glm::vec3(foot - spot * scale, 0));
}

}  // namespace Game::DIY
