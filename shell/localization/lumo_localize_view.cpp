/*
 * Looks up a key and puts the result on the object's text, its image, or both. For an image, the
 * result is the path of a sprite. The lookup runs at the start, at each later enabling, and
 * whenever the key or the language changes.
 */
#include "shell/localization/lumo_localize_view.h"

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "shell/localization/language_signals.h"
#include "shell/localization/lumo_localization.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi::Localization {

LUMO_CLASS(LumoLocalizeView);

void LumoLocalizeView::AddListeners() {
  GameView::AddListeners();
  updateSignal->AddListener(this, &LumoLocalizeView::OnLocalize);
}

void LumoLocalizeView::OnStart() {
  GameView::OnStart();
  mStarted = true;
  OnLocalize();
}

void LumoLocalizeView::OnEnable() {
  // An enabling before OnStart is passed over, as OnStart does the first lookup itself.
  if (mStarted) OnLocalize();
}

void LumoLocalizeView::SetKey(std::string value) {
  key = std::move(value);
  OnLocalize();
}

void LumoLocalizeView::OnLocalize() {
  auto* text = Get<Engine::Text>();
  // The words are replaced below, so the key has to be kept now for the next change of language.
  if (key.empty() && text) key = text->words;
  if (key.empty()) return;
  const auto value = LumoLocalization::Get(key);
  if (text) text->words = value;
  auto* image = Get<Engine::Image>();
  if (!image) return;
  // When the value leads to no sprite, the image stays as it is.
  if (auto sprite = ResourceManagement::ResourceManager::Load<Engine::Sprite>(value)) {
    image->sprite = std::move(sprite);
    if (resetImageSize) image->SetNativeSize();
  }
}

}  // namespace RezeZedi::Localization
