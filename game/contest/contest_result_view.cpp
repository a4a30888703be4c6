/*
 * Plays the end of a contest on three cards, hers in the middle. BeginStep fills and drops the
 * cards, then starts Play, which leads through the rest in order: an aside, a countdown, racing
 * numbers, badges, gold and the ranking pop-up. Scores and ranks are lists in the order of the
 * cards, so index 1 is hers throughout. The likes of the rivals are made up here from her place
 * and her likes, and the badges are then counted from those numbers.
 */
#include "game/contest/contest_result_view.h"

#include <cmath>

#include "engine/base/random.h"
#include "engine/sound/sound_source.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/contest/contest_scene_manager.h"
#include "game/gold/effects.h"
#include "game/profile/rank_item_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/lumo_wait.h"

namespace Game {

LUMO_CLASS(ContestResultItemView);
LUMO_CLASS(ContestResultRankButton);
LUMO_CLASS(ContestResultView);

using Engine::Ease;
using Engine::Seconds;
using GLD::GLDVotePlace;
using RezeZedi::LumoAudio;

void ContestResultItemView::Drop(double delay) {
  auto& card = GetObject();
  // Read before the card is moved up, as this is where the tween has to bring it back to.
  const float home = card.LocalPosition().y;
  txtCount->words = "0";
  // On an upright phone it is far to the edge.
  card.SetLocalPosition(card.LocalPosition() + glm::vec3(0, Engine::Rect::Of(*card.Parent())->Height(), 0));
  Tweens::MoveLocal(card, Axis::Y, home, 0.5).Ease(Ease::InQuad).Delay(delay).OnEnd([] {
    LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  });
}

Routine ContestResultItemView::StartAnimation(int score) {
  // The random part adds between 2 / 1.5 = 1.33 and 2 / 1.2 = 1.67 seconds, so equal scores need
  // not stop together. Play waits for the basic time of her likes plus 2, so her own number has
  // its time to finish.
  const double seconds =
      ContestData::GetBasicTimeSpan(static_cast<float>(score)) + 2 / Engine::Random::Shared().Real(1.2f, 1.5f);
  Tweens::Value(this, 0, static_cast<float>(score), seconds,
                [this](float count) { txtCount->words = std::to_string(static_cast<int>(std::ceil(count))); });
  LumoAudio::PlayOnTarget(GetObject(), LumoAudioID::Contest_Score_Raising, true);
  // The three count together, and are as loud as one.
  if (auto* source = Get<Engine::SoundSource>()) source->SetVolume(1 / 3.0f);
  co_yield Seconds(seconds);
  LumoAudio::StopOnTarget(GetObject());
}

Routine ContestResultItemView::SetFinialRank(int rank) {
  // The third first.
  constexpr double delays[]{1, 0.3, 0};
  // The rank is an index and has to be 0 to 2. The badge of 2 falls at once, that of 1 after 0.3
  // seconds and that of 0 after a whole one, about when Play goes on to the fireworks.
  co_yield Seconds(delays[rank]);
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  imgRanks[rank]->SetActive(true);
  Tweens::Scale(*imgRanks[rank], 1, 0.4).From(4).Ease(Ease::OutExpo);
}

void ContestResultRankButton::OnRegister() {
  GameView::OnRegister();
  // How far the contest has brought her is still to be seen.
  const int before = gldControl->LeaderboardUnit().mainRoleRankData().LastRanking;
  // Both places are the same here, so there is no change to show until Play calls OnUpdateRank.
  Show(before, before);
}

void ContestResultRankButton::OnUpdateRank() {
  const auto& her = gldControl->LeaderboardUnit().mainRoleRankData();
  Show(her.LastRanking, her.Ranking);
}

void ContestResultRankButton::Show(int last, int now) {
  m_RankText->words = std::to_string(now);
  RezeZedi::LumoSprite::SetSprite(*m_RankIndicatorImage, RankItemControl::TrendPicture(last, now));
}

std::vector<int> ContestResultView::GenerateScores(const GLD::GLDVoteResultData& result) {
  struct Range {
    GLDVotePlace mine, other;
    float from, to;
  };
  // The better of the others comes first.
  static constexpr Range ranges[]{
      {GLDVotePlace::Third, GLDVotePlace::First, 1.3f, 1.4f},  {GLDVotePlace::Third, GLDVotePlace::Second, 1.1f, 1.2f},
      {GLDVotePlace::Second, GLDVotePlace::First, 1.1f, 1.2f}, {GLDVotePlace::Second, GLDVotePlace::Third, 0.8f, 0.9f},
      {GLDVotePlace::First, GLDVotePlace::Second, 0.8f, 0.9f}, {GLDVotePlace::First, GLDVotePlace::Third, 0.6f, 0.7f}};
  auto& chance = Engine::Random::Shared();
  std::vector<int> others;
  // Each place of hers has two rows. With 100 likes as Second the others get about 110 to 120 and
  // 80 to 90. Rounding up can make small numbers equal: with 1 like as First all three have 1.
  for (auto& range : ranges)
    if (range.mine == result.Place)
      others.push_back(
          static_cast<int>(std::ceil(chance.Real(range.from, range.to) * static_cast<float>(result.Likes))));
  // A place without rows would leave the list too short for the reads below; what is missing
  // counts as 0.
  if (others.size() < 2) others.resize(2);
  // Without this the better rival would hang on the same side each time.
  if (chance.Real() <= 0.5f) std::swap(others[0], others[1]);
  return {others[0], result.Likes, others[1]};
}

// A rank is the number of strictly higher scores, so equal ones share it and the next is skipped:
// 120, 100, 80 gives 0, 1, 2, but 2, 1, 2 gives 0, 2, 0.
std::vector<int> ContestResultView::RanksOf(const std::vector<int>& scores) {
  std::vector<int> ranks;
  for (int score : scores)
    ranks.push_back(static_cast<int>(std::ranges::count_if(scores, [score](int other) { return other > score; })));
  return ranks;
}

void ContestResultView::BeginStep() {
  for (int i = 0; i < 3; ++i) {
    auto& item = *items[i];
    if (i == 1) {
      item.photo->Show(contestData->playerPhotoDict[0], contestData->playerFilterType,
                       contestData->playerStickerSaveInfos);
      item.txtName->words = RezeZedi::Localization::LumoLocalization::Get("txt_contest_you");
    } else {
      // Cards 0 and 2 take the rival photos 0 and 1, the pair that EndVote kept.
      const auto photo = contestData->RivalPhoto(i / 2);
      const auto* rival = gldControl->LeaderboardUnit().GetRoleConfigData(photo.RoleId);
      item.photo->Show(photo);
      item.txtName->words = rival ? rival->NickName : "";
    }
    // Hers falls at once, the two others a second later.
    item.Drop(i == 1 ? 0 : 1);
  }
  StartRoutine(Play());
}

Routine ContestResultView::Play() {
  asideShowSignal->Dispatch(AsideType::Contest_ResultAre);
  co_yield Seconds(2);
  asideHideSignal->Dispatch(true);
  co_yield CountDown();

  const auto& result = Contest().Result;
  const auto scores = GenerateScores(result);
  const auto ranks = RanksOf(scores);
  for (int i = 0; i < 3; ++i) items[i]->StartRoutine(items[i]->StartAnimation(scores[i]));
  co_yield Seconds(ContestData::GetBasicTimeSpan(static_cast<float>(result.Likes)) + 2);
  for (int i = 0; i < 3; ++i) items[i]->StartRoutine(items[i]->SetFinialRank(ranks[i]));
  co_yield Seconds(1);
  if (result.Place == GLDVotePlace::First) {
    PlayEffect("Effect/particle_fireworks_01", GetObject());
    LumoAudio::PlayOnTarget(GetObject(), LumoAudioID::Fireworks);
  }
  co_yield Seconds(0.5);
  // Without likes nothing flies.
  if (result.Likes > 0) co_yield ShowGold();
  // Else she sees it on the map.
  if (Contest().IsLeaving()) co_return;
  RezeZedi::LumoMainController::ShowPopup("RankPopup");
  co_yield Seconds(4);
  rankControl->OnUpdateRank();
}

Routine ContestResultView::CountDown() {
  _imageTime->GetObject().SetActive(true);
  for (int number = 3; number > 0; --number) {
    RezeZedi::LumoSprite::SetSprite(*_imageTime, "countdown_" + std::to_string(number));
    LumoAudio::PlaySound(LumoAudioID::Contest_Counting_Down);
    co_yield Seconds(1);
  }
  _imageTime->GetObject().SetActive(false);
}

Routine ContestResultView::ShowGold() {
  const int stars = 3 + static_cast<int>(contestData->currentSelectStageInfo->type);
  // Set before the signal goes out, since the callback counts it down.
  starsLeft = stars;
  // Each call passes on some likes and counts one star off. The reference is checked because a
  // star may arrive when this view is gone.
  goldAddSignal->Dispatch(stars, Contest().Result.Likes, [self = Ref(this)](int likes) {
    if (!self) return;
    self->goldSignal->Dispatch(likes, false);
    --self->starsLeft;
  });
  // Those that she doesn't take come by themselves.
  StartRoutine(RezeZedi::LumoWait::WaitForTime(3, [this] { collectSingal->Dispatch(); }));
  co_yield Engine::Until([this] { return starsLeft <= 0; });
  co_yield Seconds(0.6);
}

}  // namespace Game
