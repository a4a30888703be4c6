#pragma once

#include <memory>
#include <vector>

#include "engine/models/model.h"

namespace Engine {

/// Stands for a model in a scene or template: its parts become the object's children, and other models are put onto
/// its skeleton: `"ModelView": {"model": "player", "worn": ["head", "body", "dress_001_001"]}`. `materials` take the
/// place of the model's own.
class ModelView : public Component {
 public:
  std::shared_ptr<Model> model;
  std::vector<std::shared_ptr<Material>> materials;
  std::vector<std::shared_ptr<Model>> worn;

  void OnCreate() override;

 private:
  bool isBuilt = false;

  BOOST_DESCRIBE_CLASS(ModelView, (Component), (model, materials, worn), (), (isBuilt))
};

}  // namespace Engine
