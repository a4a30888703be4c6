#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/classes/class_info.h"
#include "engine/content/asset.h"
#include "engine/world/operation.h"

namespace Engine {

/// A text of the content, whatever is in it.
class TextFile : public Asset {
 public:
  std::string text;
};

/// Something on its way out of the content.
template <class T>
class ResourceLoad : public Operation {
 public:
  bool IsDone() const override { return done; }
  /// None while it is on its way, and when there is no such thing.
  std::shared_ptr<T> result;

 private:
  friend class Resources;
  bool done = false;
};

/// What content holds, by kind and path: `Load<Sprite>("cover/lamp")`. Loaded once for as long as somebody holds it.
/// An asset class without a loader whose fields are described is read from `data/` as JSON.
class Resources {
 public:
  /// None, and one log line, when it is missing or broken.
  template <class T>
  static std::shared_ptr<T> Load(std::string_view path) {
    return std::dynamic_pointer_cast<T>(Load(ClassOf<T>(), path));
  }
  /// Ready in one of the next frames.
  template <class T>
  static std::shared_ptr<ResourceLoad<T>> LoadLater(std::string_view path) {
    return Later<T>([path = std::string(path)] { return Load<T>(path); });
  }
  /// All of a folder, by name; not those in folders below it.
  template <class T>
  static std::vector<std::shared_ptr<T>> LoadAll(std::string_view folder) {
    std::vector<std::shared_ptr<T>> all;
    for (const std::string& path : PathsIn(ClassOf<T>(), folder))
      if (auto one = Load<T>(path)) all.push_back(std::move(one));
    return all;
  }
  template <class T>
  static bool Has(std::string_view path) {
    return Has(ClassOf<T>(), path);
  }
  /// The next load reads the file again; who holds the old one keeps it.
  template <class T>
  static void Forget(std::string_view path) {
    Forget(ClassOf<T>(), path);
  }

  /// Stands in the .cpp of the class: `static const bool loads = Resources::AddLoader<Sprite>("art/", {".svg", ".png"},
  /// LoadSprite);`. The loader gets the file, "art/ui/pill.svg"; what a path says behind an @, "ui/pill@petrol", comes
  /// behind it and is the loader's business. It logs what is broken.
  template <class T>
  static bool AddLoader(std::string folder, std::vector<std::string> endings,
                        std::function<std::shared_ptr<T>(const std::string& file)> load) {
    return AddLoader(ClassOf<T>(), {std::move(folder), std::move(endings), std::move(load)});
  }

  // The same for a class that is known only at run time. A `Thing` is whatever lies under that path.
  static std::shared_ptr<Thing> Load(const ClassInfo& type, std::string_view path);
  static std::shared_ptr<ResourceLoad<Thing>> LoadLater(const ClassInfo& type, std::string_view path);
  static bool Has(const ClassInfo& type, std::string_view path);
  static void Forget(const ClassInfo& type, std::string_view path);

 private:
  friend class Bundle;
  struct Loader {
    std::string folder;
    std::vector<std::string> endings;
    std::function<std::shared_ptr<Thing>(const std::string& file)> load;
  };
  static bool AddLoader(const ClassInfo& type, Loader loader);
  static const Loader* LoaderOf(const ClassInfo& type);
  /// Itself, or all that a `Thing` may be, the likeliest first.
  static std::vector<const ClassInfo*> KindsOf(const ClassInfo& type);
  /// Empty when there is none.
  static std::string FindFile(const Loader& loader, std::string_view path);
  static std::vector<std::string> PathsIn(const ClassInfo& type, std::string_view folder);
  /// The path under which a file is asked for as such a thing; empty when it is none.
  static std::string PathOf(const ClassInfo& type, std::string_view file);
  /// No longer shares what would now be read from another place. Whoever holds it keeps it.
  static void ForgetMoved();
  /// What somebody still holds of all that was read from a mounted folder or archive.
  static std::vector<std::shared_ptr<Thing>> LoadedFrom(std::string_view source);

  static void NextFrame(std::function<void()> work);
  template <class T>
  static std::shared_ptr<ResourceLoad<T>> Later(std::function<std::shared_ptr<T>()> work) {
    auto load = std::make_shared<ResourceLoad<T>>();
    NextFrame([load, work = std::move(work)] {
      load->result = work();
      load->done = true;
    });
    return load;
  }

  struct Known;
  static Known& TheKnown();
};

}  // namespace Engine
