#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/asset.h"
#include "engine/content/resources.h"

namespace Engine {

/// A folder or an archive with content of its own, in the same folders as the shipped one: `scenes/`, `templates/`,
/// `art/`. While it is open it lies over what is there already, so that its scenes can be loaded and its templates find
/// their pictures as usual.
class Bundle : public Asset {
 public:
  /// None, and a log line, when it is missing, broken, or open already.
  static std::shared_ptr<Bundle> Open(const std::string& folderOrArchive);
  /// Closes it; what was loaded lives on.
  ~Bundle() override;

  /// Something of its own by its path; else by the last part of that, whatever folder it lies in. None when there is
  /// nothing of that name and kind.
  template <class T>
  std::shared_ptr<T> Load(std::string_view name) const {
    return std::dynamic_pointer_cast<T>(Load(ClassOf<T>(), name));
  }
  std::shared_ptr<Thing> Load(const ClassInfo& type, std::string_view name) const;
  /// The same, ready in one of the next frames.
  std::shared_ptr<ResourceLoad<Thing>> LoadLater(const ClassInfo& type, std::string_view name) const;
  std::vector<std::string> SceneNames() const;

  bool IsOpen() const { return isOpen; }
  static bool IsOpen(const std::string& folderOrArchive);
  /// Takes its files away. `withLoaded` also ends what was loaded from it, whoever still holds it: pictures are seen no
  /// more, and a `Ref` to it is none.
  void Close(bool withLoaded);

 private:
  void FindFiles(const std::string& folder);
  /// A second name of the same place: one name is mounted only once.
  std::string OtherName() const;

  /// Where its own files are seen, whatever lies over them.
  std::string alone;
  std::vector<std::string> files;
  bool isOpen = false;
};

}  // namespace Engine
