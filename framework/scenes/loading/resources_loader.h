#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/asset.h"
#include "framework/scenes/loading/scene_load_action.h"

namespace Quarvel {

/// Names that several scenes may share, from the content's data folder.
class StringListAsset : public Engine::Asset {
 public:
  std::vector<std::string> strings;

  BOOST_DESCRIBE_CLASS(StringListAsset, (Engine::Asset), (strings), (), ())
};

namespace SceneManager {

/// Brings bundles onto this machine, then those that hold the given resources.
class ResourcesLoader : public SceneLoadAction {
 public:
  Routine Load() override;

 private:
  std::vector<std::shared_ptr<StringListAsset>> resourceLists, bundleLists;

  BOOST_DESCRIBE_CLASS(ResourcesLoader, (SceneLoadAction), (), (), (resourceLists, bundleLists))
};

}  // namespace SceneManager
}  // namespace Quarvel
