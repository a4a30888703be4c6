#include "game/workshop/diy_scene_background.h"

#include <algorithm>

#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "shell/resources/resource_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneBackground);

namespace {

/// The room is drawn once, nearly as large as it ever comes, and not anew for each step's distance.
class RoomPicture : public Engine::Sprite {
 public:
  explicit RoomPicture(std::shared_ptr<Sprite> value) : drawing(std::move(value)) {
    size = drawing->size;
    pixelsPerUnit = drawing->pixelsPerUnit;
  }
  Engine::SpritePicture At(float) override {
    constexpr float nearest = 1.25f;
    return drawing->At(nearest * static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight);
  }

 private:
  std::shared_ptr<Sprite> drawing;
};

}  // namespace

void DIYSceneBackground::SwitchBackground(const std::string& path) {
  if (path == BgAssetPath) return;
  auto picture = RezeZedi::ResourceManagement::ResourceManager::Load<Engine::Sprite>(path);
  if (!picture) return;
  BgAssetPath = path;
  Get<Engine::Image>()->sprite = std::make_shared<RoomPicture>(std::move(picture));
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
  const float scale = std::max({(paintedFrom + wallBehind) / (seen.z + wallBehind), screen.y * 2 / (above + below),
                                floor ? (screen.y - std::max(foot.y, -screen.y)) / above : 0,
                                (screen.x + foot.x) / (picture.x + spot.x), (screen.x - foot.x) / (picture.x - spot.x)});
  foot.y = std::min(std::max(foot.y, screen.y - above * scale), below * scale - screen.y);
  GetObject().SetLocalScale(glm::vec3(scale));
  GetObject().SetLocalPosition(glm::vec3(foot - spot * scale, 0));
}

}  // namespace Game::DIY
