/*
 * Checks the cards, toasts and banners that the phone lays over the game, by tapping them as a
 * finger would. Connect makes the view answer the phone's requests, and a button as large as the
 * screen lies below and counts the taps that get through. A card reports the index of what was
 * tapped to the callback given with it. Steps matter throughout, because things appear, fade and
 * leave over several frames.
 */
#include "engine/device/phone_card_view.h"
#include "engine/device/phone_banner.h"
#include "engine/device/phone_toast.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/ui/controls/button.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {
namespace {

class PhoneCardViewTest : public UiFixture {
 protected:
  void SetUp() override {
    UiFixture::SetUp();
    PhoneCardView::Connect();
    // As large as the whole screen, so a tap that nothing above it takes is counted here.
    below = &Box("Game", {0, 0}, {1366, 768}).Add<Button>();
    below->click.AddListener(nullptr, [&] { ++clicksBelow; });
  }
  void TearDown() override { PhoneCardView::Disconnect(); }
  /// Where a finger has to go for a button.
  void TapButton(const std::string& name) {
    // She looks first.
    Step(40);
    // The objects of a card's buttons are named after their words, so these serve to find them.
    auto* button = world.Find(name);
    ASSERT_TRUE(button) << name;
    auto& sheet = *Canvas::Of(*button);
    // Brings the layout up to date before the position is read.
    sheet.Update();
    // Tap counts from the point that Pixel({0, 0}) gives, so that is taken off again.
    Tap(sheet.WorldToScreen(button->Position()) - Pixel({0, 0}));
  }

  Button* below = nullptr;
  int clicksBelow = 0;
};

TEST_F(PhoneCardViewTest, CoversTheGameAndAnswersWithTheTappedButton) {
  std::vector<int> answers;
  const auto then = [&](int button) { answers.push_back(button); };
  Phone::Get().ShowCard({"consent", "Hello", "May I?", {"Yes", "No"}}, then);
  Step(2);
  // Beside the card's buttons, and still the game must not feel it.
  Tap({0, 330});
  EXPECT_EQ(clicksBelow, 0);
  // The newer one lies on top.
  Phone::Get().ShowCard({"alert", "", "Wait!", {"OK"}}, then);
  TapButton("OK");
  TapButton("No");
  // Both cards share the callback: "OK" is button 0 of the newer one, "No" is button 1 of the
  // older one.
  EXPECT_EQ(answers, (std::vector{0, 1}));
  Step();
  Tap({0, 330});
  EXPECT_EQ(clicksBelow, 0) << "until it has faded, it keeps the touch that closed it";
  Step(40);
  Tap({0, 330});
  EXPECT_EQ(clicksBelow, 1);
}

TEST_F(PhoneCardViewTest, TheBackKeyIsTheNewestCardsLastButton) {
  std::vector<int> answers;
  const auto then = [&](int button) { answers.push_back(button); };
  const std::string photo = Folders::Temporary() + "/photo.png";
  Files::Write(photo, PictureFile::WritePng(Texture(40, 30)));
  const std::string letter = Folders::Temporary() + "/letter.txt";
  Files::Write(letter, "no picture");
  // Pictures are numbered before buttons: the photo is 0, the letter 1 and "Not now" 2. The letter
  // keeps its number although it cannot be shown.
  Phone::Get().ShowCard({"album", "Album", "", {"Not now"}, {photo, letter}}, then);
  Phone::Get().ShowCard({"alert", "", "Wait!", {"OK", "No"}}, then);
  Phone::Get().ShowCard({"note", "Lumo", "Come back!", {}}, then);
  Step(3);
  EXPECT_EQ(log.Take().size(), 1u) << "the letter is no picture";
  EXPECT_TRUE(PhoneCardView::PressBack());
  Step();
  EXPECT_TRUE(PhoneCardView::PressBack());
  Step();
  // The note is still there, but it has no button that the key could stand for.
  EXPECT_FALSE(PhoneCardView::PressBack());
  EXPECT_EQ(answers, (std::vector{1, 2}));
  Step(10);
  // The note is only there to be seen, and leaves the game alone.
  Tap({0, 0});
  EXPECT_EQ(clicksBelow, 1);
  TapButton("Note");
  EXPECT_EQ(answers, (std::vector{1, 2, 0}));

  Phone::Get().ShowCard({"album", "Album", "", {"Not now"}, {photo}}, then);
  TapButton("photo.png");
  EXPECT_EQ(answers.back(), 0);
}

TEST_F(PhoneCardViewTest, LiesOnTheOlderOnesAlsoWhenOneOfThemHasGone) {
  std::vector<std::string> answers;
  const auto show = [&](const char* subject, const char* title) {
    // Notes the title instead of the index, which would be 0 for either card.
    Phone::Get().ShowCard({subject, title, "", {title}}, [&answers, title](int) { answers.push_back(title); });
  };
  show("note", "Come back!");
  show("alert", "Older");
  // By then the note has gone.
  Step(60 * 8);
  show("alert", "Newer");
  TapButton("Newer");
  TapButton("Older");
  EXPECT_EQ(answers, (std::vector<std::string>{"Newer", "Older"}));
}

TEST_F(PhoneCardViewTest, CanBeClosedWhileTheGameTakesNoTouchesOrLoadsAScene) {
  // Gives an empty scene for whatever name is asked, so loading needs no content.
  world.scenes.source = [](const std::string& name) { return std::make_shared<Object>(name); };
  bool watched = false;
  ASSERT_TRUE(Phone::Get().ShowAdvert("sceneTransitions", [&](bool result) { watched = result; }));
  EventSystem::Block(*camera);
  Step();
  world.scenes.Load("Next");
  Step(2);
  // The old scene's camera is gone, so the card has to be seen and touched without it.
  EXPECT_EQ(world.Find("Camera_UI"), nullptr);
  TapButton("Close");
  Step();
  EXPECT_TRUE(watched);
}

TEST_F(PhoneCardViewTest, AToastGoesByItselfAndIsInNobodysWay) {
  Phone::Get().ShowToast("Saved");
  Phone::Get().ShowToast("Saved again");
  Step(30);
  const auto toasts = world.FindAll<PhoneToast>();
  // The second toast has taken the place of the first.
  ASSERT_EQ(toasts.size(), 1u);
  EXPECT_EQ(toasts[0]->GetInChildren<Text>()->words, "Saved again");
  Tap({0, -280});
  EXPECT_EQ(clicksBelow, 1);
  // With the 30 steps before, 210 frames after it was shown.
  Step(180);
  EXPECT_FALSE(world.FindFirst<PhoneToast>());

  std::string story;
  // 20 times 17 letters and spaces, 340 in all, far too long for one line.
  for (int i = 0; i < 20; ++i) story += "Once upon a time ";
  Phone::Get().ShowToast(story);
  Step();
  const auto size = world.FindFirst<PhoneToast>()->GetInChildren<Text>()->Get<Rect>()->Size();
  EXPECT_LT(size.x, 600) << "it fits on an upright phone";
  EXPECT_GT(size.y, 80);
}

TEST_F(PhoneCardViewTest, ABannerTakesOnlyItsStripUntilItIsClosed) {
  int closed = 0;
  // Asking twice gives one banner, and closing it later calls back once.
  for (int i = 0; i < 2; ++i) Phone::Get().ShowBanner([&] { ++closed; });
  Step(2);
  EXPECT_EQ(world.FindAll<PhoneBanner>().size(), 1u);
  // Taps count from the middle of the screen, so its lower edge lies at -384 and the banner's
  // upper edge at 768 times its share less 384. The two taps fall three units to either side of
  // that edge.
  const float edge = 768 * (Phone::bannerHeight - 0.5f);
  Tap({0, edge - 3});
  EXPECT_EQ(clicksBelow, 0);
  Tap({0, edge + 3});
  EXPECT_EQ(clicksBelow, 1);
  TapButton("Close");
  Step();
  EXPECT_EQ(closed, 1);
  Phone::Get().ShowBanner([&] { ++closed; });
  Phone::Get().HideBanner();
  Step(2);
  EXPECT_FALSE(world.FindFirst<PhoneBanner>());
  // Hiding is the game's own doing and does not count as closing.
  EXPECT_EQ(closed, 1);
}

}  // namespace
}  // namespace Engine
