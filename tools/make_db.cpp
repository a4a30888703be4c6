// make_db FOLDER FILE: makes the database that the game is shipped with from FOLDER/schema.sql and one file of rows a
// table. The file bears a mark of these: by it the game sees that a player's database was made from others.

#include <SQLiteCpp/SQLiteCpp.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

static std::string ReadFile(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw std::runtime_error("there is no such file");
  return {std::istreambuf_iterator<char>(file), {}};
}

/// The value of one column, which is called after its table: "state_data" is `data`.
static std::string ValueOf(const Json& row, const std::string& column) {
  const bool isWholeRow = column == "data" && !row.contains("data");
  const Json& value = isWholeRow ? row : row.at(column);
  return value.is_string() ? value.get<std::string>() : value.dump();
}

static void AddRows(SQLite::Database& database, const std::string& table, const Json& rows) {
  std::vector<std::string> columns;
  std::string names, places;
  SQLite::Statement column(database, "SELECT name FROM pragma_table_info(?) WHERE dflt_value IS NULL");
  column.bind(1, table);
  while (column.executeStep()) {
    const std::string name = column.getColumn(0);
    columns.push_back(name.substr(table.size() + 1));
    names += (names.empty() ? "" : ", ") + name;
    places += places.empty() ? "?" : ", ?";
  }
  SQLite::Statement insert(database, "INSERT INTO " + table + " (" + names + ") VALUES (" + places + ")");
  for (const Json& row : rows) {
    for (size_t at = 0; at < columns.size(); ++at) insert.bind(static_cast<int>(at) + 1, ValueOf(row, columns[at]));
    insert.exec();
    insert.reset();
  }
}

/// The same for the same texts, on every machine.
static void AddToMark(uint32_t& mark, const std::string& text) {
  for (const unsigned char byte : text) mark = (mark ^ byte) * 16777619;
}

int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "make_db FOLDER FILE\n";
    return 2;
  }
  const fs::path folder = arguments[1], target = arguments[2], beside = target.string() + ".new";
  fs::path reading = folder / "schema.sql";
  try {
    fs::create_directories(target.parent_path());
    fs::remove(beside);
    {
      SQLite::Database database(beside.string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE);
      SQLite::Transaction transaction(database);
      uint32_t mark = 2166136261;
      const auto read = [&] {
        const std::string text = ReadFile(reading);
        AddToMark(mark, text);
        return text;
      };
      database.exec(read());
      std::vector<std::string> tables;
      for (SQLite::Statement table(database, "SELECT name FROM sqlite_master WHERE type = 'table'");
           table.executeStep();)
        tables.push_back(table.getColumn(0));
      for (const auto& table : tables) {
        reading = folder / (table + ".json");
        AddRows(database, table, Json::parse(read()));
      }
      database.exec("PRAGMA user_version = " + std::to_string(static_cast<int32_t>(mark)));
      transaction.commit();
    }
    fs::rename(beside, target);
  } catch (const std::exception& error) {
    std::cerr << reading.string() << ": " << error.what() << '\n';
    return 1;
  }
}
