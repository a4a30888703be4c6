#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Keeps what lies in its rectangle clear of notches and round corners, on the sides that are chosen. The rectangle
/// has to lie in one that fills the screen.
class SafeAreaFitter : public Engine::Component {
 public:
  void OnStart() override;
  void OnUpdate() override { Fit(); }

  /// What the device leaves free, as shares of the screen: left, bottom, right, top.
  static glm::vec4 SafeArea();

 private:
  friend class SafeAreaChildAntiFitter;
  void Fit();

  bool left = true, right = true, top = true, bottom = true;

  /// As designed, and as fitted last; the same order.
  glm::vec4 designed{0}, fitted{0};

  BOOST_DESCRIBE_CLASS(SafeAreaFitter, (Engine::Component), (), (), (left, right, top, bottom))
};

}  // namespace RezeZedi
