#pragma once

#include "engine/ui/rect.h"

namespace Engine {

/// Fades all that is below it, and lets touches pass or controls rest. May come and go at any time.
class CanvasGroup : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  float alpha = 1;
  /// Off: buttons and other controls below it do nothing.
  bool interactable = true;
  /// Off: touches pass through to what lies behind.
  bool blocksTouches = true;

  /// No group above the object says otherwise.
  static bool IsInteractable(const Object& object);

 private:
  BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (alpha, interactable, blocksTouches), (), ())
};

}  // namespace Engine
