#pragma once

#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/feed/diy_request_signals.h"
#include "game/feed/orders/diy_request_follower_avatar.h"

/// On the map: the faces of those who wait for something to be sewn. Each slides in when it comes.
class GameMapMissionsControl : public Quarvel::GameView {
 public:
  void OnStart() override;
  /// The one that has waited longest; none when nobody waits.
  Game::DIY::Request::DIYRequestFollowerAvatar* First() const;
  /// Marks whose order is open; none marks nobody.
  void Select(const Game::DIY::Request::DIYRequestFollowerAvatar* avatar);

 protected:
  void AddListeners() override;

 private:
  void RefeshAvatars();
  void RefreshNumber();

  /// Places for one face each.
  std::vector<Ref<Engine::Object>> slots;
  Ref<Engine::Object> badge;
  Ref<Engine::Text> _numberText;
  std::string _avatarTemplate = "request/follower/avatar";

  std::vector<Ref<Game::DIY::Request::DIYRequestFollowerAvatar>> avatars;
  int shownNumber = -1;

  Inject<Game::DIY::Request::DIYRequestData> RequestData;
  Inject<Game::DIY::Request::DIYRequestContentAmountChangedSignal> ContentAmountChangedSignal;

  BOOST_DESCRIBE_CLASS(GameMapMissionsControl, (Quarvel::GameView), (), (),
                       (slots, badge, _numberText, _avatarTemplate))
};
