#pragma once

#include <map>

#include "engine/world/object.h"

namespace Game {

/// This game's own tools for those who make it. Some stay on the screen while it goes on.
class GameDebugCanvas : public Engine::Component {
 public:
  /// By template: "Debug/Frames" comes, or goes again.
  void Toggle(const std::string& tool);

 private:
  std::map<std::string, Ref<Engine::Object>> tools;

  BOOST_DESCRIBE_CLASS(GameDebugCanvas, (Engine::Component), (Toggle), (), ())
};

}  // namespace Game
