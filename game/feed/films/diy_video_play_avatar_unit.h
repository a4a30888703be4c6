#pragma once

#include "game/feed/films/diy_video_config_data.h"
#include "game/feed/films/diy_video_content_data.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"

namespace Game::DIY::Video {

/// Lumo between the steps of a film, in the clothes that she wore then.
class DIYVideoPlayAvatarUnit : public Quarvel::GameView {
 public:
  void Init(std::shared_ptr<const DIYVideoContentData> content);
  /// The next clip begins. Gives its seconds, 0 when there is none any more.
  float PlayNext();
  void Hide();
  /// From where the next clip is filmed.
  Engine::Object* NextCameraPoint() const;

 private:
  const DIYVideoAvatarAnimData* NextAnim() const;

  std::vector<Ref<Engine::Object>> _cameraPoints;

  std::shared_ptr<const DIYVideoContentData> content;
  Ref<RezeZedi::LumoRoleEntity> _role;
  size_t next = 0;

  Inject<DIYVideoAvatarConfigData> _avatarConfigData;
  Inject<RezeZedi::LumoRoleControl> RoleControl;
  Inject<ShapingRoleData> shapingRoleData;

  BOOST_DESCRIBE_CLASS(DIYVideoPlayAvatarUnit, (Quarvel::GameView), (), (), (_cameraPoints))
};

}  // namespace Game::DIY::Video
