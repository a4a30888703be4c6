#include "framework/net/remote_image_service.h"

#include <functional>

#include "engine/base/log.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "framework/kernel/tasks/routine_runner.h"

namespace Quarvel {

using Engine::Files;

std::shared_ptr<Engine::HttpRequest> RemoteImageService::GetCachedRequest(const std::string& address) {
  const std::string file = fmt::format("{}/{:016x}.image", Engine::Folders::Cache(), std::hash<std::string>()(address));
  const auto request = Engine::HttpRequest::Get(Files::Exists(file) ? "file://" + file : address);
  routineRunner->StartRoutine(Keep(request, file));
  return request;
}

Routine RemoteImageService::Keep(std::shared_ptr<Engine::HttpRequest> request, std::string file) {
  co_yield request;
  const bool wasKept = request->address.starts_with("file://");
  if (!request->Error().empty()) {
    Engine::Log::Info("RemoteImageService - REQUEST ERROR {}", request->Error());
    if (wasKept) Files::Delete(file);
  } else if (!wasKept) {
    Files::Write(file, request->Text());
  }
}

}  // namespace Quarvel
