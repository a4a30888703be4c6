#pragma once

#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/look/lumo_makeup_data.h"
#include "game/roles/look/painted_looks.h"

/// Gives characters their looks: skin, shape of the face, hair, eyes and brows.
class ShapingRoleData : public Engine::Thing {
 public:
  void Init();

  /// What the player has made of her. New hair takes her colour from then on.
  void SetRoleData(RezeZedi::LumoRoleEntity& heroine);
  void SetRoleData(RezeZedi::LumoRoleEntity& role, const Game::GameRoleDB& look);
  Game::GameRoleDB OwnLook() const { return roles->LookOf(roles->curGameRoleId()); }
  /// Who bears the player's own look; what has been done to her since then stays.
  Ref<RezeZedi::LumoRoleEntity> LoadedRole;

  /// Other brows, or eyes.
  static void ChangeMakeupTexture(RezeZedi::LumoRoleEntity& role, RezeZedi::LumoMakeupCategory category, int index);
  /// Off with all make-up.
  static void ResetHeadTexture(RezeZedi::LumoRoleEntity& role);
  /// The pictures that make-up is painted on.
  using Face = Game::PaintedLooks::Face;
  static Face FaceOf(RezeZedi::LumoRoleEntity& role);
  static void SetFace(RezeZedi::LumoRoleEntity& role, const Face& face);
  /// When the game starts the next time, the heroine has this face.
  void SaveMakeup(RezeZedi::LumoRoleEntity& heroine, const Face& face);
  /// `picture` is the file of what she wears.
  void SaveHair(RezeZedi::LumoRoleEntity& heroine, const std::string& picture);
  /// Makes somebody look like one of those that the player may choose, who may be the heroine: make-up, strands and all.
  void SetTwin(RezeZedi::LumoRoleEntity& role, const Game::GameRoleDB& like);
  /// The same for how one of them looked at another time, in the hair of then. Only today's paint is kept: on whoever
  /// has changed since, there is none.
  void SetTwinOfThen(RezeZedi::LumoRoleEntity& role, const Game::GameRoleDB& then);

  /// Dresses somebody as the player left one of those that she may choose; what doesn't belong to it comes off.
  void DistributeDress(RezeZedi::LumoRoleEntity& role, Game::GameRoleID like) const;
  /// From now on the heroine is that one. Who she was keeps clothes, hair and make-up until she is chosen again.
  void ChooseRole(RezeZedi::LumoRoleEntity& heroine, Game::GameRoleID who);

 private:
  void SetMakeup(RezeZedi::LumoRoleEntity& role, Game::GameRoleID like) const;
  /// Hair as the player painted it for that one, if it is still cut and dyed so.
  void SetPaintedHair(RezeZedi::LumoRoleEntity& role, const Game::GameRoleDB& like) const;
  static void SetSkinColor(RezeZedi::LumoRoleEntity& role, int index);
  /// 0 is the usual face.
  static void SetHeadSize(RezeZedi::LumoRoleEntity& role, int index);
  std::vector<std::string> OutfitOf(Game::GameRoleID who) const;
  void OnDressItemChanged(RezeZedi::LumoDressItemModelSet& item, bool isOn);

  /// Of those who wait.
  std::map<Game::GameRoleID, Face> keptFaces;

  Inject<Game::GameRoleStateModel> roles;
  Inject<Game::PaintedLooks> painted;
  Inject<RezeZedi::LumoDressStateModel> outfits;
  Inject<RezeZedi::LumoDressItemChangedSignal> itemChanged;
};
