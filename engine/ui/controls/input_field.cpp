#include "engine/ui/controls/input_field.h"

#include <cmath>

#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "engine/touch/window_input.h"
#include "engine/ui/canvas_group.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

void Shorten(std::string& words, int limit) {
  int count = 0;
  for (size_t i = 0; i < words.size(); ++i)
    if (BeginsCharacter(words[i]) && ++count > limit) return words.resize(i);
}

void RemoveLast(std::string& words) {
  while (!words.empty() && !BeginsCharacter(words.back())) words.pop_back();
  if (!words.empty()) words.pop_back();
}

}  // namespace

LUMO_CLASS(InputField);

void InputField::OnEnable() { Show(); }

void InputField::OnDisable() { SetFocused(false); }

void InputField::OnPointerClick(PointerEvent&) {
  if (interactable && CanvasGroup::IsInteractable(GetObject())) SetFocused(true);
}

void InputField::SetWords(std::string value) {
  if (limit > 0) Shorten(value, limit);
  if (value == words) return;
  words = std::move(value);
  Show();
  changed.Raise(words);
}

void InputField::SetFocused(bool value) {
  if (isFocused == value) return;
  isFocused = value;
  ShowKeyboard(value);
  Show();
  if (!value) ended.Raise(words);
}

void InputField::OnUpdate() {
  if (!isFocused) return;
  auto written = words;
  if (Input::WentDown(Key::Backspace)) RemoveLast(written);
  written += Input::Typed();
  SetWords(std::move(written));

  bool tappedElsewhere = false;
  if (Input::WentDown()) {
    const auto hits = EventSystem::HitsAt(Input::PointerPosition());
    tappedElsewhere = hits.empty() || (hits[0].object != &GetObject() && !hits[0].object->IsBelow(GetObject()));
  }
  if (tappedElsewhere || Input::WentDown(Key::Enter) || Input::WentUp(Key::Back)) SetFocused(false);
  else if (caret) caret->GetObject().SetActive(std::fmod(GetWorld().clock.RealNowSeconds(), 1.0) < 0.6);
}

void InputField::Show() {
  if (label) label->words = words;
  if (hint) hint->SetActive(words.empty() && !isFocused);
  if (!caret) return;
  caret->GetObject().SetActive(isFocused);
  if (!label) return;
  const auto& rect = label->GetRect();
  const float end = rect.Low().x + std::min(label->PreferredWidth(), rect.Width());
  caret->GetObject().SetPosition(label->GetObject().ToWorld({end, rect.Low().y + rect.Height() / 2, 0}));
}

}  // namespace Engine
