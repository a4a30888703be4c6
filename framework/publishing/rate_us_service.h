#pragma once

#include "engine/base/dates.h"
#include "engine/inject/inject.h"
#include "engine/inject/signal.h"

namespace Quarvel {

class NetworkCheck;

enum class RateUsDialogResult { Rate, Later, Close };

/// Knows when the player may be asked to rate the game in the store.
class IRateUsService {
 public:
  virtual ~IRateUsService() = default;
  // The player is happy: is this the moment to ask?
  virtual bool SmallSatisfactionPointReached() = 0;
  virtual bool LargeSatisfactionPointReached() = 0;
  virtual bool ShouldShowRateUs() = 0;
  /// Opens the store.
  virtual void Show() = 0;
  /// What the player said, and whether to never ask again.
  virtual void DialogResultEvent(RateUsDialogResult result, bool never) = 0;
  virtual void SetActive(bool active) = 0;

  /// She is back from the store.
  HandlerList<> onStoreClosed;

  BOOST_DESCRIBE_CLASS(IRateUsService, (), (), (), ())
};

/// Never asks.
class NullRateUsService : public IRateUsService {
 public:
  bool SmallSatisfactionPointReached() override { return false; }
  bool LargeSatisfactionPointReached() override { return false; }
  bool ShouldShowRateUs() override { return false; }
  void Show() override {}
  void DialogResultEvent(RateUsDialogResult, bool) override {}
  void SetActive(bool) override {}

  BOOST_DESCRIBE_CLASS(NullRateUsService, (IRateUsService), (), (), ())
};

/// Asks until the player says never, and leaves some minutes after she was in the store.
class RateUsService : public Engine::Thing, public IRateUsService {
 public:
  void Init();
  bool SmallSatisfactionPointReached() override;
  bool LargeSatisfactionPointReached() override;
  bool ShouldShowRateUs() override;
  void Show() override;
  void DialogResultEvent(RateUsDialogResult result, bool never) override;
  void SetActive(bool active) override { isActive = active; }
  /// Nothing would be asked now.
  bool NeverShow() { return !ShouldShowRateUs(); }

 private:
  bool MayAsk() const;
  /// Each version of the game counts anew.
  void CheckVersion();
  void ResetSatisfactionPoints();
  /// The simulated phone's store has one page: it takes the stars.
  void ShowStorePage();

  bool isActive = true;
  bool neverShow = false;
  /// Happy moments; only a reset is kept.
  int satisfactionPoints = 0;
  Engine::DateTime lastDisplayed;

  Inject<NetworkCheck> networkCheck;

  BOOST_DESCRIBE_CLASS(RateUsService, (IRateUsService), (), (), ())
};

}  // namespace Quarvel
