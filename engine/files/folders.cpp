/*
 * Holds two root folders, `data` and `shipped`, and settles each at its first use if nobody has
 * set it. `Persistent`, `Cache` and `Temporary` build their paths from `Data` at each call, so a
 * later `SetData` moves them all at once.
 */
#include "engine/files/folders.h"

#include <SDL.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/log.h"
#include "engine/files/files.h"

namespace Engine {

namespace {

// Below "/home/me", "saves/../data/" becomes "/home/me/data". A path that ends in a slash has no
// filename, and its parent is the same path without the slash.
std::string Plain(const std::string& folder) {
  auto path = std::filesystem::absolute(folder).lexically_normal();
  if (!path.has_filename()) path = path.parent_path();
  return path.string();
}

/// Stands in until the program says where its data lie.
class FreshFolder {
 public:
  FreshFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "lumo-XXXXXX").string();
    // `mkdtemp` writes the chosen letters into `name` itself. When it fails, `path` stays empty,
    // and the destructor removes nothing.
    if (mkdtemp(name.data())) path = name;
    else Log::Error("No temporary folder can be made");
  }
  ~FreshFolder() {
    std::error_code ignored;
    if (!path.empty()) std::filesystem::remove_all(path, ignored);
  }
  std::string path;
};

// Made at the first call and removed when the program ends. Setting the data folder to "" again
// gives the same one, not another.
const std::string& Fresh() {
  static FreshFolder fresh;
  return fresh.path;
}

std::string data, shipped;

std::string Below(const char* name) {
  std::string folder = Folders::Data() + "/" + name;
  if (!Files::IsFolder(folder)) Files::MakeFolder(folder);
  return folder;
}

}  // namespace

void Folders::SetData(const std::string& folder) { data = folder.empty() ? folder : Plain(folder); }

const std::string& Folders::Data() {
  if (data.empty()) data = Fresh();
  return data;
}

std::string Folders::UsualData(const std::string& program) {
  char* found = SDL_GetPrefPath(nullptr, program.c_str());
  // Without an answer from SDL the program's name serves as a folder below the current one.
  const std::string folder = found ? found : program;
  SDL_free(found);
  return Plain(folder);
}

void Folders::SetShipped(const std::string& folder) { shipped = folder.empty() ? folder : Plain(folder); }

std::string Folders::Persistent() { return Below("saved"); }
std::string Folders::Cache() { return Below("cache"); }

std::string Folders::Temporary() {
  const std::string folder = Below("temporary");
  // The data folder may be locked.
  return access(folder.c_str(), W_OK) == 0 ? folder : Fresh();
}

const std::string& Folders::Shipped() {
  if (shipped.empty()) {
    char* base = SDL_GetBasePath();
    // SDL's base path ends with a separator, so the name can follow directly.
    shipped = Plain(std::string(base ? base : "./") + "content");
    SDL_free(base);
  }
  return shipped;
}

}  // namespace Engine
