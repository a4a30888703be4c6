#include "engine/content/content_check.h"

#include <set>

#include "engine/content/data_reader.h"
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

struct NamingField {
  std::string_view field, kind;
  NameCheck isThere;
};

std::vector<NamingField>& NamingFields() {
  static std::vector<NamingField> fields;
  return fields;
}

struct DataFolder {
  const ClassInfo* type;
  std::string_view path;
};

std::vector<DataFolder>& DataFolders() {
  static std::vector<DataFolder> folders;
  return folders;
}

}  // namespace

bool AddContentCheck(ContentCheck check) {
  Checks().push_back(check);
  return true;
}

bool AddNameCheck(std::string_view field, std::string_view kind, NameCheck isThere) {
  NamingFields().push_back({field, kind, isThere});
  return true;
}

std::string_view MissingKind(std::string_view field, const std::string& name) {
  for (auto& one : NamingFields())
    if (!name.empty() && field.ends_with(one.field) && !one.isThere(name)) return one.kind;
  return {};
}

bool AddDataCheck(const ClassInfo& type, std::string_view folder) {
  DataFolders().push_back({&type, folder});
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
  for (auto& [type, folder] : DataFolders()) {
    files.clear();
    FindFiles(std::string(folder), files);
    for (const std::string& file : files)
      for (std::string& problem : CheckData(*type, file)) problems.push_back(std::move(problem));
  }
  for (const ContentCheck check : Checks())
    for (std::string& problem : check()) problems.push_back(std::move(problem));
  return problems;
}

}  // namespace Engine
