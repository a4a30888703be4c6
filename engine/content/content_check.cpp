/*
 * Keeps a list of checks, each under a part of a place's name, and runs those whose part occurs in
 * the place at hand. Checks speak by logging errors, which CheckPlace catches with a log handler
 * of its own and returns as texts. CheckContent walks the folders from the root and gathers them.
 */
#include "engine/content/content_check.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/files/content_files.h"

namespace Engine {
namespace {

std::vector<std::pair<std::string_view, ContentCheck>>& Checks() {
  // Made on first use, so constants in other .cpp files may add checks during start-up in whatever
  // order.
  static std::vector<std::pair<std::string_view, ContentCheck>> checks;
  return checks;
}

void CheckFolder(const std::string& folder, std::vector<std::string>& problems) {
  for (const std::string& name : ContentFiles::List(folder)) {
    const std::string path = folder + name;
    if (ContentFiles::IsFolder(path)) {
      CheckFolder(path + "/", problems);
      continue;
    }
    // What many files use is told of once.
    for (std::string& problem : CheckPlace(path, path))
      if (std::ranges::find(problems, problem) == problems.end()) problems.push_back(std::move(problem));
  }
}

}  // namespace

std::vector<std::string> CheckContent() {
  std::vector<std::string> problems;
  CheckFolder("", problems);
  return problems;
}

// The place is kept as a view: its text must outlive the list, as a literal does.
bool AddContentCheck(std::string_view place, ContentCheck check) {
  Checks().emplace_back(place, std::move(check));
  return true;
}

bool AddContentCheck(std::string_view place, std::string_view kind, std::function<bool(const std::string&)> isThere) {
  return AddContentCheck(place, [=](const std::string& name) {
    if (!name.empty() && !isThere(name)) Log::Error("there is no {} \"{}\"", kind, name);
  });
}

std::vector<std::string> CheckPlace(std::string_view place, const std::string& found) {
  std::vector<std::string> problems;
  // Checks can nest, as when a tree's check comes to SetMember, so the handler before this one is
  // put back afterwards.
  const auto usual = Log::SetHandler([&](LogLevel level, std::string_view, std::string_view text) {
    if (level >= LogLevel::Error) problems.emplace_back(text);
  });
  for (auto& [part, check] : Checks())
    if (place.find(part) != std::string_view::npos) check(found);
  Log::SetHandler(usual);
  return problems;
}

}  // namespace Engine
