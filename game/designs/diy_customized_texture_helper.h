#pragma once

#include "engine/models/skinned_renderer.h"

namespace Engine {
class Texture;
}

namespace Game::DIY::Customized {

/// The pictures of a garment: those on its cloth, and one of itself.
struct DIYCustomizedTextureHelper {
  using Renderers = std::vector<Ref<Engine::SkinnedRenderer>>;
  using Textures = std::vector<std::shared_ptr<Engine::Texture>>;

  /// One for each material of one renderer after the other; none where it has only its colour.
  static Textures GenerateTextureDatas(const Renderers& garment);
  /// Puts them on another copy. Where there is none, it stays as it is.
  static void AddTextures(const Textures& textures, const Renderers& garment);

  /// From the front, on clear ground, so many pixels high and wide. None where nothing can be drawn.
  static std::shared_ptr<Engine::Texture> CaptureDressIcon(Engine::Object& garment, int size);
};

}  // namespace Game::DIY::Customized
