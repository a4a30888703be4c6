#pragma once

#include "engine/draw/texture.h"
#include "engine/inject/inject.h"
#include "engine/world/thing.h"
#include "game/roles/look/game_role_state_model.h"
#include "shell/load/saved_folder.h"

namespace Game {

/// What the player painted on each of the girls that she may be: face and hair, as pictures on this phone.
class PaintedLooks : public Engine::Thing {
 public:
  using Face = std::vector<std::shared_ptr<Engine::Texture>>;
  /// Of a picture, in pixels.
  struct Part {
    int x = 0, y = 0, width = 0, height = 0;
    BOOST_DESCRIBE_CLASS(Part, (), (x, y, width, height), (), ())
  };

  /// Only where it differs from the clean one.
  void SaveFace(GameRoleID who, const Face& face, const Face& clean);
  /// The clean one when nothing is painted on it, or that can't be read.
  Face FaceOf(GameRoleID who, const Face& clean) const;

  /// A picture that is saved already. It belongs to that haircut as long as this is dyed so.
  void SaveHair(GameRoleID who, const std::string& picture, const std::string& haircut, int dye);
  std::shared_ptr<Engine::Texture> HairOf(GameRoleID who, const std::string& haircut, int dye) const;

 private:
  /// Names of files, and what was painted on.
  struct Record {
    std::string face, hair, haircut;
    /// Of each of the face's pictures. The file has them above each other.
    std::vector<Part> parts;
    int dye = 0;
    BOOST_DESCRIBE_CLASS(Record, (), (face, parts, hair, haircut, dye), (), ())
  };
  Record Of(GameRoleID who) const;
  void Save(GameRoleID who, const Record& record);
  std::shared_ptr<Engine::Texture> Load(const std::string& file) const;

  const RezeZedi::SavedFolder folder{"looks"};
  Inject<GameRoleStateModel> roles;
};

}  // namespace Game
