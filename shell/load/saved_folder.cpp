/*
 * Turns plain file names into paths in one folder under the persistent one, and leaves the
 * reading, writing, moving and deleting to the engine's file functions. A name from a caller goes
 * through PathOf first, and a refused one ends the call before the disk is touched. The object
 * holds nothing but the folder's name, so List asks the disk anew at each call.
 */
#include "shell/load/saved_folder.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/draw/picture_file.h"
#include "engine/files/folders.h"

namespace RezeZedi {

using Engine::Files;
using Engine::Folders;
using Engine::PictureFile;
using Engine::Texture;

bool SavedFolder::SavePicture(const std::string& file, const Texture& picture) const {
  return Write(file, PictureFile::WritePng(picture));
}

std::shared_ptr<Texture> SavedFolder::LoadPicture(const std::string& file) const {
  std::shared_ptr<Texture> picture;
  const auto path = PathOf(file);
  if (path)
    Files::Read(*path, [&](const std::string& bytes) {
      picture = PictureFile::Read(bytes, file);
      // Tells the reader whether the bytes made a picture.
      return picture != nullptr;
    });
  return picture;
}

bool SavedFolder::Write(const std::string& file, std::string_view bytes) const {
  const auto path = PathOf(file);
  // Empty bytes are refused before the write, so a file already there keeps its content.
  return path && !bytes.empty() && Files::Write(*path, bytes);
}

std::vector<std::string> SavedFolder::List() const { return Files::List(Folders::Persistent() + "/" + name); }

bool SavedFolder::Delete(const std::string& file) const {
  const auto path = PathOf(file);
  return path && Files::Delete(*path);
}

bool SavedFolder::SetAside(const std::function<bool(const std::string&)>& isMeant) const {
  // The name is made once, so that all files of this call are moved into the same folder.
  const auto folder = Folders::Persistent() + "/" + name, aside = Files::NameAside(folder);
  const auto files = List();
  // Stops at the first move that fails; what was moved before stays aside. When no file is meant,
  // the answer is true.
  return std::ranges::all_of(
      files, [&](auto& file) { return !isMeant(file) || Files::Move(folder + "/" + file, aside + "/" + file); });
}

std::optional<std::string> SavedFolder::PathOf(const std::string& file) const {
  // Letters are taken as unsigned, or the bytes of UTF-8 names above 127 could count as negative
  // and be refused as control characters.
  const auto leadsElsewhere = [](unsigned char letter) { return letter < ' ' || letter == '/' || letter == '\\'; };
  // "a.png" passes; "../a.png", ".a" and "b/a.png" do not.
  if (!file.empty() && file.front() != '.' && std::ranges::none_of(file, leadsElsewhere))
    return Folders::Persistent() + "/" + name + "/" + file;
  Engine::Log::Error("\"{}\" is no name for a file in \"{}\"", file, name);
  return {};
}

}  // namespace RezeZedi
