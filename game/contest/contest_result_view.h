#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/aside_signals.h"
#include "game/contest/contest_photo.h"
#include "game/contest/contest_step_view.h"
#include "game/gold/gold_signals.h"
#include "game/social/gld_control.h"
#include "game/social/gld_vote_unit.h"

namespace Game {

/// A photo with the likes that it got, and the place that they bring.
class ContestResultItemView : public Quarvel::GameView {
 public:
  Ref<ContestPhoto> photo;
  Ref<Engine::Text> txtName;

  /// Drops in from above.
  void Drop(double delay);
  Routine StartAnimation(int score);
  /// 0 is the first.
  Routine SetFinialRank(int rank);

 private:
  Ref<Engine::Text> txtCount;
  std::vector<Ref<Engine::Object>> imgRanks;

  BOOST_DESCRIBE_CLASS(ContestResultItemView, (Quarvel::GameView), (photo, txtName), (), (txtCount, imgRanks))
};

/// Her portrait, and how she stands among the stars of the town.
class ContestResultRankButton : public Quarvel::GameView {
 public:
  void OnRegister() override;
  void OnUpdateRank();

 private:
  void Show(int last, int now);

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
  Routine ShowGold();

  std::vector<Ref<ContestResultItemView>> items;
  Ref<ContestResultRankButton> rankControl;
  Ref<Engine::Image> _imageTime;

  int starsLeft = 0;

  Inject<GLD::GLDControl> gldControl;
  Inject<GoldCreateAddStarSignal> goldAddSignal;
  Inject<GoldUpdateSignal> goldSignal;
  Inject<GameCollectStarSignal> collectSingal;
  Inject<AsideShowSignal> asideShowSignal;
  Inject<AsideHideSignal> asideHideSignal;

  BOOST_DESCRIBE_CLASS(ContestResultView, (ContestStepView), (), (), (items, rankControl, _imageTime))
};

}  // namespace Game
