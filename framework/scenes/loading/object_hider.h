#pragma once

#include <string>
#include <vector>

#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Hides objects of other scenes while its own is there.
class ObjectHider : public Engine::Component {
 public:
  void OnStart() override { Deactivate(); }
  void OnDestroy() override { Reactivate(); }

 protected:
  void Deactivate();
  void Reactivate();

  bool deactivate = true;
  /// Shows them again in the end.
  bool reactivate = false;

 private:
  std::vector<std::string> deactivateByName, deactivateByTag;
  std::vector<Ref<Engine::Object>> deactivations;

  BOOST_DESCRIBE_CLASS(ObjectHider, (Engine::Component), (), (deactivate, reactivate),
                       (deactivateByName, deactivateByTag))
};

}  // namespace Quarvel::SceneManager
