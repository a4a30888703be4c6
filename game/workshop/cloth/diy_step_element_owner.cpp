/*
 * Joins the step's list to the putter: a tap or a pull creates an element and hands it over, and
 * the putter's events come back here to count items as used or not. InitStep adds the listeners
 * and CleanStep removes them; between OnStepEntered and OnStepWillExit the putter also takes
 * gestures on the garment. The base class goes first when a step opens and last when it closes.
 */
#include "game/workshop/cloth/diy_step_element_owner.h"

#include <algorithm>

#include "game/workshop/cloth/free_place.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepElementOwner);

using Engine::GesturePhase;

void DIYStepElementOwner::InitStep() {
  DIYStepPaintOwner::InitStep();
  Panel().List().locks = dressStateModel.Share();
  LetListScroll(gameRecordStateModel->IsFTUEFinished());
  putter->Init();
  Panel().List().Tapped.AddListener(this, &DIYStepElementOwner::OnItemTapped);
  Panel().List().Pulled.AddListener(this, &DIYStepElementOwner::OnItemPulled);
  putter->OnItemAdded.AddListener(this, &DIYStepElementOwner::OnItemAdded);
  putter->OnItemRemoved.AddListener(this, &DIYStepElementOwner::OnItemRemoved);
  putter->OnItemEdited.AddListener(this, &DIYStepElementOwner::OnItemEdited);
}

void DIYStepElementOwner::CleanStep() {
  Panel().List().Tapped.RemoveListener(this, &DIYStepElementOwner::OnItemTapped);
  Panel().List().Pulled.RemoveListener(this, &DIYStepElementOwner::OnItemPulled);
  putter->OnItemAdded.RemoveListener(this, &DIYStepElementOwner::OnItemAdded);
  putter->OnItemRemoved.RemoveListener(this, &DIYStepElementOwner::OnItemRemoved);
  putter->OnItemEdited.RemoveListener(this, &DIYStepElementOwner::OnItemEdited);
  LetListScroll(true);
  DIYStepPaintOwner::CleanStep();
}

void DIYStepElementOwner::LetListScroll(bool value) { Panel().List().Control().m_ScrollRect->SetEnabled(value); }

void DIYStepElementOwner::PushStep() {
  // Has to come before LeaveItems, which empties the list that is remembered here.
  Remember(Cloth(), putter->Elements());
  DIYStepPaintOwner::PushStep();
  putter->LeaveItems();
}

void DIYStepElementOwner::CleanContent() {
  // This raises no OnItemRemoved, so UnUseStepItem isn't called for what is cleaned away.
  putter->CleanItems();
  DIYStepPaintOwner::CleanContent();
}

void DIYStepElementOwner::OnStepEntered() {
  DIYStepPaintOwner::OnStepEntered();
  putter->Begin();
}

void DIYStepElementOwner::OnStepWillExit() {
  putter->End();
  DIYStepPaintOwner::OnStepWillExit();
}

RezeZedi::LumoShelfItem DIYStepElementOwner::ShelfItem(const DIYStepBaesData& data, const std::string& icon) const {
  RezeZedi::LumoShelfItem item{.id = data.Id, .itemTemplate = itemTemplate};
  if (!icon.empty()) item.icons = {icon};
  // For a dress all is free: it takes the longest.
  if (Owner().ConfigData().CurrSceneType != DIYSceneType::Dress) item.lock.lockType = data.LockType;
  return item;
}

void DIYStepElementOwner::OnItemTapped(RezeZedi::LumoShelfButton& button) {
  if (IsOpen() && Find(button.Id())) PutOn(button.Id());
}

void DIYStepElementOwner::PutOn(const std::string& itemId) {
  const auto& all = putter->Elements();
  // The garment is of that cloth already.
  const auto cloth = std::find_if(all.rbegin(), all.rend(), [](auto& one) { return one->tiles > 1; });
  // The search runs from the top, so the topmost cloth decides. With red beneath blue, a tap on
  // red lays a new red one, while a tap on blue just chooses the blue.
  if (cloth != all.rend() && (*cloth)->ItemId == itemId) return putter->SwitchItem(*cloth);
  auto [element, scale] = CreateElement(putter->NextItemId(), itemId);
  if (!element) return;
  // FindFreePlace gets screen pixels, but OnDraggableBegin takes reference pixels and converts
  // them itself. At 2 pixels per unit a scale of 0.5 is 1 here; if the place asks for 0.8 of that,
  // 0.4 is handed on.
  const float pixels = scale * putter->PixelsPerUnit();
  const auto place = FindFreePlace(Cloth(), *element, pixels, all);
  // Prints are as large on every garment.
  const float fitting = element->tiles > 1 ? scale : scale * place.scale;
  LetListScroll(true);
  // A pull that begins and ends at one point. If the element can't lie there, EndEdit removes it
  // like anything dropped beside the garment.
  putter->OnDraggableBegin(std::move(element), place.middle, fitting);
  putter->OnDraggableEnd();
}

void DIYStepElementOwner::OnItemPulled(RezeZedi::LumoShelfButton& button, GesturePhase phase, const glm::vec2& screen) {
  // Moves and the end go straight to the putter; the checks below are for the start of a pull, the
  // one phase that creates an element.
  if (phase == GesturePhase::Updated) return putter->OnDraggableMove(screen);
  if (phase == GesturePhase::Ended) return putter->OnDraggableEnd();
  if (!IsOpen() || !Find(button.Id())) return;
  auto [element, scale] = CreateElement(putter->NextItemId(), button.Id());
  if (!element) return;
  LetListScroll(true);
  putter->OnDraggableBegin(std::move(element), screen, scale);
}

void DIYStepElementOwner::OnItemAdded(const DIYStepElement& element) {
  const auto* data = Find(element.ItemId);
  // Reached when the thing is put down, not when it is pulled out, so a pull dropped beside the
  // garment leaves the lock alone. An item that Find no longer knows still counts as used, with an
  // empty FuzzyId.
  if (data) UseLockItem(data->LockType);
  UseStepItem(element.ItemId, data ? data->FuzzyId : "");
}

void DIYStepElementOwner::OnItemRemoved(const DIYStepElement& element) {
  const auto* data = Find(element.ItemId);
  UnUseStepItem(element.ItemId, data ? data->FuzzyId : "");
}

}  // namespace Game::DIY
