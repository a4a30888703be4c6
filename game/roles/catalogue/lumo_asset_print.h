#pragma once

#include <string>

namespace RezeZedi {

struct LumoAssetConfigHolder;

/// All that the catalogue holds and how it is tied together, for whoever looks for what is wrong.
std::string PrintCatalogue(const LumoAssetConfigHolder& catalogue);

}  // namespace RezeZedi
