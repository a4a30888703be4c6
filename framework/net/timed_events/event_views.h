#pragma once

#include "engine/world/routine.h"
#include "framework/views/game_view.h"

namespace Engine {
class InputField;
class RawImage;
}

namespace Quarvel {

class EventSystemService;
class NetworkCheck;
class RemoteImageService;
class SocialStateModel;
struct AssetData;

/// Shows pictures of the event that is on.
class EventBannerView : public MainView {
 public:
  void OnStart() override;

 protected:
  /// What doesn't come leaves the image as it is.
  Routine SetBanner(std::shared_ptr<AssetData> picture, Ref<Engine::RawImage> image);

  Ref<Engine::RawImage> bannerImage;
  Inject<EventSystemService> eventSystem;
  Inject<RemoteImageService> remoteImageService;

  BOOST_DESCRIBE_CLASS(EventBannerView, (MainView), (), (bannerImage), ())
};

/// The event that the player may join, and what there is to win.
class EventAvailableView : public EventBannerView {
 public:
  void OnStart() override;

 private:
  Ref<Engine::RawImage> prizeImage;

  BOOST_DESCRIBE_CLASS(EventAvailableView, (EventBannerView), (), (), (prizeImage))
};

/// The event that she takes part in.
class EventCurentView : public EventBannerView {
  BOOST_DESCRIBE_CLASS(EventCurentView, (EventBannerView), (), (), ())
};

/// Here the player writes the name under which she joins the event. Its button calls `OnClick`.
class EventPlayerNameView : public MainView {
 public:
  void OnClick();

 private:
  Ref<Engine::InputField> nameTextInput;

  Inject<EventSystemService> eventSystem;
  Inject<NetworkCheck> networkCheck;
  Inject<SocialStateModel> socialStateModel;

  BOOST_DESCRIBE_CLASS(EventPlayerNameView, (MainView), (OnClick), (), (nameTextInput))
};

/// Tells the log what a screen about events would have to show.
class EventExtendedView : public GameView {
 public:
  void CheckEvents();

 private:
  Inject<EventSystemService> eventSystem;

  BOOST_DESCRIBE_CLASS(EventExtendedView, (GameView), (CheckEvents), (), ())
};

}  // namespace Quarvel
