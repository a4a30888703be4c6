/*
 * Keeps the list of items in step with the objects made below it. An item is instantiated by
 * MakeItem, recorded by Add and then announced through OnItemAdded; removal announces first, then
 * destroys and erases. Indexes are positions in the list, so they shift when an earlier item goes.
 */
#include "framework/views/lists/generic_view_list.h"

#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(GenericViewList);

void GenericViewList::OnCreate() {
  Load(templateDataFirst);
  Load(templateData);
  // A copy, because a listener that adds or removes items would upset a loop over the list itself.
  const auto placed = sceneObjectList;
  for (auto& item : placed) OnItemAdded(*item);
}

void GenericViewList::OnDestroy() { Reset(); }

void GenericViewList::Load(TemplateData& data) {
  // A template that is set wins over the path.
  if (data.itemTemplate || data.itemTemplatePath.empty()) return;
  auto application = GameApplication::InstanceIfAny();
  if (!application) return;
  data.itemTemplate = application->AssetManager().GetResource<Engine::Object>(data.itemTemplatePath);
  if (!data.itemTemplate)
    CoreLogger::LogError("GenericViewList", "LoadTemplate cannot find template " + data.itemTemplatePath);
}

void GenericViewList::LoadTemplate(const std::string& path) {
  // A path that failed to load before is tried again.
  if (path == templateData.itemTemplatePath && templateData.itemTemplate) return;
  templateData = {nullptr, path};
  Load(templateData);
}

Engine::Object* GenericViewList::MakeItem() {
  // Decided by an empty list, so after Reset the next item comes from the first template again.
  const auto& data = sceneObjectList.empty() && templateDataFirst.itemTemplate ? templateDataFirst : templateData;
  if (!data.itemTemplate) {
    CoreLogger::LogError("GenericViewList", "AddItemGo missing template");
    return nullptr;
  }
  return &GetWorld().Instantiate(*data.itemTemplate, &GetObject());
}

Engine::Object* GenericViewList::AddItem() {
  auto* item = MakeItem();
  if (item) Add(*item);
  return item;
}

void GenericViewList::Add(Engine::Object& item) {
  // Recorded before it is announced, so that listeners can already find its index.
  sceneObjectList.emplace_back(item);
  OnItemAdded(item);
}

void GenericViewList::Refuse(Engine::Object& item, const std::string& missing) {
  CoreLogger::LogError("GenericViewList", "AddItem " + item.name + " missing component " + missing);
  // The copy already stands below the list, though it was never recorded or announced.
  GetWorld().Destroy(item);
}

Engine::Object* GenericViewList::ItemAt(int index) const {
  return index >= 0 && index < Count() ? sceneObjectList[static_cast<size_t>(index)].Get() : nullptr;
}

int GenericViewList::IndexOf(const Engine::Object& item) const {
  for (int i = 0; i < Count(); ++i)
    if (ItemAt(i) == &item) return i;
  return -1;
}

void GenericViewList::RemoveItemAt(int index) {
  if (index < 0 || index >= Count()) return;
  if (auto* item = ItemAt(index)) {
    // Listeners still meet a living item at its old index, and Count still includes it.
    OnItemRemoved(*item, index);
    GetWorld().Destroy(*item);
  }
  sceneObjectList.erase(sceneObjectList.begin() + index);
}

// Goes from the end, so no remaining item changes its index on the way.
void GenericViewList::Reset() {
  while (!sceneObjectList.empty()) RemoveItemAt(Count() - 1);
}

}  // namespace Quarvel
