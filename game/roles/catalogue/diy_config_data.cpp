/*
 * Reads the workshop's documents on demand and keeps them. Init has to run first, as it reads the
 * paths by which the scene and step documents are found under their enum's name. A document once
 * read stays in its slot, so later calls return the same object; one that couldn't be read leaves
 * the slot empty, and the next request tries again.
 */
#include "game/roles/catalogue/diy_config_data.h"

#include "engine/classes/enum_names.h"
#include "shell/load/lumo_data.h"

namespace Game::DIY {

using RezeZedi::LumoData;

namespace {

// Gives null both for a name without a path and for a document that can't be read.
template <class T>
std::shared_ptr<T> ReadDocument(const std::map<std::string, std::string>& paths, const std::string& name) {
  const auto path = paths.find(name);
  if (path == paths.end()) return nullptr;
  auto read = LumoData::LoadFromJsonResource<T>(path->second);
  return read ? std::make_shared<T>(std::move(*read)) : nullptr;
}

}  // namespace

const DIYItemDressData* DIYItemData::GetDressData(DIYTargetItemType type) const {
  for (auto& dress : DressDatas)
    if (dress.ItemType == type) return &dress;
  return nullptr;
}

const DIYMeshCutData* DIYItemData::GetCutData(const std::string& rendererName) const {
  const auto found = CutDatas.find(rendererName);
  return found == CutDatas.end() ? nullptr : &found->second;
}

const DIYItemData* DIYSceneConfigData::GetItemData(const std::string& id) const {
  for (auto& [key, item] : ItemDatas)
    if (key == id) return &item;
  return nullptr;
}

void DIYConfigData::Init() {
  paths = LumoData::LoadFromJsonResource<Paths>(CONFIG_ASSET_PATH).value_or(Paths());
  // Needs `paths` from the line above. If either document can't be read, its empty default makes
  // the look-ups give none.
  backgrounds = LumoData::LoadFromJsonResource<std::vector<DIYStepBackgroundData>>(paths.BackgroundConfigAssetPath)
                    .value_or(std::vector<DIYStepBackgroundData>());
}

const DIYSceneConfigData* DIYConfigData::GetSceneConfigData(DIYSceneType type) { return EditSceneConfigData(type); }

DIYSceneConfigData* DIYConfigData::EditSceneConfigData(DIYSceneType type) {
  // Creates an empty slot for a type asked for the first time. Editing and reading share the
  // object in it, so changes show at once.
  auto& scene = scenes[type];
  if (!scene) scene = ReadDocument<DIYSceneConfigData>(paths.SceneConfigAssetPaths, Engine::NameOf(type));
  return scene.get();
}

template <class T>
const T* DIYConfigData::Read(std::shared_ptr<T>& kept, DIYStepType step) {
  if (!kept) kept = ReadDocument<T>(paths.StepConfigAssetPaths, Engine::NameOf(step));
  return kept.get();
}
// The template's body is only in this file, while the header's inline getters call it from
// elsewhere: a new type of step document needs its own line here.
template const DIYCutConfigData* DIYConfigData::Read(std::shared_ptr<DIYCutConfigData>&, DIYStepType);
template const DIYPatternConfigData* DIYConfigData::Read(std::shared_ptr<DIYPatternConfigData>&, DIYStepType);
template const DIYPaintConfigData* DIYConfigData::Read(std::shared_ptr<DIYPaintConfigData>&, DIYStepType);
template const DIYDecorationConfigData* DIYConfigData::Read(std::shared_ptr<DIYDecorationConfigData>&, DIYStepType);

const DIYStepBackgroundData* DIYConfigData::GetBackgroundData(DIYStepType type) {
  for (auto& background : backgrounds)
    if (background.StepType == type) return &background;
  return nullptr;
}

}  // namespace Game::DIY
