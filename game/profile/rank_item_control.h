#pragma once

#include "engine/ui/controls/input_field.h"
#include "engine/ui/image.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/social/gld_control.h"

namespace Engine {
class Text;
}

/// One row of the ranking. In her own the player can change her name.
class RankItemControl : public Quarvel::GameView {
 public:
  void OnEnable() override;
  void OnUpdate() override;

  void SetData(const Game::GLD::GLDLeaderboardRoleRankData& row);
  /// Where it stands now.
  void UpdateIndex(int rank);
  /// The player changes her name.
  bool IsTyping() const { return nameField && nameField->IsFocused(); }

  /// An arrow: up, down, or neither.
  static const char* TrendPicture(int lastRank, int rank);

 protected:
  void AddListeners() override;

 private:
  void SetMainName();
  void OnNameValueChanged(const std::string& words);
  void OnSubmitName(const std::string& words);

  /// The first three places have medals, the others a number.
  Ref<Engine::Image> RankNumIcon;
  Ref<Engine::Text> rankNumtext;
  Ref<Engine::Image> roleBack, roleIcon;
  Ref<Engine::Text> roleName, funsNum;
  // Only in hers.
  Ref<Engine::InputField> nameField;
  Ref<Engine::Text> nameHint;
  Ref<Engine::Rect> m_NamePenIcon;
  Ref<Engine::Image> trend;

  int lastRanking = 0;

  Inject<Game::GLD::GLDControl> gldControl;
  Inject<Game::GameRoleStateModel> roles;

  BOOST_DESCRIBE_CLASS(RankItemControl, (Quarvel::GameView), (), (),
                       (RankNumIcon, rankNumtext, roleBack, roleIcon, roleName, funsNum, nameField, nameHint,
                        m_NamePenIcon, trend))
};
