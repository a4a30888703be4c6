#pragma once

#include "framework/data/state_model.h"
#include "shell/state/record_bag.h"

namespace RezeZedi {

/// A saved record with a bag for anything, its member `SaveStr`. Every change is saved at once.
template <class T>
class RecordBagModel : public Quarvel::StateModel<T> {
 public:
  const RecordBag& Bag() const { return this->data->SaveStr; }
  void SetData(const std::string& key, Quarvel::Data::DataElement value) {
    this->data->SaveStr.Set(key, std::move(value));
    this->Save();
  }
};

}  // namespace RezeZedi
