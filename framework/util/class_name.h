#pragma once

#include <string>
#include <typeindex>

namespace Quarvel {

/// "ModalityManager": what the log calls a class.
std::string ClassNameOf(std::type_index type);

}  // namespace Quarvel
