/*
 * Reads a bag from JSON text; empty text makes an empty bag.
 */
#include "shell/state/record_bag.h"

namespace RezeZedi {

using Quarvel::Data::DataObject;

bool FromText(std::string_view json, RecordBag& bag) {
  try {
    // Parsing throws before anything is assigned, so the old values survive.
    bag.values = json.empty() ? DataObject() : DataObject(Quarvel::Data::DataElement::Parse(std::string(json)));
    return true;
  } catch (const std::runtime_error&) {
    return false;
  }
}

}  // namespace RezeZedi
