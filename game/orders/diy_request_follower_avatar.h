/*
 * A button that stands for a follower and may carry an order. Show takes both, and SetSelected
 * switches a separate marker object on or off.
 */
#pragma once

#include "engine/ui/image.h"
#include "game/orders/diy_request_config_data.h"
#include "game/orders/diy_request_data.h"
#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game::DIY::Request {

/// A follower's face. One that has an order opens it.
class DIYRequestFollowerAvatar : public RezeZedi::LumoUINormalButton {
 public:
  void Show(const std::string& followerId, std::optional<DIYRequestContentData> order = {});
  // GameMapMissionsControl dereferences this unchecked to compare ids, so a face in its list must
  // have been shown with an order.
  const std::optional<DIYRequestContentData>& ContentData() const { return order; }
  /// Its order is open.
  void SetSelected(bool value) { _stateImage->SetActive(value); }

 private:
  Ref<Engine::Image> _bgImage, _iconImage;
  Ref<Engine::Object> _stateImage;
  std::optional<DIYRequestContentData> order;

  Inject<DIYRequestConfigData> ConfigData;

  BOOST_DESCRIBE_CLASS(DIYRequestFollowerAvatar, (RezeZedi::LumoUINormalButton), (), (),
                       (_bgImage, _iconImage, _stateImage))
};

}  // namespace Game::DIY::Request
