#include "game/profile/character_avatar_view.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/ui/image.h"
#include "game/town/game_global_data.h"

namespace Game {

LUMO_CLASS(CharacterAvatarView);

namespace {

/// The frame is a circle that stands on the picture's lower edge, a little narrower than the picture.
constexpr float frame = 0.875f;

/// Off with what lies outside of the frame's lower half.
void CutRound(Engine::Texture& picture) {
  const int width = picture.Width();
  const float radius = frame * static_cast<float>(width) / 2;
  const glm::vec2 middle(static_cast<float>(width) / 2, radius);
  auto pixels = picture.Pixels();
  for (int y = 0; y < std::min(static_cast<int>(radius), picture.Height()); ++y)
    for (int x = 0; x < width; ++x) {
      const float inside = radius - glm::distance(middle, glm::vec2(x, y) + 0.5f);
      auto& alpha = pixels[static_cast<size_t>(y) * width + x].a;
      alpha = static_cast<uint8_t>(static_cast<float>(alpha) * glm::clamp(inside, 0.0f, 1.0f));
    }
  picture.SetPixels(pixels);
}

}  // namespace

void CharacterAvatarView::OnEnable() {
  const auto path = GameGlobalData::GetTexturePersistentDataPath(GameGlobalData::CharacterAvatarImagePathForBig);
  const auto bytes = Engine::Files::Read(path);
  const auto picture = bytes ? Engine::PictureFile::Read(*bytes, path) : nullptr;
  auto& image = *Get<Engine::Image>();
  image.SetEnabled(picture != nullptr);
  if (!picture) return;
  CutRound(*picture);
  image.sprite = Engine::Sprite::Of(picture);
}

}  // namespace Game
