#include "game/workshop/diy_scene_target_group.h"

#include "engine/world/world.h"
#include "game/roles/dress/lumo_dress_item_loader.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneTargetGroup);

using Engine::Object;

Object* DIYSceneTargetGroup::LoadTargetItemGo(DIYTargetItemType type) {
  auto& model = models[type];
  const auto* dress = GetTargetItemDress(type);
  if (model || !dress || !location) return model.Get();
  auto* item = assetControl->ConfigHolder()->GetItemHolder(dress->DressId);
  model = item ? RezeZedi::LumoDressItemLoader::LoadItemModel(*item, *location) : nullptr;
  if (model) model->SetLayerOfAll(location->layer);
  return model.Get();
}

void DIYSceneTargetGroup::UnloadTargetItemGo(DIYTargetItemType type) {
  if (auto model = std::exchange(models[type], nullptr)) GetWorld().Destroy(*model);
}

void DIYSceneTargetGroup::ActivateTargetLocation(DIYTargetItemType type) {
  for (auto& [kind, model] : models)
    if (model) model->SetActive(kind == type);
}

Object* DIYSceneTargetGroup::GetPointTrans(CameraCutscene::CameraPoint point) const {
  for (auto& one : cameraPoints)
    if (one.point == point) return one.trans.Get();
  return nullptr;
}

}  // namespace Game::DIY
