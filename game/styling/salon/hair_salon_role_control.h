#pragma once

#include "engine/animate/clip_player.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/rays/mesh_collider.h"
#include "game/roles/dress/lumo_role_entity.h"

namespace Game {

/// Lumo in the salon's chair. While tools work on her she wears hair that can be cut, washed and curled.
class HairSalonRoleControl : public Quarvel::GameView {
 public:
  void InitCharacter(RezeZedi::LumoRoleEntity& role);
  /// Everything that belongs to the salon goes, and she gets her hair back.
  void ResetHair();

  RezeZedi::LumoRoleEntity& Role() const { return *m_Role; }
  /// Of the shapes; with `changes` it counts in the next contest.
  void SetHair(int index, bool changes);
  Engine::SkinnedRenderer* HairRenderer() const { return m_HairRenderer.Get(); }
  /// Something was done to her hair that stays.
  bool hair_updated = false;

  // The hair that tools work on.
  Engine::Object* WorkHair() const { return m_MoveHair.Get(); }
  void AddMoveWater();
  /// Each tenth of it goes with a spot that was dried.
  void DryWater(int area);
  void PlayBlowAnimation(bool begins);
  Routine PlayWorkHair(std::string clip);
  void RemoveMoveHair();

  void PlayFinishedEffect();

 private:
  void ShowOwnHair(bool show);

  Ref<RezeZedi::LumoRoleEntity> m_Role;
  Ref<Engine::SkinnedRenderer> m_HairRenderer;
  Ref<Engine::Object> m_MoveHair, m_MoveWater, m_HairParticle;
  std::vector<Ref<Engine::MeshCollider>> colliders;

  BOOST_DESCRIBE_CLASS(HairSalonRoleControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
