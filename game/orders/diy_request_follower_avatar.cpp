/*
 * Shows a follower's face and background, and takes clicks just when an order came with it.
 */
#include "game/orders/diy_request_follower_avatar.h"

#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestFollowerAvatar);

void DIYRequestFollowerAvatar::Show(const std::string& id, std::optional<DIYRequestContentData> wanted) {
  order = std::move(wanted);
  handleClick = order.has_value();
  const auto* follower = ConfigData->GetFollowerData(id);
  // An unknown follower keeps the earlier pictures, though the order and the click setting are
  // already new.
  if (!follower) return;
  RezeZedi::LumoSprite::SetSprite(*_bgImage, follower->BgAssetPath);
  RezeZedi::LumoSprite::SetSprite(*_iconImage, follower->IconAssetPath);
}

}  // namespace Game::DIY::Request
