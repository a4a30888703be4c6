#pragma once

#include "engine/world/component.h"
#include "engine/world/ref.h"

namespace Engine {
class Object;
}

namespace Game {

/// What the player has chosen last, while she rubs Lumo's face with it: its tip is where her finger is.
class MakeupHand : public Engine::Component {
 public:
  /// As it is carried out of the list, where it is made from this template.
  void Take(const std::string& itemTemplate, const std::string& picture);
  void Show(const glm::vec2& finger);
  void Hide();

 private:
  Ref<Engine::Object> tool;

  BOOST_DESCRIBE_CLASS(MakeupHand, (Engine::Component), (), (), ())
};

}  // namespace Game
