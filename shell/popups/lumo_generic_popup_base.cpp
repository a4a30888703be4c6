#include "shell/popups/lumo_generic_popup_base.h"

#include "engine/tween/tweens.h"
#include "framework/sound/sound_manager.h"
#include "framework/sound/sound_manager_player.h"
#include "framework/views/modals/app_modal_view.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/popups/popup_signals.h"

namespace RezeZedi {

LUMO_CLASS(LumoGenericPopupBase);

void LumoGenericPopupBase::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->AddListener(this, &LumoGenericPopupBase::OnUIButtonClick);
  m_CloseSignal->AddListener(this, &LumoGenericPopupBase::OnRemovePopup);
  if (!m_ModaleView) m_ModaleView = Get<Quarvel::AppModalView>();
  if (m_ModaleView) m_ModaleView->CloseCompleteEvent.AddListener(this, &LumoGenericPopupBase::OnViewClosed);
  SubscribeToBackButtonEvent();
}

void LumoGenericPopupBase::OnStart() {
  GameView::OnStart();
  buttons.On(Game::LumoUIButtonID::Popup_Close, [this] { CloseBtnClick(); });
  Init();
  ShowPopup();
  popupShowSignal->Dispatch(m_PopupKey);
}

void LumoGenericPopupBase::OnDestroy() {
  Clean();
  GameView::OnDestroy();
}

void LumoGenericPopupBase::PlayShowSound() {
  if (m_NeedAudio) soundManagerPop->PlaySound({"showPopupAudio"}, Quarvel::SoundLayer::Main, false);
}

void LumoGenericPopupBase::ShowPopup() {
  PlayShowSound();
  m_ScaleParent->SetLocalScale(glm::vec3(0));
  GetObject().SetActive(true);
  Tweens::Scale(*m_ScaleParent, 1, mNormalAniTime)
      .Ease(Engine::Ease::InOutSine)
      .Unscaled(m_IgnoreTimeScale)
      .OnEnd([this] { OnShowFinished(); });
}

void LumoGenericPopupBase::CloseBtnClick() {
  if (std::exchange(isClosing, true)) return;
  Tweens::CancelAll(*m_ScaleParent);
  Tweens::Scale(*m_ScaleParent, 0, mNormalAniTime)
      .Ease(Engine::Ease::InOutSine)
      .Unscaled(m_IgnoreTimeScale)
      .OnEnd([this] { ClosePopup(); });
}

void LumoGenericPopupBase::ClosePopup() {
  if (std::exchange(hasClosed, true)) return;
  if (m_ModaleView) m_ModaleView->Close();
  isLeaving = m_ModaleView && m_ModaleView->IsOpen();
  if (!isLeaving) TellClosed();
}

void LumoGenericPopupBase::OnViewClosed() {
  // After its way out, or by a tap beside it.
  if (!std::exchange(hasClosed, true) || isLeaving) TellClosed();
}

void LumoGenericPopupBase::TellClosed() {
  popupClosedSignal->Dispatch(m_PopupKey);
  if (onClose) onClose();
}

void LumoGenericPopupBase::OnRemovePopup() {
  // One that lies covered has nobody to watch it shrink.
  if (GetObject().IsActiveInScene()) CloseBtnClick();
  else ClosePopup();
}

void LumoGenericPopupBase::OnUIButtonClick(LumoUINormalButton& button) {
  // What she chose first holds.
  if (isClosing || hasClosed) return;
  // Those of another pop-up are that one's business.
  const auto* popup = button.GetInParents<Quarvel::AppModalView>();
  if (GetObject().IsActiveInScene() && (!popup || m_ModaleView == popup)) buttons.Run(button);
}

bool LumoGenericPopupBase::OnBackButtonPress() {
  if (!GetObject().IsActiveInScene()) return false;
  if (LumoMainController::TouchEnable()) CloseBtnClick();
  return true;
}

}  // namespace RezeZedi
