#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/contest_photo.h"
#include "game/contest/contest_step_view.h"
#include "game/gold/game_gold_play_control.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"

namespace Game {

/// Two photos of others side by side, five times: the player gives her heart to one, and hears what everybody thinks.
class ContestVoteView : public ContestStepView {
 public:
  /// A photo with the button below it and its share of the votes.
  struct Card {
    Ref<Engine::Object> card, foot, score;
    Ref<ContestPhoto> photo;
    Ref<LumoUITweenScaleButton> button;
    Ref<Engine::Text> percent;

    BOOST_DESCRIBE_CLASS(Card, (), (card, foot, score, photo, button, percent), (), ())
  };

  /// Of the photo that she chose, in percent: seven times out of ten everybody agrees with her.
  static int GenerateShare();

 protected:
  void BeginStep() override;

 private:
  Routine ShowImage();
  Routine HideImage();
  void ShowButtons(bool show);
  void Vote(int side);
  Routine PlayResult(bool won, int side, int slot);
  void AddGold();
  void Skip();
  Routine EndCollectionGold(double seconds);

  /// Left and right.
  std::vector<Card> cards;
  Ref<Engine::Object> btnNext, m_VSImage;
  /// One for each vote.
  std::vector<Ref<Engine::Image>> m_ProgressImages;
  /// Flies to its place.
  Ref<Engine::Image> bigHeart;

  int voteCount = 0, flyingStars = 0;
  bool isMoveing = true, isEnding = false;

  Inject<GLD::GLDControl> gldControl;
  Inject<GoldCreateAddStarSignal> goldAddSignal;
  Inject<GoldUpdateSignal> goldSignal;
  Inject<GameCollectStarSignal> collectSingal;

  BOOST_DESCRIBE_CLASS(ContestVoteView, (ContestStepView), (), (),
                       (cards, btnNext, m_VSImage, m_ProgressImages, bigHeart))
};

}  // namespace Game
