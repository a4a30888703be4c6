#pragma once

#include "framework/data/state_model.h"
#include "shell/state/record_bag.h"

namespace RezeZedi {

/// A saved record with a bag for anything, which it keeps in its member `SaveStr`. Every change is saved at once.
template <class T>
class RecordBagModel : public Quarvel::StateModel<T> {
 public:
  const RecordBag& Bag() const { return bag; }
  void SetData(const std::string& key, Quarvel::Data::DataElement value) {
    bag.Set(key, std::move(value));
    this->data->SaveStr = bag.ToText();
    this->Save();
  }

 protected:
  bool ValidateInit() override { return OpenBag(); }
  void PerformAfterSync() override { OpenBag(); }

 private:
  bool OpenBag() {
    if (bag.Read(this->data->SaveStr)) return true;
    this->data->SaveStr = bag.ToText();
    return this->SetAside();
  }

  RecordBag bag;
};

}  // namespace RezeZedi
