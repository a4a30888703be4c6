/*
 * Unpacks the bag on first use, then writes it back into the record and saves with each change.
 */
#include "shell/state/lumo_global_record_model.h"

namespace RezeZedi {

const RecordBag& LumoGlobalRecordModel::Bag() const {
  if (!bag) bag.emplace(data->SaveStr);
  return *bag;
}

void LumoGlobalRecordModel::SetData(const std::string& key, Quarvel::Data::DataElement value) {
  // Called only to fill `bag`, which the next line dereferences.
  Bag();
  bag->Set(key, std::move(value));
  data->SaveStr = bag->ToText();
  Save();
}

}  // namespace RezeZedi
