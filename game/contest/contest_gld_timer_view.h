#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/social/gld_control.h"
#include "game/social/gld_state_model.h"

namespace Game {

/// How long something still takes, in a ring that fills and empties. It goes when the time has come.
class ContestGLDTimerView : public Quarvel::GameView {
 public:
  void OnUpdate() override;
  void OnDisable() override;

 private:
  void Fill(bool full);

  GLD::GLDTimerID m_TimeID = GLD::GLDTimerID::None;
  Ref<Engine::Image> m_TimeFrame;
  Ref<Engine::Text> m_TxtTime;
  bool m_isRotating = false;

  Inject<GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(ContestGLDTimerView, (Quarvel::GameView), (), (), (m_TimeID, m_TimeFrame, m_TxtTime))
};

}  // namespace Game
