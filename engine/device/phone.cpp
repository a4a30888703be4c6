/*
 * Answers for the phone's user and system: permissions, adverts, cards, the album and the account.
 * Nearly all of it rests on `AnswerTo`, which `Agrees` reads at once and `Ask` passes on through
 * the world's queue, so callbacks come after the call has returned. What is to be seen goes to the
 * view functions, if somebody has set them. The album lies in files and the account in the
 * preferences, so both outlast the program.
 */
#include "engine/device/phone.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

/// By its first bytes. Anything may lie there, whatever it is called.
bool IsPhoto(const std::filesystem::path& path) {
  // With an error code given, a file that can't be looked at counts as no photo instead of
  // throwing.
  std::error_code ignored;
  if (!std::filesystem::is_regular_file(path, ignored)) return false;
  // Zeros stay where a file is shorter than four bytes.
  std::array<char, 4> start{};
  std::ifstream(path, std::ios::binary).read(start.data(), start.size());
  return PictureFile::IsPhoto({start.data(), start.size()});
}

}  // namespace

Phone& Phone::Get() {
  static Phone phone;
  return phone;
}

Phone::Answer Phone::AnswerTo(std::string_view subject) const {
  // An answer set by `SetAnswer` goes before the player's preferences.
  if (const auto found = answers.find(subject); found != answers.end()) return found->second;
  return Preferences::Get(fmt::format("phone refuses {}", subject), 0) == 0 ? Answer::Yes : Answer::No;
}

void Phone::Ask(const std::string& subject, std::function<void(bool agreed)> then) const {
  const auto answer = AnswerTo(subject);
  // The answer is fixed when the question is put; a later `SetAnswer` doesn't change it. On
  // `Silence`, `then` is never called.
  if (answer != Answer::Silence) World::Get().Later([=] { then(answer == Answer::Yes); });
}

bool Phone::ShowAdvert(const std::string& place, std::function<void(bool watched)> then) const {
  if (!Agrees("advert")) return false;
  // Whether it was watched is asked only once the card is closed, whichever button did it.
  ShowCard({"advert", "", place, {"Close"}}, [this, then](int) { Ask("watched", then); });
  return true;
}

void Phone::ShowCard(PhoneCard card, std::function<void(int button)> then) const {
  World::Get().Later([this, card = std::move(card), then = std::move(then)] {
    if (cardView) cardView(card, then);
    else then(0);
  });
}

void Phone::ShowBanner(std::function<void()> closed) const {
  World::Get().Later([this, closed = std::move(closed)] {
    if (bannerView) bannerView(closed);
  });
}

void Phone::HideBanner() const { ShowBanner(nullptr); }

void Phone::ShowToast(const std::string& text) const {
  World::Get().Later([this, text] {
    if (toastView) toastView(text);
  });
}

std::string Phone::AlbumFolder() { return Folders::Data() + "/album"; }

void Phone::SaveToAlbum(const std::string& name, const std::string& bytes, std::function<void(bool saved)> then) const {
  // Drops all folders from the name, so "trip/lamp.png" is saved as "lamp.png" in the album
  // itself.
  const auto file = std::filesystem::path(name).filename();
  // "." and ".." have a stem by the rules of std::filesystem, so they are ruled out by name.
  bool saved = Agrees("album") && file.has_stem() && file != "." && file != "..";
  if (saved) {
    std::string path = AlbumFolder() + "/" + file.string();
    // If "lamp.png" is there, "lamp 2.png" is tried, then "lamp 3.png", up to the first free name.
    for (int number = 2; Files::Exists(path); ++number)
      path = fmt::format("{}/{} {}{}", AlbumFolder(), file.stem().string(), number, file.extension().string());
    saved = Files::Write(path, bytes);
  }
  // A refusal or a failed write is told as false; with `Silence` nothing is saved and nobody is
  // told.
  if (AnswerTo("album") != Answer::Silence) World::Get().Later([=] { then(saved); });
}

std::vector<std::string> Phone::AlbumPictures() {
  // The time comes first in the pair, so sorting from the greatest puts the newest in front; equal
  // times are ordered by path.
  std::vector<std::pair<std::filesystem::file_time_type, std::string>> pictures;
  for (const auto& name : Files::List(AlbumFolder())) {
    const std::string path = AlbumFolder() + "/" + name;
    if (!IsPhoto(path)) continue;
    std::error_code ignored;
    pictures.emplace_back(std::filesystem::last_write_time(path, ignored), path);
  }
  std::ranges::sort(pictures, std::greater());
  std::vector<std::string> paths;
  for (auto& [time, path] : pictures) paths.push_back(std::move(path));
  return paths;
}

void Phone::PickFromAlbum(const std::string& title, const std::string& text, const std::string& button,
                          std::function<void(const std::string& path)> then) const {
  Ask("album", [=, this](bool agreed) {
    const auto pictures = agreed ? AlbumPictures() : std::vector<std::string>();
    if (pictures.empty()) return then("");
    ShowCard({"album", title, text, {button}, pictures}, [=](int chosen) {
      // Pictures have the lower numbers: of three, 0 to 2 choose one, and 3 is the button, which
      // gives "". With no `cardView` the number is 0, so the newest picture is chosen.
      then(chosen < static_cast<int>(pictures.size()) ? pictures[static_cast<size_t>(chosen)] : "");
    });
  });
}

void Phone::SignIn(std::function<void(bool signedIn)> then) {
  // With `Silence` this never runs, and `signedIn` stays as it was.
  Ask("signIn", [this, then](bool agreed) {
    signedIn = agreed;
    then(agreed);
  });
}

std::string Phone::AccountId() {
  auto id = Preferences::Get("phone/account", "");
  if (!id.empty()) return id;
  // Eight random bytes, two hex digits each, make a name of 16 characters.
  for (const auto byte : Random::SystemBytes(8)) id += fmt::format("{:02x}", byte);
  Preferences::Set("phone/account", id);
  // Saved at once, so that the next start finds the same name even if nothing else saves the
  // preferences.
  Preferences::Save();
  return id;
}

}  // namespace Engine
