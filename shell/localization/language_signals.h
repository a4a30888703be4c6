#pragma once

#include "engine/inject/signal.h"
#include "shell/localization/lumo_language.h"

namespace RezeZedi::Localization {

/// The player wants another language.
struct LumoLanguageSetSingal : Signal<Game::LumoLanguage> {};
/// It is another one now: whoever shows texts gets them anew.
struct LumoLanguageUpdateSingal : Signal<> {};

}  // namespace RezeZedi::Localization
