#include "game/town/map/game_avatar_camera.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "game/town/game_global_data.h"
#include "shell/toolkit/capture/lumo_shot.h"

namespace Game {

LUMO_CLASS(GameAvatarCamera);

namespace {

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

void Save(const Engine::Texture& picture, std::initializer_list<const char*> names) {
  const auto file = Engine::PictureFile::WritePng(picture);
  for (auto* name : names)
    if (!file.empty()) Engine::Files::Write(GameGlobalData::GetTexturePersistentDataPath(name), file);
}

}  // namespace

std::shared_ptr<Engine::Sprite> GameAvatarCamera::TakePortrait() {
  constexpr int size = 440, samples = 4;
  const auto picture = RezeZedi::LumoShot::Capture({Get<Engine::Camera>()}, glm::ivec2(size),
                                                   {glm::vec2(0), glm::vec2(size)}, Engine::PixelFormat::Rgba32, samples);
  const auto portrait = CutShoulders(*picture);
  Save(*portrait, {GameGlobalData::CharacterAvatarImagePath, GameGlobalData::CharacterAvatarImagePathForBig});
  Save(*portrait->Scaled(size / 2, size / 2), {GameGlobalData::CharacterAvatarImagePathForSmall});
  return Engine::Sprite::Of(portrait);
}

}  // namespace Game
