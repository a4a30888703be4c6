#include "shell/state/record_bag.h"

namespace RezeZedi {

using Quarvel::Data::DataElement;
using Quarvel::Data::DataObject;

RecordBag::RecordBag(const std::string& json) : values(json.empty() ? DataObject() : DataElement::Parse(json)) {}

}  // namespace RezeZedi
