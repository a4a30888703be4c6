/*
 * Lets the bubble speak when the part of the day changes or the program comes back from a pause,
 * keeps the dress name in the preferences, and opens and closes the letters. Whatever is said goes
 * through Say, which replaces the words before it.
 */
#include "tests/trial/room.h"

#include "engine/base/dates.h"
#include "engine/files/preferences.h"
#include "engine/touch/input.h"
#include "engine/tween/tweens.h"
#include "engine/ui/text.h"
#include "engine/world/world.h"

namespace Trial {
namespace {

constexpr const char* nameKey = "trialDressName";
constexpr const char* greetings[] = {"Still up? Me too!", "Good morning!", "Hello there!", "Good evening!"};

}  // namespace

LUMO_CLASS(Room);
LUMO_CLASS(Door);

void Room::OnStart() {
  name->SetWords(Preferences::Get(nameKey, std::string()));
  name->ended.AddListener(this, &Room::KeepName);
}

void Room::OnUpdate() {
  const auto& clock = GetWorld().clock;
  const WallTime local = clock.Now() + clock.ZoneOffset(clock.Now());
  const auto hour =
      std::chrono::floor<std::chrono::hours>(local - std::chrono::floor<std::chrono::days>(local)).count();
  // Each part is six hours long: 14:30 gives hour 14, part 2, "Hello there!". As greeted starts at
  // -1, the first update speaks too.
  if (const int part = static_cast<int>(hour) / 6; part != greeted) {
    greeted = part;
    Say(greetings[part]);
  }
  if (Input::WentUp(Key::Back)) HideLetters();
}

void Room::OnPause(bool paused) {
  if (!paused) Say("There you are again!");
}

void Room::Say(const std::string& words) {
  bubble->words = words;
  auto& object = *bubble->GetObject().Parent();
  Tweens::CancelAll(object);
  Tweens::Scale(object, 1, 0.25).From(0.8f).Ease(Ease::OutBack);
}

void Room::KeepName(const std::string& words) { Preferences::Set(nameKey, words); }

void Room::ShowLetters() {
  letters->GetObject().SetActive(true);
  // A hiding that is still under way would fade against this and switch the letters off at its
  // end.
  Tweens::CancelAll(letters->GetObject());
  Tweens::Alpha(*letters, 1, 0.22).From(0.0f);
  Tweens::Scale(*sheet, 1, 0.22).From(0.85f).Ease(Ease::OutBack);
}

void Room::HideLetters() {
  if (!letters->GetObject().IsActive()) return;
  auto& object = letters->GetObject();
  Tweens::Scale(*sheet, 0.9f, 0.14).Ease(Ease::InQuad);
  Tweens::CancelAll(object);
  // Switched off after the fade, as it would vanish at once otherwise.
  Tweens::Alpha(*letters, 0, 0.14).Ease(Ease::InQuad).OnEnd([&object] { object.SetActive(false); });
}

void Door::Go() { GetWorld().scenes.Load(scene); }

}  // namespace Trial
