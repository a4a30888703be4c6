#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/world/object.h"

namespace Engine {

class Clip;

/// What a model file holds: `Resources::Load<Model>("player")` is models/player.glb. Its tree is a template: bones and
/// meshes are objects with the names that the file gives them.
class Model : public Asset {
 public:
  std::shared_ptr<Object> root;
  std::vector<std::shared_ptr<Mesh>> meshes;
  std::vector<std::shared_ptr<Material>> materials;
  std::vector<std::shared_ptr<Clip>> clips;

  std::shared_ptr<Mesh> FindMesh(std::string_view meshName) const;
  std::shared_ptr<Clip> FindClip(std::string_view clipName) const;
};

/// Its objects in the scene.
Object& InstantiateModel(const Model& model, Object* parent = nullptr);

/// Puts a model's meshes onto a body: they hang below its skeleton and follow its bones; the model's own go away.
void WearModel(const Model& model, Object& skeleton);

}  // namespace Engine
