/*
 * Runs the voting step, in which five pairs of rival photos are shown and the player picks one of
 * each pair. ShowImage brings a pair in and then unlocks voting. Vote draws a result and starts
 * PlayResult, which sends a heart to the progress row, and for the first four votes HideImage,
 * which clears the cards and calls ShowImage again. After the fifth vote PlayResult goes on to
 * EndCollectionGold, and Skip gets there at once. The routines overlap, so isMoveing keeps votes
 * out between rounds and isEnding stops new rounds once the end has begun.
 */
#include "game/contest/contest_vote_view.h"

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_scene_manager.h"
#include "game/gold/effects.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"

namespace Game {

LUMO_CLASS(ContestVoteView);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Engine::Ease;
using Engine::Seconds;
using RezeZedi::LumoAudio;

namespace {

constexpr int MAX_VOTE_COUNT = 5;
/// Where the cards hang, and where they wait.
constexpr float homeX = 250, awayX = 1100, homeY = 90;
// Gives the sign of a card's x: card 0 hangs at -250 and waits at -1100, card 1 mirrors it on the
// right.
float SideOf(int side) { return side == 0 ? -1.0f : 1.0f; }

}  // namespace

void ContestVoteView::BeginStep() {
  Contest().Buttons().On("btnVoteLeft", [this] { Vote(0); });
  Contest().Buttons().On("btnVoteRight", [this] { Vote(1); });
  Contest().Buttons().On("btnVoteAside", [this] { Skip(); });
  btnNext->SetActive(false);
  StartRoutine(ShowImage());
  ShowHand(contestData->InFirstGuide ? 1.5 : 3, [this] {
    return std::vector{&cards[0].button->GetObject(), &cards[1].button->GetObject()};
  });
}

Routine ContestVoteView::ShowImage() {
  isMoveing = true;
  ShowButtons(false);
  m_VSImage->SetActive(true);
  Tweens::Scale(*m_VSImage, 1, 0.6).From(0).Ease(Ease::OutBack);
  LumoAudio::PlayOnTarget(GetObject(), LumoAudioID::Contest_VS_In);
  co_yield Seconds(0.3);
  for (int side = 0; side < 2; ++side) {
    auto& [card, foot, score, photo, button, percent] = cards[side];
    card->SetActive(true);
    photo->Show(contestData->RivalPhoto(side));
    score->SetActive(false);
    card->SetLocalPosition({SideOf(side) * awayX, homeY, 0});
    Tweens::MoveLocal(*card, Axis::X, SideOf(side) * homeX, 0.4).Ease(Ease::OutQuad);
  }
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  co_yield Seconds(0.2);
  ShowButtons(true);
  co_yield Seconds(0.2);
  // Votes are taken from here on, after the cards have had 0.4 s to slide in.
  isMoveing = false;
  // They hang on a line.
  for (auto& card : cards) Tweens::MoveLocal(*card.card, Axis::Y, homeY + 20, 1).PingPong();
}

void ContestVoteView::ShowButtons(bool show) {
  for (auto& card : cards) {
    auto& button = *card.button;
    // Clicks stay off until the button has fully grown. Old tweens are cancelled first, so nothing
    // from the last round still works on the same scale.
    button.handleClick = false;
    Tweens::CancelAll(button.GetObject());
    button.GetObject().SetActive(show);
    if (!show) continue;
    Tweens::Scale(button.GetObject(), 1, 0.5).From(0).Ease(Ease::OutBack).OnEnd([&button] {
      button.handleClick = true;
      button.PlayTweenScale();
    });
  }
}

// Draws the smaller part first and gives the chosen photo the larger one when won. With 42 drawn,
// a win gives 58 and a loss 42, and the other card shows what is left of 100.
int ContestVoteView::GenerateShare() {
  auto& chance = Engine::Random::Shared();
  const bool won = chance.Real() > 0.3f;
  const int less = chance.Int(35, 50);
  return won ? 100 - less : less;
}

void ContestVoteView::Vote(int side) {
  if (isMoveing || isEnding || voteCount == MAX_VOTE_COUNT) return;
  // The analytics steps for the votes must follow each other in the enum, since the first vote
  // adds 0 and the fifth adds 4.
  GameDDNAFlowStepData::LunchDDNA(
      static_cast<GameDDNAStepType>(static_cast<int>(GameDDNAStepType::Vote_choose_1) + voteCount));
  ShowButtons(false);
  isMoveing = true;

  const int share = GenerateShare();
  // An even 50 counts as lost.
  const bool won = share > 50;
  for (int i = 0; i < 2; ++i) {
    cards[i].percent->words =
        RezeZedi::Localization::LumoLocalization::Format("txt_percent", i == side ? share : 100 - share);
    cards[i].score->SetActive(true);
    Tweens::Scale(*cards[i].score, 1, 0.3).From(2).Ease(Ease::OutBack);
  }
  HideHand();
  btnNext->SetActive(true);
  // The slot is the count before this vote, while the count itself is already raised when the
  // routine looks at it. The fifth vote thus fills slot 4 and finds voteCount at 5.
  StartRoutine(PlayResult(won, side, voteCount++));
  if (won) AddGold();
  if (voteCount < MAX_VOTE_COUNT) StartRoutine(HideImage());
  else Contest().OnFinishGame();
}

void ContestVoteView::AddGold() {
  const int likes = gldControl->LikeUnit().GenerateVoteLikes();
  gldControl->LeaderboardUnit().CommitMainRoleLikes(likes, false);
  constexpr int stars = 3;
  flyingStars += stars;
  // Each call back takes one star off the count that EndCollectionGold looks at. The stars may
  // outlive this view, so the signal is held on its own and the gold is still updated when the
  // view is gone.
  goldAddSignal->Dispatch(stars, likes, [self = Ref(this), goldSignal = goldSignal.Share()](int arrived) {
    goldSignal->Dispatch(arrived, false);
    if (self) --self->flyingStars;
  });
}

Routine ContestVoteView::PlayResult(bool won, int side, int slot) {
  auto& heart = bigHeart->GetObject();
  auto& place = *m_ProgressImages[slot];
  const char* picture = won ? "heart" : "heart-empty";
  Tweens::CancelAll(heart);
  RezeZedi::LumoSprite::SetSprite(*bigHeart, picture);
  heart.SetActive(true);
  heart.SetPosition(cards[side].photo->GetObject().Position());
  LumoAudio::PlaySound(won ? LumoAudioID::Contest_Cheering : LumoAudioID::Contest_Not_Winning);
  if (won) PlayEffect("Effect/hearts", *cards[side].foot);
  Tweens::Scale(heart, 2, 0.5).From(0).Ease(Ease::OutBack);
  co_yield Seconds(0.5);
  Tweens::Move(heart, place.GetObject().Position(), 0.5);
  Tweens::Scale(heart, 0.5f, 0.5);
  co_yield Seconds(0.5);
  heart.SetActive(false);
  RezeZedi::LumoSprite::SetSprite(place, picture);
  place.colour = glm::vec4(1);
  place.GetObject().SetLocalScale(glm::vec3(1));
  // A skip may have begun the ending while the heart was flying, and then it must not be started a
  // second time.
  if (voteCount == MAX_VOTE_COUNT && !isEnding) co_yield EndCollectionGold(won ? 1.5 : 1);
}

// Waits longer than the one second that PlayResult needs, so the heart has landed before the cards
// leave. The number of photos to keep never falls below one pair: a list of 10 gives 8, a list of
// 3 gives 2.
Routine ContestVoteView::HideImage() {
  co_yield Seconds(1.5);
  if (isEnding) co_return;
  for (int side = 0; side < 2; ++side) {
    auto& card = *cards[side].card;
    cards[side].score->SetActive(false);
    // Stops the swaying that ShowImage started, which has no end of its own.
    Tweens::CancelAll(card);
    Tweens::MoveLocal(card, Axis::X, SideOf(side) * awayX, 0.4).Ease(Ease::InQuad);
  }
  m_VSImage->SetActive(false);
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  co_yield Seconds(0.4);
  // These two have had their vote.
  contestData->KeepRivalPhotos(std::max<size_t>(contestData->votePhotoTextureList.size(), 4) - 2);
  co_yield ShowImage();
}

void ContestVoteView::Skip() {
  if (isEnding) return;
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::vote_skip, "skip button");
  Contest().OnFinishGame();
  StartRoutine(EndCollectionGold(0));
}

// Waits so that the last result can be seen, and half a second more if stars are still on their
// way, before the contest is told that voting is over.
Routine ContestVoteView::EndCollectionGold(double seconds) {
  isEnding = true;
  co_yield Seconds(seconds);
  // What still flies comes home.
  if (flyingStars > 0) {
    collectSingal->Dispatch();
    co_yield Seconds(0.5);
  }
  Contest().EndVote();
}

}  // namespace Game
