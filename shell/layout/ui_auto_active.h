#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Lets something else appear and vanish, again and again.
class UIAutoActive : public Engine::Component {
 public:
  void OnEnable() override { StartRoutine(Blink()); }
  void OnDisable() override { StopRoutines(); }

  void ShowEffect(bool show);

  Ref<Engine::Object> targetAnimObj;
  float delayTime = 0, timeDuration = 1;
  bool stopEffect = false;

 private:
  Routine Blink();

  BOOST_DESCRIBE_CLASS(UIAutoActive, (Engine::Component), (targetAnimObj, delayTime, timeDuration, stopEffect), (), ())
};

}  // namespace RezeZedi
