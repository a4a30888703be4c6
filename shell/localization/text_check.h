#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace RezeZedi::Localization {

/// Says which texts of a table lack a language: the cell is empty, or a sentence was left in English.
std::vector<std::string> CheckTexts(std::string_view csv);

}  // namespace RezeZedi::Localization
