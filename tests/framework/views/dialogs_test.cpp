/*
 * Shows dialogs, an alert and the settings on a canvas and works them by taps, the wheel and Back,
 * as a player would. The usual course is to add a pop-up, let it settle, act on it, settle again
 * and ask the modality manager what is still open. Buttons made by the fixture append their
 * caption to pressed, so one string tells which of them acted and how often.
 */
#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/views/dialogs/game_ui_alert_view_content_adjuster.h"
#include "framework/views/dialogs/open_setting_command.h"
#include "tests/framework/views/views_fixture.h"

using namespace Quarvel;

namespace {

struct Answer : Signal<std::string> {};

class DialogsTest : public ViewsFixture {
 protected:
  std::shared_ptr<BasicDialogButtonData> Button(const std::string& caption) {
    return std::make_shared<DialogButtonData>(caption, [this, caption] { pressed += caption; });
  }
  std::string pressed;
};

TEST_F(DialogsTest, OnlyTheTappedButtonActsAndOnlyOnce) {
  Answer answer;
  answer.AddListener(nullptr, [&](const std::string& words) { pressed += words; });
  GeneralDialogData data{.title = "Hello", .message = "Shall we?", .hasCloseButton = false};
  // The string is spelled out because std::any would keep a bare literal as a const char*, which
  // can't be cast back to std::string.
  data.buttons = {Button("No"),
                  std::make_shared<SignalDialogButtonData>("Yes", answer, std::vector<std::any>{std::string("Yes!")})};
  dialogs->Show(data, false, true, false);
  Settle();
  EXPECT_EQ(Engine::DriveTarget::Need("GenericDialog/Message").Get<Engine::Text>()->words, "Shall we?");
  EXPECT_EQ(Engine::DriveTarget::Find("btnPopupClose"), nullptr);

  // The spot is found once and tapped twice, so the second tap falls where the button was when the
  // first one acted.
  const auto yes = Engine::DriveTarget::Touchable("DialogMainButton");
  TapAt(yes);
  TapAt(yes);
  Settle();
  EXPECT_EQ(pressed, "Yes!");
  EXPECT_FALSE(modals->IsModalPresent());
  EXPECT_EQ(canvas->Find("GenericDialog"), nullptr);
}

TEST_F(DialogsTest, ALongTextLeavesTheButtonsOnTheScreen) {
  GeneralDialogData data{.buttons = {Button("No"), Button("Yes")}};
  // About 3600 characters, more than the dialog has room for.
  for (int i = 0; i < 300; ++i) data.message += " new dresses";
  dialogs->Show(data, false, false, false);
  Settle();
  const auto& words = Engine::DriveTarget::Need("GenericDialog/LongMessage/Words");
  const float before = words.Position().y;
  // Turning the wheel by -1 has to move the words up, to bring in what lies below.
  Engine::DriveTarget::Need("GenericDialog/LongMessage").Get<Engine::ScrollView>()->OnWheel(-1);
  EXPECT_GT(words.Position().y, before) << "the rest can't be read";
  // The last button given is the main one, so this is Yes. It is tapped and not called by code, so
  // it has to be within reach.
  Tap("DialogMainButton");
  Settle();
  EXPECT_EQ(pressed, "Yes");
}

TEST_F(DialogsTest, WhatIsEmptyTakesNoRoom) {
  // There is no title, no picture to be found and no button, so each of these parts has to be
  // switched off. The missing picture is also logged.
  auto handle = dialogs->Show({.title = "", .imageTemplatePath = "no such picture"}, false, false, false);
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("InsertImage templateno such picture not found")));
  Settle();
  for (auto part : {"Top/Title", "Image", "Bottom/Buttons"})
    EXPECT_FALSE(canvas->Find("GenericDialog")->Find(part)->IsActive()) << part;
  Tap("btnPopupClose");
  Settle();
  EXPECT_FALSE(modals->IsModalPresent());
}

TEST_F(DialogsTest, BackClosesTheNewestPopUpButNoDialog) {
  context.Bind<IModalityManager>().ToValue(*modals);
  context.On<RequestOpenSettingsSignal>().Run<OpenSettingCommand>();
  auto openSettings = context.Get<RequestOpenSettingsSignal>();
  std::vector<std::string> told;
  context.Get<ModalClosedSignal>()->AddListener(nullptr, [&](const std::string& name) { told.push_back(name); });

  openSettings->Dispatch();
  Settle();
  dialogs->Show({}, true, false, true);
  // The settings are asked for a second time, now with the dialog in front of the first ones.
  openSettings->Dispatch();
  Settle();
  // While the publisher takes Back, the press must not close the pop-up.
  publisher.takesBack = true;
  Back();
  Settle();
  EXPECT_EQ(modals->ModalName(), "SettingsModal");
  publisher.takesBack = false;

  Back();
  Settle();
  EXPECT_EQ(modals->ModalName(), "GenericDialog");
  Back();
  Settle();
  EXPECT_EQ(modals->ModalName(), "GenericDialog");
  // The name can't show this, as the dialog was in front. But two closings were told, and just one
  // of them was that of the settings seen on top.
  EXPECT_EQ(told.size(), 2u) << "the settings below the dialog have gone";
  modals->CloseAllModals();
  Settle();
}

TEST_F(DialogsTest, TheSettingsSwitchTheSounds) {
  modals->Add(std::make_shared<AppModalHandle<>>("GamePopups/SettingsModal"), false, false);
  Settle();
  auto sounds = context.Get<SoundManager>();
  const auto& on = Engine::DriveTarget::Need("btnSettingsSounds").Find("On");
  // Two taps, one each way, check both changes whatever the layer starts as, and leave it as it
  // was.
  for (int i = 0; i < 2; ++i) {
    const bool wasMuted = sounds->IsLayerMuted(SoundLayer::Main);
    EXPECT_EQ(on->IsActive(), !wasMuted);
    Tap("btnSettingsSounds");
    EXPECT_EQ(sounds->IsLayerMuted(SoundLayer::Main), !wasMuted);
    EXPECT_EQ(on->IsActive(), wasMuted);
  }
}

TEST_F(DialogsTest, AnAlertHasOneButtonOrTwo) {
  auto handle = std::make_shared<AppModalHandle<>>("ShowAlertViewUITemplate");
  modals->Add(handle, true, false);
  // Add opens the pop-up at once, so its view can be used without a step.
  auto& object = handle->AppModalView()->GetObject();
  auto& adjuster = *object.Get<Rezezedi::GameUIAlertViewContentAdjuster>();
  const auto& first = *object.Find("Bottom/One");
  const auto& second = *object.Find("Bottom/Two");
  adjuster.UpdateContent("Album", "May we?", "OK", "");
  // A lone button sits in the middle; a pair sits at equal distances on either side of it.
  EXPECT_EQ(first.LocalPosition().x, 0);
  EXPECT_FALSE(second.IsActive());
  adjuster.UpdateContent("Album", "May we?", "Settings", "Cancel");
  EXPECT_EQ(first.LocalPosition().x, -second.LocalPosition().x);
  EXPECT_TRUE(second.IsActive());
  Settle();
  Tap("ShowAlertViewTwo");
  Settle();
  EXPECT_FALSE(modals->IsModalPresent());
  log.Take();
}

}  // namespace
