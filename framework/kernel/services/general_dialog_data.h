#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/inject/signal.h"

namespace Quarvel {

/// A button that only closes its dialog.
struct BasicDialogButtonData {
  BasicDialogButtonData() = default;
  explicit BasicDialogButtonData(std::string caption) : caption(std::move(caption)) {}
  virtual ~BasicDialogButtonData() = default;
  virtual void Dispatch() {}

  std::string caption = "Caption";
};

/// Runs an action first.
struct DialogButtonData : BasicDialogButtonData {
  DialogButtonData() = default;
  DialogButtonData(std::string caption, std::function<void()> action)
      : BasicDialogButtonData(std::move(caption)), dispatchAction(std::move(action)) {}
  void Dispatch() override {
    if (dispatchAction) dispatchAction();
  }

  std::function<void()> dispatchAction;
};

/// Dispatches a signal first. The signal has to live as long as the dialog.
struct SignalDialogButtonData : BasicDialogButtonData {
  SignalDialogButtonData() = default;
  SignalDialogButtonData(std::string caption, Engine::SignalBase& signal, std::vector<std::any> args = {})
      : BasicDialogButtonData(std::move(caption)), signal(&signal), args(std::move(args)) {}
  void Dispatch() override {
    if (signal) signal->DispatchValues(args);
  }

  Engine::SignalBase* signal = nullptr;
  std::vector<std::any> args;
};

/// What a general dialog shows. What is empty takes no room.
struct GeneralDialogData {
  std::string title = "Title", message = "Message";
  /// Of a template with a picture.
  std::string imageTemplatePath{};
  bool hasCloseButton = true;
  std::vector<std::shared_ptr<BasicDialogButtonData>> buttons{};
};

}  // namespace Quarvel
