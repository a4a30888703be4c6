#pragma once

namespace RezeZedi {

/// A panel that the phone's back button may close.
class IBackButtonOwner {
 public:
  virtual ~IBackButtonOwner() = default;
  virtual bool IsShowed() const = 0;
  /// It wants the press now, even if nothing comes of it.
  virtual bool IsBackButtonHeld() const = 0;
  virtual void TriggerCloseButton() = 0;
};

}  // namespace RezeZedi
