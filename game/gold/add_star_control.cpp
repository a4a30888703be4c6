/*
 * Splits a score over stars that drop in one after another, and hands each star's share to the
 * caller's action when it lands. A signal leads to CreateStar, whose routine drops the stars; each
 * then waits until a finger or its own timer sends it off. scoreLeft holds what has not been given
 * to a star yet, and is paid out at once if the view is disabled midway.
 */
#include "game/gold/add_star_control.h"

#include <algorithm>

#include "engine/base/random.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"
#include "shell/load/lumo_load.h"

namespace Game {

LUMO_CLASS(AddStarControl);
LUMO_CLASS(FansAddStarControl);

using Engine::Random;

namespace {

constexpr int slots = 5;

/// Stars can be taken while a pop-up shows what was won.
void ForceGestures(bool force) {
  if (RezeZedi::LumoMainController::Instance()) RezeZedi::LumoMainController::FingerControl()->ForceEnable = force;
}

}  // namespace

void AddStarControl::AddListeners() {
  GameView::AddListeners();
  dragGestureSignal->AddListener(this, &AddStarControl::OnDrag);
  ForceGestures(true);
}

void AddStarControl::RemoveListeners() {
  ForceGestures(false);
  GameView::RemoveListeners();
}

void AddStarControl::CreateStar(int count, int score, const std::function<void(int)>& action) {
  if (dropping || score <= 0) return;
  AddScore = action;
  scoreLeft = score;
  if (!IsLive()) return BringTheRest();
  // At least one star, since DropStars divides by the count.
  dropping = StartRoutine(DropStars(std::max(count, 1)));
}

Routine AddStarControl::DropStars(int count) {
  // Whole division: 10 over 3 stars gives 3, 3 and 4, and 2 over 3 gives 0, 0 and 2.
  const int share = scoreLeft / count;
  for (int left = count; left > 0; --left) {
    // The last one brings what is left.
    const int value = left == 1 ? scoreLeft : share;
    // Taken off before the star drops, so that BringTheRest pays only what no star has been given.
    scoreLeft -= value;
    DropStar(value);
    co_yield Engine::Seconds(0.4);
  }
}

void AddStarControl::OnDisable() {
  if (IsGone()) return;
  // Stars that are already out bring their own share in GameMoveStar::OnDisable.
  mListStars.clear();
  BringTheRest();
}

void AddStarControl::BringTheRest() {
  // Set to zero before the action runs, so that the same rest can't be paid twice.
  if (const int rest = std::exchange(scoreLeft, 0); rest > 0 && AddScore) AddScore(rest);
}

void AddStarControl::DropStar(int value) {
  auto* object = RezeZedi::LumoLoad::Instantiate(star, StarTempRoot.Get());
  auto* fresh = object ? object->GetInChildren<GameMoveStar>(true) : nullptr;
  if (!fresh) return;
  const int slot = ChooseSlot();
  // Slot 2 is the middle: with a spacing of 100, slot 0 stands at -200 and slot 4 at 200, give or
  // take 20.
  const glm::vec3 place((static_cast<float>(slot) - 2) * spacing + Random::Shared().Real(-20, 20), -5, 0);
  object->SetActive(true);
  fresh->init(place, *Title_Star, value, slot);
  // A star gives up its slot as it sets off, not when it lands.
  fresh->StartMoveEvent = [this](GameMoveStar& taken) {
    std::erase_if(mListStars, [&](auto& one) { return one.Get() == &taken; });
  };
  fresh->EndMoveEvent = AddScore;
  mListStars.push_back(*fresh);
}

int AddStarControl::ChooseSlot() const {
  std::vector<int> free;
  for (int slot = 0; slot < slots; ++slot) {
    const auto isHere = [&](auto& one) { return one && one->KeyIndex == slot; };
    if (std::ranges::none_of(mListStars, isHere)) free.push_back(slot);
  }
  // With all slots taken, two stars have to share one.
  return free.empty() ? Random::Shared().Int(0, slots) : Random::Shared().Pick(free);
}

void AddStarControl::OnDrag(const Engine::DragGesture& drag) {
  if (drag.phase != Engine::GesturePhase::Ended) TakeStarsAt(drag.position);
}

void AddStarControl::TakeStarsAt(const glm::vec2& screenPoint) {
  // Goes over a copy, because MoveToEnd erases the star from mListStars through StartMoveEvent.
  for (auto& one : std::vector(mListStars))
    if (one && one->IsUnder(screenPoint)) one->MoveToEnd();
}

void FansAddStarControl::AddListeners() {
  AddStarControl::AddListeners();
  crateStarSignal->AddListener(this, &AddStarControl::CreateStar);
}

}  // namespace Game

LUMO_CLASS(GoldAddStarControl);

void GoldAddStarControl::AddListeners() {
  AddStarControl::AddListeners();
  crateStarSignal->AddListener(this, &AddStarControl::CreateStar);
  tapGestureSignal->AddListener(this, &GoldAddStarControl::OnTap);
}
