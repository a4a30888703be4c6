/*
 * Hands a key, not a finished text, to the localizing view, which is left to find the words.
 */
#include "shell/scenes/transitions/loading_words.h"

#include "engine/base/random.h"
#include "shell/localization/lumo_localize_view.h"

LUMO_CLASS(LoadingWords);

void LoadingWords::OnStart() {
  Get<RezeZedi::Localization::LumoLocalizeView>()->SetKey(Engine::Random::Shared().Pick(keys));
}
