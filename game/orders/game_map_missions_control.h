#pragma once

#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/orders/diy_request_follower_avatar.h"
#include "game/orders/diy_request_signals.h"
#include "shell/toolkit/effects/message_animation.h"

/// On the map: the faces of those who wait for something to be sewn, on a sheet that is as long as it must be. Each
/// slides in when it comes.
class GameMapMissionsControl : public Quarvel::GameView {
 public:
  void OnStart() override;
  /// The one that has waited longest; none when nobody waits.
  Game::DIY::Request::DIYRequestFollowerAvatar* First() const { return avatars.empty() ? nullptr : avatars[0].Get(); }

 protected:
  void AddListeners() override;

 private:
  void RefeshAvatars();
  void AddAvatar(const Game::DIY::Request::DIYRequestContentData& order);
  void RefreshNumber();
  /// Marks whose order is open.
  void Select(int orderId);

  Ref<Engine::Object> sheet;
  Ref<MessageAnimation> badge;
  Ref<Engine::Text> _numberText;
  /// A place in the row with the face in it.
  std::string _avatarTemplate = "request/follower/place";

  std::vector<Ref<Game::DIY::Request::DIYRequestFollowerAvatar>> avatars;
  int shownNumber = 0;

  Inject<Game::DIY::Request::DIYRequestData> RequestData;
  Inject<Game::DIY::Request::DIYRequestContentAmountChangedSignal> ContentAmountChangedSignal;
  Inject<Game::DIY::Request::DIYRequestContentShowSignal> ContentShowSignal;
  Inject<Game::DIY::Request::DIYRequestContentShowHideSignal> ContentShowHideSignal;

  BOOST_DESCRIBE_CLASS(GameMapMissionsControl, (Quarvel::GameView), (), (),
                       (sheet, badge, _numberText, _avatarTemplate))
};
