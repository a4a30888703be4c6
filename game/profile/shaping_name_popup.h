#pragma once

#include "engine/ui/controls/input_field.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/scenes/diy_popup_base.h"
#include "game/social/gld_control.h"

namespace Engine {
class Text;
}

/// Gives the heroine a name.
class ShapingNamePopup : public Game::DIYPopupBase {
 public:
  void OnUpdate() override;

 protected:
  void Init() override;

 private:
  void Save();
  /// Without blanks around it.
  std::string Name() const;

  Ref<Engine::InputField> m_InputField;
  /// How long a name can be; coloured once it is.
  Ref<Engine::Text> m_Limit;
  glm::vec4 fullColour{0.725f, 0.251f, 0.247f, 1}, restColour{1};
  /// Over the button while there is no name to save.
  Ref<Engine::Object> conformButton_gray;
  bool isTyping = false;

  Inject<Game::GameRoleStateModel> roles;
  Inject<Game::GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(ShapingNamePopup, (Game::DIYPopupBase), (), (),
                       (m_InputField, m_Limit, fullColour, conformButton_gray))
};
