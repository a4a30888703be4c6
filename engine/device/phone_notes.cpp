/*
 * Keeps the notes as one JSON text in the preferences. Each call reads the whole list anew through
 * Kept and writes changes back through Save, so no list is held in memory between calls. Show
 * splits off what is due, puts repeating notes back with a new time, saves, and only then shows
 * cards.
 */
#include "engine/device/phone_notes.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/class_info.h"
#include "engine/classes/json.h"
#include "engine/device/phone.h"
#include "engine/files/preferences.h"

namespace Engine {
namespace {

constexpr const char* key = "phone/notes";

std::vector<PhoneNote> Kept() {
  std::vector<PhoneNote> notes;
  if (const auto read = FromJson(Preferences::Get(key, ""), notes); !read) Log::Warning("{}: {}", key, read.error);
  // A damaged one has nothing to say.
  std::erase_if(notes, [](auto& one) { return one.text.empty(); });
  return notes;
}

void Save(const std::vector<PhoneNote>& notes) {
  Preferences::Set(key, ToJson(notes));
  try {
    Preferences::Save();
  } catch (const PreferencesError& error) {
    // They are shown and changed all the same, and saved with whatever comes next.
    Log::Warning("{}: {}", key, error.what());
  }
}

}  // namespace

void PhoneNotes::Keep(PhoneNote note) {
  auto notes = Kept();
  std::erase_if(notes, [&](auto& one) { return one.id == note.id; });
  notes.push_back(std::move(note));
  Save(notes);
}

void PhoneNotes::Forget(int id) {
  auto notes = Kept();
  if (std::erase_if(notes, [id](auto& one) { return one.id == id; }) > 0) Save(notes);
}

void PhoneNotes::ForgetAll() {
  if (!Kept().empty()) Save({});
}

std::vector<PhoneNote> PhoneNotes::Show(const std::function<void(const PhoneNote& note)>& tapped) {
  auto notes = Kept();
  const auto now = DateTime::UtcNow();
  const auto isLater = [now](auto& note) { return note.due > now; };
  const auto due = std::stable_partition(notes.begin(), notes.end(), isLater);
  std::vector<PhoneNote> shown(due, notes.end());
  if (shown.empty()) return {};
  notes.erase(due, notes.end());
  for (auto note : shown) {
    if (note.interval <= 0) continue;
    const auto passed = (now - note.due).TotalSeconds();
    // Due at 10:00, every 3600 seconds, now 12:30: 9000 / 3600 is 2.5, so three intervals are
    // added and it comes next at 13:00, later than now and in step with its first time.
    note.due = note.due + TimeSpan::Seconds((std::floor(passed / note.interval) + 1) * note.interval);
    notes.push_back(std::move(note));
  }
  Save(notes);
  // Refused notes are taken out only after saving, so they are used up like those shown.
  std::erase_if(
      shown, [](auto& note) { return !Phone::Get().Agrees("notes") || !Phone::Get().Agrees("notes " + note.profile); });
  for (auto& note : shown) {
    note.text = TextOf(note.text);
    // Copies note and tapped, as the tap may come after Show has returned.
    Phone::Get().ShowCard({"note", note.title, note.text, {}}, [=](int) { tapped(note); });
  }
  return shown;
}

}  // namespace Engine
