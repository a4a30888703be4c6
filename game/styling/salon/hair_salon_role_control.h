#pragma once

#include "engine/animate/clip_player.h"
#include "engine/draw/flat/particle_system.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/ids/audio_id.h"

namespace Engine {
class MeshCollider;
}

namespace Game::GLD {
class GLDControl;
}

namespace Game {

class GameRoleStateModel;

/// Lumo in the salon's chair. While tools work on her she wears hair that can be cut, washed and curled.
class HairSalonRoleControl : public Quarvel::GameView {
 public:
  void InitCharacter(RezeZedi::LumoRoleEntity& role);
  /// Everything that belongs to the salon goes, and she gets her hair back.
  void ResetHair();

  RezeZedi::LumoRoleEntity& Role() const { return *m_Role; }
  /// Now and then she looks about or smiles; else she sits still.
  void SetPoseEnable(bool value);
  /// The number of the haircut that she wears.
  int Shape() const;
  /// She wears that one, to be styled; it counts in the next contest.
  void SetHair(int index);
  Engine::SkinnedRenderer* HairRenderer() const { return m_HairRenderer.Get(); }
  /// Something was done to her hair that stays.
  bool hair_updated = false;

  // The hair that tools work on.
  Engine::Object* WorkHair() const { return m_MoveHair.Get(); }
  void AddMoveWater();
  /// Each of eight spots dries a part of it.
  void DryWater(int area);
  void PlayBlowAnimation(bool begins);
  /// One of its locks, which takes the iron's colour.
  Routine Curl(std::string lock, glm::vec4 colour);
  Routine PlayWorkHair(std::string clip);
  /// A bottle beside her, which can spray.
  Engine::Object* AddOil() { return PutOn("salon_oil", m_Role->GetObject()); }
  void RemoveMoveHair();

  void PlayFinishedEffect(LumoAudioID sound = LumoAudioID::Button_Click_07);

 private:
  struct HairSalonAnimationData;

  Engine::Object* PutOn(std::string_view thing, Engine::Object& where);
  /// As if it had grown from hers.
  void ColourWorkHair(const Engine::Renderer& hers);
  void ShowOwnHair(bool show);
  void SaveHair();
  void Wet(float share);
  Routine Blow(bool begins);

  Ref<RezeZedi::LumoRoleEntity> m_Role;
  std::shared_ptr<HairSalonAnimationData> poses;
  Ref<Engine::SkinnedRenderer> m_HairRenderer;
  Ref<Engine::Object> m_MoveHair, m_MoveWater, m_HairParticle;
  /// What goes with the scene.
  std::vector<Ref<Engine::Object>> things;
  std::vector<Ref<Engine::MeshCollider>> colliders;
  RoutineHandle blowing;
  /// The hair with which she came.
  std::string shape_id;
  int wetAreas = 0;
  Inject<GameRoleStateModel> roles;
  Inject<GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(HairSalonRoleControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
