/*
 * Reads picture files from the content and applies what art/sprites.json says about them. The
 * table is read once, at first need, and kept for the rest of the run. ReadPicture splits the
 * colour family off the name, lets Dye swap the colours in the file's text, and then looks up the
 * border by the bare name.
 */
#include "engine/draw/sprite_table.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <array>
#include <cctype>
#include <map>

#include "engine/base/log.h"
#include "engine/files/content_files.h"

namespace Engine {

namespace {

constexpr auto tablePath = "art/sprites.json";

/// What an artist says about the pictures beside them.
struct SpriteTable {
  // Light, main and edge of each family.
  std::map<std::string, std::array<std::string, 3>> colours;
  std::map<std::string, std::array<float, 4>> borders;
  // The family that drawings are made in.
  std::string drawnIn;

  static const SpriteTable& Get() {
    static const SpriteTable table = Read();
    return table;
  }

 private:
  static SpriteTable Read() {
    SpriteTable table;
    const auto text = ContentFiles::Read(tablePath);
    // Without the file the table stays empty: no borders, and each wish for a colour family is
    // logged as unknown.
    if (!text) return table;
    try {
      const auto json = nlohmann::json::parse(*text);
      // Each part is stored as soon as it is read, so an error in a later one leaves the earlier
      // ones in use.
      table.drawnIn = json.at("drawnIn");
      table.colours = json.at("colours");
      table.borders = json.at("borders");
    } catch (const nlohmann::json::exception& error) {
      Log::Error("{} can't be read: {}", tablePath, error.what());
    }
    return table;
  }
};

// Only the first is raised to a capital, so the table must write the colours of the drawn family
// in capitals.
bool IsSame(char a, char b) { return std::toupper(static_cast<unsigned char>(a)) == b; }

void Dye(std::string& text, const std::string& family, const std::string& file) {
  const auto& table = SpriteTable::Get();
  const auto from = table.colours.find(table.drawnIn), to = table.colours.find(family);
  if (from == table.colours.end() || to == table.colours.end()) {
    Log::Error("Picture \"{}\": there is no colour family \"{}\"", file, family);
    return;
  }
  // The search goes on behind the # just handled, so a colour that was put in is not dyed again.
  for (size_t hash = text.find('#'); hash != std::string::npos; hash = text.find('#', hash + 1))
    for (int tone = 0; tone < 3; ++tone) {
      const auto& old = from->second[tone];
      if (hash + old.size() > text.size() ||
          !std::equal(old.begin(), old.end(), text.begin() + hash, [](char a, char b) { return IsSame(b, a); }))
        continue;
      text.replace(hash, old.size(), to->second[tone]);
      break;
    }
}

}  // namespace

std::optional<PictureSource> ReadPicture(const std::string& file) {
  const auto at = file.find('@');
  auto bytes = ContentFiles::Read(file.substr(0, at));
  if (!bytes) {
    Log::Error("There is no picture \"{}\"", file);
    return {};
  }
  PictureSource source{std::move(*bytes)};
  if (at != std::string::npos) Dye(source.bytes, file.substr(at + 1), file);

  // "art/pill.svg@petrol" becomes "pill": the dot is sought before the @ only, and the folder is
  // dropped below.
  std::string name = file.substr(0, file.substr(0, at).rfind('.'));
  if (name.starts_with("art/")) name.erase(0, 4);
  const auto& borders = SpriteTable::Get().borders;
  if (auto found = borders.find(name); found != borders.end()) {
    const auto& [left, top, right, bottom] = found->second;
    source.border = {left, top, right, bottom};
  }
  return source;
}

}  // namespace Engine
