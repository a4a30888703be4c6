#pragma once

#include "engine/animate/animator.h"
#include "engine/inject/inject.h"
#include "framework/views/modals/modal_signals.h"

namespace Engine {
class Object;
}

namespace Quarvel {

/// Opens and closes a panel inside a screen, without the `ModalityManager`.
class InnerPopUpOpenClose : public Engine::Component {
 public:
  void OnCreate() override;

  // For the screen's buttons.
  void OpenPanel() { Show(true); }
  void ClosePanel() { Show(false); }

 private:
  void Show(bool open);

  /// Darkens the screen behind the panel, if there is one.
  Ref<Engine::Object> maskSceneObject;
  bool hideHudElements = false;

  Ref<Engine::Animator> animator;
  Inject<InnerPopUpHideHudElementsSignal> hideHudElementsSignal;

  BOOST_DESCRIBE_CLASS(InnerPopUpOpenClose, (Engine::Component), (OpenPanel, ClosePanel), (),
                       (maskSceneObject, hideHudElements))
};

}  // namespace Quarvel
