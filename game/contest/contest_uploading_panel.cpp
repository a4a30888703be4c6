/*
 * Shows the player's photo in two popups, first while it is being uploaded and then while its
 * score climbs. The uploading panel follows the progress signal of the contest data and closes
 * itself a little after the progress reaches 1. The preview panel runs on a timed routine that
 * starts the counter, later allows closing by tap, and in the end closes by itself. Both take the
 * photo, filter and stickers from the shared contest data in Init, so these must be set before
 * either opens.
 */
#include "game/contest/contest_uploading_panel.h"

#include <cmath>

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/lumo_wait.h"

namespace Game {

LUMO_CLASS(ContestUploadingPanel);
LUMO_CLASS(ContestPreviewPanel);

void ContestUploadingPanel::AddListeners() {
  DIYPopupBase::AddListeners();
  contestData->signalCreateFactoryPhotoProgress.AddListener(this, &ContestUploadingPanel::OnProgress);
}

void ContestUploadingPanel::Init() {
  DIYPopupBase::Init();
  photo->Show(contestData->playerPhotoDict[0], contestData->playerFilterType, contestData->playerStickerSaveInfos);
  words = RezeZedi::Localization::LumoLocalization::Get("txt_uploading");
  m_ProgressMask->fill = 0;
}

void ContestUploadingPanel::OnUpdate() {
  shownFor += GetWorld().clock.Delta();
  // Gives one to three dots and changes twice a second: one at 0 s, two at 0.5 s, three at 1 s,
  // and one again at 1.5 s.
  const int dots = static_cast<int>(shownFor * 2) % 3 + 1;
  txtLoading->words = words + " " + std::string(dots, '.');
  // After so many units the stripes look the same.
  constexpr double pattern = 44, speed = 60;
  m_ProImg1->SetLocalPosition({std::fmod(shownFor * speed, pattern), 0, 0});
  full->SetWidth(m_ProgressMask->fill * m_ProgressMask->GetRect().Width());
}

void ContestUploadingPanel::OnProgress(float value) {
  // Each report starts a tween of one second from the present fill, and several may run at once.
  // Taking the larger value keeps an older tween from pulling the bar back.
  Tweens::Value(this, m_ProgressMask->fill, value, 1,
                [this](float fill) { m_ProgressMask->fill = std::max(m_ProgressMask->fill, fill); });
  // The 1.5 seconds leave the last tween its full second before the popup goes.
  if (value >= 1) StartRoutine(RezeZedi::LumoWait::WaitForTime(1.5, [this] { ClosePopup(); }));
}

void ContestPreviewPanel::Init() {
  DIYPopupBase::Init();
  photo->Show(contestData->playerPhotoDict[0], contestData->playerFilterType, contestData->playerStickerSaveInfos);
  m_TitleText->SetKey(contestData->currentSelectStageInfo->titleName);
  asideShowSignal->Dispatch(AsideType::Contest_VoteForOther);
  // A tap may still be meant for what was there before; the back key is not.
  buttons.On(LumoUIButtonID::Popup_Close, [this] {
    if (isCanClose) CloseBtnClick();
  });
  counting = StartRoutine(ShowCount());
}

Routine ContestPreviewPanel::ShowCount() {
  co_yield Engine::Seconds(0.5);
  // It is still climbing when she goes on.
  const float seconds = Engine::Random::Shared().Real(10, 25);
  // The closing at 5 s comes about 4 s into a climb of at least 10 s, so the number is still below
  // its end.
  Tweens::Value(this, 0, 100, seconds,
                [this](float count) { txtCount->words = std::to_string(static_cast<int>(std::ceil(count))); })
      .Ease(Engine::Ease::OutExpo)
      .Delay(0.5);
  m_PsHeart->SetActive(true);
  RezeZedi::LumoAudio::PlayOnTarget(txtCount->GetObject(), LumoAudioID::Contest_Score_Raising, true);
  co_yield Engine::Seconds(2);
  isCanClose = true;
  co_yield Engine::Seconds(2.5);
  CloseBtnClick();
}

void ContestPreviewPanel::CloseBtnClick() {
  // Whichever way the panel closes, the routine ends here; otherwise its own timed close would
  // still come after a tap.
  counting.Stop();
  m_PsHeart->SetActive(false);
  RezeZedi::LumoAudio::StopOnTarget(txtCount->GetObject());
  asideHideSignal->Dispatch(false);
  DIYPopupBase::CloseBtnClick();
}

}  // namespace Game
