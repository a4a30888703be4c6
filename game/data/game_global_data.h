#pragma once

#include "engine/inject/inject.h"
#include "shell/state/lumo_global_data.h"

namespace RezeZedi {
class LumoDressStateModel;
}

namespace Game {

/// What all scenes of this game know of each other.
class GameGlobalData : public RezeZedi::LumoGlobalData {
 public:
  /// By which the catalogue knows her, and the name under which her clothes are kept.
  static constexpr const char *heroineRoleId = "lumo", *heroineName = "Lumo";

  /// Her portrait, in three sizes.
  static constexpr const char *CharacterAvatarImagePath = "characterAvatarImage",
                              *CharacterAvatarImagePathForBig = "characterAvatarImageBig",
                              *CharacterAvatarImagePathForSmall = "characterAvatarImageSamll";
  /// The file of such a picture.
  static std::string GetTexturePersistentDataPath(const std::string& name);

  void ClearRvRelease() override;

  /// As the statistics of items know a scene; "NONE" where nobody counts them.
  static std::string GetFlurrySceneName(LumoSceneID scene);

 private:
  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
};

}  // namespace Game
