#include "engine/content/bundle.h"

#include <set>

#include "engine/base/log.h"
#include "engine/files/content_files.h"

namespace Engine {
namespace {

std::set<std::string> openBundles;

std::string_view LastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

std::shared_ptr<Bundle> Bundle::Open(const std::string& folderOrArchive) {
  if (IsOpen(folderOrArchive)) {
    Log::Error("Bundle \"{}\" is open already", folderOrArchive);
    return nullptr;
  }
  // Seen alone for a moment, to learn what is its own.
  const std::string alone = "bundle being opened";
  if (!ContentFiles::Mount(folderOrArchive, alone)) return nullptr;
  auto bundle = std::make_shared<Bundle>();
  bundle->name = folderOrArchive;
  bundle->FindFiles(alone, alone.size() + 1);
  ContentFiles::Unmount(folderOrArchive);
  if (!ContentFiles::Mount(folderOrArchive, "", true)) return nullptr;

  bundle->isOpen = true;
  openBundles.insert(folderOrArchive);
  Resources::ForgetMoved();
  return bundle;
}

bool Bundle::IsOpen(const std::string& folderOrArchive) { return openBundles.contains(folderOrArchive); }

Bundle::~Bundle() { Close(false); }

void Bundle::FindFiles(const std::string& folder, size_t prefix) {
  for (auto& one : ContentFiles::List(folder)) {
    const std::string path = folder + "/" + one;
    if (ContentFiles::IsFolder(path)) FindFiles(path, prefix);
    else files.push_back(path.substr(prefix));
  }
}

std::shared_ptr<Thing> Bundle::Load(const ClassInfo& type, std::string_view wanted) const {
  if (!isOpen) return nullptr;
  for (auto& file : files) {
    const std::string path = Resources::PathOf(type, file);
    if (!path.empty() && (path == wanted || LastPart(path) == wanted)) return Resources::Load(type, path);
  }
  return nullptr;
}

std::shared_ptr<ResourceLoad<Thing>> Bundle::LoadLater(const ClassInfo& type, std::string_view wanted) const {
  auto self = std::static_pointer_cast<const Bundle>(shared_from_this());
  return Resources::Later<Thing>([self, &type, wanted = std::string(wanted)] { return self->Load(type, wanted); });
}

std::vector<std::string> Bundle::SceneNames() const {
  constexpr std::string_view folder = "scenes/", ending = ".json";
  std::vector<std::string> names;
  for (auto& file : files)
    if (file.starts_with(folder) && file.ends_with(ending))
      names.push_back(file.substr(folder.size(), file.size() - folder.size() - ending.size()));
  return names;
}

void Bundle::Close(bool withLoaded) {
  if (!std::exchange(isOpen, false)) return;
  const auto loaded = withLoaded ? Resources::LoadedFrom(name) : std::vector<std::shared_ptr<Thing>>();
  ContentFiles::Unmount(name);
  openBundles.erase(name);
  Resources::ForgetMoved();
  for (auto& thing : loaded)
    if (auto* asset = dynamic_cast<Asset*>(thing.get())) asset->Release();
}

}  // namespace Engine
