#pragma once

#include "engine/draw/texture.h"
#include "game/roles/look/lumo_color_blend.h"

namespace RezeZedi {

/// Plain pictures, and pictures that are dyed all over.
struct LumoTexture {
  /// None, and an error, for a format other than `Alpha8`, `Rgb24` and `Rgba32`.
  static std::shared_ptr<Engine::Texture> CreateColorTexture(int width, int height, Engine::PixelFormat format,
                                                             const glm::vec4& colour);
  /// Each pixel is blended with the colour and made lighter or darker by the factor.
  static void BlendTextureColor(Engine::Texture& picture, const glm::vec4& colour, LumoColorBlend::BlendAlgorithm blend,
                                float factor);
  static void BlendTextureColorHSL(Engine::Texture& picture, const glm::vec3& hsl, LumoColorBlend::BlendAlgorithm blend,
                                   float factor) {
    BlendTextureColor(picture, LumoColorConvert::Hsl2Rgb(hsl), blend, factor);
  }
};

}  // namespace RezeZedi
