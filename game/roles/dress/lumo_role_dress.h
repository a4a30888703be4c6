#pragma once

#include <map>
#include <optional>
#include <unordered_map>

#include "engine/models/skinned_renderer.h"
#include "game/roles/catalogue/lumo_dress_cover_layer.h"
#include "game/roles/catalogue/lumo_role_dress_holder.h"
#include "game/roles/dress/lumo_role_dress_data.h"
#include "game/roles/dress/lumo_role_unit_base.h"

namespace RezeZedi {

class LumoDressStateModel;

/// A piece that somebody wears, and what shows it.
struct LumoDressItemModelSet {
  LumoDressItemHolder* ItemHolder = nullptr;
  std::vector<Ref<Engine::SkinnedRenderer>> ItemRenderers;

  bool IsActive() const { return isActive; }
  void SetIsActive(bool value);

 private:
  friend class LumoRoleDress;
  /// Whoever puts on the same need not have it read again.
  std::vector<std::shared_ptr<Engine::Model>> models;
  bool isActive = true;
};
using ModelSets = std::vector<LumoDressItemModelSet*>;

/// A piece was put on (true), or is about to come off, whoever asked for it. Whoever adds something to worn pieces does
/// it here.
struct LumoDressItemChangedSignal : Signal<LumoDressItemModelSet&, bool> {};

/// Builds somebody's skeleton and dresses it. Pieces are named by their ids in the catalogue; what else has to come off
/// or back on follows from the rules.
class LumoRoleDress : public LumoRoleUnitBase {
 public:
  void Init(LumoRoleEntity& owner) override;
  /// It has a skeleton and its first clothes.
  bool IsReady() const { return isReady; }

  // A change that is asked for in the middle of another is passed over. `then` hears what is worn of what was asked for
  // and came with it.
  void AddDressItem(const std::vector<std::string>& itemIds, std::function<void(const ModelSets&)> then = {});
  void RemoveDressItem(const std::vector<std::string>& itemIds, std::function<void()> then = {});
  void RemoveDressItemByCategory(const std::string& categoryId) { RemoveDressItem(GetDressIdsByCategory(categoryId)); }
  /// Puts on fresh copies of what is worn.
  void ResetDressItem(const std::vector<std::string>& itemIds, std::function<void()> then = {});
  /// Not recorded: `WearSaved` takes it off again.
  void TryOn(const std::vector<std::string>& itemIds);
  /// What is saved of somebody whose clothes are recorded.
  void WearSaved();
  /// What has made room for others doesn't come back when those come off.
  void ForgetLastWorn();

  bool ItemIsDressed(const std::string& itemId) const { return GetDressItem(itemId) != nullptr; }
  /// None when it isn't worn.
  LumoDressItemModelSet* GetDressItem(const std::string& itemId) const;
  ModelSets GetAllDressItems() const;
  ModelSets GetDressItemsByCategory(const std::string& categoryId) const;
  /// Those that share an area with the layer.
  ModelSets GetDressItemsByCoverLayer(Game::LumoDressCoverLayer layer) const;
  std::vector<std::string> GetAllDressIds() const { return IdsOf(GetAllDressItems()); }
  std::vector<std::string> GetDressIdsByCategory(const std::string& categoryId) const {
    return IdsOf(GetDressItemsByCategory(categoryId));
  }
  std::vector<std::string> GetAllNonMainItemIds() const;
  // Worn pieces may be out of sight for a while; they stay on.
  void SetDressItemsActiveByCategory(const std::string& categoryId, bool isActive) {
    SetActive(GetDressItemsByCategory(categoryId), isActive);
  }
  void SetDressItemsActiveByCoverLayer(Game::LumoDressCoverLayer layer, bool isActive) {
    SetActive(GetDressItemsByCoverLayer(layer), isActive);
  }
  /// They would be in the way of whoever works on hair or face.
  void SetHatAndGlassesActive(bool isActive) {
    for (auto layer : {Game::LumoDressCoverLayer::Head_Hat, Game::LumoDressCoverLayer::Head_Glasses})
      SetDressItemsActiveByCoverLayer(layer, isActive);
  }
  static std::vector<std::string> IdsOf(const ModelSets& sets);

  LumoRoleDressHolder* DressHolder() const;

  /// None when the skeleton has no such bone.
  Engine::Object* GetBone(const std::string& name) const;
  /// Of what is worn now; none when nothing has it.
  Engine::SkinnedRenderer* GetRenderer(const std::string& name) const;

  // Other things that follow the skeleton. False when the id is taken, or not there, or there is no skeleton.
  bool AddDressObject(const std::string& id, Engine::Object& object);
  Engine::Object* GetDressObject(const std::string& id) const;
  bool RemoveDressObject(const std::string& id, bool destroy = true);

 private:
  bool BuildSkeleton(LumoDressItemHolder& item);
  void Apply(const LumoRoleDressData::Change& change);
  void Attach(LumoDressItemHolder& item);
  void Detach(LumoDressItemHolder& item);
  /// A knot has no room in some hats; a wreath lies closer on short hair, and trousers go into boots. Pieces have a blend
  /// shape for each other one that changes them, with its id.
  void FitTogether() const;
  /// Its skinned parts follow the skeleton from now on.
  std::vector<Ref<Engine::SkinnedRenderer>> RebindModelBone(Engine::Object& model);
  void Record();
  void SetActive(const ModelSets& sets, bool isActive);

  std::optional<LumoRoleDressData> data;
  std::map<LumoDressItemHolder*, std::unique_ptr<LumoDressItemModelSet>> worn;
  std::unordered_map<std::string, Ref<Engine::Object>> bones;
  std::map<std::string, Ref<Engine::Object>> dressObjects;
  Ref<Engine::Object> skeleton;
  std::vector<std::shared_ptr<Engine::Model>> skeletonModels;
  bool isReady = false, isChanging = false;

  Inject<LumoDressStateModel> dressStateModel;
  Inject<LumoDressItemChangedSignal> itemChanged;

  BOOST_DESCRIBE_CLASS(LumoRoleDress, (LumoRoleUnitBase), (), (), ())
};

}  // namespace RezeZedi
