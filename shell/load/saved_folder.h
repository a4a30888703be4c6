#pragma once

#include <functional>
#include <memory>

#include "engine/draw/texture.h"
#include "shell/load/lumo_data.h"

namespace RezeZedi {

/// What the player made, in a folder among her saved files: `SavedFolder("diy")`. Wherever the game is ended, a file is
/// the old one or the whole new one; one that can't be understood is set aside, never written over. Files have plain
/// names; those that could lead out of the folder are refused. What fails is logged and answered with false or none.
///
/// Save what a record names before the record, and delete what it no longer names after it.
class SavedFolder {
 public:
  explicit SavedFolder(std::string name) : name(std::move(name)) {}

  template <class T>
  bool Save(const std::string& file, const T& record) const {
    return Write(file, Engine::ToJson(record));
  }
  template <class T>
  std::optional<T> Load(const std::string& file) const {
    const auto path = PathOf(file);
    return path ? LumoData::LoadFromJsonFile<T>(*path) : std::nullopt;
  }
  /// As PNG.
  bool SavePicture(const std::string& file, const Engine::Texture& picture) const;
  std::shared_ptr<Engine::Texture> LoadPicture(const std::string& file) const;

  /// A file that is packed already. Without a byte it is none.
  bool Write(const std::string& file, std::string_view bytes) const;
  /// The names of all that is there.
  std::vector<std::string> List() const;
  /// True when nothing of that name is left.
  bool Delete(const std::string& file) const;
  /// Some of it, for whoever can make something of it: it lies together in a folder beside this one.
  bool SetAside(const std::function<bool(const std::string& file)>& isMeant) const;
  /// None for a name that is refused.
  std::optional<std::string> PathOf(const std::string& file) const;

 private:
  const std::string name;
};

}  // namespace RezeZedi
