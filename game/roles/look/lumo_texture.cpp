/*
 * Fills new pictures with one colour and recolours existing ones pixel by pixel, working in shares
 * from 0 to 1 and rounding to bytes at the end.
 */
#include "game/roles/look/lumo_texture.h"

#include "engine/base/log.h"

namespace RezeZedi {

using Engine::PixelFormat;
using Engine::Texture;

std::shared_ptr<Texture> LumoTexture::CreateColorTexture(int width, int height, PixelFormat format,
                                                         const glm::vec4& colour) {
  if (format == PixelFormat::Half || format == PixelFormat::Float) {
    const char* name = format == PixelFormat::Half ? "Half" : "Float";
    Engine::Log::Error("LumoTexture->CreateColorTexture: texture format [{}] NOT supported.", name);
    return nullptr;
  }
  auto picture = std::make_shared<Texture>(width, height, format);
  // Rounded rather than cut off: 0.5 becomes 127.5 and then 128.
  const glm::u8vec4 pixel(glm::round(glm::clamp(colour, 0.0f, 1.0f) * 255.0f));
  picture->SetPixels(std::vector<glm::u8vec4>(static_cast<size_t>(width) * height, pixel));
  return picture;
}

void LumoTexture::BlendTextureColor(Texture& picture, const glm::vec4& colour, LumoColorBlend::BlendAlgorithm blend,
                                    float factor) {
  auto pixels = picture.Pixels();
  for (auto& pixel : pixels) {
    // The factor leaves alpha alone. A red of 0.8 with a factor of 1.5 is 1.2, which the clamp
    // below brings to 255 instead of letting it overflow a byte.
    const auto blended = blend(glm::vec4(pixel) / 255.0f, colour) * glm::vec4(glm::vec3(factor), 1);
    pixel = glm::u8vec4(glm::round(glm::clamp(blended, 0.0f, 1.0f) * 255.0f));
  }
  picture.SetPixels(pixels);
}

}  // namespace RezeZedi
