/*
 * Puts the pictures of the player and her friends on a level map. Registering shows them all, and
 * a relationships signal later shows the friends' again. Each picture gets a routine of its own,
 * which waits for the image and then hands it to the displayer found on the same object.
 */
#include "framework/net/social/social_map_view.h"

#include "engine/base/log.h"
#include "engine/world/object.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

LUMO_CLASS(SocialMapView);

void SocialMapView::OnRegister() {
  GameView::OnRegister();
  if (!Get<IMapImagesDisplayer>())
    return Engine::Log::Error("Cannot find a behaviour implementing the map images displayer interface");
  ShowImagesOnMap();
}

void SocialMapView::AddListeners() { relationshipsUpdateSignal->AddListener(this, &SocialMapView::ShowFriendsImages); }
void SocialMapView::RemoveListeners() {
  relationshipsUpdateSignal->RemoveListener(this, &SocialMapView::ShowFriendsImages);
}

void SocialMapView::ShowImagesOnMap() {
  StartRoutine(ShowImage(socialStateModel->GetProfileImage(), syncService->GetMaxProgress()));
  ShowFriendsImages();
}

void SocialMapView::ShowFriendsImages() {
  // One routine for each friend, so a slow picture doesn't hold up the others.
  for (const auto& one : relationshipStateModel->GetAllSharedState())
    StartRoutine(ShowImage(one->image.value, one->progress.maxLevel));
}

// The address is taken by value because the routine goes on after its caller has returned; a
// reference could dangle by then.
Routine SocialMapView::ShowImage(std::string address, int level) {
  if (address.empty() || level <= 0) co_return;
  const auto request = remoteImageService->GetCachedRequest(address);
  co_yield request;
  const auto image = RemoteImageService::PictureOf(*request);
  // The displayer is looked up only after the wait, so a pointer from before it is never used.
  // Without a displayer or an image nothing is shown.
  if (auto* map = Get<IMapImagesDisplayer>(); map && image) map->DisplayImageForLevel(level, image);
}

}  // namespace Quarvel
