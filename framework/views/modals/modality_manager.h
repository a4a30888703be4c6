#pragma once

#include <deque>
#include <vector>

#include "framework/kernel/services/i_modality_manager.h"
#include "framework/views/modals/modals_canvas.h"

namespace Quarvel {

/// Shows one pop-up at a time: others wait in a queue, or lie covered on a stack and come back. Sits on the application
/// object, which has the canvas for them below it.
class ModalityManager : public Engine::Component, public IModalityManager {
 public:
  Routine InitService(ServiceResolver& services) override;

  std::shared_ptr<IModalHandle> Add(std::shared_ptr<IModalHandle> handle, bool isOverriding, bool isStacking) override;
  bool IsModalPresent() const override { return current != nullptr; }
  std::string ModalName() const override { return current ? current->Name() : ""; }
  void CloseAllModals() override;

 private:
  /// It comes back with the mask that it had.
  struct Covered {
    std::shared_ptr<IModalHandle> handle;
    bool hadMask;
  };

  void Open(std::shared_ptr<IModalHandle> handle);
  void OnCloseComplete(IModalHandle& closed);
  void OnMaskClickEvent();

  std::shared_ptr<IModalHandle> current;
  std::deque<std::shared_ptr<IModalHandle>> queueModals;
  std::vector<Covered> sustainedModals;
  Ref<ModalsCanvas> modalsCanvas;
  Ref<Engine::Object> modalsParent;

  BOOST_DESCRIBE_CLASS(ModalityManager, (Engine::Component, IModalityManager), (), (), ())
};

}  // namespace Quarvel
