/*
 * Brings a bundle from disk or the web to an open `Bundle` without blocking. `Watch` queues `Go`
 * with the world, and `Go` queues itself again until the request is done. A fetched answer then
 * passes through `Keep` into the cache file, which is opened like any local one.
 */
#include "engine/content/bundle_load.h"

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/net/encoding.h"
#include "engine/net/http_request.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

std::string CacheFolder() { return Folders::Cache() + "/bundles"; }

}  // namespace

std::shared_ptr<BundleLoad> BundleLoad::FromFile(const std::string& folderOrArchive) {
  auto load = std::make_shared<BundleLoad>();
  load->file = folderOrArchive;
  load->Watch();
  return load;
}

std::shared_ptr<BundleLoad> BundleLoad::FromWeb(const std::string& address, int version, const std::string& sha256) {
  auto load = std::make_shared<BundleLoad>();
  // Version and hash are part of the file name, so changing either leads to a new download.
  load->file =
      fmt::format("{}/{} {}{}", CacheFolder(), PercentEncode(address), version, PercentEncode(sha256.substr(0, 8)));
  load->sha256 = sha256;
  load->isFetched = true;
  // With the file already there `request` stays null, and `Go` opens it straight away.
  if (!Files::Exists(load->file)) load->request = HttpRequest::Get(address);
  load->Watch();
  return load;
}

void BundleLoad::ClearCache() {
  for (auto& name : Files::List(CacheFolder()))
    if (const auto kept = CacheFolder() + "/" + name; !Bundle::IsOpen(kept)) Files::Delete(kept);
}

// Half a download shows as 0.45; the rest is left for keeping and opening. A failed load also
// counts as 1.
float BundleLoad::Progress() const { return done ? 1 : request ? request->Progress() * 0.9f : 0; }

void BundleLoad::Watch() {
  // Held weakly, so a load that was let go ends the chain.
  World::Get().Later([waiting = weak_from_this()] {
    if (auto load = waiting.lock()) load->Go();
  });
}

void BundleLoad::Go() {
  if (request && !request->IsDone()) return Watch();
  done = true;
  if (request && !Keep()) return;
  result = Bundle::Open(file);
  if (result) return;
  error = "it is no bundle, or open already";
  // What was fetched and can't be used is fetched anew next time.
  if (isFetched && !Bundle::IsOpen(file)) Files::Delete(file);
}

bool BundleLoad::Keep() {
  const auto& headers = request->AnswerHeaders();
  const auto status = headers.find("NULL");
  // Each check runs only while `error` is empty: the first reason stays, and nothing refused is
  // written to the cache.
  error = request->Error();
  if (error.empty() && status != headers.end() && status->second.find(" 200") == std::string::npos)
    error = status->second;
  if (error.empty() && !sha256.empty() && Sha256(request->Text()) != sha256) error = "it is not what was announced";
  if (error.empty() && !Files::Write(file, request->Text())) error = "it can't be kept";
  return error.empty();
}

}  // namespace Engine
