/*
 * Dresses a character: it builds her skeleton, then hangs the renderers of each piece on it.
 * LumoRoleDressData works out which pieces a change takes off and puts on; Apply carries that out,
 * and FitTogether then adjusts the shapes of everything worn. The worn map holds the renderers
 * while data holds the order, so both have to change together. Only AddDressItem and
 * RemoveDressItem record the outfit; trying on, resetting and wearing what is saved don't.
 */
#include "game/roles/dress/lumo_role_dress.h"

#include <algorithm>

#include "engine/animate/animator.h"
#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/data/model.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_dress_item_loader.h"
#include "game/roles/dress/lumo_role_entity.h"

namespace RezeZedi {

LUMO_CLASS(LumoRoleDress);

using Engine::Log;
using Engine::Object;
using Engine::SkinnedRenderer;

namespace {

// The shared pointers keep the models alive after the loader has unloaded the piece. A model that
// couldn't be read leaves a null entry.
std::vector<std::shared_ptr<Engine::Model>> ModelsOf(LumoDressItemHolder& item) {
  std::vector<std::shared_ptr<Engine::Model>> models;
  item.LoadAsset();
  for (auto& holder : item.modelHolders) models.push_back(holder->AssetEntity);
  return models;
}

/// Wreaths and ribbons have a shape for each hair that they may lie on. A hat without them covers the top of the head.
bool LiesOnHair(const LumoDressItemModelSet& hat) {
  return std::ranges::any_of(hat.ItemRenderers, [](auto& renderer) {
    return renderer && renderer->mesh && !renderer->mesh->blendShapes.empty();
  });
}

}  // namespace

// Renderers that have been destroyed since are skipped. This alone doesn't refit the other
// clothes, which LumoRoleDress::SetActive does afterwards.
void LumoDressItemModelSet::SetIsActive(bool value) {
  isActive = value;
  for (auto& renderer : ItemRenderers)
    if (renderer) renderer->GetObject().SetActive(value);
}

void LumoRoleDress::Init(LumoRoleEntity& role) {
  LumoRoleUnitBase::Init(role);
  const auto& holder = *role.RoleHolder();
  const auto* catalogue = dynamic_cast<LumoAssetConfigHolder*>(holder.ParentHolder);
  if (!DressHolder() || !catalogue)
    return Log::Error("[{}<{}>]->Init: dress holder NOT exists!", GetObject().name, Tag());
  auto* bone = catalogue->GetItemHolder(holder.boneItemId);
  if (!bone || !BuildSkeleton(*bone))
    return Log::Error("[{}<{}>]->Init: skeleton [{}] NOT exists!", GetObject().name, Tag(), holder.boneItemId);

  // Without a skeleton Init has already returned and data stays empty, so later calls that change
  // clothes do nothing.
  data.emplace(*catalogue, holder.basicItemIds);
  WearSaved();
  isReady = true;
}

LumoRoleDressHolder* LumoRoleDress::DressHolder() const { return Owner().RoleHolder()->DressHolder; }

bool LumoRoleDress::BuildSkeleton(LumoDressItemHolder& item) {
  skeletonModels = ModelsOf(item);
  skeleton = LumoDressItemLoader::LoadItemModel(item, GetObject());
  if (!skeleton) return false;
  skeleton->GetOrAdd<Engine::Animator>();
  skeleton->Visit([&](Object& bone) {
    // The first bone of a name wins; a later one is logged and can't be found through GetBone.
    if (!bones.emplace(bone.name, &bone).second)
      Log::Error("[{}<{}>]->InitBoneDic: duplicate bone [{}] in {}", GetObject().name, Tag(), bone.name,
                 skeleton->name);
    return true;
  });
  return true;
}

// Listeners of itemChanged run in the middle of a change, and a call from one of them is dropped,
// its callback included. The callback gets the pieces asked for first, then those that were
// attached with them, each once and only if worn now. Asking for a when the change attaches b and
// a gives a, b.
void LumoRoleDress::AddDressItem(const std::vector<std::string>& itemIds, std::function<void(const ModelSets&)> then) {
  if (isChanging || !data) return;
  const auto change = data->PrepareAddDressItems(itemIds);
  Apply(change);
  Record();
  if (!then) return;
  std::vector<std::string> ids = itemIds;
  for (auto* item : change.attach) ids.push_back(item->id);
  ModelSets result;
  for (auto& itemId : ids) {
    auto* set = GetDressItem(itemId);
    if (set && std::ranges::find(result, set) == result.end()) result.push_back(set);
  }
  then(result);
}

// Pieces that aren't worn are ignored, and the callback runs even if nothing was taken off.
void LumoRoleDress::RemoveDressItem(const std::vector<std::string>& itemIds, std::function<void()> then) {
  if (isChanging || !data) return;
  std::vector<std::string> present;
  for (auto& itemId : itemIds)
    if (ItemIsDressed(itemId)) present.push_back(itemId);
  if (!present.empty()) Apply(data->PrepareRemoveDressItems(present));
  Record();
  if (then) then();
}

// Nothing is recorded, so WearSaved can bring the saved outfit back.
void LumoRoleDress::TryOn(const std::vector<std::string>& itemIds) {
  if (!isChanging && data) Apply(data->PrepareAddDressItems(itemIds));
}

void LumoRoleDress::WearSaved() {
  if (!data) return;
  std::vector<std::string> saved;
  // Without recording the list stays empty, and GetInitDressItemIds has to do without saved
  // pieces.
  if (Owner().IsDressRecordActive) saved = dressStateModel->GetRoleDressItems(Owner().DressRecordKey);
  Apply(data->PrepareOutfit(Owner().RoleHolder()->GetInitDressItemIds(std::move(saved))));
  ForgetLastWorn();
}

void LumoRoleDress::ForgetLastWorn() {
  if (data) data->ForgetLastWorn();
}

// Takes the pieces off and puts the same ones on again, which builds their renderers anew. The
// change holds catalogue pieces rather than sets, because detaching destroys the sets.
void LumoRoleDress::ResetDressItem(const std::vector<std::string>& itemIds, std::function<void()> then) {
  if (isChanging || !data) return;
  LumoRoleDressData::Change change;
  for (auto& itemId : itemIds)
    if (auto* set = GetDressItem(itemId)) change.detach.push_back(set->ItemHolder);
  change.attach = change.detach;
  Apply(change);
  if (then) then();
}

// Old pieces go before new ones come, so a piece that is in both lists is rebuilt. Fitting waits
// until the end, since each shape depends on the whole outfit.
void LumoRoleDress::Apply(const LumoRoleDressData::Change& change) {
  isChanging = true;
  for (auto* item : change.detach) Detach(*item);
  for (auto* item : change.attach) Attach(*item);
  isChanging = false;
  FitTogether();
}

void LumoRoleDress::SetActive(const ModelSets& sets, bool isActive) {
  for (auto* set : sets) set->SetIsActive(isActive);
  FitTogether();
}

// A blend shape bears the name of the renderer that it makes room for: it gets 100 while something
// worn has a renderer of that name, and 0 otherwise. UnderHat is the exception and follows whether
// an active hat covers the head. A hidden piece still counts for the others, but a hidden hat
// covers nothing.
void LumoRoleDress::FitTogether() const {
  const bool isCovered = std::ranges::any_of(GetDressItemsByCoverLayer(Game::LumoDressCoverLayer::Head_Hat),
                                             [](auto* hat) { return hat->IsActive() && !LiesOnHair(*hat); });
  for (auto* set : GetAllDressItems()) {
    // Her face has shapes of its own.
    if (set->ItemHolder->CategoryId() == "figure") continue;
    for (auto& renderer : set->ItemRenderers) {
      if (!renderer || !renderer->mesh) continue;
      // What she has sewn herself has an id of its own, and the renderers of what it was made from.
      for (auto& shape : renderer->mesh->blendShapes) {
        const bool isBeside = shape.name == "UnderHat" ? isCovered : GetRenderer(shape.name) != nullptr;
        renderer->SetWeight(shape.name, isBeside ? 100 : 0);
      }
    }
  }
}

// An old set of the same piece would be replaced without its renderers being destroyed, so a worn
// piece has to be detached first.
void LumoRoleDress::Attach(LumoDressItemHolder& item) {
  auto& set = worn[&item];
  set = std::make_unique<LumoDressItemModelSet>();
  set->ItemHolder = &item;
  set->models = ModelsOf(item);
  for (auto* model : LumoDressItemLoader::LoadItemModelList(item, GetObject())) {
    // The renderers move under the skeleton before the model that they came in is destroyed.
    for (auto& renderer : RebindModelBone(*model)) {
      renderer->GetObject().SetParent(skeleton.Get(), Engine::Keep::Local);
      renderer->GetObject().SetLayerOfAll(skeleton->layer);
      set->ItemRenderers.push_back(renderer);
    }
    GetWorld().Destroy(*model);
  }
  // By now the set is in worn and complete, so listeners can already find the piece among all that
  // is worn.
  data->AddDress(item);
  itemChanged->Dispatch(*set, true);
}

void LumoRoleDress::Detach(LumoDressItemHolder& item) {
  const auto found = worn.find(&item);
  if (found == worn.end()) return;
  // Listeners hear of it while the renderers still exist; after the erase the set is gone.
  itemChanged->Dispatch(*found->second, false);
  for (auto& renderer : found->second->ItemRenderers)
    if (renderer) GetWorld().Destroy(renderer->GetObject());
  worn.erase(found);
  data->RemoveDress(item);
}

// A missing bone is logged, but the renderer is kept all the same.
std::vector<Ref<SkinnedRenderer>> LumoRoleDress::RebindModelBone(Object& model) {
  std::vector<Ref<SkinnedRenderer>> renderers;
  for (auto* renderer : model.GetAllInChildren<SkinnedRenderer>()) {
    auto& shown = renderer->GetObject();
    for (auto& bone : renderer->BindTo(*skeleton))
      Log::Error("[{}<{}>]->RebindSmrBone: missing bone [{}] for {}", GetObject().name, Tag(), bone, shown.name);
    renderers.push_back(renderer);
  }
  if (renderers.empty())
    Log::Error("[{}<{}>]->RebindModelBone: missing smrs for model {}", GetObject().name, Tag(), model.name);
  return renderers;
}

// The whole outfit is handed over instead of the change, because UpdateRoleDressItems replaces
// what is saved under the key.
void LumoRoleDress::Record() {
  if (Owner().IsDressRecordActive) dressStateModel->UpdateRoleDressItems(Owner().DressRecordKey, GetAllDressIds());
}

// The pointer is good until the piece is detached, which a reset does too.
LumoDressItemModelSet* LumoRoleDress::GetDressItem(const std::string& itemId) const {
  for (auto& [item, set] : worn)
    if (item->id == itemId) return set.get();
  return nullptr;
}

// The order comes from data. Every piece in it needs an entry in worn, or at() throws.
ModelSets LumoRoleDress::GetAllDressItems() const {
  ModelSets all;
  if (data)
    for (auto* item : data->Worn()) all.push_back(worn.at(item).get());
  return all;
}

ModelSets LumoRoleDress::GetDressItemsByCategory(const std::string& categoryId) const {
  auto sets = GetAllDressItems();
  std::erase_if(sets, [&](auto* set) { return set->ItemHolder->CategoryId() != categoryId; });
  return sets;
}

ModelSets LumoRoleDress::GetDressItemsByCoverLayer(Game::LumoDressCoverLayer layer) const {
  auto sets = GetAllDressItems();
  std::erase_if(sets, [&](auto* set) { return !set->ItemHolder->IsCoverLayerConflicted(layer); });
  return sets;
}

std::vector<std::string> LumoRoleDress::GetAllNonMainItemIds() const {
  auto sets = GetAllDressItems();
  std::erase_if(sets, [](auto* set) { return set->ItemHolder->IsMain(); });
  return IdsOf(sets);
}

std::vector<std::string> LumoRoleDress::IdsOf(const ModelSets& sets) {
  std::vector<std::string> ids;
  for (auto* set : sets) ids.push_back(set->ItemHolder->id);
  return ids;
}

Object* LumoRoleDress::GetBone(const std::string& name) const {
  const auto found = bones.find(name);
  return found == bones.end() ? nullptr : found->second.Get();
}

// Names are searched afresh each time, as the clothes change; the first match among the worn
// pieces counts.
SkinnedRenderer* LumoRoleDress::GetRenderer(const std::string& name) const {
  for (auto& [item, set] : worn)
    for (auto& renderer : set->ItemRenderers)
      if (renderer && renderer->GetObject().name == name) return renderer.Get();
  return nullptr;
}

// The object follows the skeleton like clothing but is in neither worn nor data, so it isn't among
// the pieces that are fitted. A taken id is refused and the object left untouched.
bool LumoRoleDress::AddDressObject(const std::string& id, Object& object) {
  if (!skeleton || !dressObjects.emplace(id, &object).second) return false;
  object.SetParent(&GetObject(), Engine::Keep::Nothing);
  RebindModelBone(object);
  return true;
}

Object* LumoRoleDress::GetDressObject(const std::string& id) const {
  const auto found = dressObjects.find(id);
  return found == dressObjects.end() ? nullptr : found->second.Get();
}

// Without destroy the object is only forgotten and stays under its parent.
bool LumoRoleDress::RemoveDressObject(const std::string& id, bool destroy) {
  const auto found = dressObjects.find(id);
  if (found == dressObjects.end()) return false;
  if (destroy && found->second) GetWorld().Destroy(*found->second);
  dressObjects.erase(found);
  return true;
}

}  // namespace RezeZedi
