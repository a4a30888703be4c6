#pragma once

#include <memory>
#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "framework/kernel/i_service.h"

namespace Quarvel {

/// What lies between a pop-up and the game: a mask, a mask that closes the pop-up when it is tapped, or nothing.
enum class IModalMaskType { Masked, CloseOnOutSideTap, NonMasked };

/// One pop-up, from the moment it is asked for until it has closed. Held by `std::shared_ptr`.
class IModalHandle : public Engine::Thing {
 public:
  /// It has closed, or could not be opened at all.
  HandlerList<IModalHandle&> CloseCompleteEvent;
  HandlerList<> OpenHandlerEvent, CloseHandlerEvent;

  IModalMaskType MaskType = IModalMaskType::Masked;
  /// Where its view is placed.
  Ref<Engine::Object> Parent;

  virtual std::string Name() const = 0;
  virtual void Open() = 0;
  virtual void Close() = 0;
  virtual void MoveToBackground() = 0;
  virtual void RetunToForeground() = 0;
  /// Lets go of its view, which goes without a word when it is still open.
  virtual void Destroy() = 0;
};

/// Decides which pop-up is on the screen.
class IModalityManager : public virtual IService {
 public:
  /// Opens it at once when no other is open. Else it waits for its turn; with either flag it covers the open one, which
  /// comes back later, and with both that one stays in sight. Gives the handle back.
  virtual std::shared_ptr<IModalHandle> Add(std::shared_ptr<IModalHandle> handle, bool isOverriding,
                                            bool isStacking) = 0;
  virtual bool IsModalPresent() const = 0;
  virtual std::string ModalName() const = 0;
  /// Closes the open one and forgets all others.
  virtual void CloseAllModals() = 0;
};

/// Stands in while there is no manager: opens nothing, and lets nobody else believe that the screen is free.
class NullModalityManager : public IModalityManager {
 public:
  std::shared_ptr<IModalHandle> Add(std::shared_ptr<IModalHandle> handle, bool, bool) override { return handle; }
  bool IsModalPresent() const override { return true; }
  std::string ModalName() const override { return "NullModal"; }
  void CloseAllModals() override {}
};

}  // namespace Quarvel
