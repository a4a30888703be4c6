/*
 * Keeps the list of enabled renderers and decides when a material is shared and when it is copied,
 * so that changing one renderer's look leaves the others alone.
 */
#include "engine/draw/renderer.h"

#include <algorithm>

#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/draw/texture.h"

namespace Engine {

namespace {

std::vector<Renderer*> liveRenderers;

}  // namespace

LUMO_CLASS(Renderer);

void Renderer::OnEnable() { liveRenderers.push_back(this); }

void Renderer::OnDisable() { std::erase(liveRenderers, this); }

const std::vector<Renderer*>& Renderer::Live() { return liveRenderers; }

Material& Renderer::OwnMaterial(int index) {
  const auto at = static_cast<size_t>(std::max(index, 0));
  if (at >= materials.size()) materials.resize(at + 1);
  own.resize(materials.size());
  auto& material = materials[at];
  // A material is this renderer's own only while `own` still points at it. The first call copies a
  // shared one, and later calls return that copy until another is put in its place.
  if (!material) material = std::make_shared<Material>();
  else if (own[at].lock() != material) material = material->Copy();
  own[at] = material;
  return *material;
}

void Renderer::PutInto(std::shared_ptr<Material>& shown, const std::shared_ptr<Texture>& picture,
                       const char* plainShader) const {
  const auto wanted = materials.empty() ? nullptr : materials.front();
  // What it wants may have changed since the last picture.
  if (shown && !wanted && shown->MainTexture() == picture) return;
  shown = wanted ? wanted->Copy() : std::make_shared<Material>(plainShader);
  shown->SetMainTexture(picture);
}

}  // namespace Engine
