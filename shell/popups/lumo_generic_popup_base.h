#pragma once

#include <functional>

#include "framework/kernel/services/i_back_button_service.h"
#include "framework/views/game_view.h"
#include "shell/buttons/button_signals.h"
#include "shell/buttons/button_table.h"

namespace Engine {
class Object;
}

namespace Quarvel {
class AppModalView;
class SoundManager;
}

namespace RezeZedi {

struct LumoPopupClosedSignal;
struct LumoPopupShowSignal;
struct LumoRemovePopupSignal;

/// What a pop-up of the game does: grows in, hears its buttons, and shrinks away on the close button, on back and on
/// the signal that removes all.
class LumoGenericPopupBase : public Quarvel::GameView, public Quarvel::IBackButtonListener {
 public:
  /// Set by whoever opened it; runs once, after it has closed.
  std::function<void()> onClose;

  void OnStart() override;
  void OnDestroy() override;

  void SubscribeToBackButtonEvent() override { backButtonService->AddListener(*this); }
  void UnSubscribeFromBackButtonEvent() override { backButtonService->RemoveListener(*this); }
  bool HandleBackButtonPress() override { return OnBackButtonPress(); }

 protected:
  virtual void Init() {}
  virtual void Clean() {}
  virtual void ShowPopup();
  virtual void OnShowFinished() {}
  virtual void CloseBtnClick();
  virtual void ClosePopup();
  virtual bool OnBackButtonPress();
  bool IsClosing() const { return isClosing; }

  void AddListeners() override;
  void PlayShowSound();

  /// Left out, the one beside it.
  Ref<Quarvel::AppModalView> m_ModaleView;
  Ref<Engine::Object> m_ScaleParent;
  float mNormalAniTime = 0.5f;
  std::string m_PopupKey;
  bool m_NeedAudio = true;
  /// Moves also while the game is paused.
  bool m_IgnoreTimeScale = true;

  /// Filled in `Init`.
  ButtonTable buttons;

  Inject<LumoPopupClosedSignal> popupClosedSignal;
  Inject<LumoUIButtonClickSignal> uiButtonClickSignal;

 private:
  void OnUIButtonClick(LumoUINormalButton& button);
  void OnRemovePopup();
  void OnViewClosed();
  void TellClosed();

  bool isClosing = false, hasClosed = false;
  /// Its view takes a while to close.
  bool isLeaving = false;

  Inject<LumoPopupShowSignal> popupShowSignal;
  Inject<LumoRemovePopupSignal> m_CloseSignal;
  Inject<Quarvel::SoundManager> soundManagerPop;
  Inject<Quarvel::IBackButtonService> backButtonService;

  BOOST_DESCRIBE_CLASS(LumoGenericPopupBase, (Quarvel::GameView, Quarvel::IBackButtonListener), (),
                       (m_ModaleView, m_ScaleParent, mNormalAniTime, m_PopupKey, m_NeedAudio, m_IgnoreTimeScale), ())
};

}  // namespace RezeZedi
