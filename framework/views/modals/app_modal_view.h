#pragma once

#include "engine/inject/signal.h"
#include "engine/world/object.h"

namespace Quarvel {

/// Opens and closes a pop-up's object, and tells those who wait for either.
class AppModalView : public Engine::Component {
 public:
  enum class States { Closed, Opening, Open, Closing };

  HandlerList<> OpenEvent, OpenCompleteEvent, CloseCompleteEvent;

  States State() const { return state; }
  bool IsOpen() const { return state != States::Closed; }

  void Open();
  /// One that is still opening, or covered by another, is closed at once.
  void Close();
  /// Hides it until it is the foremost one again.
  void MoveToBackground();
  void RetunToForeground();
  /// Closes it at once, and tells nobody.
  void Dismiss();

 protected:
  // Who takes time to open or close overrides these, and calls the other two when it is done.
  virtual void OnOpen() { OnOpenComplete(); }
  virtual void OnClose() { OnCloseComplete(); }
  void OnOpenComplete();
  void OnCloseComplete();

 private:
  States state = States::Closed;
  bool isInBackground = false;

  BOOST_DESCRIBE_CLASS(AppModalView, (Engine::Component), (Close), (), ())
};

}  // namespace Quarvel
