/*
 * Takes a square portrait and writes it to files. TakePortrait draws at double size, halves the
 * picture for smooth edges and cuts the lower part to a circle. Save is separate and is called
 * once for the small file and once for the larger ones, so that the caller can spread the work.
 */
#include "game/town/map/game_avatar_camera.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "game/town/game_global_data.h"
#include "shell/toolkit/capture/lumo_shot.h"

namespace Game {

LUMO_CLASS(GameAvatarCamera);

namespace {

/// Half as wide and high. What can't be seen has no share in the colour.
std::shared_ptr<Engine::Texture> Halved(const Engine::Texture& picture) {
  // The width serves for both directions, so the picture has to be square.
  const int wide = picture.Width(), size = wide / 2;
  const auto pixels = picture.Pixels();
  std::vector<glm::u8vec4> halved(static_cast<size_t>(size) * size);
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      const auto* first = &pixels[static_cast<size_t>(y * 2 * wide + x * 2)];
      glm::ivec3 colour(0);
      int alpha = 0;
      for (const int next : {0, 1, wide, wide + 1}) {
        // Weighted by alpha: one opaque pixel of red 200 among three clear ones stays 200, while
        // the alpha becomes (255 + 2) / 4 = 64. A plain average would darken the edges.
        colour += glm::ivec3(first[next]) * int{first[next].a};
        alpha += first[next].a;
      }
      // A block that is wholly clear keeps its zeros, which also avoids a division by zero.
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
  // Just the rows below the middle, 208 of 440, so hair above it is left whole.
  for (int y = 0; y < static_cast<int>(middle.y * static_cast<float>(size)); ++y)
    for (int x = 0; x < size; ++x) {
      const glm::vec2 point = (glm::vec2(x, y) + 0.5f) / static_cast<float>(size);
      // Distance to the rim in pixels, positive inside. Clamped to 0..1 it gives an edge one pixel
      // soft: half a pixel inside keeps half of the alpha.
      const float inside = (radius - glm::distance(point, middle)) * static_cast<float>(size);
      auto& pixel = pixels[static_cast<size_t>(y * size + x)];
      pixel.a = static_cast<uint8_t>(static_cast<float>(pixel.a) * glm::clamp(inside, 0.0f, 1.0f));
    }
  // It is shown small, too.
  const auto cut = std::make_shared<Engine::Texture>(size, size, Engine::PixelFormat::Rgba32, true);
  cut->SetPixels(pixels);
  return cut;
}

}  // namespace

std::shared_ptr<Engine::Texture> GameAvatarCamera::TakePortrait() {
  // Twice as large in place of finer edges: for those the shaders would be built again.
  constexpr int size = 440, drawn = size * 2;
  const auto picture = RezeZedi::LumoShot::Capture({Get<Engine::Camera>()}, glm::ivec2(drawn),
                                                   {glm::vec2(0), glm::vec2(drawn)}, Engine::PixelFormat::Rgba32);
  return CutShoulders(*Halved(*picture));
}

void GameAvatarCamera::Save(const Engine::Texture& portrait, bool isSmall) {
  using Data = GameGlobalData;
  const auto small = isSmall ? Halved(portrait) : nullptr;
  const auto file = Engine::PictureFile::WritePng(small ? *small : portrait);
  const auto write = [&](const char* name) {
    // An empty encoding isn't written, so it can't replace an earlier portrait.
    if (!file.empty()) Engine::Files::Write(Data::GetTexturePersistentDataPath(name), file);
  };
  if (isSmall) return write(Data::CharacterAvatarImagePathForSmall);
  // Both larger files get the same bytes, encoded once.
  write(Data::CharacterAvatarImagePath);
  write(Data::CharacterAvatarImagePathForBig);
}

}  // namespace Game
