/*
 * Shows the ranking and, when it is due, plays how the player moved from her former place to the
 * present one. Init builds the rows in their present order, then puts hers back to the old place.
 * Once the popup has grown, a routine scrolls to her, slides her row to its new place and
 * renumbers all. In between, items[rank - 1] has to be the row at that rank, as both the placing
 * and the animation rely on it. Touch stays off until the routine ends.
 */
#include "game/profile/rank_popup_control.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/tween/tweens.h"
#include "game/analytics/game_ddna.h"
#include "game/data/game_record_state_model.h"
#include "game/gold/effects.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_load.h"
#include "shell/state/lumo_global_data.h"

LUMO_CLASS(RankPopupControl);

using Game::LumoAudioID;
using Game::LumoSceneID;
using Game::DDNA::GameDDNAFlowStepData;
using Game::DDNA::GameDDNAStepType;
using RezeZedi::LumoAudio;
using RezeZedi::LumoMainController;

namespace {

constexpr float rowHeight = 92;
/// Above the first and below the last, where the list fades.
constexpr float edge = 20;

}  // namespace

void RankPopupControl::Init() {
  DIYPopupBase::Init();
  buttons.On("Profile", [] { LumoMainController::ShowPopup("ProfilePopup"); });
  buttons.On("rank_set_name", [] {
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Ranking_edit_profile);
    LumoMainController::ShowPopup("ShapingNamePopup");
  });
  InitRankItemList();

  auto& leaderboard = gldControl->LeaderboardUnit();
  const auto& her = leaderboard.mainRoleRankData();
  curRank = her.Ranking;
  // Taking the flag clears it, so the move is played once. Without it both ranks are equal, and
  // neither fireworks nor slide follow.
  lastRank = std::exchange(leaderboard.ShouldShowRanking, false) ? her.LastRanking : curRank;
  // Undoes her move in the list, so that the popup opens as things stood before.
  Reorder(curRank, lastRank);
  for (int rank = 1; auto& item : items) {
    item->GetObject().SetLocalPosition(PlaceOf(rank));
    item->UpdateIndex(rank++);
  }
}

void RankPopupControl::ShowPopup() {
  LumoMainController::SetTouchEnable(*this, false);
  // The contest's result stays in sight a little longer.
  const double wait = GlobalData->CurSceneID() == LumoSceneID::Contest ? 0.5 : 0;
  // Set at once, so that nothing shows while the tween waits out its delay.
  m_ScaleParent->SetLocalScale(glm::vec3(0));
  Tweens::Scale(*m_ScaleParent, 1, mNormalAniTime)
      .Ease(Ease::Linear)
      .Unscaled(m_IgnoreTimeScale)
      .Delay(wait)
      .OnEnd([this] {
        // Another one may have covered it.
        if (GetObject().IsActiveInScene()) StartRoutine(ShowRankAndGift());
      });
}

void RankPopupControl::CloseBtnClick() {
  LumoMainController::SetTouchEnable(*this, false);
  LumoGenericPopupBase::CloseBtnClick();
}

void RankPopupControl::InitRankItemList() {
  auto& leaderboard = gldControl->LeaderboardUnit();
  // Ten rows need 10 * 92 + 2 * 20 = 960.
  mContent->SetHeight(rowHeight * static_cast<float>(leaderboard.RankRoleTotalCount()) + 2 * edge);
  for (auto& row : leaderboard.RoleRankDatas()) {
    const char* path = leaderboard.IsMainRole(row.RoleId) ? "rank/Mine" : "rank/Row";
    items.push_back(*RezeZedi::LumoLoad::Instantiate<RankItemControl>(path, &mContent->GetObject()));
    items.back()->SetData(row);
    // OnUpdate uses hers unchecked, so the data must contain the main role.
    if (leaderboard.IsMainRole(row.RoleId)) hers = items.back();
  }
}

void RankPopupControl::Reorder(int from, int to) {
  const auto old = items.begin() + from - 1, next = items.begin() + to - 1;
  // The row at `from` goes to `to`, and those between move over by one. With A B C D E, Reorder(4,
  // 2) gives A D B C E, and Reorder(2, 4) gives A C D B E. Equal ranks change nothing; both must
  // lie between 1 and the number of rows.
  if (old < next) std::rotate(old, old + 1, next + 1);
  else std::rotate(next, old, old + 1);
}

glm::vec3 RankPopupControl::PlaceOf(int rank) const {
  // The middle of the row, counted downwards from the top of the content: rank 1 lies at -66, rank
  // 2 at -158.
  return {0, (0.5f - static_cast<float>(rank)) * rowHeight - edge, 0};
}

glm::vec2 RankPopupControl::ScrollPositionOf(int rank) const {
  const float hidden = HiddenHeight(), window = mContent->Height() - hidden;
  // Everything fits, so there is nothing to scroll and nothing to divide by.
  if (hidden <= 0) return {0, 1};
  // 1 is the top and 0 the bottom; the row is centred as far as the ends allow. With a content of
  // 960 and a window of 460, rank 5 lies at -434, and 1 - (434 - 230) / 500 gives 0.592. Rank 1
  // would come out above the top and is held at 1.
  return {0, 1 - glm::clamp((-PlaceOf(rank).y - window / 2) / hidden, 0.0f, 1.0f)};
}

float RankPopupControl::HiddenHeight() const {
  return mContent->Height() - Engine::Rect::Ensure(mRankScroll->GetObject()).Height();
}

Engine::TweenHandle RankPopupControl::ScrollTo(int rank, double seconds) {
  return Tweens::Property(*mRankScroll, &Engine::ScrollView::Position, &Engine::ScrollView::SetPosition,
                          ScrollPositionOf(rank), seconds);
}

Routine RankPopupControl::ShowRankAndGift() {
  if (curRank < lastRank) {
    LumoAudio::PlaySound(LumoAudioID::Fireworks);
    Game::PlayEffect("Effect/particle_fireworks_01", GetObject());
  }
  // The further down, the longer.
  const float way = (1 - ScrollPositionOf(lastRank).y) * HiddenHeight() / mContent->Height();
  co_yield ScrollTo(lastRank, std::max(way, 0.1f));
  if (curRank != lastRank) co_yield ShowRankAnim();
  co_yield Engine::Seconds(0.5);
  LumoMainController::SetTouchEnable(*this, true);
}

Routine RankPopupControl::ShowRankAnim() {
  co_yield Engine::Seconds(0.2);
  if (curRank > lastRank) LumoAudio::PlaySound(LumoAudioID::Contest_Negative_Sound);

  // Taken before Reorder, while her row is still at the old rank. It refers to the object and not
  // to the slot, so it remains hers afterwards.
  auto& her = items[lastRank - 1]->GetObject();
  her.SetSiblingIndex(her.Parent()->ChildCount());
  Tweens::Scale(her, 1.05f, 0.3);
  co_yield Engine::Seconds(0.3);

  // A tenth of a second for each place: from 7 to 3 takes 0.4 seconds. The list scrolls along in
  // the same time.
  const double slideTime = 0.1 * std::abs(lastRank - curRank);
  // Must come before the loop, which sends each row to the place of its new index. Rows outside
  // the two ranks stay where they are.
  Reorder(lastRank, curRank);
  for (int rank = std::min(lastRank, curRank); rank <= std::max(lastRank, curRank); ++rank) {
    auto& row = items[rank - 1]->GetObject();
    Tweens::MoveLocal(row, PlaceOf(rank), slideTime).Ease(&row == &her ? Ease::InOutQuart : Ease::Linear);
  }
  ScrollTo(curRank, slideTime).Ease(Ease::InOutQuart);
  co_yield Engine::Seconds(slideTime);

  // The numbers and medals change only when the rows have come to rest.
  for (int rank = 1; auto& item : items) item->UpdateIndex(rank++);
  Tweens::Scale(her, 1, 0.06);
}

void RankPopupControl::OnUpdate() {
  if (std::exchange(isTyping, hers->IsTyping()) == isTyping || !Engine::Device::Facts().hasScreenKeyboard) return;
  // Her row goes to where the keyboard doesn't reach.
  constexpr float clear = 130;
  // Measured within the popup itself, so a shift of the popup doesn't alter it.
  const float row = GetObject().ToLocal(hers->GetObject().Position()).y;
  // A row at 40 lifts the popup by 90; one at 200 is clear already and leaves it at 0. When typing
  // ends it returns to 0.
  Tweens::MoveLocal(GetObject(), Axis::Y, isTyping ? std::max(clear - row, 0.0f) : 0, 0.2).Ease(Ease::OutQuad);
}

// Gives touch back even if the popup goes before its routine has come to the end.
void RankPopupControl::OnDisable() { LumoMainController::SetTouchEnable(*this, true); }

void RankPopupControl::ClosePopup() {
  // Her first film opens it long before the contest does, and a step that is told takes all before it along.
  if (gameRecordStateModel->GameFlowStep() > 3) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Ranking_close);
  DIYPopupBase::ClosePopup();
}
