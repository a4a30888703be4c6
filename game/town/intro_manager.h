#pragma once

#include "engine/animate/clip_player.h"
#include "game/roles/dress/lumo_role_control.h"

namespace Engine {
class Object;
}

namespace RezeZedi {
class LumoRoleEntity;
}

/// Lumo's story. She walks in, three cloths unroll with pictures of how she came here, and she has an idea.
class IntroManager : public Quarvel::GameView {
 public:
  /// The story over whatever is on the screen; destroy its object to see that again.
  static IntroManager* Create();

  /// Builds her; nothing moves yet.
  void Init();
  Routine Play();

 private:
  Ref<RezeZedi::LumoRoleEntity> m_Role;
  Ref<Engine::Object> m_Bubble;
  Ref<Engine::ClipPlayer> m_Cloth_001, m_Cloth_002, m_Cloth_003;
  /// It comes nearer, up to where the other one is.
  Ref<Engine::Object> camera, cameraEnd;

  Inject<RezeZedi::LumoRoleControl> roleControl;

  BOOST_DESCRIBE_CLASS(IntroManager, (Quarvel::GameView), (), (),
                       (m_Bubble, m_Cloth_001, m_Cloth_002, m_Cloth_003, camera, cameraEnd))
};
