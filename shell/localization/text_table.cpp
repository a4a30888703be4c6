/*
 * Reads texts from CSV or from lines of one language into a map from key to cells, and finds a
 * cell by key and column number. Both readers cut row after row off the front of a view and pass
 * it to Add. Add takes the key off, so that the first cell left belongs to the first language.
 * Rows may be shorter than the list of columns; Find answers null there.
 */
#include "shell/localization/text_table.h"

#include <algorithm>

#include "engine/base/log.h"

namespace RezeZedi::Localization {
namespace {

std::string Unescaped(std::string_view text) {
  std::string result;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text.substr(i, 2) == "\\n") {
      result += '\n';
      // Skips the second character of the pair, so the four characters a\nb become three.
      ++i;
    } else {
      result += text[i];
    }
  }
  return result;
}

std::string_view Trimmed(std::string_view text) {
  // Lines are split at '\n' alone, so the '\r' of a Windows line end is still there to be trimmed.
  const auto first = text.find_first_not_of(" \t\r");
  return first == text.npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

/// Takes one row off the text. An empty last cell is none.
std::vector<std::string> TakeRow(std::string_view& text) {
  std::vector<std::string> row;
  std::string cell;
  bool quoted = false;
  std::size_t at = 0;
  for (; at < text.size(); ++at) {
    const char letter = text[at];
    // Applies within quotes too, so a line break in a cell is a single '\n'.
    if (letter == '\r' && text.substr(at, 2) == "\r\n") continue;
    if (quoted) {
      // In quotes, commas and line breaks belong to the cell. A doubled quote gives one: "say
      // ""hi""" is read as say "hi".
      if (letter != '"') cell += letter;
      else if (text.substr(at, 2) == "\"\"") cell += text[at++];
      else quoted = false;
    } else if (letter == '"') {
      quoted = true;
    } else if (letter == ',') {
      row.push_back(Unescaped(std::exchange(cell, {})));
    } else if (letter == '\n' || letter == '\r') {
      break;
    } else {
      cell += letter;
    }
  }
  if (!cell.empty()) row.push_back(Unescaped(cell));
  // Drops the line break as well. The last row may have none, and a view must not be cut by more
  // than its length.
  text.remove_prefix(std::min(at + 1, text.size()));
  return row;
}

}  // namespace

TextTable TextTable::FromCsv(std::string_view text) {
  TextTable table;
  auto header = TakeRow(text);
  while (header.empty() && !text.empty()) header = TakeRow(text);
  // A header needs the key's cell and at least one language; otherwise the table stays empty.
  if (header.size() < 2) return table;
  table.columns.assign(header.begin() + 1, header.end());
  while (!text.empty()) table.Add(TakeRow(text));
  return table;
}

TextTable TextTable::FromLines(std::string_view text, std::string column) {
  TextTable table;
  table.columns = {std::move(column)};
  while (!text.empty()) {
    const auto line = text.substr(0, text.find('\n'));
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    // Only the first sign divides: "txt_sum = a = b" has the key "txt_sum" and the value "a = b".
    const auto equals = line.find('=');
    if (line.starts_with("//") || equals == line.npos) continue;
    const auto value = Trimmed(line.substr(equals + 1));
    if (!value.empty()) table.Add({std::string(Trimmed(line.substr(0, equals))), Unescaped(value)});
  }
  return table;
}

void TextTable::Add(std::vector<std::string> row) {
  if (row.size() < 2 || row[0].empty()) return;
  // A copy, because the erasing below moves the other cells forward over the first.
  const std::string key = row[0];
  row.erase(row.begin());
  // The later row replaces the earlier one, and the warning tells of it.
  if (!rows.insert_or_assign(key, std::move(row)).second)
    Engine::Log::Warning("Localization key '{}' is already present", key);
}

std::vector<std::string> TextTable::Keys() const {
  std::vector<std::string> keys;
  for (auto& [key, texts] : rows) keys.push_back(key);
  // The map has no fixed order; sorting gives the same one each time.
  std::sort(keys.begin(), keys.end());
  return keys;
}

int TextTable::ColumnOf(std::string_view name) const {
  const auto found = std::find(columns.begin(), columns.end(), name);
  return found == columns.end() ? -1 : static_cast<int>(found - columns.begin());
}

const std::string* TextTable::Find(const std::string& key, int column) const {
  const auto row = rows.find(key);
  const bool has = column >= 0 && row != rows.end() && static_cast<std::size_t>(column) < row->second.size();
  // Points into the table, so it must not be kept once the table is replaced.
  return has ? &row->second[static_cast<std::size_t>(column)] : nullptr;
}

}  // namespace RezeZedi::Localization
