#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/raw_image.h"
#include "game/profile/role_select_item.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/scenes/diy_popup_base.h"
#include "game/social/gld_control.h"

/// Four characters on a stage. The heroine takes the look and the clothes of the one that is tapped.
class RoleSelectPopupControl : public Game::DIYPopupBase {
 protected:
  void Init() override;
  void Clean() override { LetHeroineMove(true); }
  /// Not while she changes.
  void CloseBtnClick() override;

 private:
  /// She stands still for her portrait.
  void LetHeroineMove(bool moves);
  Routine InitCharacter();
  void CreateRole(Game::GameRoleID who, Game::RoleSelectItem& item);
  void Choose(Game::GameRoleID who);
  Routine SelectRole(Game::GameRoleID who);
  void Mark();

  /// In the order of `GameRoleID`.
  std::vector<Ref<Game::RoleSelectItem>> items;
  /// Films what stands on the stage for the picture that lies over the items.
  Ref<Engine::Camera> m_RoleCamera;
  Ref<Engine::RawImage> m_RoleRawImage;
  Ref<Engine::Object> m_RoleParent;
  RoutineHandle selecting;

  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<ShapingRoleData> shapingRoleData;
  Inject<Game::GameRoleStateModel> roleStateModel;
  Inject<Game::GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(RoleSelectPopupControl, (Game::DIYPopupBase), (), (),
                       (items, m_RoleCamera, m_RoleRawImage, m_RoleParent))
};
