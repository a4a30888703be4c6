/*
 * Carries the game's requests to the phone: text pages, permissions and the signal that leads to
 * local notifications. `RequestPermission` chooses between asking directly, asking after an
 * explanation and offering the settings, guided by the current grant, the phone's wishes and the
 * refusals that `Ask` has stored.
 */
#include "shell/control/lumo_plugin_manager.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "engine/world/object.h"
#include "framework/util/qv_preferences.h"
#include "shell/localization/lumo_localization.h"

namespace RezeZedi {

LUMO_CLASS(LumoPluginManager);

using Engine::Phone;
using Engine::Preferences;
using Localization::LumoLocalization;

namespace {

void ShowPage(const std::string& title, const std::string& text) {
  const Engine::PhoneCard page{"page",
                               LumoLocalization::Get(title),
                               LumoLocalization::Get(text),
                               {LumoLocalization::Get("txt_prompt_button_ok")}};
  Phone::Get().ShowCard(page, [](int) {});
}

/// What the player has refused at least once is kept under this key, a bit for each kind of right.
constexpr const char* refusedKey = "PermissionRequestFlag";

// Both storage rights share bit 2, so refusing one counts for the other as well; with the camera
// refused too, the stored value is 1 | 2 = 3. A result of 0 marks a permission that
// `RequestPermission` turns down without asking.
int BitOf(const std::string& permission) {
  if (permission == LumoPluginManager::PERMISSION_CAMERA) return 1;
  if (permission == LumoPluginManager::PERMISSION_READ_EXTERNAL_STORAGE) return 2;
  if (permission == LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE) return 2;
  return 0;
}

void Ask(const std::string& permission, std::function<void(bool granted)> then) {
  Phone::Get().Ask(permission, [=](bool granted) {
    if (!granted) {
      // Adds the bit to those already stored, so refusals of other rights are kept.
      Preferences::Set(refusedKey, Preferences::Get(refusedKey, 0) | BitOf(permission));
      Quarvel::QVPreferences::Save();
    }
    then(granted);
  });
}

}  // namespace

void LumoPluginManager::showTermsOfUse() { ShowPage("txt_title_terms", "txt_terms"); }
void LumoPluginManager::showPrivacyPolicy() { ShowPage("txt_title_privacy", "txt_privacy"); }

void LumoPluginManager::RequestPermission(const std::string& permission, const std::string& reason,
                                          std::function<void(bool granted)> then, std::function<void()> refused) {
  const auto& phone = Phone::Get();
  // These two answers come before the function returns, so a caller must be ready for `then` to
  // run inside its own call.
  if (BitOf(permission) == 0) return then(false);
  if (phone.Agrees(permission)) return then(true);

  Engine::PhoneCard card{"permission", LumoLocalization::Get("txt_prompt_title_info"), reason, {}};
  // On this path any answer to the card leads on to the question; stored refusals aren't looked at
  // and `refused` is not used.
  if (phone.wantsReasons) {
    card.buttons = {LumoLocalization::Get("txt_prompt_button_ok")};
    return phone.ShowCard(card, [=](int) { Ask(permission, then); });
  }
  if ((Preferences::Get(refusedKey, 0) & BitOf(permission)) == 0) return Ask(permission, then);

  card.buttons = {LumoLocalization::Get("txt_permission_open_settings"),
                  LumoLocalization::Get("txt_prompt_button_cancel")};
  phone.ShowCard(card, [=](int button) {
    // Button 0 is the settings entry, by its place in the list above. Any other answer calls
    // either `refused` or `then`, not both.
    if (button != 0) return refused ? refused() : then(false);
    Engine::Log::Info("The phone shows its settings for this game");
    Ask(permission, then);
  });
}

bool LumoPluginManager::IsCameraUpsideDown(bool isFront) {
  constexpr struct {
    const char* model;
    bool front, back;
  } phones[]{{"Amazon KF", true, true}, {"KFJW", true, false}, {"Nexus 5X", false, true}};
  const auto isSo = [&](auto& phone) {
    // Matches a part of the model name: "LGE Nexus 5X" contains "Nexus 5X", so the result is true
    // for the back camera and false for the front one.
    return (isFront ? phone.front : phone.back) && Engine::Device::Facts().model.find(phone.model) != std::string::npos;
  };
  return std::ranges::any_of(phones, isSo);
}

void LumoPluginManager::RegisterNotifications() {
  // The answer may come after this view is gone; the reference is tested so that the signal isn't
  // reached through a dead object.
  Phone::Get().Ask("notes", [self = Ref(this)](bool agreed) {
    if (agreed && self) self->requestGeneralLocalNotificationSignal->Dispatch();
  });
}

void LumoPluginManager::OnPause(bool paused) {
  if (paused) requestGeneralLocalNotificationSignal->Dispatch();
}

}  // namespace RezeZedi
