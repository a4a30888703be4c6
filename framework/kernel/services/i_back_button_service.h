#pragma once

#include "framework/kernel/i_service.h"

namespace Quarvel {

/// Somebody who may want the press of the phone's back button.
class IBackButtonListener {
 public:
  virtual ~IBackButtonListener() = default;
  virtual void SubscribeToBackButtonEvent() = 0;
  virtual void UnSubscribeFromBackButtonEvent() = 0;
  /// True when it was meant for this one, so that nobody else is asked.
  virtual bool HandleBackButtonPress() = 0;
};

class IBackButtonService : public virtual IService {
 public:
  /// The one that was added last is asked first.
  virtual void AddListener(IBackButtonListener& listener) = 0;
  virtual void RemoveListener(IBackButtonListener& listener) = 0;
  /// Ends the game; for a listener that has nothing to go back to.
  virtual void DefaultBackButtonAction() = 0;
};

class NullBackButtonService : public IBackButtonService {
 public:
  void AddListener(IBackButtonListener&) override {}
  void RemoveListener(IBackButtonListener&) override {}
  void DefaultBackButtonAction() override {}
};

}  // namespace Quarvel
