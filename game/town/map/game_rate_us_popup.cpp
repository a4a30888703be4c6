#include "game/town/map/game_rate_us_popup.h"

#include "engine/classes/class_info.h"
#include "engine/ui/controls/star_row.h"
#include "engine/world/object.h"
#include "game/analytics/game_ddna.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(GameRateUsPopup);

using Quarvel::RateUsDialogResult;

void GameRateUsPopup::Init() {
  DIYPopupBase::Init();
  buttons.On("Later", [this] {
    rateUsService->DialogResultEvent(RateUsDialogResult::Close, mAskStatus);
    CloseBtnClick();
  });
  stars->Light(0);
  for (int count = 1; count <= 5; ++count)
    buttons.On("Star" + std::to_string(count), [this, count] {
      stars->Light(count);
      RezeZedi::LumoAudio::PlaySound(LumoAudioID::Contest_Lighting_Up_Stars);
    });
  buttons.On("RateNow", [this] { GiveStars(); });
  rateUsService->onStoreClosed.AddListener(this, &GameRateUsPopup::CloseBtnClick);
  buttons.On("AskMe", [this] {
    SetAskStatus(!mAskStatus);
    rateUsService->DialogResultEvent(RateUsDialogResult::Close, mAskStatus);
    rateUsService->SetActive(!mAskStatus);
  });
  SetAskStatus(mAskStatus);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Rate_popup_select);
}

void GameRateUsPopup::GiveStars() {
  if (stars->Lit() == 0) return stars->Wave();
  // The store lies over it. Where that can't be reached she may try again.
  rateUsService->stars = stars->Lit();
  rateUsService->DialogResultEvent(RateUsDialogResult::Rate, true);
}

void GameRateUsPopup::SetAskStatus(bool ticked) {
  mAskStatus = ticked;
  m_AskTrue->SetActive(ticked);
}

}  // namespace Game
