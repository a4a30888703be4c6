#include "framework/util/qv_preferences.h"

#include "engine/base/log.h"
#include "engine/files/preferences.h"

namespace Quarvel {

using Engine::Preferences;

namespace {

template <class F>
void Guarded(F&& use) {
  try {
    use();
  } catch (const Engine::PreferencesError& error) {
    Engine::Log::Info("{}", error.what());
  }
}

template <class T>
T Read(const std::string& key, T otherwise) {
  Guarded([&] { otherwise = Preferences::Get(key, otherwise); });
  return otherwise;
}

}  // namespace

std::string QVPreferences::GetValue(const std::string& key, const std::string& otherwise) {
  return Read(key, otherwise);
}
int32_t QVPreferences::GetValue(const std::string& key, int32_t otherwise) { return Read(key, otherwise); }
float QVPreferences::GetValue(const std::string& key, float otherwise) { return Read(key, otherwise); }

void QVPreferences::SetValue(const std::string& key, const std::string& value) {
  Guarded([&] { Preferences::Set(key, value); });
}
void QVPreferences::SetValue(const std::string& key, int32_t value) {
  Guarded([&] { Preferences::Set(key, value); });
}
void QVPreferences::SetValue(const std::string& key, float value) {
  Guarded([&] { Preferences::Set(key, value); });
}

bool QVPreferences::HasKey(const std::string& key) { return Preferences::Has(key); }
void QVPreferences::DeleteKey(const std::string& key) { Preferences::Delete(key); }
void QVPreferences::DeleteAll() { Preferences::DeleteAll(); }
void QVPreferences::Save() { Guarded(Preferences::Save); }

}  // namespace Quarvel
