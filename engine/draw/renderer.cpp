#include "engine/draw/renderer.h"

#include <algorithm>

namespace Engine {

namespace {

std::vector<Renderer*> live;

}  // namespace

LUMO_CLASS(Renderer);

void Renderer::OnEnable() { live.push_back(this); }

void Renderer::OnDisable() {
  // Whole scenes go in the order in which they came.
  live.erase(std::remove(live.begin(), live.end(), this), live.end());
}

const std::vector<Renderer*>& Renderer::Live() { return live; }

Material& Renderer::OwnMaterial(int index) {
  const auto at = static_cast<size_t>(std::max(index, 0));
  if (at >= materials.size()) materials.resize(at + 1);
  own.resize(materials.size());
  auto& material = materials[at];
  if (!material) material = std::make_shared<Material>();
  else if (own[at] != material.get()) material = material->Copy();
  own[at] = material.get();
  return *material;
}

}  // namespace Engine
