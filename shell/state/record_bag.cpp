#include "shell/state/record_bag.h"

#include "engine/base/log.h"

namespace RezeZedi {

using Quarvel::Data::DataObject;

bool RecordBag::Read(const std::string& json) {
  try {
    values = json.empty() ? DataObject() : DataObject(Quarvel::Data::DataElement::Parse(json));
    return true;
  } catch (const std::runtime_error& error) {
    Engine::Log::Error("The values of a record can't be read: {}", error.what());
    return false;
  }
}

}  // namespace RezeZedi
