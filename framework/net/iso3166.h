#pragma once

#include <string_view>
#include <vector>

struct ISO3166Country {
  const char *Name, *Alpha2, *Alpha3;
  int NumericCode;
};

/// The countries of the world, by the codes of the standard. Some share a name, none a code.
struct ISO3166 {
  static const std::vector<ISO3166Country>& Collection();
  /// None for a code that there isn't.
  static const ISO3166Country* FromAlpha2(std::string_view code);
};
