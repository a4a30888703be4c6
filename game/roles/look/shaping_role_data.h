#pragma once

#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/look/lumo_makeup_data.h"

/// Gives characters their looks: skin, shape of the face, hair, eyes and brows.
class ShapingRoleData : public Engine::Thing {
 public:
  void Init();

  /// What the player has made of her. New hair takes her colour from then on.
  void SetRoleData(RezeZedi::LumoRoleEntity& heroine);
  void SetRoleData(RezeZedi::LumoRoleEntity& role, const Game::GameRoleDB& look);
  Game::GameRoleDB OwnLook() const;
  /// Who bears the player's own look; what has been done to her since then stays.
  Ref<RezeZedi::LumoRoleEntity> LoadedRole;

  /// Other brows, or eyes.
  static void ChangeMakeupTexture(RezeZedi::LumoRoleEntity& role, RezeZedi::LumoMakeupCategory category, int index);
  /// All that a renderer shows takes that skin's colour.
  static void SetPartSkinColor(Engine::Renderer& renderer, int index);
  /// Off with all make-up.
  static void ResetHeadTexture(RezeZedi::LumoRoleEntity& role);
  /// The pictures that make-up is painted on.
  using Face = std::vector<std::shared_ptr<Engine::Texture>>;
  static Face FaceOf(RezeZedi::LumoRoleEntity& role);
  static void SetFace(RezeZedi::LumoRoleEntity& role, const Face& face);

  /// Dresses somebody as one of those that the player may choose, and takes off what doesn't belong to it.
  static void DistributeDress(RezeZedi::LumoRoleEntity& role, Game::GameRoleID like);
  /// From now on the heroine is that one, in her clothes, with a clean face.
  void ChooseRole(RezeZedi::LumoRoleEntity& heroine, Game::GameRoleID who);

 private:
  static void SetSkinColor(RezeZedi::LumoRoleEntity& role, int index);
  /// 0 is the usual face.
  static void SetHeadSize(RezeZedi::LumoRoleEntity& role, int index);
  void OnDressItemChanged(RezeZedi::LumoDressItemModelSet& item, bool isOn);

  Inject<Game::GameRoleStateModel> roles;
  Inject<RezeZedi::LumoDressItemChangedSignal> itemChanged;
};
