/*
 * Decides which pop-up is current, and what follows when it closes. Add opens a handle at once if
 * there is none, and otherwise queues it or lays it over the current one. Each opened handle
 * reports its end to OnCloseComplete, which destroys its view and brings back the topmost covered
 * one, or else opens the next in the queue. With A open, B queued and C stacked on A, the order
 * after C is A, then B.
 */
#include "framework/views/modals/modality_manager.h"

#include "engine/ui/canvas.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(ModalityManager);

Routine ModalityManager::InitService(ServiceResolver&) {
  if (auto* canvas = GetInChildren<Engine::Canvas>()) {
    modalsParent = canvas->GetObject();
    modalsCanvas = canvas->Get<ModalsCanvas>();
    if (modalsCanvas) {
      modalsCanvas->MaskClickEvent.AddListener(this, &ModalityManager::OnMaskClickEvent);
    }
  } else {
    CoreLogger::LogError("ModalsService", "cannot find parent canvas in scene");
  }
  co_return;
}

std::shared_ptr<IModalHandle> ModalityManager::Add(std::shared_ptr<IModalHandle> handle, bool isOverriding,
                                                   bool isStacking) {
  if (!current) {
    if (modalsCanvas && handle->MaskType != IModalMaskType::NonMasked) modalsCanvas->ShowMask();
    Open(handle);
  } else if (!isOverriding && !isStacking) {
    queueModals.push_back(handle);
  } else {
    // The new one becomes current before the old one is moved: if that one finishes closing in
    // MoveToBackground, OnCloseComplete must only take it off the stack, not open what comes next.
    const auto covered = std::exchange(current, handle);
    sustainedModals.push_back({covered, modalsCanvas && modalsCanvas->IsMaskShown()});
    // One that was closing has closed now, and is off the stack again.
    if (!(isOverriding && isStacking)) covered->MoveToBackground();
    Open(handle);
  }
  return handle;
}

void ModalityManager::Open(std::shared_ptr<IModalHandle> handle) {
  // Set before Open, as a handle that fails to open reports its end from within that call and has
  // to be recognised as current.
  current = handle;
  handle->Parent = modalsParent;
  handle->CloseCompleteEvent.AddListener(this, &ModalityManager::OnCloseComplete);
  handle->Open();
}

void ModalityManager::OnCloseComplete(IModalHandle& closed) {
  closed.CloseCompleteEvent.RemoveListener(this, &ModalityManager::OnCloseComplete);
  closed.Destroy();
  // It was covered, so what is in front stays as it is.
  if (&closed != current.get()) {
    std::erase_if(sustainedModals, [&](auto& one) { return one.handle.get() == &closed; });
    std::erase_if(queueModals, [&](auto& one) { return one.get() == &closed; });
    return;
  }

  current = nullptr;
  if (!sustainedModals.empty()) {
    const auto covered = sustainedModals.back();
    sustainedModals.pop_back();
    current = covered.handle;
    // A dialog puts a mask on wherever it comes; what had none darkens the game in its own way.
    if (modalsCanvas && !covered.hadMask) modalsCanvas->HideMask(false);
    current->RetunToForeground();
  } else if (!queueModals.empty()) {
    const auto next = queueModals.front();
    queueModals.pop_front();
    Open(next);
  } else if (modalsCanvas) {
    modalsCanvas->HideMask();
  }
}

void ModalityManager::CloseAllModals() {
  if (!current) return;
  // Queue and stack are emptied before the current one closes, so that its end brings nothing
  // forward.
  queueModals.clear();
  // The loop runs over a list taken out of the member, as MoveToBackground can lead to
  // OnCloseComplete, which erases from sustainedModals.
  for (auto& [covered, hadMask] : std::exchange(sustainedModals, {})) {
    // One that was leaving in sight has left now, and says so.
    covered->MoveToBackground();
    covered->CloseCompleteEvent.RemoveListener(this, &ModalityManager::OnCloseComplete);
    covered->Destroy();
  }
  const auto closing = current;
  closing->Close();
}

void ModalityManager::OnMaskClickEvent() {
  if (!current || current->MaskType != IModalMaskType::CloseOnOutSideTap) return;
  // This copy keeps the handle alive while OnCloseComplete clears current in the middle of its
  // Close.
  const auto closing = current;
  closing->Close();
}

}  // namespace Quarvel
