#pragma once

#include "engine/draw/sprite.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/timed_events/event_state_model.h"
#include "framework/views/game_view.h"

namespace Engine {
class Button;
class Object;
class Text;
}

namespace Quarvel {

class EventSystemService;
class ISocialService;
class NetworkCheck;

/// Asks a friend for something, or gives it. Its button calls `OnClick`, and rests until the friend has answered.
/// Without a friend, the internet or the phone's game service there is nothing to see.
class SendRequestView : public MainView {
 public:
  void OnStart() override;
  void OnClick();

  /// To be filled by whoever places the view; the button tells of the first.
  std::vector<std::string> friendID;

 private:
  bool CanSend() const;
  void ShowSent(bool isSent);

  Ref<Engine::Button> sendRequestButton;
  /// The button's pictures.
  std::shared_ptr<Engine::Sprite> requestSent, requestAvailable;
  RequestType requestType = RequestType::invite;

  Inject<RequestsManager> requestManager;
  Inject<PlayerInfoService> playerInfoService;
  Inject<NetworkCheck> networkCheck;
  Inject<ISocialService> socialService;

  BOOST_DESCRIBE_CLASS(SendRequestView, (MainView), (OnClick, friendID), (),
                       (sendRequestButton, requestSent, requestAvailable, requestType))
};

/// Counts what waits for the player.
class MessagesView : public MainView {
 public:
  enum class MessagesViewCounterType { Events, Requests, All };

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  int Count() const;
  void Refresh();

  Ref<Engine::Text> newCounter;
  MessagesViewCounterType messagesType = MessagesViewCounterType::Events;
  std::vector<Ref<Engine::Object>> newMessagesArrivedUI, noNewMessagesUI;

  Inject<RequestStateModel> requestsStateModel;
  Inject<RequestReceivedSignal> requestReceivedSignal;
  Inject<EventSystemService> eventSystemService;
  Inject<EventEndedSignal> eventEndedSignal;

  BOOST_DESCRIBE_NESTED_ENUM(MessagesViewCounterType, Events, Requests, All)
  BOOST_DESCRIBE_CLASS(MessagesView, (MainView), (), (),
                       (newCounter, messagesType, newMessagesArrivedUI, noNewMessagesUI))
};

}  // namespace Quarvel
