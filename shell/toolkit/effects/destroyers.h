#pragma once

#include "engine/world/object.h"

// Each of these ends its object, for content that nobody watches.

/// After a while, whatever happens.
class ParticleDestroy : public Engine::Component {
 public:
  void OnStart() override;

 private:
  float time = 1;

  BOOST_DESCRIBE_CLASS(ParticleDestroy, (Engine::Component), (), (), (time))
};

/// After a while, unless somebody wants to keep it.
class AutoDelayDestory : public Engine::Component {
 public:
  void OnStart() override;
  /// Gives up: the object stays.
  void Destory();

 private:
  float delayTime = 1;

  BOOST_DESCRIBE_CLASS(AutoDelayDestory, (Engine::Component), (Destory), (), (delayTime))
};

/// When the last of its particles has gone.
class ParticleAutoDestory : public Engine::Component {
 public:
  void OnUpdate() override;

  BOOST_DESCRIBE_CLASS(ParticleAutoDestory, (Engine::Component), (), (), ())
};

/// When a button or an animation calls for it.
class DestroySelf : public Engine::Component {
 public:
  void KillPopup();

  BOOST_DESCRIBE_CLASS(DestroySelf, (Engine::Component), (KillPopup), (), ())
};
