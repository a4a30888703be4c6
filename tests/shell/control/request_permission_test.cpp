/*
 * Asks for permissions on a simulated phone and checks, row by row, the result, the card that is
 * shown and the flag stored in the preferences. The flag keeps one bit for each right that was
 * refused, and it decides together with the phone's wantsReasons whether a refusal brings up a
 * card.
 */
#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "shell/control/lumo_plugin_manager.h"
#include "tests/engine/world_fixture.h"

namespace RezeZedi {
namespace {

using Engine::Phone;
using Engine::Preferences;

using RequestPermissionTest = WorldFixture;

TEST_F(RequestPermissionTest, WhoHasRefusedARightIsToldWhyItIsNeeded) {
  struct Case {
    const char* permission;
    Phone::Answer answer;
    int refusedBefore;
    bool wantsReasons;
    int pressed;

    bool isGranted;
    /// Buttons of the card; 0 is no card.
    size_t buttons;
    int refusedAfter;
  };
  using enum Phone::Answer;
  constexpr auto *camera = LumoPluginManager::PERMISSION_CAMERA,
                 *read = LumoPluginManager::PERMISSION_READ_EXTERNAL_STORAGE;
  auto& phone = Phone::Get();
  int row = 0;
  // Camera is bit 1 and reading is bit 2. Refusing to read with flag 1 stores 1 | 2 = 3 without a
  // card; refusing the camera with flag 1 finds its bit set and brings the card with two buttons.
  // A permission outside the known ones is denied though the phone would say yes.
  for (const auto& one :
       {Case{camera, Yes, 1, true, 0, true, 0, 1},  //
        Case{camera, No, 0, false, 0, false, 0, 1}, Case{read, No, 1, false, 0, false, 0, 3},
        Case{camera, No, 1, false, 0, false, 2, 1}, Case{read, No, 2, false, 1, false, 2, 2},
        Case{read, No, 0, true, 0, false, 1, 2}, Case{"android.permission.CALL", Yes, 0, false, 0, false, 0, 0}}) {
    SCOPED_TRACE(row++);
    phone.SetAnswer(one.permission, one.answer);
    phone.wantsReasons = one.wantsReasons;
    Preferences::Set("PermissionRequestFlag", one.refusedBefore);
    size_t buttons = 0;
    phone.cardView = [&](const Engine::PhoneCard& card, const std::function<void(int)>& then) {
      buttons = card.buttons.size();
      then(one.pressed);
    };
    std::vector<bool> heard;
    LumoPluginManager::RequestPermission(one.permission, "for photos", [&](bool granted) { heard.push_back(granted); });
    Step(4);
    // Exactly one answer is expected, also when a card came in between.
    EXPECT_THAT(heard, testing::ElementsAre(one.isGranted));
    EXPECT_EQ(buttons, one.buttons);
    EXPECT_EQ(Preferences::Get("PermissionRequestFlag", 0), one.refusedAfter);
  }
  phone.ForgetAnswers();
  EXPECT_TRUE(phone.Agrees(camera));
  // With the set answers forgotten, the phone goes by this stored refusal.
  Preferences::Set("phone refuses android.permission.CAMERA", 1);
  EXPECT_FALSE(phone.Agrees(camera));
  Preferences::Delete("phone refuses android.permission.CAMERA");
  phone.wantsReasons = false;
  phone.cardView = nullptr;
}

}  // namespace
}  // namespace RezeZedi
