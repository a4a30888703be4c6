#pragma once

#include <string>
#include <string_view>

#include "engine/world/component.h"

namespace Engine {

/// Calls an operation that the component's class describes, handing over the text or the number in it. False, and a
/// log line, when there is no such operation or it takes something else.
bool CallOperation(Component& component, std::string_view operation, std::string_view with = {});

/// An operation that content chose, as in "PanelView.Open(2)": what a button does when it is clicked.
struct Call {
  Ref<Component> target;
  std::string operation, with;

  /// Nothing happens when the target is gone.
  void Run() const;

  BOOST_DESCRIBE_CLASS(Call, (), (target, operation, with), (), ())
};

}  // namespace Engine
