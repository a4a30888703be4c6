#pragma once

#include "framework/kernel/services/i_back_button_service.h"
#include "framework/views/game_view.h"
#include "framework/views/modals/app_modal_view.h"
#include "framework/views/modals/modal_signals.h"

namespace Quarvel {

/// What a pop-up does beside showing something: the back button closes it, and others hear when it opens and closes.
class BaseModalView : public GameView, public IBackButtonListener {
 public:
  void OnCreate() override;
  // Nobody presses back for what she can't see.
  void OnEnable() override;
  void OnDisable() override;

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override;

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

  virtual void OnModalOpenComplete();
  virtual void OnModalCloseComplete();
  virtual std::string GetId() const { return GetObject().name; }
  void CloseModalView();

  Ref<AppModalView> appModalView;
  Inject<IBackButtonService> backButtonService;
  Inject<ModalOpenedSignal> modalOpenedSignal;
  Inject<ModalClosedSignal> modalClosedSignal;

  BOOST_DESCRIBE_CLASS(BaseModalView, (GameView, IBackButtonListener), (), (), ())
};

}  // namespace Quarvel
