#pragma once

#include "engine/world/component.h"
#include "engine/world/ref.h"

namespace Engine {
class Text;
}

namespace Quarvel::Rezezedi {

/// Fills the alert pop-up, whose one or two buttons stand in its middle.
class GameUIAlertViewContentAdjuster : public Engine::Component {
 public:
  /// Without words for the second button there is only the first.
  void UpdateContent(const std::string& pTitle, const std::string& pMessage, const std::string& pButtonOne,
                     const std::string& pButtonTwo);

 private:
  /// The buttons' texts lie directly below the buttons.
  Ref<Engine::Text> title, message, buttonOne, buttonTwo;
  /// How far two buttons stand from the middle.
  float buttonOffsetX = 112;

  BOOST_DESCRIBE_CLASS(GameUIAlertViewContentAdjuster, (Engine::Component), (), (),
                       (title, message, buttonOne, buttonTwo, buttonOffsetX))
};

}  // namespace Quarvel::Rezezedi
