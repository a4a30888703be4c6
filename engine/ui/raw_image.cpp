/*
 * Shows part or all of a texture as one quad over the whole rectangle, and draws nothing without a
 * texture or once it is gone.
 */
#include "engine/ui/raw_image.h"

namespace Engine {

LUMO_CLASS(RawImage);

void RawImage::SetNativeSize() {
  if (texture) GetRect().SetSize(PreferredSize());
}

glm::vec2 RawImage::PreferredSize(float) const {
  if (!texture) return GetRect().Size();
  // Only the shown part counts: 200 by 100 pixels with a uv width of 0.5 prefer 100 by 100.
  return glm::vec2(texture->Width(), texture->Height()) * glm::vec2(uv.z, uv.w);
}

void RawImage::Describe(Fingerprint& print) const { print.Add(texture.get()).Add(uv); }

void RawImage::Draw(Shape& shape, const Rect& rect, float) const {
  if (!texture || texture->IsGone()) return;
  const glm::vec2 low(uv);
  shape.Add(texture, rect.Low(), rect.High(), low, low + glm::vec2(uv.z, uv.w));
}

}  // namespace Engine
