#pragma once

#include <nlohmann/json_fwd.hpp>

#include <memory>
#include <string>
#include <vector>

#include "engine/classes/class_info.h"
#include "engine/content/asset.h"

namespace Engine {

class Object;

/// Puts what an artist wrote into fields: enums by name, colours as "#RRGGBB", pictures and references by path. What
/// doesn't fit is a problem of the file and leaves the field as it is.
class DataReader {
 public:
  using Json = nlohmann::ordered_json;

  explicit DataReader(std::string file) : file(std::move(file)) {}

  /// Each says where and what: `templates/ui/pill.json: Label: Text.size: ...`.
  std::vector<std::string> problems;
  /// To check is to look whether an asset is there, without loading it.
  bool checksOnly = false;
  std::vector<std::pair<const ClassInfo*, std::string>> needed;

  /// The file's content; none, and a problem with the line, when it is missing or no JSON.
  std::unique_ptr<Json> Parse(const std::string& path);
  void Problem(const std::string& what);

  /// Begins an object of the tree: references start from it or from the top of its file.
  void At(Object& object, Object& top, const std::string& where);
  /// None of the objects: what is wrong belongs to the file itself.
  void AtNothing();
  bool SetMember(const FieldInfo& field, void* instance, const Json& value, const std::string& label);
  /// A plain value in place of the members is the main one.
  void SetMembers(const ClassInfo& type, void* instance, const Json& members);

 private:
  bool Set(const TypeInfo& type, void* place, const Json& value);
  bool SetEnum(const TypeInfo& type, void* place, const Json& value);
  bool SetInt(const TypeInfo& type, void* place, const Json& value);
  bool SetVector(const TypeInfo& type, void* place, const Json& value);
  bool SetList(const TypeInfo& type, void* place, const Json& value);
  bool SetMap(const TypeInfo& type, void* place, const Json& value);
  bool SetReference(const TypeInfo& type, void* place, const Json& value);
  bool SetAsset(const TypeInfo& type, void* place, const Json& value);
  bool SetCall(void* place, const std::string& text);
  Object* Find(const std::string& path) const;

  std::string file, where, member;
  Object* object = nullptr;
  Object* top = nullptr;
};

/// A data asset: a described class whose members a file of the content sets. One log line for each problem.
std::shared_ptr<Asset> LoadData(const ClassInfo& type, const std::string& file);

}  // namespace Engine
