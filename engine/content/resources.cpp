/*
 * Finds the file for a class and a path, runs the class's loader on it and shares the result for
 * as long as somebody holds it. Loaders and data classes meet in `TheKnown`, which also keeps weak
 * pointers to what was loaded and the stack of loads underway. `Load` looks there first, then asks
 * `FindFile` for the file, and notes beside the result which source it came from. `ForgetMoved`
 * and `LoadedFrom` work from that note when sources change.
 */
#include "engine/content/resources.h"

#include <algorithm>
#include <map>

#include "engine/base/log.h"
#include "engine/content/data_reader.h"
#include "engine/files/content_files.h"
#include "engine/world/world.h"

namespace Engine {

struct Resources::Known {
  std::map<const ClassInfo*, Loader> loaders;
  struct Loaded {
    std::weak_ptr<Thing> thing;
    std::string file, source;
  };
  using Key = std::pair<const ClassInfo*, std::string>;
  std::map<Key, Loaded, std::less<>> loaded;
  /// The last one is what others are loaded for now.
  std::vector<Key> underway;
};

// A static inside a function, since `AddLoader` runs while the statics of other .cpp files are
// still being set up, and the maps must be there by then.
Resources::Known& Resources::TheKnown() {
  static Known known;
  return known;
}

namespace {

/// A file that was asked for with a variant behind an @ lies under the name without it.
std::string SourceOf(const std::string& file) {
  // The whole name is tried first, as a file may really have an @ in it. Otherwise
  // "art/ui/pill.svg@petrol" is looked up as "art/ui/pill.svg".
  const auto source = ContentFiles::SourceOf(file);
  return source.empty() ? ContentFiles::SourceOf(file.substr(0, file.rfind('@'))) : source;
}

std::shared_ptr<TextFile> LoadText(const std::string& file) {
  auto bytes = ContentFiles::Read(file);
  if (!bytes) return nullptr;
  auto text = std::make_shared<TextFile>();
  text->name = file;
  text->text = std::move(*bytes);
  return text;
}

const bool loadsText = Resources::AddLoader<TextFile>("", {".json", ".txt", ".csv", ".xml"}, LoadText);

}  // namespace

bool Resources::AddLoader(const ClassInfo& type, Loader loader) {
  // A second loader for the same class replaces the first, and the result is then false.
  return TheKnown().loaders.insert_or_assign(&type, std::move(loader)).second;
}

const Resources::Loader* Resources::LoaderOf(const ClassInfo& type) {
  auto& loaders = TheKnown().loaders;
  if (auto found = loaders.find(&type); found != loaders.end()) return &found->second;
  // A class that can't be created or describes no fields can't be filled from JSON, so it has no
  // loader.
  if (!type.create || type.Fields().empty()) return nullptr;
  auto load = [&type](const std::string& file) { return LoadData(type, file); };
  // Kept in the map, so the next call finds it above. The pointer stays good while nested loads
  // add more loaders, because a std::map doesn't move its entries.
  return &(loaders[&type] = {"data/", {".json"}, load});
}

std::vector<const ClassInfo*> Resources::KindsOf(const ClassInfo& type) {
  if (&type != &ClassOf<Thing>()) return {&type};
  std::vector<const ClassInfo*> kinds;
  // The order of these names decides which kind wins when several have something under the same
  // path.
  for (const std::string_view name : {"Object", "Sprite", "Model", "SoundClip", "TextFile"})
    for (auto& [kind, loader] : TheKnown().loaders)
      if (kind->shortName == name) kinds.push_back(kind);
  return kinds;
}

std::string Resources::FindFile(const Loader& loader, std::string_view path) {
  // Some names hold an @ themselves.
  for (const auto at : {path.size(), path.find('@')}) {
    // Without an @ `find` gives npos, which is skipped here. For "ui/pill@petrol" the first round
    // takes all 14 characters as the name, the second takes "ui/pill" and hands "@petrol" on
    // behind the file.
    if (at > path.size()) continue;
    const std::string plain(path.substr(0, at)), variant(path.substr(at));
    for (const std::string& ending : loader.endings)
      if (ContentFiles::Exists(loader.folder + plain + ending)) return loader.folder + plain + ending + variant;
    // A path may also be a full file name with its ending; it is then taken as it stands, without
    // the loader's folder.
    for (const std::string& ending : loader.endings)
      if (plain.ends_with(ending) && ContentFiles::Exists(plain)) return plain + variant;
  }
  return {};
}

std::string Resources::PathOf(const ClassInfo& type, std::string_view file) {
  const Loader* loader = LoaderOf(type);
  if (!loader || !file.starts_with(loader->folder)) return {};
  file.remove_prefix(loader->folder.size());
  for (const std::string& ending : loader->endings)
    if (file.ends_with(ending)) return std::string(file.substr(0, file.size() - ending.size()));
  return {};
}

std::shared_ptr<Thing> Resources::Load(const ClassInfo& type, std::string_view path) {
  // Only a `Thing` is passed on to another kind here, so the result is kept under its real class
  // and shared with those who ask for that class.
  for (const ClassInfo* kind : KindsOf(type))
    if (kind != &type && Has(*kind, path)) return Load(*kind, path);
  std::pair key{&type, std::string(path)};
  // The weak pointer may have run out, or its thing may be gone while somebody still holds it;
  // both are read anew.
  if (auto found = TheKnown().loaded.find(key); found != TheKnown().loaded.end())
    if (auto thing = found->second.thing.lock(); thing && !thing->IsGone()) return thing;

  auto& underway = TheKnown().underway;
  const Loader* loader = LoaderOf(type);
  const std::string file = loader ? FindFile(*loader, path) : "";
  if (file.empty()) {
    const auto forWhom =
        underway.empty() ? "" : fmt::format(" for {} \"{}\"", underway.back().first->shortName, underway.back().second);
    Log::Error("There is no {} \"{}\"{}", type.shortName, path, forWhom);
    return nullptr;
  }
  // If A needs B and B needs A, the second request for A ends here with none instead of going
  // round until the stack is full.
  if (std::ranges::find(underway, key) != underway.end()) {
    Log::Error("{} \"{}\" needs itself to be loaded", type.shortName, path);
    return nullptr;
  }
  // While the loader runs, whatever it loads in turn sees this key as the last one. That names the
  // asker in the log and stops circles.
  underway.push_back(key);
  std::shared_ptr<Thing> thing;
  World::Guard(nullptr, file, [&] { thing = loader->load(file); });
  underway.pop_back();
  // Takes the place of an entry that has run out. A failure isn't noted, so the next request tries
  // the file again.
  if (thing) TheKnown().loaded.insert_or_assign(std::move(key), Known::Loaded{thing, file, SourceOf(file)});
  return thing;
}

std::shared_ptr<ResourceLoad<Thing>> Resources::LoadLater(const ClassInfo& type, std::string_view path) {
  // The path is copied because the work runs after the caller's view may have ended.
  return Later<Thing>([&type, path = std::string(path)] { return Load(type, path); });
}

bool Resources::Has(const ClassInfo& type, std::string_view path) {
  const auto kinds = KindsOf(type);
  return std::any_of(kinds.begin(), kinds.end(), [&](const ClassInfo* kind) {
    const Loader* loader = LoaderOf(*kind);
    return loader && !FindFile(*loader, path).empty();
  });
}

void Resources::Forget(const ClassInfo& type, std::string_view path) {
  TheKnown().loaded.erase({&type, std::string(path)});
}

void Resources::ForgetMoved() {
  std::erase_if(TheKnown().loaded, [](auto& one) { return SourceOf(one.second.file) != one.second.source; });
}

std::vector<std::shared_ptr<Thing>> Resources::LoadedFrom(std::string_view source) {
  std::vector<std::shared_ptr<Thing>> things;
  for (auto& [key, loaded] : TheKnown().loaded)
    if (auto thing = loaded.source == source ? loaded.thing.lock() : nullptr) things.push_back(std::move(thing));
  return things;
}

std::vector<std::string> Resources::PathsIn(const ClassInfo& type, std::string_view folder) {
  std::vector<std::string> paths;
  const Loader* loader = LoaderOf(type);
  if (!loader) return paths;
  std::string within(folder);
  // "cover" becomes "cover/", and the paths found come back as "cover/lamp", ready for `Load`. An
  // empty folder stays empty and means the loader's own.
  if (!within.empty() && within.back() != '/') within += '/';
  for (const std::string& name : ContentFiles::List(loader->folder + within))
    for (const std::string& ending : loader->endings)
      if (name.ends_with(ending)) paths.push_back(within + name.substr(0, name.size() - ending.size()));
  return paths;
}

void Resources::NextFrame(std::function<void()> work) { World::Get().Later(std::move(work)); }

}  // namespace Engine
