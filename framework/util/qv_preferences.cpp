/*
 * Passes typed reads and writes on to the engine's preferences under the same key. The overload
 * that the caller's value selects decides whether text, a whole number or a float is meant, so a
 * key should be read with the type it was written with. Booleans come through the whole-number
 * overloads.
 */
#include "framework/util/qv_preferences.h"

#include "engine/base/log.h"
#include "engine/files/preferences.h"

namespace Quarvel {

using Engine::Preferences;

std::string QVPreferences::GetValue(const std::string& key, const std::string& otherwise) {
  return Preferences::Get(key, otherwise);
}
int32_t QVPreferences::GetValue(const std::string& key, int32_t otherwise) { return Preferences::Get(key, otherwise); }
float QVPreferences::GetValue(const std::string& key, float otherwise) { return Preferences::Get(key, otherwise); }

void QVPreferences::SetValue(const std::string& key, const std::string& value) { Preferences::Set(key, value); }
void QVPreferences::SetValue(const std::string& key, int32_t value) { Preferences::Set(key, value); }
void QVPreferences::SetValue(const std::string& key, float value) { Preferences::Set(key, value); }

bool QVPreferences::HasKey(const std::string& key) { return Preferences::Has(key); }
void QVPreferences::DeleteKey(const std::string& key) { Preferences::Delete(key); }
void QVPreferences::DeleteAll() { Preferences::DeleteAll(); }
void QVPreferences::Save() {
  // A failed write ends here as a log line: the caller goes on and isn't told. Other exceptions
  // pass through.
  try {
    Preferences::Save();
  } catch (const Engine::PreferencesError& error) {
    Engine::Log::Info("{}", error.what());
  }
}

}  // namespace Quarvel
