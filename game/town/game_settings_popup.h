#pragma once

#include "game/scenes/diy_popup_base.h"
#include "shell/localization/language_signals.h"

namespace Engine {
class Object;
}

namespace Game {

/// The player's settings. What she changes holds at once; each language is a button with the language's name as key.
class GameSettingsPopup : public DIYPopupBase {
 protected:
  void Init() override;

 private:
  void ChooseLanguage(const std::string& name);
  void MarkLanguage();

  Ref<Engine::Object> languages;
  Inject<RezeZedi::Localization::LumoLanguageSetSingal> setLanguage;

  BOOST_DESCRIBE_CLASS(GameSettingsPopup, (DIYPopupBase), (), (), (languages))
};

}  // namespace Game
