/*
 * Replaces a file by filling a neighbour named with ".new" at the end, flushing it and renaming it
 * into place; `Write` and `CopyFile` both go through `Replacement` for this. A damaged file is
 * renamed or copied to a ".damaged" name, and its path stays in the shared set `stuck` until that
 * has worked; `Write` looks there first. Writing, moving, `Delete` and `MakeFolder` ask `MayAct`
 * before they act, so a fault set by a test takes the same error paths as a real one.
 */
#include "engine/files/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <memory>
#include <set>

#include "engine/base/log.h"

namespace fs = std::filesystem;

namespace Engine {

namespace {

Files::Fault fault = Files::Fault::None;
int actsLeft = 0;

/// Damaged files that could not be set aside.
std::set<std::string> stuck;

// A `unique_ptr` doesn't call this for null, so a failed `fopen` needs no check here.
struct CloseFile {
  void operator()(std::FILE* file) const { std::fclose(file); }
};
using OpenFile = std::unique_ptr<std::FILE, CloseFile>;

bool Failed(const char* what, const std::string& path, const std::string& reason) {
  Log::Error("\"{}\" can't be {}: {}", path, what, reason);
  return false;
}

// Takes the reason from `errno`, so call it before anything else can change that.
bool Failed(const char* what, const std::string& path) { return Failed(what, path, std::strerror(errno)); }

// A rename lasts through a power cut only when the folder that holds the name is flushed too. An
// empty path, as the parent of "a.json", means the current folder. Failure is passed over: the
// file is in its place by then.
void FlushFolder(const fs::path& folder) {
  const int handle = open(folder.empty() ? "." : folder.c_str(), O_RDONLY);
  if (handle < 0) return;
  fsync(handle);
  close(handle);
}

/// A file that is written beside its place and takes it when it is whole.
class Replacement {
 public:
  // When the folder or the file can't be made, `good` stays false and the reason is logged
  // already; `Add` and `Place` then do nothing. Opening with "wb" empties a ".new" file left by an
  // earlier crash.
  explicit Replacement(const std::string& path) : path(path), beside(path + ".new") {
    const auto folder = fs::path(path).parent_path();
    if (!folder.empty() && !Files::MakeFolder(folder.string())) return;
    file.reset(std::fopen(beside.c_str(), "wb"));
    good = file ? true : Failed("written", path);
  }
  // Without a successful `Place` the half-written neighbour goes, and the file at `path` is as it
  // was.
  ~Replacement() {
    if (placed || !file) return;
    file.reset();
    std::remove(beside.c_str());
  }

  void Add(const char* bytes, size_t count) {
    if (!good || count == 0) return;
    // Flushed with each piece, because `_exit` in `MayAct` drops what is still in the buffer.
    // After one failure `good` keeps later pieces out, so the error is logged once.
    good = Files::MayAct() && std::fwrite(bytes, 1, count, file.get()) == count && std::fflush(file.get()) == 0;
    if (!good) Failed("written", path);
  }

  bool Place() {
    if (!good) return false;
    // The bytes have to be on the disk before the rename; otherwise a crash could leave the new
    // name on an incomplete file.
    if (!Files::MayAct() || fsync(fileno(file.get())) != 0) return Failed("written", path);
    if (!Files::MayAct() || std::rename(beside.c_str(), path.c_str()) != 0) return Failed("written", path);
    placed = true;
    FlushFolder(fs::path(path).parent_path());
    return true;
  }

 private:
  std::string path, beside;
  OpenFile file;
  bool good = false, placed = false;
};

constexpr size_t pieceSize = 1 << 20;

bool CopyFile(const std::string& from, const std::string& to) {
  OpenFile source(std::fopen(from.c_str(), "rb"));
  if (!source) return Failed("read", from);
  Replacement replacement(to);
  std::string piece(pieceSize, '\0');
  // A count of 0 means the end or an error; `ferror` below tells which. On an error `Place` is not
  // reached, and the target keeps its old content.
  while (const size_t count = std::fread(piece.data(), 1, piece.size(), source.get()))
    replacement.Add(piece.data(), count);
  if (std::ferror(source.get())) return Failed("read", from);
  return replacement.Place();
}

}  // namespace

bool Files::Exists(const std::string& path) {
  std::error_code ignored;
  return fs::exists(path, ignored);
}

bool Files::IsFolder(const std::string& path) {
  std::error_code ignored;
  return fs::is_directory(path, ignored);
}

std::vector<std::string> Files::List(const std::string& folder) {
  std::vector<std::string> names;
  std::error_code ignored;
  for (fs::directory_iterator at(folder, ignored), end; at != end; at.increment(ignored))
    names.push_back(at->path().filename().string());
  std::sort(names.begin(), names.end());
  return names;
}

bool Files::CanWriteInto(const std::string& folder) {
  constexpr std::uintmax_t leastRoom = 1 << 20;
  std::error_code ignored;
  return IsFolder(folder) && access(folder.c_str(), W_OK) == 0 && fs::space(folder, ignored).available >= leastRoom;
}

std::optional<std::string> Files::Read(const std::string& path) {
  OpenFile file(std::fopen(path.c_str(), "rb"));
  if (!file) {
    // A missing file is an ordinary answer, so only other reasons are logged.
    if (errno != ENOENT && errno != ENOTDIR) Failed("read", path);
    return {};
  }
  std::string bytes;
  for (;;) {
    const size_t before = bytes.size();
    bytes.resize(before + 65536);
    const size_t count = std::fread(bytes.data() + before, 1, 65536, file.get());
    bytes.resize(before + count);
    // A short count ends the loop at the end of the file and on an error alike. A file of exactly
    // 65536 bytes takes a second round, which reads 0.
    if (count < 65536) break;
  }
  if (!std::ferror(file.get())) return bytes;
  Failed("read", path);
  return {};
}

bool Files::Read(const std::string& path, const std::function<bool(const std::string& bytes)>& understand) {
  const auto bytes = Read(path);
  if (bytes && understand(*bytes)) return true;
  // `Read` gives none for a missing file as well, and there is nothing to set aside then.
  if (Exists(path)) SetAside(path);
  return false;
}

bool Files::Write(const std::string& path, std::string_view bytes) {
  // The damaged file is still in its place, so setting it aside is tried once more before anything
  // may replace it.
  if (stuck.contains(path) && Exists(path) && !SetAside(path)) return false;
  Replacement replacement(path);
  // In two pieces, so that a test can end the process between them.
  replacement.Add(bytes.data(), bytes.size() / 2);
  // The second piece takes the odd byte: 5 bytes go as 2 and 3. With no bytes both calls do
  // nothing, and `Place` still puts an empty file there.
  replacement.Add(bytes.data() + bytes.size() / 2, bytes.size() - bytes.size() / 2);
  return replacement.Place();
}

bool Files::Copy(const std::string& from, const std::string& to) {
  if (!IsFolder(from)) return CopyFile(from, to);
  // The slash added to `from` keeps neighbours apart: "saves" into "saves/old" is refused, into
  // "saves2" it is not. Without this check the copy would find its own output and go on into it.
  if (fs::path(to).lexically_normal().string().starts_with((fs::path(from) / "").lexically_normal().string()))
    return Failed("copied", from, "the copy would lie inside it");
  if (!MakeFolder(to)) return false;
  for (const auto& name : List(from))
    if (!Copy(from + "/" + name, to + "/" + name)) return false;
  return true;
}

bool Files::Move(const std::string& from, const std::string& to) {
  const auto folder = fs::path(to).parent_path();
  if (!folder.empty() && !MakeFolder(folder.string())) return false;
  // `MayAct` sets `errno` when it refuses, so `Failed` has a reason in both cases.
  if (!MayAct() || std::rename(from.c_str(), to.c_str()) != 0) return Failed("moved", from);
  FlushFolder(folder);
  return true;
}

bool Files::Delete(const std::string& path) {
  std::error_code error;
  if (!MayAct()) return Failed("deleted", path);
  fs::remove_all(path, error);
  // `remove_all` reports no error for a path that doesn't exist, so that counts as deleted.
  return !error || Failed("deleted", path, error.message());
}

bool Files::MakeFolder(const std::string& path) {
  std::error_code error;
  // A folder that is there already costs no act, which matters when a test counts them.
  if (IsFolder(path)) return true;
  if (!MayAct()) return Failed("made", path);
  fs::create_directories(path, error);
  // A slash at the end makes it report failure for what it has made.
  return IsFolder(path) || Failed("made", path, error ? error.message() : "a file stands there");
}

std::optional<std::string> Files::SetAside(const std::string& path) {
  const std::string aside = NameAside(path);
  // Marked before the attempt and cleared only after it has worked, so a failed rename leaves the
  // path guarded against `Write`.
  stuck.insert(path);
  if (!Move(path, aside)) return {};
  stuck.erase(path);
  Log::Warning("\"{}\" is damaged and was kept as \"{}\"", path, aside);
  return aside;
}

bool Files::Mend(const std::string& path, std::string_view understood) {
  const std::string aside = NameAside(path);
  stuck.insert(path);
  // Copied, not renamed, so that the damaged file stays in its place until `Write` replaces it.
  if (!Copy(path, aside)) return false;
  stuck.erase(path);
  Log::Warning("\"{}\" is damaged in part and was kept as \"{}\"", path, aside);
  return Write(path, understood);
}

std::string Files::NameAside(const std::string& path) {
  std::string aside = path + ".damaged";
  // For "a.json" the names tried are "a.json.damaged", "a.json.damaged2", "a.json.damaged3" and so
  // on.
  for (int number = 2; Exists(aside); ++number) aside = fmt::format("{}.damaged{}", path, number);
  return aside;
}

void Files::SetFault(Fault newFault, int afterActs) {
  fault = newFault;
  actsLeft = afterActs;
}

bool Files::MayAct() {
  // With `actsLeft` at 2 two calls pass and the third meets the fault. Without a fault nothing is
  // counted.
  if (fault == Fault::None || actsLeft-- > 0) return true;
  // Ends at once, without destructors, so a ".new" file stays behind as after a real crash.
  if (fault == Fault::ProcessEnds) _exit(99);
  // The test above has counted below zero; set back so that it doesn't run further down with each
  // refused act.
  actsLeft = 0;
  errno = ENOSPC;
  return false;
}

}  // namespace Engine
