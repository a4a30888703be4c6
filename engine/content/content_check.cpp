#include "engine/content/content_check.h"

#include <set>

#include "engine/base/log.h"
#include "engine/content/data_reader.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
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
std::vector<DataFolder>& LoadFolders() {
  static std::vector<DataFolder> folders;
  return folders;
}

std::vector<std::string> LoadAll(const DataFolder& folder) {
  std::vector<std::string> files, problems;
  FindFiles(std::string(folder.path), files);
  std::string_view read;
  const auto usual = Log::SetHandler([&](LogLevel level, std::string_view, std::string_view text) {
    if (level == LogLevel::Error) problems.push_back(fmt::format("{}: {}", read, text));
  });
  for (const std::string& file : files) {
    read = file;
    const auto begin = folder.path.size() + 1;
    Resources::Load(*folder.type, file.substr(begin, file.rfind('.') - begin));
  }
  Log::SetHandler(usual);
  return problems;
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

bool AddLoadCheck(const ClassInfo& type, std::string_view folder) {
  LoadFolders().push_back({&type, folder});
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
  for (auto& folder : LoadFolders())
    for (std::string& problem : LoadAll(folder)) problems.push_back(std::move(problem));
  for (const ContentCheck check : Checks())
    for (std::string& problem : check()) problems.push_back(std::move(problem));
  return problems;
}

}  // namespace Engine
