#pragma once

#include "engine/world/object.h"

/// What she thinks of, for a moment.
class IntroIdeaPopup : public Engine::Component {
 public:
  static IntroIdeaPopup* Create(Engine::Object& parent);

  void OnCreate() override;
  void OnStart() override;

 private:
  Routine Play();

  BOOST_DESCRIBE_CLASS(IntroIdeaPopup, (Engine::Component), (), (), ())
};
