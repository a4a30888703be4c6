#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "framework/views/lists/view_list_data.h"

namespace Quarvel {

/// What items are copied from: a template, or the path of one.
struct TemplateData {
  std::shared_ptr<Engine::Object> itemTemplate;
  std::string itemTemplatePath;

  BOOST_DESCRIBE_CLASS(TemplateData, (), (itemTemplate, itemTemplatePath), (), ())
};

/// Shows a list of data: below its object stands an item for each piece, copied from a template.
class GenericViewList : public Engine::Component {
 public:
  void OnCreate() override;
  void OnDestroy() override;

  HandlerList<Engine::Object&> ItemAddedAction, ItemRemovedAction;

  /// Further items come from this template.
  void LoadTemplate(const std::string& path);

  /// A new item at the end; none, and an error in the log, without a template.
  Engine::Object* AddItem();
  /// The new item's view; one that lacks it is not added.
  template <class View, class Data>
  View* AddItem(const Data& data);
  template <class View, class Data>
  void AddItems(const std::vector<Data>& items) {
    for (auto& data : items) AddItem<View>(data);
  }
  template <class View, class Data>
  void SetItems(const std::vector<Data>& items) {
    Reset();
    AddItems<View>(items);
  }

  int Count() const { return static_cast<int>(sceneObjectList.size()); }
  /// None when there is no such item.
  Engine::Object* ItemAt(int index) const;
  int IndexOf(const Engine::Object& item) const;
  /// -1 when no item answers to the id.
  template <class Id>
  int GetItemIndexById(const Id& id) const;
  template <class Id>
  Engine::Object* GetItemById(const Id& id) const {
    return ItemAt(GetItemIndexById(id));
  }
  template <class Id>
  void RemoveItemById(const Id& id) {
    RemoveItemAt(GetItemIndexById(id));
  }
  void RemoveItemAt(int index);
  void Reset();

 protected:
  // Who overrides these calls the base first.
  virtual void OnItemAdded(Engine::Object& item) { ItemAddedAction.Raise(item); }
  virtual void OnItemRemoved(Engine::Object& item, int /*index*/) { ItemRemovedAction.Raise(item); }

 private:
  void Load(TemplateData& data);
  Engine::Object* MakeItem();
  void Add(Engine::Object& item);
  void Refuse(Engine::Object& item, const std::string& missing);

  /// Of the first item, if it is another one.
  TemplateData templateDataFirst, templateData;
  /// Content may have placed some.
  std::vector<Ref<Engine::Object>> sceneObjectList;

  BOOST_DESCRIBE_CLASS(GenericViewList, (Engine::Component), (), (), (templateDataFirst, templateData, sceneObjectList))
};

template <class View, class Data>
View* GenericViewList::AddItem(const Data& data) {
  auto* item = MakeItem();
  if (!item) return nullptr;
  auto* view = item->Get<View>();
  if (!view) {
    Refuse(*item, Engine::ClassOf<View>().shortName);
    return nullptr;
  }
  Add(*item);
  if (auto* receiver = dynamic_cast<IGenericListData<Data>*>(view)) receiver->SetData(data);
  return view;
}

template <class Id>
int GenericViewList::GetItemIndexById(const Id& id) const {
  for (int i = 0; i < Count(); ++i) {
    auto* item = ItemAt(i);
    auto* identifiable = item ? item->Get<IIdentifiable<Id>>() : nullptr;
    if (identifiable && identifiable->Identify(id)) return i;
  }
  return -1;
}

}  // namespace Quarvel
