#pragma once

#include "engine/ui/text.h"
#include "game/orders/diy_request_content.h"
#include "game/orders/diy_request_follower_avatar.h"
#include "shell/buttons/i_back_button_owner.h"

/// How an order went: each wish gets its tick or its cross, and the follower beams or sighs.
class DIYRequestResultPanel : public Quarvel::GameView, public RezeZedi::IBackButtonOwner {
 public:
  /// Told how many wishes were fulfilled.
  using Closed = std::function<void(int fulfilled)>;
  /// It closes by itself, towards a place of the world.
  void Show(const Game::DIY::Request::DIYRequestContentData& order, const glm::vec3& closeTo, Closed then);

  // Nobody runs away from it.
  bool IsShowed() const override { return true; }
  bool IsBackButtonHeld() const override { return true; }
  void TriggerCloseButton() override {}

 private:
  Routine ShowResult(Game::DIY::Request::DIYRequestContentData order, glm::vec3 closeTo, Closed then);
  /// In place of the follower.
  void ShowEmoji(bool isHappy);

  Ref<Engine::Object> _entity;
  Ref<Game::DIY::Request::DIYRequestContent> _content;
  Ref<Game::DIY::Request::DIYRequestFollowerAvatar> avatar;
  /// Her order stays before the player's eyes.
  Ref<Engine::Text> words;
  /// `shade` lies over the films meanwhile.
  Ref<Engine::Image> shade, _emojiImage;

  Inject<Game::DIY::Request::DIYRequestConfigData> ConfigData;

  BOOST_DESCRIBE_CLASS(DIYRequestResultPanel, (Quarvel::GameView, RezeZedi::IBackButtonOwner), (), (),
                       (_entity, _content, avatar, words, shade, _emojiImage))
};
