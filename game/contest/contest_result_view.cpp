#include "game/contest/contest_result_view.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/contest/contest_scene_manager.h"
#include "game/gold/effects.h"
#include "game/profile/rank_item_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_state_model.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"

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
  const float home = card.LocalPosition().y;
  txtCount->words = "0";
  card.SetLocalPosition(card.LocalPosition() + glm::vec3(0, 1000, 0));
  Tweens::MoveLocal(card, Axis::Y, home, 0.5).Ease(Ease::InQuad).Delay(delay).OnEnd([] {
    LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  });
}

Routine ContestResultItemView::StartAnimation(int score, int rank, double seconds) {
  Tweens::Value(this, 0, static_cast<float>(score), seconds, [this](float count) {
    txtCount->words = Engine::Format("{0:N0}", static_cast<int>(std::ceil(count)));
  });
  co_yield Seconds(seconds);
  SetFinialRank(rank);
}

void ContestResultItemView::SetFinialRank(int rank) {
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  imgRanks[rank]->SetActive(true);
  Tweens::Scale(*imgRanks[rank], 1, 0.4).From(4).Ease(Ease::OutExpo);
  if (rank == 0) RezeZedi::LumoSprite::SetSprite(*frame, "photo@marigold");
}

void ContestResultRankButton::OnRegister() {
  GameView::OnRegister();
  OnUpdateRank();
}

void ContestResultRankButton::OnUpdateRank() {
  const auto& her = gldControl->LeaderboardUnit().mainRoleRankData();
  m_RankText->words = std::to_string(her.Ranking);
  RezeZedi::LumoSprite::SetSprite(*m_RankIndicatorImage, RankItemControl::TrendPicture(her.LastRanking, her.Ranking));
}

std::vector<int> ContestResultView::GenerateScores(const GLD::GLDVoteResultData& result) {
  struct Range {
    GLDVotePlace mine, other;
    float from, to;
  };
  // The better of the others comes first.
  static constexpr Range ranges[]{{GLDVotePlace::Third, GLDVotePlace::First, 1.3f, 1.4f},
                                  {GLDVotePlace::Third, GLDVotePlace::Second, 1.1f, 1.2f},
                                  {GLDVotePlace::Second, GLDVotePlace::First, 1.1f, 1.2f},
                                  {GLDVotePlace::Second, GLDVotePlace::Third, 0.8f, 0.9f},
                                  {GLDVotePlace::First, GLDVotePlace::Second, 0.8f, 0.9f},
                                  {GLDVotePlace::First, GLDVotePlace::Third, 0.6f, 0.7f}};
  auto& chance = Engine::Random::Shared();
  std::vector<int> others;
  for (auto& range : ranges)
    if (range.mine == result.Place)
      others.push_back(
          static_cast<int>(std::ceil(chance.Real(range.from, range.to) * static_cast<float>(result.Likes))));
  if (others.size() < 2) others.resize(2);
  if (chance.Real() <= 0.5f) std::swap(others[0], others[1]);
  return {others[0], result.Likes, others[1]};
}

std::vector<int> ContestResultView::RanksOf(const std::vector<int>& scores) {
  std::vector<int> ranks;
  for (int score : scores)
    ranks.push_back(static_cast<int>(std::ranges::count_if(scores, [score](int other) { return other > score; })));
  return ranks;
}

void ContestResultView::BeginStep() {
  Contest().Buttons().On("btnResultNext", [this] { isNextTapped = true; });
  m_ResultData = gldControl->VoteUnit().CurrResultData();
  Contest().Result = m_ResultData;
  scores = GenerateScores(m_ResultData);
  std::map<std::string, int> rivalLikes;
  for (int i = 0; i < 3; ++i) {
    auto& item = *items[i];
    if (i == 1) {
      item.photo->Show(contestData->playerPhotoDict[0], contestData->playerFilterType, contestData->playerStickerSaveInfos);
      item.txtName->words = roles->IsNameSet() ? roles->curRoleInfos().name
                                               : RezeZedi::Localization::LumoLocalization::Get("txt_contest_you");
    } else {
      const auto photo = contestData->RivalPhoto(i / 2);
      const auto* rival = gldControl->LeaderboardUnit().GetRoleConfigData(photo.RoleId);
      item.photo->Show(photo);
      item.txtName->words = rival ? rival->NickName : "";
      rivalLikes[photo.RoleId] = scores[i];
    }
    // Hers first.
    constexpr double delays[]{0.7, 0, 1};
    item.Drop(delays[i]);
  }
  // Whatever happens from now on, they have them.
  gldControl->VoteUnit().CommitContestResult(rivalLikes);
  StartRoutine(Play());
}

Routine ContestResultView::Play() {
  asideShowSignal->Dispatch(AsideType::Contest_ResultAre);
  co_yield Seconds(1.7);
  asideHideSignal->Dispatch(true);
  co_yield Seconds(0.3);
  co_yield CountDown();

  const auto ranks = RanksOf(scores);
  // Neck and neck: whoever has no more likes stops, and gets her medal.
  const auto best = static_cast<float>(std::ranges::max(scores));
  const double longest = ContestData::GetBasicTimeSpan(best);
  for (int i = 0; i < 3; ++i) {
    const double seconds = best > 0 ? longest * scores[i] / best : 0;
    items[i]->StartRoutine(items[i]->StartAnimation(scores[i], ranks[i], seconds));
  }
  // One for all three.
  LumoAudio::PlayOnTarget(GetObject(), LumoAudioID::Contest_Score_Raising, true);
  co_yield Seconds(longest);
  LumoAudio::StopOnTarget(GetObject());
  ShowWinner(*items[ranks[1] == 0 ? 1 : std::ranges::find(ranks, 0) - ranks.begin()]);
  co_yield Seconds(0.6);
  Celebrate(ranks[1]);
  co_yield Seconds(0.5);
  next->GetObject().SetActive(true);
  next->PlayTweenScale();
  // Without likes nothing flies.
  if (m_ResultData.Likes > 0) co_yield ShowGold();
  co_yield Linger(6);
  // She has a last look at the three.
  co_yield Seconds(0.5);
  // Else she sees it on the map.
  if (!Contest().IsLeaving()) RezeZedi::LumoMainController::ShowPopup("RankPopup");
}

void ContestResultView::ShowWinner(ContestResultItemView& winner) {
  auto &first = winner.GetObject(), &middle = items[1]->GetObject();
  const auto place = middle.LocalPosition();
  const float scale = middle.LocalScale().x;
  if (&first != &middle) {
    Tweens::MoveLocal(middle, first.LocalPosition(), 0.5).Ease(Ease::InOutQuad);
    Tweens::Scale(middle, first.LocalScale().x, 0.5);
    first.SetSiblingIndex(middle.SiblingIndex());
    Tweens::MoveLocal(first, place, 0.5).Ease(Ease::InOutQuad);
  }
  Tweens::Scale(first, scale * 1.04f, 0.5).Ease(Ease::OutBack);
  // Behind the photo that hangs there by then.
  glow->SetPosition(items[1]->photo->GetObject().Position());
  glow->SetActive(true);
  Tweens::Scale(*glow, 1, 0.6).From(0).Ease(Ease::OutBack);
}

void ContestResultView::Celebrate(int rank) {
  constexpr const char* titles[]{"txt_contest_first_", "txt_contest_second_", "txt_contest_third_"};
  // Three for each place, by turns.
  const int turn = gldControl->StatisticsUnit().GetCount(GLD::GLDStatisticsCountType::FinishContest) % 3 + 1;
  auto& ribbon = *title->GetObject().Parent();
  ribbon.SetActive(true);
  title->SetKey(titles[rank] + std::to_string(turn));
  Tweens::Scale(ribbon, 1, 0.5).From(0).Ease(Ease::OutBack);

  const bool hasWon = m_ResultData.Place == GLDVotePlace::First;
  if (hasWon) {
    PlayEffect("Effect/contest_scraps", GetObject());
    PlayEffect("Effect/particle_fireworks_01", GetObject());
    rays->SetPosition(glow->Position());
    rays->SetActive(true);
    Tweens::Scale(*rays, 1, 0.6).From(0).Ease(Ease::OutBack);
    Tweens::Value(this, 0, 360, 40, [this](float angle) { rays->SetLocalAngles({0, 0, angle}); }).Loop();
  } else {
    PlayEffect("Effect/hearts", *items[1]->txtName->GetObject().Parent());
  }
  LumoAudio::PlayOnTarget(GetObject(), hasWon ? LumoAudioID::Fireworks : LumoAudioID::Contest_Cheering);
  LumoAudio::PlayBgMusic("bgm/lumo_diy_result_music");
}

Routine ContestResultView::CountDown() {
  _imageTime->GetObject().SetActive(true);
  for (int number = 3; number > 0; --number) {
    RezeZedi::LumoSprite::SetSprite(*_imageTime, "countdown_" + std::to_string(number));
    Tweens::Scale(_imageTime->GetObject(), 1, 0.4).From(2).Ease(Ease::OutBack);
    LumoAudio::PlaySound(LumoAudioID::Contest_Counting_Down);
    co_yield Seconds(0.7);
  }
  _imageTime->GetObject().SetActive(false);
}

Routine ContestResultView::ShowGold() {
  const int stars = 3 + static_cast<int>(contestData->currentSelectStageInfo->type);
  starsLeft = stars;
  goldAddSignal->Dispatch(stars, m_ResultData.Likes, [self = Ref(this)](int likes) {
    if (!self) return;
    self->goldSignal->Dispatch(likes, false);
    --self->starsLeft;
  });
  co_yield Linger(3);
  collectSingal->Dispatch();
  co_yield Engine::Until([this] { return starsLeft <= 0; });
  rankControl->OnUpdateRank();
  Tweens::Scale(rankControl->GetObject(), 1.15f, 0.2).PingPong(2);
}

Routine ContestResultView::Linger(double seconds) {
  const double end = GetWorld().clock.GameSeconds() + seconds;
  const auto isOver = [this, end] { return isNextTapped || GetWorld().clock.GameSeconds() >= end; };
  co_yield Engine::Until(isOver);
}

}  // namespace Game
