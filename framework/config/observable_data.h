#pragma once

#include <memory>
#include <vector>

#include "engine/inject/signal.h"
#include "framework/config/data_element.h"

namespace Quarvel::Data {

enum class CollectionAction { Add, Move, Remove, Replace, Reset };

/// An object or array that others can watch. Whoever changes it tells them, too: a change alone tells nobody.
template <class Collection, class Item>
class Observable : public Collection {
 public:
  using Items = std::vector<Item>;

  /// Once is enough: the same handler stands there one time.
  template <class O, class C, class... P>
  void Subscribe(O* owner, void (C::*handler)(P...)) {
    UnSubscribe(owner, handler);
    handlers->AddListener(owner, handler);
  }
  template <class O, class C, class... P>
  void UnSubscribe(O* owner, void (C::*handler)(P...)) {
    handlers->RemoveListener(owner, handler);
  }
  /// All handlers of an owner. Those of one that is gone go by themselves.
  void UnSubscribe(const Engine::Thing* owner) { handlers->RemoveListeners(owner); }

  void InvokeHandlers(CollectionAction action, const Items& newItems, const Items& oldItems) const {
    handlers->Raise(*this, action, oldItems, newItems);
  }

 private:
  using Handlers = HandlerList<DataElement, CollectionAction, Items, Items>;
  std::shared_ptr<Handlers> handlers = std::make_shared<Handlers>();
};

using ObservableDataObject = Observable<DataObject, DataElement::Pair>;
using ObservableDataArray = Observable<DataArray, DataElement>;

}  // namespace Quarvel::Data
