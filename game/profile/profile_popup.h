#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/profile/country_item.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/scenes/diy_popup_base.h"
#include "game/social/gld_control.h"

/// All about the player: her picture, her name, her country, and how far she has come.
class ProfilePopup : public Game::DIYPopupBase {
 public:
  void OnEnable() override;

 protected:
  void Init() override;
  void ShowPopup() override;
  void CloseBtnClick() override;

 private:
  /// Where her portrait hangs on the map: it grows out of it, and goes back.
  glm::vec3 Origin() const;

  /// From the upper left corner of the screen.
  glm::vec2 m_Origin{0};
  Ref<Engine::Text> m_NameText, m_RankingText, m_LikeNumText;
  /// The first three places have medals of their own; the others stand as a number on a badge.
  Ref<Engine::Image> medal;
  Ref<Game::CountryItem> country;

  Inject<Game::GameRoleStateModel> roles;
  Inject<Game::GLD::GLDControl> m_GLDControl;

  BOOST_DESCRIBE_CLASS(ProfilePopup, (Game::DIYPopupBase), (), (),
                       (m_Origin, m_NameText, m_RankingText, m_LikeNumText, medal, country))
};
