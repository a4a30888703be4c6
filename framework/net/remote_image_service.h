#pragma once

#include <memory>
#include <string>

#include "engine/inject/inject.h"
#include "engine/net/http_request.h"
#include "engine/world/routine.h"

namespace Engine {
class Texture;
}

namespace Quarvel {

class RoutineRunner;
struct AssetData;

/// Fetches pictures by their address, and keeps them for the next time.
class RemoteImageService : public Engine::Thing {
 public:
  /// The picture's bytes are the request's answer once it is done.
  std::shared_ptr<Engine::HttpRequest> GetCachedRequest(const std::string& address);
  /// One that lies with the game's other files on its server.
  std::shared_ptr<Engine::HttpRequest> LoadRemoteImage(const AssetData& image);
  /// What a request has brought; none when that is no picture.
  static std::shared_ptr<Engine::Texture> PictureOf(const Engine::HttpRequest& request);

 private:
  static Routine Keep(std::shared_ptr<Engine::HttpRequest> request, std::string file);

  Inject<RoutineRunner> routineRunner;
};

}  // namespace Quarvel
