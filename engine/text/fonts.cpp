/*
 * Chooses a font for each character and keeps what has been drawn. The constructor reads
 * fonts.json into rows, whose order counts: the first gives the line's measures and stands in for
 * characters that no font has. `For` picks by script and remembers its choice; `Draw` asks the
 * font for a picture only once per character, style and size, and puts it into the atlas. Pictures
 * and atlas are emptied together.
 */
#include "engine/text/fonts.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <filesystem>
#include <optional>

#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/text/font.h"
#include "engine/text/marked_text.h"

namespace Engine {

namespace {

struct Range {
  char32_t first, last;
  const char* script;
};

/// What is in none of these is Latin.
constexpr Range ranges[] = {{0x0370, 0x03ff, "Greek"},    {0x0400, 0x052f, "Cyrillic"}, {0x1100, 0x11ff, "Korean"},
                            {0x2e80, 0x303f, "Chinese"},  {0x3040, 0x30ff, "Japanese"}, {0x3130, 0x318f, "Korean"},
                            {0x31f0, 0x31ff, "Japanese"}, {0x3400, 0x9fff, "Chinese"},  {0xac00, 0xd7af, "Korean"},
                            {0xf900, 0xfaff, "Chinese"},  {0xff00, 0xffef, "Chinese"},  {0x20000, 0x3ffff, "Chinese"}};

const char* ScriptOf(char32_t code) {
  // Both ends of a range belong to it. The character alone decides, so Han characters in a
  // Japanese text count as Chinese.
  for (auto& range : ranges)
    if (code >= range.first && code <= range.last) return range.script;
  return "Latin";
}

/// The shipped copy, or the one that the system has.
std::optional<std::string> ReadFont(const std::string& file) {
  namespace fs = std::filesystem;
  if (auto bytes = ContentFiles::Read("fonts/" + file)) return bytes;
  for (const char* folder : {"/usr/share/fonts", "/usr/local/share/fonts"}) {
    // With an error code a folder that doesn't exist is simply empty instead of throwing.
    std::error_code ignored;
    for (fs::recursive_directory_iterator at(folder, ignored), end; at != end; at.increment(ignored))
      if (at->path().filename() == file) return Files::Read(at->path().string());
  }
  return {};
}

// Enough for two languages at three sizes; more than that means sizes that are no longer shown.
constexpr int mostPages = 12;

// Building a second `Fonts` logs whatever is wrong with the file and leaves the shared one as it
// is.
const bool checks = AddContentCheck("fonts.json", [](auto&) { Fonts(); });

}  // namespace

Fonts& Fonts::Get() {
  // Never torn down: its textures must not outlive the window at the program's end.
  static auto& fonts = *new Fonts;
  return fonts;
}

Fonts::Fonts() {
  const auto text = ContentFiles::Read("fonts.json");
  // Told not to throw, it gives a value that is no array when the text is missing or broken.
  // Inside the loop exceptions are caught for each entry, so a bad one costs only itself.
  const auto table = nlohmann::json::parse(text.value_or(""), nullptr, false);
  if (!table.is_array()) Log::Error("fonts.json is missing or damaged, texts stay empty");
  for (auto& entry : table.is_array() ? table : nlohmann::json::array()) try {
      const auto file = entry.at("file").get<std::string>();
      auto font = Font::Open(ReadFont(file).value_or(""));
      if (!font) {
        Log::Error("Font {} can't be found or read, the next one stands in", file);
        continue;
      }
      font->thicker = entry.value("thicker", 0.0f);
      font->smaller = entry.value("smaller", 0.0f);
      rows.push_back({entry.at("scripts").get<std::vector<std::string>>(), std::move(font)});
    } catch (const nlohmann::json::exception& error) {
      Log::Error("fonts.json: {}", error.what());
    }
  // Without a font the measures keep their defaults from the header.
  if (rows.empty()) return;
  ascent = rows.front().font->Ascent();
  lineHeight = rows.front().font->LineHeight();
}

Font* Fonts::For(char32_t code) {
  // Failures are remembered too. The pointers stay good because the rows don't change after the
  // constructor.
  const auto [at, isNew] = chosen.try_emplace(code, nullptr);
  if (!isNew) return at->second;
  const std::string script = ScriptOf(code);
  // First the fonts that name the script, then the others, each time in the order of the file.
  for (const bool ofScript : {true, false})
    for (auto& row : rows) {
      const bool matches = std::find(row.scripts.begin(), row.scripts.end(), script) != row.scripts.end();
      if (matches == ofScript && row.font->Has(code)) return at->second = row.font.get();
    }
  // The first one's sign for a missing character.
  return at->second = rows.empty() ? nullptr : rows.front().font.get();
}

bool Fonts::Shows(char32_t code) {
  const auto* font = IsInvisible(code) ? nullptr : For(code);
  // `For` also returns a font that lacks the character, so it has to be asked again.
  return font && font->Has(code);
}

const Glyph& Fonts::Draw(Font& font, char32_t code, bool bold, bool italic, int pixels) {
  const auto key = std::tuple(&font, code, bold, italic, pixels);
  if (const auto found = glyphs.find(key); found != glyphs.end()) return found->second;
  // Both go at once, or remembered glyphs would hold on to the old pages. A reference returned
  // earlier dies here, so callers must not keep one across another `Draw`.
  if (atlas.PageCount() > mostPages) {
    atlas.Clear();
    glyphs.clear();
  }
  const auto keep = [this](int width, int height, auto pixels) { return atlas.Add(width, height, pixels); };
  return glyphs[key] = font.Draw(code, bold, italic, pixels, keep);
}

}  // namespace Engine
