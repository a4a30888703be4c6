/*
 * Fills a stage card when it starts and, when it is pressed, sends its stage to the scene through
 * signalSelectStage. Both look up the same table by the type of the card.
 */
#include "game/contest/contest_stage_item_view.h"

#include "engine/base/format.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_animation_data.h"
#include "game/data/game_record_state_model.h"
#include "game/social/gld_like_unit.h"

namespace Game {

LUMO_CLASS(ContestStageItemView);

namespace {

struct Card {
  ContestStageID stage;
  ContestAnimationData::GameAnimationPhase poses;
  DDNA::GameDDNAStepType told;
};
// The number of the type is the index, so the rows must keep the order of ContestStageType.
constexpr Card cards[]{
    {ContestStageID::DiyStudio, ContestAnimationData::GameAnimationPhase::NoPhone,
     DDNA::GameDDNAStepType::Selfie_solo_select},
    {ContestStageID::DiyStudio_2, ContestAnimationData::GameAnimationPhase::NoPhone,
     DDNA::GameDDNAStepType::Selfie_social_select},
    {ContestStageID::DiyStudio_3, ContestAnimationData::GameAnimationPhase::Phone,
     DDNA::GameDDNAStepType::Selfie_contest_select},
};

}  // namespace

void ContestStageItemView::OnStart() {
  LumoUINormalButton::OnStart();
  title->SetKey(contestData->getStageInfoByID(cards[static_cast<int>(type)].stage)->titleName);
  // What a first place would bring, with separated thousands: 1200 reads +1,200.
  txtRewardGold->words =
      Engine::Format("+{0:N0}", gldControl->LikeUnit().GenerateContestBaseLikes(GLD::GLDVotePlace::First));
  // While a result is still owed to her, this card tells of it in place of the gold.
  if (type == ContestStageType::VIP && contestData->contestSaveData.isNeedResult) {
    txtRewardGold->GetObject().Parent()->SetActive(false);
    txtResult->GetObject().Parent()->SetActive(true);
  }
  // The hand points at the free stage alone, in her first contest or until the first guides are
  // finished.
  if (type != ContestStageType::Free || (!contestData->InFirstGuide && gameRecord->IsFTUEFinished())) return;
  auto* guide = LMGuideManager::Create(GetObject().Parent());
  guide->ShowHandClick(guide->Over(GetObject()));
}

void ContestStageItemView::OnClick() {
  const auto& card = cards[static_cast<int>(type)];
  // Set before the signal, so that it holds when the scene reacts.
  ContestAnimationData::gamePhase = card.poses;
  DDNA::GameDDNAFlowStepData::LunchDDNA(card.told);
  contestData->signalSelectStage.Dispatch(*contestData->getStageInfoByID(card.stage));
}

}  // namespace Game
