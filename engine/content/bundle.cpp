/*
 * Lays a folder or archive over the mounted content and loads things out of it. Each bundle is
 * mounted twice: under a prefix of its own, through which its files are listed, and at the root,
 * where ordinary paths find them. `Load` searches that list, and `Close` undoes both mounts.
 */
#include "engine/content/bundle.h"

#include <filesystem>
#include <set>

#include "engine/base/log.h"
#include "engine/files/content_files.h"

namespace Engine {
namespace {

std::set<std::string> openBundles;

// Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, so the whole path is returned.
std::string_view LastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

std::shared_ptr<Bundle> Bundle::Open(const std::string& folderOrArchive) {
  if (IsOpen(folderOrArchive)) {
    Log::Error("Bundle \"{}\" is open already", folderOrArchive);
    return nullptr;
  }
  // Gives each opening a prefix of its own: "bundle 1/", then "bundle 2/".
  static int opened = 0;
  auto bundle = std::make_shared<Bundle>();
  bundle->name = folderOrArchive;
  bundle->alone = fmt::format("bundle {}/", ++opened);
  if (!ContentFiles::Mount(bundle->OtherName(), bundle->alone)) return nullptr;
  if (!ContentFiles::Mount(folderOrArchive, "", true)) {
    // `isOpen` is still false here, so the destructor's `Close` would do nothing; the first mount
    // has to be undone by hand.
    ContentFiles::Unmount(bundle->OtherName());
    return nullptr;
  }
  bundle->FindFiles("");

  bundle->isOpen = true;
  openBundles.insert(folderOrArchive);
  Resources::ForgetMoved();
  return bundle;
}

bool Bundle::IsOpen(const std::string& folderOrArchive) { return openBundles.contains(folderOrArchive); }

Bundle::~Bundle() { Close(false); }

// The same place spelled differently: "mods/a.zip" becomes "mods/./a.zip".
std::string Bundle::OtherName() const {
  const std::filesystem::path path(name);
  return (path.parent_path() / "." / path.filename()).string();
}

void Bundle::FindFiles(const std::string& folder) {
  for (auto& one : ContentFiles::List(alone + folder)) {
    const std::string path = folder + one;
    if (ContentFiles::IsFolder(alone + path)) FindFiles(path + "/");
    else files.push_back(path);
  }
}

std::shared_ptr<Thing> Bundle::Load(const ClassInfo& type, std::string_view wanted) const {
  if (!isOpen) return nullptr;
  // An exact path in any kind wins over a mere match of the last part, hence two full passes.
  for (const bool byPath : {true, false})
    for (const ClassInfo* kind : Resources::KindsOf(type))
      for (auto& file : files) {
        const std::string path = Resources::PathOf(*kind, file);
        if (path.empty() || (byPath ? path != wanted : LastPart(path) != LastPart(wanted))) continue;
        // The plain path serves while this bundle's file is the one seen there; when another
        // source covers it, the prefix still reaches our own.
        return Resources::Load(*kind, ContentFiles::SourceOf(file) == name ? path : alone + file);
      }
  return nullptr;
}

std::shared_ptr<ResourceLoad<Thing>> Bundle::LoadLater(const ClassInfo& type, std::string_view wanted) const {
  // The task holds the bundle and a copy of the name, as both may be gone by the time it runs;
  // `type` is held by reference and must outlive it.
  auto self = std::static_pointer_cast<const Bundle>(shared_from_this());
  return Resources::Later<Thing>([self, &type, wanted = std::string(wanted)] { return self->Load(type, wanted); });
}

std::vector<std::string> Bundle::SceneNames() const {
  constexpr std::string_view folder = "scenes/", ending = ".json";
  std::vector<std::string> names;
  // "scenes/town/square.json" gives "town/square".
  for (auto& file : files)
    if (file.starts_with(folder) && file.ends_with(ending))
      names.push_back(file.substr(folder.size(), file.size() - folder.size() - ending.size()));
  return names;
}

void Bundle::Close(bool withLoaded) {
  // A second call, such as the destructor's after an explicit `Close`, ends here.
  if (!std::exchange(isOpen, false)) return;
  std::vector<std::shared_ptr<Thing>> loaded;
  for (const std::string& source : {name, OtherName()}) {
    // Collected before unmounting and under both names, since `Load` may have used either mount;
    // released only once the files are gone.
    if (withLoaded)
      for (auto& thing : Resources::LoadedFrom(source)) loaded.push_back(std::move(thing));
    ContentFiles::Unmount(source);
  }
  openBundles.erase(name);
  Resources::ForgetMoved();
  for (auto& thing : loaded)
    if (auto* asset = dynamic_cast<Asset*>(thing.get())) asset->Release();
}

}  // namespace Engine
