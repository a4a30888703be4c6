#pragma once

#include <memory>

#include "engine/animate/puppet.h"
#include "engine/world/component.h"

namespace Engine {

/// Base of what plays clips on its object and all below it, once in every frame after the routines.
class Animated : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  virtual void Animate(float seconds) = 0;
  /// All that it may play.
  virtual std::vector<std::shared_ptr<Clip>> Clips() const = 0;

 protected:
  void Pose(const std::shared_ptr<const Clip>& clip, float time, float share = 1);
  /// Calls what the clip asks for after one time, up to and with the other.
  void CallEvents(const std::shared_ptr<const Clip>& clip, float after, float upTo);

 private:
  Puppet puppet;

  BOOST_DESCRIBE_CLASS(Animated, (Component), (), (), ())
};

}  // namespace Engine
