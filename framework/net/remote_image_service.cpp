/*
 * Hands out requests for pictures and, once each is done, decides what stays in the cache folder.
 * An address leads to a file named by its hash; if that file is there, the request reads it
 * instead of the net. Keep runs beside the caller's own wait: it writes what came from the net as
 * a picture, and deletes a kept file that no longer reads as one, so that the next request for a
 * net address asks the net again.
 */
#include "framework/net/remote_image_service.h"

#include <strings.h>

#include <functional>

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "framework/config/configuration.h"
#include "framework/data/asset_data.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/service_logs.h"

namespace Quarvel {

using Engine::Files;

namespace {

/// By its first bytes.
bool IsPicture(std::string_view bytes) {
  // Only the start is looked at, so a picture cut short passes here, and it is left to the reading
  // in PictureOf to refuse it.
  return bytes.starts_with("\x89PNG") || bytes.starts_with("\xFF\xD8\xFF") || bytes.starts_with("GIF8");
}

bool IsOnTheNet(const std::string& address) {
  return strncasecmp(address.c_str(), "http://", 7) == 0 || strncasecmp(address.c_str(), "https://", 8) == 0;
}

/// By the answer's status line, "HTTP/1.1 200 OK": what comes with a "404" may be a picture, too.
bool IsFound(const Engine::HttpRequest& request) {
  const auto line = request.AnswerHeaders().find("NULL");
  // The first space must be the one before a 2: in "HTTP/1.1 200 OK" both searches give 8, in
  // "HTTP/1.1 404 Not Found" the first finds nothing.
  return line != request.AnswerHeaders().end() && line->second.find(" 2") == line->second.find(' ');
}

}  // namespace

std::shared_ptr<Engine::HttpRequest> RemoteImageService::GetCachedRequest(const std::string& address) {
  const std::string file = fmt::format("{}/{:016x}.image", Engine::Folders::Cache(), std::hash<std::string>()(address));
  // Addresses come from friends, too: no other file of this phone is theirs to name.
  const bool isKept = Files::Exists(file) || !IsOnTheNet(address);
  const auto request = Engine::HttpRequest::Get(isKept ? "file://" + file : address);
  routineRunner->StartRoutine(Keep(request, file));
  return request;
}

std::shared_ptr<Engine::HttpRequest> RemoteImageService::LoadRemoteImage(const AssetData& image) {
  if (image.assetType == AssetType::Image) return GetCachedRequest(image.value);
  if (image.assetType != AssetType::ServerImage) {
    remoteImageLog.Error("Attempted to load a remote image which is not of ServerImage type: {}", image.value);
    // An address that isn't on the net leads to a cache file, so the caller still gets a request
    // to wait for, not null.
    return GetCachedRequest("");
  }
  const auto connection = Configuration::Get("connection");
  if (!connection.ContainsKey("storageBucketId"))
    remoteImageLog.Error("Cannot fetch image from storage, bucket Id is not defined");
  return GetCachedRequest(
      fmt::format("{}/{}/{}", WexoConstants::StorageServer, connection["storageBucketId"].ToText(), image.value));
}

std::shared_ptr<Engine::Texture> RemoteImageService::PictureOf(const Engine::HttpRequest& request) {
  using Engine::PictureFile;
  return IsPicture(request.Text()) ? PictureFile::Read(request.Text(), request.address, PictureFile::sentPixels)
                                   : nullptr;
}

// The arguments are taken by value because the routine outlives the call that starts it, and has
// to hold the request and the path itself.
Routine RemoteImageService::Keep(std::shared_ptr<Engine::HttpRequest> request, std::string file) {
  co_yield request;
  const bool wasKept = request->address.starts_with("file://");
  if (!request->Error().empty()) remoteImageLog.Info("RemoteImageService - REQUEST ERROR {}", request->Error());
  // A page that says sorry is no picture, nor is one that came cut short.
  const bool isPicture = request->Error().empty() && PictureOf(*request);
  if (wasKept && !isPicture) Files::Delete(file);
  if (!wasKept && isPicture && IsFound(*request)) Files::Write(file, request->Text());
}

}  // namespace Quarvel
