#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/aside_signals.h"
#include "game/contest/contest_photo.h"
#include "game/contest/contest_step_view.h"
#include "game/gold/gold_signals.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/social/gld_control.h"
#include "game/social/gld_vote_unit.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// A photo with the likes that it got, and the place that they bring.
class ContestResultItemView : public Quarvel::GameView {
 public:
  Ref<ContestPhoto> photo;
  Ref<Engine::Text> txtName;

  /// Drops in from above.
  void Drop(double delay);
  /// Counts up to the score; then her medal falls. Rank 0 is the first.
  Routine StartAnimation(int score, int rank, double seconds);

 private:
  void SetFinialRank(int rank);

  Ref<Engine::Text> txtCount;
  /// Golden for the winner.
  Ref<Engine::Image> frame;
  std::vector<Ref<Engine::Object>> imgRanks;

  BOOST_DESCRIBE_CLASS(ContestResultItemView, (Quarvel::GameView), (photo, txtName), (), (txtCount, frame, imgRanks))
};

/// Her portrait, and how she stands among the stars of the town.
class ContestResultRankButton : public Quarvel::GameView {
 public:
  void OnRegister() override;
  void OnUpdateRank();

 private:
  Ref<Engine::Text> m_RankText;
  Ref<Engine::Image> m_RankIndicatorImage;

  Inject<GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(ContestResultRankButton, (Quarvel::GameView), (), (), (m_RankText, m_RankIndicatorImage))
};

/// The end of a contest: hers hangs between two others, numbers race, badges fall.
class ContestResultView : public ContestStepView {
 public:
  /// Likes of the cards, hers in the middle, as her place and her likes have it.
  static std::vector<int> GenerateScores(const GLD::GLDVoteResultData& result);
  /// Who has as many shares the better place.
  static std::vector<int> RanksOf(const std::vector<int>& scores);

 protected:
  void BeginStep() override;

 private:
  Routine Play();
  Routine CountDown();
  /// In the middle, as on any podium; whoever hung there takes the other place.
  void ShowWinner(ContestResultItemView& winner);
  /// The whole hall feasts the first place; at another one her own photo still gets its hearts.
  void Celebrate(int rank);
  Routine ShowGold();
  /// So long, unless she wants to go on.
  Routine Linger(double seconds);

  std::vector<Ref<ContestResultItemView>> items;
  Ref<ContestResultRankButton> rankControl;
  Ref<Engine::Object> glow, rays;
  Ref<Engine::Image> _imageTime;
  Ref<RezeZedi::Localization::LumoLocalizeView> title;
  Ref<LumoUITweenScaleButton> next;

  GLD::GLDVoteResultData m_ResultData;
  /// The likes of the three cards.
  std::vector<int> scores;
  int starsLeft = 0;
  bool isNextTapped = false;

  Inject<GLD::GLDControl> gldControl;
  Inject<GameRoleStateModel> roles;
  Inject<GoldCreateAddStarSignal> goldAddSignal;
  Inject<GoldUpdateSignal> goldSignal;
  Inject<GameCollectStarSignal> collectSingal;
  Inject<AsideShowSignal> asideShowSignal;
  Inject<AsideHideSignal> asideHideSignal;

  BOOST_DESCRIBE_CLASS(ContestResultView, (ContestStepView), (), (),
                       (items, rankControl, glow, rays, _imageTime, title, next))
};

}  // namespace Game
