#pragma once

#include "engine/draw/camera.h"
#include "framework/views/game_view.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/look/lumo_makeup_data.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game {

/// A hand that shows the way from the list to the face, whenever the player has done nothing for a while.
class MakeupGuideControl : public Quarvel::GameView {
 public:
  /// From now on it leads to where this kind belongs. The first time it comes at once.
  void PlayPosGuide(RezeZedi::LumoMakeupCategory category);
  void Stop();

 protected:
  void AddListeners() override;

 private:
  Routine Play(double wait);
  glm::vec3 PlaceOnFace() const;

  Ref<RezeZedi::LumoShelfList> things;
  Ref<Engine::Camera> eye;
  /// Of mouth, cheek and eye, in the world.
  glm::vec3 mouth{0}, cheek{0}, eyelid{0};

  RezeZedi::LumoMakeupCategory category = RezeZedi::LumoMakeupCategory::None;
  Ref<LMGuideManager> guide;
  RoutineHandle playing;
  bool wasShown = false;

  Inject<RezeZedi::DownEventSignal> down;
  Inject<RezeZedi::UpEventSignal> up;

  BOOST_DESCRIBE_CLASS(MakeupGuideControl, (Quarvel::GameView), (), (), (things, eye, mouth, cheek, eyelid))
};

}  // namespace Game
