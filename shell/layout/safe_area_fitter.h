#pragma once

#include "engine/world/object.h"

namespace Engine {
class Rect;
}

namespace RezeZedi {

/// When a rectangle is fitted: once, at a moment of its beginning, or whenever the screen changes.
enum class RefreshMode { OnAwake, OnStart, AfterStart, OnUpdateOnce, OnUpdateContinuously };

/// Keeps what lies in its rectangle clear of notches and round corners, on the sides that are chosen. The rectangle
/// has to lie in one that fills the screen.
class SafeAreaFitter : public Engine::Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  friend class SafeAreaChildAntiFitter;
  void Fit();
  Routine FitAfterStart();

  /// Left out, its own.
  Ref<Engine::Rect> _panel;
  bool left = true, right = true, top = true, bottom = true;
  RefreshMode refreshMode = RefreshMode::OnUpdateContinuously;

  /// As designed, and as fitted last: left, bottom, right, top.
  glm::vec4 designed{0}, fitted{0};
  glm::vec4 lastArea{0};

  BOOST_DESCRIBE_CLASS(SafeAreaFitter, (Engine::Component), (), (), (_panel, left, right, top, bottom, refreshMode))
};

BOOST_DESCRIBE_ENUM(RefreshMode, OnAwake, OnStart, AfterStart, OnUpdateOnce, OnUpdateContinuously)

}  // namespace RezeZedi
