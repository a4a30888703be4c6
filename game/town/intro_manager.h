#pragma once

#include "engine/animate/clip_player.h"
#include "engine/touch/pointer_event.h"
#include "game/roles/dress/lumo_role_control.h"

namespace Engine {
class Object;
class ParticleSystem;
}

namespace RezeZedi {
class LumoRoleEntity;
namespace Localization {
class LumoLocalizeView;
}
}

/// Lumo's story. She walks in, three cloths unroll with pictures of how she came here and what she dreams of, and she
/// has an idea. Hearts rise where it is touched.
class IntroManager : public Quarvel::GameView, public Engine::PressHandler {
 public:
  /// The story over whatever is on the screen; destroy its object to see that again.
  static IntroManager* Create();

  /// Builds her; nothing moves yet.
  void Init();
  Routine Play();

  void OnPointerDown(Engine::PointerEvent& event) override;

 private:
  /// One cloth after the other.
  Routine Unroll();
  void Say(const std::string& key);

  Ref<RezeZedi::LumoRoleEntity> m_Role;
  /// What she thinks of, and what she says before.
  Ref<Engine::Object> m_Bubble, speech;
  Ref<RezeZedi::Localization::LumoLocalizeView> words;
  Ref<Engine::ClipPlayer> m_Cloth_001, m_Cloth_002, m_Cloth_003;
  /// It comes nearer, up to where the other one is.
  Ref<Engine::Object> camera, cameraEnd;
  Ref<Engine::ParticleSystem> touched;

  Inject<RezeZedi::LumoRoleControl> roleControl;

  BOOST_DESCRIBE_CLASS(IntroManager, (Quarvel::GameView), (), (),
                       (m_Bubble, speech, words, m_Cloth_001, m_Cloth_002, m_Cloth_003, camera, cameraEnd, touched))
};
