/*
 * Keeps the things on the garment, lowest first, and at most one current thing, which the edit box
 * shows. Moves go through Lay, sizing and turning through OnScaledAndRotated, and both open an
 * edit with StartEdit if none is open. EndEdit closes it, tells from isInTarget whether the thing
 * stays, and raises the events. The box is made by Init, so Init or Begin has to run before things
 * are handed over or chosen.
 */
#include "game/workshop/cloth/diy_element_putter.h"

#include <algorithm>

#include "engine/content/content_check.h"
#include "engine/touch/gesture.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "game/workshop/cloth/diy_step_element_ui_edit_box.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYElementPutter);

static const bool checksSounds = Engine::AddContentCheck(".PutItemAudioName", "sound", RezeZedi::LumoAudio::Has);

using Engine::GesturePhase;
using RezeZedi::LumoAudio;
using RezeZedi::LumoGestureType;

void DIYElementPutter::Init() {
  // Begin calls this again after the owner has; returning here keeps one box and adds no listener
  // twice.
  if (editBox) return;
  editBox = RezeZedi::LumoLoad::Instantiate<DIYStepElementUIEditBox>(
      editBoxTemplate, frames ? frames.Get() : RezeZedi::LumoMainController::Canvas_UI(), Engine::Keep::Local);
  editBox->rooms = rooms;
  editBox->Moved.AddListener(this, &DIYElementPutter::Lay);
  editBox->ScaledAndRotated.AddListener(this, &DIYElementPutter::OnScaledAndRotated);
  editBox->Ended.AddListener(this, &DIYElementPutter::EndEdit);
  editBox->Hide();
}

void DIYElementPutter::Begin() {
  Init();
  touchPriorityControl->EnableGesture(LumoGestureType::Tap, this, &DIYElementPutter::OnSceneTap);
  if (takesUpByDrag) touchPriorityControl->EnableGesture(LumoGestureType::Drag, this, &DIYElementPutter::OnSceneDrag);
}

// Drag is disabled whatever takesUpByDrag says by now. SwitchItem then closes an edit that is
// still open, with its events.
void DIYElementPutter::End() {
  touchPriorityControl->DisableGesture(LumoGestureType::Tap, this, &DIYElementPutter::OnSceneTap);
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYElementPutter::OnSceneDrag);
  SwitchItem(nullptr);
}

void DIYElementPutter::CleanItems() {
  for (auto& element : elements) element->Remove();
  LeaveItems();
  ftueGuide->Dispatch(FTUEGuide::Step, false);
}

// Drops an open edit without EndEdit, so no sound is played and no event raised. If editStart
// stayed set, the next StartEdit would return early and count its seconds from the old edit.
void DIYElementPutter::LeaveItems() {
  elements.clear();
  current = nullptr;
  editStart.reset();
  grip.reset();
  editBox->Hide();
}

float DIYElementPutter::PixelsPerUnit() const { return editBox->PixelsPerUnit(); }

void DIYElementPutter::OnDraggableBegin(std::shared_ptr<DIYStepElement> element, const glm::vec2& screen, float scale) {
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  SwitchItem(nullptr);
  elements.push_back(element);
  current = std::move(element);
  // Lay then sees the first touch of the garment as an arrival and raises the thing. A drop before
  // that counts as removed.
  isInTarget = false;
  editBox->Show(*current, {screen, scale * editBox->PixelsPerUnit(), 0});
  Lay(editBox->Pose());
}

void DIYElementPutter::OnDraggableMove(const glm::vec2& screen) {
  // Cleaning or leaving the items in the middle of a pull clears current.
  if (!current) return;
  editBox->UpdatePosition(screen);
  Lay(editBox->Pose());
}

void DIYElementPutter::SwitchItem(std::shared_ptr<DIYStepElement> element) {
  if (element == current) return;
  // Whatever the finger was doing with the last one is over.
  EndEdit(false);
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  current = std::move(element);
  editBox->Hide();
  if (!current) return;
  // What is chosen lies on the garment already. Sizing doesn't pass through Lay, so with a stale
  // false here EndEdit would take the thing away after it was merely turned.
  isInTarget = true;
  editBox->Show(*current, current->Look());
  editBox->ShowFrame();
}

void DIYElementPutter::LetGo() {
  if (!current) return;
  SwitchItem(nullptr);
  ftueGuide->Dispatch(FTUEGuide::Next, true);
}

std::shared_ptr<DIYStepElement> DIYElementPutter::HitItem(const glm::vec2& screen) const {
  // Searched from the back, where the topmost lies.
  const auto found = std::find_if(elements.rbegin(), elements.rend(), [&](auto& one) { return one->IsAt(screen); });
  return found == elements.rend() ? nullptr : *found;
}

void DIYElementPutter::OnSceneTap(const Engine::TapGesture& tap) {
  // It was moved a little, not tapped.
  if (grip) return;
  auto touched = HitItem(tap.position);
  if (touched) LumoAudio::PlaySound(LumoAudioID::Button_Click_01);
  SwitchItem(touched);
  // Laying it where it already lies brings it to the top as a short edit of its own: of A, B, C
  // without cloth, a tap on A leaves B, C, A.
  if (!touched || !touched->risesOnTap || touched == elements.back()) return;
  Lay(touched->Look());
  EndEdit(false);
}

void DIYElementPutter::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase == GesturePhase::Started) {
    auto touched = HitItem(drag.startPosition);
    if (!touched) return;
    SwitchItem(touched);
    editBox->UpdatePose(touched->Look());
    // With the middle at (100, 100) and the finger starting at (90, 95) the grip is (10, 5), so a
    // finger at (120, 95) puts the middle at (130, 100) and nothing jumps. A drag that starts on
    // nothing leaves grip empty, and its later phases are ignored.
    grip = editBox->Pose().place - drag.startPosition;
  }
  if (!grip) return;
  if (drag.phase == GesturePhase::Ended) return EndEdit(false);
  editBox->UpdatePosition(drag.position + *grip);
  Lay(editBox->Pose());
}

void DIYElementPutter::OnScaledAndRotated(const DIYElementPose& pose) {
  StartEdit();
  ftueGuide->Dispatch(FTUEGuide::Scale, false);
  current->ScaleAndRotate(pose);
}

void DIYElementPutter::Lay(const DIYElementPose& pose) {
  ftueGuide->Dispatch(FTUEGuide::Next, false);
  StartEdit();
  const bool wasInTarget = std::exchange(isInTarget, current->MoveTo(pose));
  // The element may have stopped short of the finger, so the box goes back to where it really
  // lies.
  if (isInTarget && current->staysInside) editBox->UpdatePose(current->Look());
  // What was moved keeps its place among the others, but what comes from beside lies on top.
  if (isInTarget && !wasInTarget) RaiseCurrent();
  if (!isInTarget) editBox->ShowPreview();
  else if (current->isPlaced) editBox->ShowFrame();
  // What is new gets its frame when it is let go.
  else editBox->HideBoth();
}

void DIYElementPutter::StartEdit() {
  // One edit may bring many moves; the clock starts and OnItemManipulated is raised at the first.
  if (editStart) return;
  editStart = GetWorld().clock.GameSeconds();
  if (current->risesOnTap) RaiseCurrent();
  if (current->isPlaced) OnItemManipulated.Raise(*current);
}

void DIYElementPutter::RaiseCurrent() {
  // New cloth D over cloth C and stickers A, B: C, A, B, D becomes C, D, A, B, as the partition
  // keeps the order within both groups.
  std::erase(elements, current);
  elements.push_back(current);
  // Cloth lies beneath all that isn't.
  std::ranges::stable_partition(elements, [](auto& one) { return one->tiles > 1; });
}

void DIYElementPutter::EndEdit(bool remove) {
  grip.reset();
  // A mere tap on the frame changes nothing.
  if (!current || (!remove && !editStart)) return;
  // This copy keeps the element alive for the events below, after the list and current have let go
  // of it.
  const auto element = current;
  const bool removed = remove || !isInTarget, wasThere = std::exchange(element->isPlaced, !removed);
  const double now = GetWorld().clock.GameSeconds();
  // Pressing delete with no edit open gives 0 seconds.
  const auto seconds = static_cast<float>(now - std::exchange(editStart, std::nullopt).value_or(now));
  LumoAudio::PlaySound(removed ? GameAudioData::DIY_EditBox_Delete : PutItemAudioName);
  if (removed) {
    element->Remove();
    std::erase(elements, element);
    current = nullptr;
    if (remove) editBox->Hide();
    else editBox->DropPreview();
  } else {
    editBox->ShowFrame();
  }
  ftueGuide->Dispatch(FTUEGuide::Next, true);
  ftueGuide->Dispatch(removed ? FTUEGuide::Step : FTUEGuide::Scale, !removed);
  // Raised last, when list and current are settled. Something new that is dropped beside the
  // garment raises this one alone, since it was not there before.
  OnItemEdited.Raise(*element, removed, seconds);
  if (removed && wasThere) OnItemRemoved.Raise(*element);
  if (!removed && !wasThere) OnItemAdded.Raise(*element);
}

}  // namespace Game::DIY
