/*
 * Binds the two language signals and a command between them: a request saves and switches the
 * language, then the update signal tells those who show texts.
 */
#include "shell/localization/lumo_localization_module.h"

#include "engine/classes/class_info.h"
#include "shell/localization/language_signals.h"
#include "shell/localization/lumo_language_setting.h"

namespace RezeZedi::Localization {

LUMO_CLASS(LumoLocalizationModule);

namespace {

class LumoLanguageCommand : public Engine::Command {
 public:
  void Execute() override {
    // Asking for the present language ends here: nothing is saved and no listener is called.
    if (*languageType == LumoLanguageSetting::Language()) return;
    LumoLanguageSetting::SetLanguage(*languageType);
    // Must follow the switch, or listeners would fetch their texts in the old language.
    updateSignal->Dispatch();
  }

 private:
  Inject<Game::LumoLanguage> languageType;
  Inject<LumoLanguageUpdateSingal> updateSignal;
};

}  // namespace

void LumoLocalizationModule::InitSignals() {
  LumoModuleBase::InitSignals();
  // Settles the language before the command that compares with it is bound.
  LumoLanguageSetting::LoadLanguage();
  Bind<LumoLanguageSetSingal>();
  Bind<LumoLanguageUpdateSingal>();
  BindCommand<LumoLanguageSetSingal, LumoLanguageCommand>();
}

}  // namespace RezeZedi::Localization
