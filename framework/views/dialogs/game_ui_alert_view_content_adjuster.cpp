/*
 * Puts the alert's words into its texts, then lays out the buttons by whether the second has a
 * caption. The button objects are reached as the parents of their texts.
 */
#include "framework/views/dialogs/game_ui_alert_view_content_adjuster.h"

#include "engine/classes/class_info.h"
#include "engine/ui/text.h"

namespace Quarvel::Rezezedi {

LUMO_CLASS(GameUIAlertViewContentAdjuster);

void GameUIAlertViewContentAdjuster::UpdateContent(const std::string& pTitle, const std::string& pMessage,
                                                   const std::string& pButtonOne, const std::string& pButtonTwo) {
  title->words = pTitle;
  message->words = pMessage;
  buttonOne->words = pButtonOne;
  buttonTwo->words = pButtonTwo;

  auto& first = *buttonOne->GetObject().Parent();
  auto& second = *buttonTwo->GetObject().Parent();
  const bool hasTwo = !pButtonTwo.empty();
  glm::vec3 place = first.LocalPosition();
  // A lone button stands at 0; with the default offset of 112 a pair stands at -112 and 112. The
  // second takes its y and z from the first, so both keep one line.
  place.x = hasTwo ? -buttonOffsetX : 0;
  first.SetLocalPosition(place);
  second.SetActive(hasTwo);
  if (hasTwo) second.SetLocalPosition({buttonOffsetX, place.y, place.z});
}

}  // namespace Quarvel::Rezezedi
