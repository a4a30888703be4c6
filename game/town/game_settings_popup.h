#pragma once

#include "shell/localization/language_signals.h"
#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// The player's settings. What she changes holds at once; each language is a button with the language's name as key.
class GameSettingsPopup : public RezeZedi::LumoGenericPopupBase {
 protected:
  void Init() override;
  // The card moves by itself.
  void ShowPopup() override { PlayShowSound(); }
  void CloseBtnClick() override { ClosePopup(); }

 private:
  void ChooseLanguage(const std::string& name);
  void MarkLanguage();

  Ref<Engine::Object> languages;
  Inject<RezeZedi::Localization::LumoLanguageSetSingal> setLanguage;

  BOOST_DESCRIBE_CLASS(GameSettingsPopup, (RezeZedi::LumoGenericPopupBase), (), (), (languages))
};

}  // namespace Game
