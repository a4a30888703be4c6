/*
 * Loads, shows and destroys the models of the garment in work, at the place chosen for its kind.
 * SetCurrSceneType picks the place and UpdateDressIdByData names the garment; a new model needs
 * both. Models are kept by item type, so after a change of garment the old one is still returned
 * until that type is unloaded.
 */
#include "game/workshop/diy_scene_target_group.h"

#include <algorithm>

#include "engine/models/mesh_renderer.h"
#include "engine/world/world.h"
#include "game/roles/dress/lumo_dress_item_loader.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneTargetGroup);

using Engine::Object;

namespace {

/// As large as the box allows, with its middle in the middle of the place.
void FitInto(const glm::vec3& area, Object& model, const Object& place) {
  std::optional<Engine::Box> found;
  for (auto* part : model.GetAllInChildren<Engine::MeshRenderer>())
    found = found ? found->With(part->Bounds()) : part->Bounds();
  if (!found) return;
  // The tightest side decides, which keeps the proportions: an area of 2, 4, 3 and a model of 1,
  // 1, 1 give a scale of 2.
  const glm::vec3 room = area / found->Size();
  const float scale = std::min({room.x, room.y, room.z});
  model.SetLocalPosition(-place.ToLocal(found->Middle()) * scale);
  model.SetLocalScale(glm::vec3(scale));
}

}  // namespace

void DIYSceneTargetGroup::SetCurrSceneType(DIYSceneType type) {
  // The first match in list order wins, so a None entry hides whatever stands behind it. Without a
  // match the former target stays.
  const auto found = std::ranges::find_if(
      targets, [&](auto& one) { return one.sceneType == type || one.sceneType == DIYSceneType::None; });
  if (found != targets.end()) target = &*found;
}

Object* DIYSceneTargetGroup::LoadTargetItemGo(DIYTargetItemType type) {
  auto& model = models[type];
  const auto* dress = GetTargetItemDress(type);
  auto* location = GetTargetItemParent();
  if (model || !dress || !location) return model.Get();
  auto* item = assetControl->ConfigHolder()->GetItemHolder(dress->DressId);
  model = item ? RezeZedi::LumoDressItemLoader::LoadItemModel(*item, *location) : nullptr;
  if (!model) return nullptr;
  model->SetLayerOfAll(location->layer);
  if (target->alignAreaSize) FitInto(*target->alignAreaSize, *model, *location);
  return model.Get();
}

void DIYSceneTargetGroup::UnloadTargetItemGo(DIYTargetItemType type) {
  // The entry is emptied as well, so that the next load builds from the current garment.
  if (auto model = std::exchange(models[type], nullptr)) GetWorld().Destroy(*model);
}

void DIYSceneTargetGroup::ActivateTargetLocation(DIYTargetItemType type) {
  for (auto& [kind, model] : models)
    if (model) model->SetActive(kind == type);
}

Object* DIYSceneTargetGroup::GetPointTrans(CameraCutscene::CameraPoint point) const {
  if (!target) return nullptr;
  for (auto& one : target->cameraPoints)
    if (one.point == point) return one.trans.Get();
  return nullptr;
}

}  // namespace Game::DIY
