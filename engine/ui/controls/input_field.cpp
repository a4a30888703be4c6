/*
 * Writes typed characters into one line while it has the focus. In OnUpdate, WhatShows drops what
 * no font has, Write applies the rest, SetWords keeps the limit and raises `changed`, and Show
 * brings label, lines and caret up to date. Enter, Back or a tap elsewhere leads to
 * SetFocused(false), which raises `ended`. A tap elsewhere is noted when the finger goes down and
 * acted on when it lifts.
 */
#include "engine/ui/controls/input_field.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/screen.h"
#include "engine/text/fonts.h"
#include "engine/text/marked_text.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "engine/touch/window_input.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/text.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

// In UTF-8 the later bytes of a character begin with the bits 10, so é counts once for its two
// bytes.
bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

int CountOf(const std::string& words) {
  return static_cast<int>(std::count_if(words.begin(), words.end(), BeginsCharacter));
}

/// 0 is any length.
void Shorten(std::string& words, int limit) {
  int count = 0;
  for (size_t i = 0; limit > 0 && i < words.size(); ++i)
    if (BeginsCharacter(words[i]) && ++count > limit) return words.resize(i);
}

/// Without emoji and all else that no font here has.
std::string WhatShows(std::string_view typed) {
  std::string shown;
  while (!typed.empty()) {
    const auto rest = typed;
    const auto code = TakeCharacter(typed);
    // Backspace and line end must get through whatever the fonts have, as Write acts on them.
    if (code == '\b' || code == '\n' || Fonts::Get().Shows(code)) shown += rest.substr(0, rest.size() - typed.size());
  }
  return shown;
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
  if (!interactable || !CanvasGroup::IsInteractable(GetObject())) return;
  isMarked = false;
  if (isFocused) Show();
  else SetFocused(true);
}

void InputField::SetWords(std::string value) {
  Shorten(value, limit);
  if (value == words) return;
  words = std::move(value);
  Show();
  changed.Raise(words);
}

void InputField::SetFocused(bool value) {
  if (isFocused == value) return;
  isFocused = value;
  leaves = false;
  if (!value) isMarked = false;
  unfinished.clear();
  ShowKeyboard(value);
  Show();
  if (!value) ended.Raise(words);
}

void InputField::Rewrite() {
  // Set beforehand: SetFocused touches the marking only when the focus goes.
  isMarked = !words.empty();
  if (isFocused) Show();
  else SetFocused(true);
}

bool InputField::IsFull() const { return limit > 0 && CountOf(words) >= limit; }

bool InputField::Write(const std::string& typed) {
  // With Enter between ab and cd this is 2: cd is dropped, and the result is false.
  const auto end = std::min(typed.find('\n'), typed.size());
  const bool begins = end > 0 || !Input::Unfinished().empty();
  // While all is marked, a letter or a backspace starts from an empty line, so one backspace
  // clears everything.
  auto written = begins && isMarked ? std::string() : words;
  for (size_t i = 0; i < end; ++i) {
    if (typed[i] != '\b') {
      written += typed[i];
      continue;
    }
    // What had no room any more is not there to be taken back.
    Shorten(written, limit);
    // With a limit of 3, abc followed by d and a backspace becomes ab.
    RemoveLast(written);
  }
  SetWords(std::move(written));
  // SetWords shows nothing when the words stay equal, and otherwise did so with the marking still
  // on.
  if (begins && std::exchange(isMarked, false)) Show();
  return end == typed.size();
}

bool InputField::HasTapElsewhere() {
  if (Input::WentDown()) {
    const auto hits = EventSystem::HitsAt(Input::PointerPosition());
    // Only the front hit counts: what lies over the field without belonging to it is elsewhere.
    const bool isHere = !hits.empty() && (hits[0].object == &GetObject() || hits[0].object->IsBelow(GetObject()));
    leaves = !isHere && !EventSystem::TapsNothing(Input::Touches().front().id);
  }
  // What is tapped keeps its place until the finger is lifted, though more may move along with the keyboard.
  return leaves && Input::WentUp();
}

void InputField::OnUpdate() {
  if (!isFocused) return;
  // What came in this frame is written first, so `ended` carries it even when Back comes along
  // with it.
  const bool goesOn = Write(WhatShows(Input::Typed()));
  if (!goesOn || HasTapElsewhere() || Input::Swallow(Key::Back)) return SetFocused(false);
  if (unfinished != Input::Unfinished()) {
    unfinished = Input::Unfinished();
    Show();
  }
  const double sinceShown = GetWorld().clock.RealNowSeconds() - shownAt;
  // Seen for the first 0.6 of each second since Show: on at 0.5, off at 0.7, on again at 1.2.
  if (caret) caret->GetObject().SetActive(!isMarked && std::fmod(sinceShown, 1.0) < 0.6);
}

void InputField::Show() {
  shownAt = GetWorld().clock.RealNowSeconds();
  if (hint) hint->SetActive(words.empty() && unfinished.empty());
  if (caret) caret->GetObject().SetActive(isFocused && !isMarked);
  if (!label) return;
  const auto& rect = label->GetRect();
  const auto widthOf = [&](const std::string& written) {
    label->words = WithoutTags(written);
    return std::min(label->PreferredWidth(), rect.Width());
  };
  // Measuring puts the words on the label, so the call with the unfinished part must come last:
  // its words stay there.
  const float typed = widthOf(words), whole = widthOf(words + unfinished);
  Stretch(marking.Get(), 0, isMarked ? typed : 0);
  Stretch(underline.Get(), typed, whole);
  if (!caret) return;
  auto& stands = caret->GetObject();
  stands.SetPosition(label->GetObject().ToWorld({rect.Low().x + whole, rect.Low().y + rect.Height() / 2, 0}));
  const auto* canvas = isFocused ? Canvas::Of(stands) : nullptr;
  if (!canvas) return;
  // The caret must have moved already, for its corners tell where typing takes place.
  const auto pixel = [&](const glm::vec2& corner) { return canvas->WorldToScreen(stands.ToWorld({corner, 0})); };
  SetTypingPlace(pixel(caret->Low()), pixel(caret->High()), Screen::Size());
}

void InputField::Stretch(Rect* line, float from, float to) {
  if (!line) return;
  line->GetObject().SetActive(to > from);
  line->SetAnchoredPosition({from, line->AnchoredPosition().y});
  line->SetWidth(to - from);
}

}  // namespace Engine
