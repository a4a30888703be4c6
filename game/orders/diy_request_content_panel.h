#pragma once

#include "engine/ui/text.h"
#include "game/orders/diy_request_content.h"
#include "game/orders/diy_request_follower_avatar.h"
#include "shell/buttons/i_back_button_owner.h"

/// An order on a card: who wants what, and what there is to be won. It grows out of the follower's face, and goes back
/// there.
class DIYRequestContentPanel : public Quarvel::GameView, public RezeZedi::IBackButtonOwner {
 public:
  void Show(const Game::DIY::Request::DIYRequestContentData& order, const glm::vec3& from);
  /// False while it is still coming, and once it goes.
  bool Hide(std::function<void()> then);

  bool IsShowed() const override { return isShowed; }
  bool IsBackButtonHeld() const override { return true; }
  void TriggerCloseButton() override { triggerClick->Dispatch(Game::LumoUIButtonID::DIY_Request_Content_Close); }

 private:
  Ref<Engine::Object> _entity;
  Ref<Game::DIY::Request::DIYRequestContent> _content;
  Ref<Game::DIY::Request::DIYRequestFollowerAvatar> avatar;
  Ref<Engine::Text> _titleText, _likesText;

  glm::vec3 start{0};
  bool isShowed = false;

  Inject<Game::DIY::Request::DIYRequestConfigData> ConfigData;
  Inject<RezeZedi::LumoUIButtonTriggerClickSignal> triggerClick;

  BOOST_DESCRIBE_CLASS(DIYRequestContentPanel, (Quarvel::GameView, RezeZedi::IBackButtonOwner), (), (),
                       (_entity, _content, avatar, _titleText, _likesText))
};
