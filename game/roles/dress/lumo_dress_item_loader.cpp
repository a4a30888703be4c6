/*
 * Turns a catalogue piece into objects in the world. The piece's assets are loaded, each model
 * that could be read is instantiated under the parent and given its materials, and the assets are
 * unloaded again.
 */
#include "game/roles/dress/lumo_dress_item_loader.h"

#include "engine/models/mesh_renderer.h"
#include "engine/world/world.h"

namespace RezeZedi {

using Engine::Object;
using Engine::Renderer;

namespace {

// Without a single loaded material the model keeps its own, and no renderer is removed either.
// Otherwise renderers that targetSmrs doesn't name are destroyed with their objects; an empty
// targetSmrs keeps them all.
void ApplyMaterials(const LumoAssetModelHolder& holder, Object& model) {
  std::vector<std::shared_ptr<Engine::Material>> materials;
  for (auto& one : holder.materialHolders)
    if (one->AssetEntity) materials.push_back(one->AssetEntity);
  if (materials.empty()) return;
  const auto& targets = holder.targetSmrs;
  for (auto* renderer : model.GetAllInChildren<Renderer>()) {
    auto& shown = renderer->GetObject();
    if (targets.empty() || std::ranges::find(targets, shown.name) != targets.end())
      LumoDressItemLoader::UpdateRendererMaterials(*renderer, materials, holder.trimMaterials);
    else Engine::World::Get().Destroy(shown);
  }
}

}  // namespace

std::vector<Object*> LumoDressItemLoader::LoadItemModelList(LumoDressItemHolder& item, Object& parent) {
  std::vector<Object*> models;
  item.LoadAsset();
  for (auto& holder : item.modelHolders) {
    if (!holder->AssetEntity) continue;
    auto& model = Engine::InstantiateModel(*holder->AssetEntity, &parent);
    // Numbers count the models made, not the holders: if the second of three can't be read, the
    // names end in _0 and _1.
    model.name = item.id + "_" + std::to_string(models.size());
    ApplyMaterials(*holder, model);
    models.push_back(&model);
  }
  item.UnloadAsset();
  return models;
}

Object* LumoDressItemLoader::LoadItemModel(LumoDressItemHolder& item, Object& parent) {
  const auto models = LoadItemModelList(item, parent);
  return models.empty() ? nullptr : models.front();
}

void LumoDressItemLoader::UpdateRendererMaterials(Renderer& renderer,
                                                  std::vector<std::shared_ptr<Engine::Material>> materials, bool trim) {
  const auto* shown = dynamic_cast<Engine::MeshRenderer*>(&renderer);
  // Three materials on a mesh of two parts become two. The minimum keeps a shorter list from being
  // padded with null materials.
  if (trim && shown && shown->mesh) materials.resize(std::min(materials.size(), shown->mesh->subMeshes.size()));
  renderer.materials = std::move(materials);
}

}  // namespace RezeZedi
