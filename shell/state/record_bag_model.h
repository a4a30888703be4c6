#pragma once

#include <optional>

#include "framework/data/state_model.h"
#include "shell/state/record_bag.h"

namespace RezeZedi {

/// A saved record with a bag for anything, which it keeps in its member `SaveStr`. Every change is saved at once.
template <class T>
class RecordBagModel : public Quarvel::StateModel<T> {
 public:
  const RecordBag& Bag() const {
    if (!bag) bag.emplace(this->data->SaveStr);
    return *bag;
  }
  void SetData(const std::string& key, Quarvel::Data::DataElement value) {
    Bag();
    bag->Set(key, std::move(value));
    this->data->SaveStr = bag->ToText();
    this->Save();
  }

 protected:
  void PerformAfterSync() override { bag.reset(); }

 private:
  mutable std::optional<RecordBag> bag;
};

}  // namespace RezeZedi
