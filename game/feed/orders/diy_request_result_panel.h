#pragma once

#include "game/feed/orders/diy_request_content.h"
#include "game/feed/orders/diy_request_follower_avatar.h"

/// How an order went: each wish gets its tick or its cross, and the follower beams or sighs.
class DIYRequestResultPanel : public Quarvel::GameView {
 public:
  /// It closes by itself, towards a place of the world, and tells how many wishes were fulfilled.
  void Show(const Game::DIY::Request::DIYRequestContentData& order, const glm::vec3& closeTo,
            std::function<void(int fulfilled)> then);

 private:
  Routine ShowResult(std::vector<char> wishes, glm::vec3 closeTo, std::function<void(int)> then);

  Ref<Engine::Object> _entity;
  Ref<Game::DIY::Request::DIYRequestContent> _content;
  Ref<Game::DIY::Request::DIYRequestFollowerAvatar> avatar;
  Ref<Engine::Image> _emojiImage;

  BOOST_DESCRIBE_CLASS(DIYRequestResultPanel, (Quarvel::GameView), (), (), (_entity, _content, avatar, _emojiImage))
};
