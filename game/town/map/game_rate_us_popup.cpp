/*
 * Wires the three buttons of the rating popup to the rate service. mAskStatus holds the tick, and
 * SetAskStatus keeps the mark on screen equal to it.
 */
#include "game/town/map/game_rate_us_popup.h"

#include "engine/classes/class_info.h"
#include "engine/world/object.h"
#include "game/analytics/game_ddna.h"

namespace Game {

LUMO_CLASS(GameRateUsPopup);

using Quarvel::RateUsDialogResult;

void GameRateUsPopup::Init() {
  DIYPopupBase::Init();
  buttons.On("Later", [this] {
    // Closing also passes on whether the box is ticked.
    rateUsService->DialogResultEvent(RateUsDialogResult::Close, mAskStatus);
    CloseBtnClick();
  });
  // The store lies over it. Where that can't be reached she may try again.
  buttons.On("RateNow", [this] { rateUsService->DialogResultEvent(RateUsDialogResult::Rate, true); });
  // RateNow leaves the popup open; it closes when the service reports that the store was closed.
  rateUsService->onStoreClosed.AddListener(this, &GameRateUsPopup::CloseBtnClick);
  buttons.On("AskMe", [this] {
    SetAskStatus(!mAskStatus);
    rateUsService->DialogResultEvent(RateUsDialogResult::Close, mAskStatus);
    // A tick switches the service off, and taking it away switches it on again.
    rateUsService->SetActive(!mAskStatus);
  });
  // Brings the mark in line with the stored starting value.
  SetAskStatus(mAskStatus);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Rate_popup_select);
}

void GameRateUsPopup::SetAskStatus(bool ticked) {
  mAskStatus = ticked;
  m_AskTrue->SetActive(ticked);
}

}  // namespace Game
