#pragma once

#include "engine/inject/inject.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/social_signals.h"

namespace Quarvel {

/// Tells the game of the first sign-in to the platform's game service.
class SocialServiceEvents : public Engine::Thing {
 public:
  void Init();

 private:
  void OnAuthenticate(bool success);

  Inject<ISocialService> socialService;
  Inject<SocialServiceAuthenticateSignal> authenticateSignal;
};

}  // namespace Quarvel
