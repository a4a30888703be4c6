#include "engine/content/content_check.h"

#include <set>

#include "engine/content/object_tree.h"
#include "engine/files/content_files.h"

namespace Engine {
namespace {

void FindFiles(const std::string& folder, std::vector<std::string>& files) {
  for (const std::string& name : ContentFiles::List(folder)) {
    const std::string path = folder + "/" + name;
    if (name.ends_with(".json"))
      files.push_back(path);
    else
      FindFiles(path, files);
  }
}

std::vector<ContentCheck>& Checks() {
  static std::vector<ContentCheck> checks;
  return checks;
}

}  // namespace

bool AddContentCheck(ContentCheck check) {
  Checks().push_back(check);
  return true;
}

std::vector<std::string> CheckContent() {
  std::vector<std::string> files, problems;
  FindFiles("templates", files);
  FindFiles("scenes", files);
  std::set<std::string> told;
  for (const std::string& file : files)
    for (std::string& problem : ObjectTree::Read(file, true).problems)
      if (told.insert(problem).second) problems.push_back(std::move(problem));
  for (const ContentCheck check : Checks())
    for (std::string& problem : check()) problems.push_back(std::move(problem));
  return problems;
}

}  // namespace Engine
