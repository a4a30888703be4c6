#pragma once

#include "game/workshop/camera/camera_point.h"
#include "shell/layout/lumo_tween_base.h"

namespace CameraCutscene {

/// A flight of the camera between two places: it hangs on a rig that tweens move, all at the same time.
struct TweenCutscene {
  std::string id;
  CameraPoint from = CameraPoint::None, to = CameraPoint::None;
  /// The tweens are the rig's own and those of what is below it; the camera hangs on the target.
  Ref<Engine::Object> rig, target;
  /// So many seconds before its end it is about to arrive.
  float exitTime = 1;

  /// The rig goes back to where a flight begins.
  void Prepare() const {
    for (auto* track : Tracks()) track->Init(false);
  }
  /// Gives the seconds that it takes.
  float Start() const {
    float length = 0;
    for (auto* track : Tracks()) {
      track->TweenOnce(false);
      length = std::max(length, track->tweenTime);
    }
    return length;
  }

  BOOST_DESCRIBE_CLASS(TweenCutscene, (), (id, from, to, rig, target, exitTime), (), ())

 private:
  std::vector<RezeZedi::LumoTweenBase*> Tracks() const {
    return rig ? rig->GetAllInChildren<RezeZedi::LumoTweenBase>() : std::vector<RezeZedi::LumoTweenBase*>();
  }
};

}  // namespace CameraCutscene
