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
  std::map<std::pair<const ClassInfo*, std::string>, std::weak_ptr<Thing>, std::less<>> loaded;
};

Resources::Known& Resources::TheKnown() {
  static Known known;
  return known;
}

namespace {

std::shared_ptr<TextFile> LoadText(const std::string& file) {
  auto text = std::make_shared<TextFile>();
  text->name = file;
  text->text = ContentFiles::Read(file).value_or("");
  return text;
}

const bool loadsText = Resources::AddLoader<TextFile>("", {".json", ".txt", ".csv", ".xml"}, LoadText);

}  // namespace

bool Resources::AddLoader(const ClassInfo& type, Loader loader) {
  return TheKnown().loaders.insert_or_assign(&type, std::move(loader)).second;
}

const Resources::Loader* Resources::LoaderOf(const ClassInfo& type) {
  auto& loaders = TheKnown().loaders;
  if (auto found = loaders.find(&type); found != loaders.end()) return &found->second;
  if (!type.create || type.Fields().empty()) return nullptr;
  auto load = [&type](const std::string& file) { return LoadData(type, file); };
  return &(loaders[&type] = {"data/", {".json"}, load});
}

std::string Resources::FindFile(const Loader& loader, std::string_view path) {
  const auto at = std::min(path.find('@'), path.size());
  const std::string plain(path.substr(0, at)), variant(path.substr(at));
  for (const std::string& ending : loader.endings)
    if (ContentFiles::Exists(loader.folder + plain + ending)) return loader.folder + plain + ending + variant;
  for (const std::string& ending : loader.endings)
    if (plain.ends_with(ending) && ContentFiles::Exists(plain)) return plain + variant;
  return {};
}

std::shared_ptr<Thing> Resources::Load(const ClassInfo& type, std::string_view path) {
  std::pair key{&type, std::string(path)};
  if (auto found = TheKnown().loaded.find(key); found != TheKnown().loaded.end())
    if (auto thing = found->second.lock(); thing && !thing->IsGone()) return thing;

  const Loader* loader = LoaderOf(type);
  const std::string file = loader ? FindFile(*loader, path) : "";
  if (file.empty()) {
    Log::Error("There is no {} \"{}\"", type.shortName, path);
    return nullptr;
  }
  auto thing = loader->load(file);
  if (thing) TheKnown().loaded.insert_or_assign(std::move(key), thing);
  return thing;
}

bool Resources::Has(const ClassInfo& type, std::string_view path) {
  const Loader* loader = LoaderOf(type);
  return loader && !FindFile(*loader, path).empty();
}

void Resources::Forget(const ClassInfo& type, std::string_view path) {
  TheKnown().loaded.erase({&type, std::string(path)});
}

std::vector<std::string> Resources::PathsIn(const ClassInfo& type, std::string_view folder) {
  std::vector<std::string> paths;
  const Loader* loader = LoaderOf(type);
  if (!loader) return paths;
  std::string within(folder);
  if (!within.empty() && within.back() != '/') within += '/';
  for (const std::string& name : ContentFiles::List(loader->folder + within))
    for (const std::string& ending : loader->endings)
      if (name.ends_with(ending)) paths.push_back(within + name.substr(0, name.size() - ending.size()));
  return paths;
}

void Resources::Later(std::function<void()> load) { World::Get().Later(std::move(load)); }

}  // namespace Engine
