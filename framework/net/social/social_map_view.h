#pragma once

#include "engine/world/routine.h"
#include "framework/net/social_signals.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class ISyncService;
class RelationshipStateModel;
class RemoteImageService;
class SocialStateModel;

/// A map of levels that can show somebody's picture at one of them.
class IMapImagesDisplayer {
 public:
  virtual ~IMapImagesDisplayer() = default;
  virtual void DisplayImageForLevel(int level, const std::shared_ptr<Engine::Texture>& image) = 0;

  BOOST_DESCRIBE_CLASS(IMapImagesDisplayer, (), (), (), ())
};

/// Puts the player and her friends where they have got to, on the map that lies on the same object.
class SocialMapView : public GameView {
 public:
  void ShowImagesOnMap();

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void ShowFriendsImages();
  Routine ShowImage(std::string address, int level);

  Inject<SocialStateModel> socialStateModel;
  Inject<RelationshipStateModel> relationshipStateModel;
  Inject<RemoteImageService> remoteImageService;
  Inject<ISyncService> syncService;
  Inject<RelationshipsUpdateSignal> relationshipsUpdateSignal;

  BOOST_DESCRIBE_CLASS(SocialMapView, (GameView), (), (), ())
};

}  // namespace Quarvel
