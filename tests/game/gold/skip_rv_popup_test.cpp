/*
 * Checks that the popup passes on one answer, true for SkipCoins and false for WatchCoins, and
 * closes, however often its button is tapped.
 */
#include "game/gold/game_debug_skip_rv_popup.h"

#include "tests/shell/shell_fixture.h"

namespace Game {
namespace {

class SkipRVPopupTest : public ShellFixture {};

TEST_F(SkipRVPopupTest, AnswersOnce) {
  for (const auto& [key, skips] : {std::pair("SkipCoins", true), std::pair("WatchCoins", false)}) {
    std::vector<bool> answers;
    auto* popup = RezeZedi::LumoMainController::ShowPopup<GameDebugSkipRVPopup>("DebugSkipRVPopup");
    popup->onButtonClicked = [&](bool answer) { answers.push_back(answer); };
    Step(40);
    // Looked up once, before the taps, as the first may already take the button away.
    const auto place = Engine::DriveTarget::Touchable(key);
    for (int i = 0; i < 2; ++i) TapAt(place);
    Step(40);
    EXPECT_EQ(answers, std::vector{skips});
    EXPECT_FALSE(RezeZedi::LumoMainController::IsPopupShowing());
  }
}

}  // namespace
}  // namespace Game
