#pragma once

#include <tiny_gltf.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/models/model.h"

namespace Engine {

class Clip;

/// Turns a parsed model file into a `Model`, and its right-handed axes into ours: x changes its sign, triangles turn
/// round, pictures begin below.
class ModelReader {
 public:
  /// Pictures beside the model are looked for in the folder.
  ModelReader(const tinygltf::Model& file, std::string folder) : file(file), folder(std::move(folder)) {}
  /// Throws when the file contradicts itself.
  std::shared_ptr<Model> Read();

 private:
  void ReadMaterials();
  std::shared_ptr<Texture> ReadPicture(int texture);
  void ReadMeshes();
  void AddPart(Mesh& mesh, const tinygltf::Primitive& part);
  void AddShapes(Mesh& mesh, const tinygltf::Primitive& part, size_t before);
  void BuildTree();
  void AddNode(int index, Object& parent, int depth);
  void ShowMesh(const tinygltf::Node& node, Object& object);
  void ReadClips();
  std::vector<std::vector<char>> MovedShapes() const;
  void AddTrack(Clip& clip, const tinygltf::Animation& animation, const tinygltf::AnimationChannel& channel,
                const std::vector<std::vector<char>>& moved);

  const tinygltf::Model& file;
  std::string folder;
  std::shared_ptr<Model> model;
  std::vector<std::shared_ptr<Object>> nodes;
  std::map<int, std::shared_ptr<Texture>> pictures;
};

}  // namespace Engine
