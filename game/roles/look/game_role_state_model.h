#pragma once

#include <boost/describe/enum.hpp>

#include <map>
#include <string>
#include <vector>

#include "framework/data/state_model.h"

namespace Game {

/// Whose look the heroine may have.
enum class GameRoleID { Lumo = 0, Ava = 1, Lily = 2, Rose = 3 };
BOOST_DESCRIBE_ENUM(GameRoleID, Lumo, Ava, Lily, Rose)

/// How somebody looks. The numbers are places in lists: of skins, eyes, brows, shapes of the face and colours of hair.
struct GameRoleDB {
  GameRoleID roleID = GameRoleID::Lumo;
  std::string name = "Lumo";
  int eyeball = 1, eyebrow = 0, skincolor = 1;
  // Nothing shows these yet.
  int facesize = 2, eyesize = 0, nosesie = 2, mouthsize = 4;
  int headsize = 0;
  /// Counted from 1; none is -1.
  int hairColorIndex = -1;

  /// Anybody.
  static GameRoleDB RandomRoleDB();
  /// The same with the usual face.
  static GameRoleDB RandomBattlerOrCrewDB();

  BOOST_DESCRIBE_CLASS(GameRoleDB, (),
                       (roleID, name, eyeball, eyebrow, skincolor, facesize, eyesize, nosesie, mouthsize, headsize,
                        hairColorIndex),
                       (), ())
};

struct GameRoleStateData : Quarvel::IStateData {
  GameRoleID curGameRoleId = GameRoleID::Lumo;
  std::string curRoleId = "Lumo";
  int curGameRoleIndex = 0;
  /// The player's own, and those that she may choose from.
  std::vector<GameRoleDB> roleDB, roleBaiscDB;
  GameRoleDB selectRoleDB;
  std::map<std::string, std::string> roleDataDic;
  bool roleNameSeted = false;

  std::string GetStateName() const override { return "GameRoleState"; }
  std::string ToLogString() const override { return "GameRoleStateData"; }

  BOOST_DESCRIBE_CLASS(GameRoleStateData, (Quarvel::IStateData),
                       (curGameRoleId, curRoleId, curGameRoleIndex, roleDB, roleBaiscDB, selectRoleDB, roleDataDic,
                        roleNameSeted),
                       (), ())
};

/// Who the heroine is: her look, her name, and what else the player has said of her.
class GameRoleStateModel : public Quarvel::StateModel<GameRoleStateData> {
 public:
  /// The heroine. What is changed in it counts once `SaveRoleInfos` was called.
  GameRoleDB& curRoleInfos();
  /// One of those that the player may choose.
  const GameRoleDB& roleBasicInfos(GameRoleID role) const;
  bool SaveRoleInfos() { return Save(); }

  GameRoleID curGameRoleId() const { return data->curGameRoleId; }
  /// From now on the heroine looks like that one and bears her name, until the player gives her another.
  bool ChooseRole(GameRoleID role);

  /// The player has given her a name.
  bool IsNameSet() const { return data->roleNameSeted; }
  bool SetName(const std::string& name);

  /// Anything else about her, by key; empty when nothing was said.
  std::string RoleData(const std::string& key) const;
  bool UpdateRoleData(const std::string& key, const std::string& text);

 protected:
  bool ValidateInit() override;
  void PerformAfterSync() override { ValidateInit(); }
};

}  // namespace Game
