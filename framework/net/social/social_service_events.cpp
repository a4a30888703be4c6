/*
 * Passes the first sign-in result on to the game as a signal, with the account's id.
 */
#include "framework/net/social/social_service_events.h"

#include "framework/log/core_logger.h"

namespace Quarvel {

void SocialServiceEvents::Init() {
  // An earlier sign-in may have raised its event already, so the handler is called directly.
  if (socialService->IsAuthenticated()) OnAuthenticate(true);
  else socialService->onAuthenticateEvent.AddListener(this, &SocialServiceEvents::OnAuthenticate);
}

void SocialServiceEvents::OnAuthenticate(bool success) {
  CoreLogger::LogDebug("SocialServiceEvents", success ? "OnAuthenticate True" : "OnAuthenticate False");
  // One answer is enough, even a failed one.
  socialService->onAuthenticateEvent.RemoveListener(this, &SocialServiceEvents::OnAuthenticate);
  authenticateSignal->Dispatch(success, socialService->SocialId());
}

}  // namespace Quarvel
