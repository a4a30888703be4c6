#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace RezeZedi::Localization {

/// Texts by key, one column for each language.
class TextTable {
 public:
  /// Comma-separated values with the columns' names in the first row. The two characters \n stand for a new line.
  static TextTable FromCsv(std::string_view text);
  /// Lines "key = value" of one language; those that begin with // are remarks.
  static TextTable FromLines(std::string_view text, std::string column);

  bool IsEmpty() const { return rows.empty(); }
  const std::vector<std::string>& Columns() const { return columns; }
  /// In alphabetical order.
  std::vector<std::string> Keys() const;
  /// -1 when there is none of this name.
  int ColumnOf(std::string_view name) const;
  /// None when the row is missing, or too short.
  const std::string* Find(const std::string& key, int column) const;

 private:
  void Add(std::vector<std::string> row);

  std::vector<std::string> columns;
  std::unordered_map<std::string, std::vector<std::string>> rows;
};

}  // namespace RezeZedi::Localization
