/*
 * Runs two steps of a contest on one screen: the player picks a light for her photo, then lays
 * stickers on it. One shelf list serves both and is refilled when the step changes to Sticker. A
 * tapped light goes out as a signal and a sticker goes through the putter; both come back to
 * handlers here, which write the result into contestData. BeginStep has to come before the change
 * to Sticker, since OnChangeStep takes down what ShowFilters has set up.
 */
#include "game/contest/contest_filter_sticker_view.h"

#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/control/photo_album_control.h"
#include "shell/toolkit/capture/lm_shot.h"

namespace Game {

LUMO_CLASS(ContestFilterStickerView);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using RezeZedi::LumoLockType;
using RezeZedi::LumoShelfItem;

namespace {

/// Every second light, and every second sticker, is a special one.
LumoLockType LockOf(int number) { return number % 2 ? LumoLockType::RV : LumoLockType::Non; }

}  // namespace

void ContestFilterStickerView::AddListeners() {
  ContestStepView::AddListeners();
  contestData->signalChangeFilter.AddListener(this, &ContestFilterStickerView::OnChangeFilter);
  contestData->signalChangeStep.AddListener(this, &ContestFilterStickerView::OnChangeStep);
  putter->OnItemAdded.AddListener(this, &ContestFilterStickerView::OnAdded);
  putter->OnItemEdited.AddListener(
      this, [this](const DIY::DIYStepElement& sticker, bool removed, float) { OnEdited(sticker, removed); });
}

void ContestFilterStickerView::BeginStep() {
  GetObject().SetActive(true);
  // Number 0 holds the chosen shot; if there is none, the lookup adds an empty entry and only the
  // paper is seen.
  photo->Show(contestData->playerPhotoDict[0], contestData->playerFilterType);
  const auto home = m_RightMenu->AnchoredPosition();
  // Home is read before the menu moves. In a view 1000 wide it starts 500 to the right and slides
  // back to exactly where it stood.
  m_RightMenu->SetAnchoredPosition(home + glm::vec2(Engine::Rect::Of(GetObject())->Width() / 2, 0));
  Tweens::Property(*m_RightMenu, &Engine::Rect::AnchoredPosition, &Engine::Rect::SetAnchoredPosition, home, 0.5)
      .Ease(Engine::Ease::OutQuad);
  Contest().Buttons().On("btnDownload", [this] { OnDownload(); });
  ShowFilters();
}

void ContestFilterStickerView::EndStep() {
  putter->End();
  ContestStepView::EndStep();
}

// The remembered size starts at 0 0, so the first update lets go of the item too, not only a later
// change of size.
void ContestFilterStickerView::OnUpdate() {
  // A frame stands where the sticker was seen.
  if (std::exchange(screen, Engine::Screen::Size()) != Engine::Screen::Size()) putter->SwitchItem(nullptr);
}

void ContestFilterStickerView::ShowHandOn(const std::string& item) {
  ShowHand(contestData->InFirstGuide ? 0.7 : 3, [this, item] {
    // Looked up when the hand asks and not before, so no pointer to a button is kept across a
    // refill. A button that is not there gives an empty list.
    const auto* button = list->Find(item);
    return button ? std::vector{&button->GetObject()} : std::vector<Engine::Object*>();
  });
}

void ContestFilterStickerView::ShowFilters() {
  thumbnail = Engine::Sprite::Of(contestData->playerPhotoDict[0]);
  list->itemTemplate = "UIPrefabs/ContestFilterItem";
  // Connected before Fill, so that the buttons it brings up get their picture.
  list->Shown.AddListener(this, &ContestFilterStickerView::OnFilterShown);
  list->Tapped.AddListener(this, [this](RezeZedi::LumoShelfButton& button) {
    const int filter = std::stoi(button.Id());
    // Tapping the light that is on takes it off: with 3 chosen, a tap on 3 sends -1 and a tap on 5
    // sends 5.
    contestData->signalChangeFilter.Dispatch(filter == contestData->playerFilterType ? -1 : filter);
  });
  std::vector<LumoShelfItem> items;
  for (auto& [type, filter] : contestData->FilterDataDic) {
    const int number = static_cast<int>(type);
    items.push_back(
        {.id = std::to_string(number),
         .lock = {.itemId = "Contest_PostProcessing_" + std::to_string(number), .lockType = LockOf(number)}});
  }
  list->Fill(std::move(items));
  ShowHandOn("0");
}

// The buttons share one thumbnail and differ only in material, so the photo is not copied for each
// light. The id must be a number, as ShowFilters writes it.
void ContestFilterStickerView::OnFilterShown(RezeZedi::LumoShelfButton& button) {
  auto& picture = *button.Icons().front();
  picture.sprite = thumbnail;
  picture.material = contestData->FilterMaterial(std::stoi(button.Id()));
}

// Also called with -1, which clears the mark in the list and is not reported as a choice. The next
// button is left alone while it already pulses.
void ContestFilterStickerView::OnChangeFilter(int filter) {
  HideHand();
  contestData->playerFilterType = filter;
  photo->SetFilter(filter);
  list->Choose(filter < 0 ? std::set<std::string>() : std::set{std::to_string(filter)});
  if (!m_btnFilterNext->isTweenScaleing()) m_btnFilterNext->PlayTweenScale();
  if (filter >= 0) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_filter_select);
}

void ContestFilterStickerView::OnChangeStep(ContestStep step) {
  if (step != ContestStep::Sticker) return;
  m_btnFilterNext->GetObject().SetActive(false);
  m_btnStickerNext->GetObject().SetActive(true);
  _titleText->SetKey("txt_addstickers");
  // The filter handlers must be gone before Fill: they hand the id to std::stoi, which throws for
  // a name such as icon_007.
  list->Shown.RemoveListeners(this);
  list->Tapped.RemoveListeners(this);
  list->Choose({});
  list->itemTemplate = "UIPrefabs/ContestStickerItem";
  // However far down the lights were.
  list->Control().m_ScrollRect->SetPosition({0, 1});
  list->Tapped.AddListener(this, &ContestFilterStickerView::OnStickerTapped);
  list->Pulled.AddListener(this, &ContestFilterStickerView::OnStickerPulled);
  std::vector<LumoShelfItem> items;
  for (int i = 0; i < ContestData::stickerCount; ++i)
    items.push_back({.id = ContestData::StickerFileName(i),
                     .icons = {"Stickers/" + ContestData::StickerFileName(i)},
                     .lock = {.itemId = "Contest_Stickers_" + std::to_string(i), .lockType = LockOf(i)}});
  list->Fill(std::move(items));
  // The hand points at number 0, which is even and so gets Non from LockOf.
  ShowHandOn(ContestData::StickerFileName(0));
  putter->takesUpByDrag = true;
  putter->Begin();
  m_btnDownload->SetActive(true);
  Tweens::Scale(*m_btnDownload, 1, 0.7).From(0).Ease(Engine::Ease::OutBack).Delay(0.5);
}

// Pulling and tapping both come through here. The view keeps its own pointer to the sticker
// besides the one it gives to the putter, so that OnEdited can find it by address and ask it for
// its data. A new sticker joins at the end of Stickers, which is the top.
void ContestFilterStickerView::TakeSticker(const std::string& item, const glm::vec2& screen) {
  HideHand();
  auto sticker = std::make_shared<ContestStickerOperateItemView>(putter->NextItemId(), item, *photo);
  Stickers.push_back(sticker);
  // Read before the call, because std::move among the arguments may empty the pointer before
  // another argument is evaluated.
  const float scale = sticker->FirstScale();
  putter->OnDraggableBegin(std::move(sticker), screen, scale);
}

void ContestFilterStickerView::OnStickerPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase,
                                               const glm::vec2& tip) {
  if (phase == Engine::GesturePhase::Started) return TakeSticker(button.Id(), tip);
  if (phase == Engine::GesturePhase::Updated) return putter->OnDraggableMove(tip);
  // Reached in any phase but the two above, so a pull that is broken off ends here as well.
  putter->OnDraggableEnd();
}

// A tap is played as a pull that starts and ends at once. The random place is in photo units while
// TakeSticker wants screen coordinates, so it is converted by way of the world.
void ContestFilterStickerView::OnStickerTapped(RezeZedi::LumoShelfButton& button) {
  const auto place = photo->Stickers().ToWorld(ContestData::getRandomStickerPostion());
  TakeSticker(button.Id(), Engine::Canvas::Of(GetObject())->WorldToScreen(place));
  putter->OnDraggableEnd();
}

void ContestFilterStickerView::OnAdded(const DIY::DIYStepElement&) {
  if (!m_btnStickerNext->isTweenScaleing()) m_btnStickerNext->PlayTweenScale();
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_sticker_select);
}

// Writes the saved list anew from Stickers, so that both have the same order, lowest first. An
// element that is not among them changes nothing.
void ContestFilterStickerView::OnEdited(const DIY::DIYStepElement& edited, bool removed) {
  const auto sticker = std::ranges::find(Stickers, &edited, &std::shared_ptr<ContestStickerOperateItemView>::get);
  if (sticker == Stickers.end()) return;
  // What was touched last lies on top.
  std::rotate(sticker, sticker + 1, Stickers.end());
  // The touched one is last by now: with A B C, editing A gives B C A, and a removal then drops A.
  // That may free what edited refers to, so it is not used below.
  if (removed) Stickers.pop_back();
  contestData->playerStickerSaveInfos.clear();
  for (auto& one : Stickers) contestData->playerStickerSaveInfos.push_back(one->CreateStickerSaveInfo());
}

void ContestFilterStickerView::OnDownload() {
  // Further taps do nothing until Save clears the flag at its very end.
  if (std::exchange(isSaving, true)) return;
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_download_tap);
  putter->SwitchItem(nullptr);
  StartRoutine(Save());
}

Routine ContestFilterStickerView::Save() {
  // The frame around a sticker is gone by then.
  co_yield Engine::EndOfFrame();
  const auto* canvas = Engine::Canvas::Of(photo->GetObject());
  const auto& rect = photo->Picture().GetRect();
  const auto& picture = photo->Picture().GetObject();
  // The cut is measured from the picture's own corners, so it follows the size at which the photo
  // is shown. Corners at 100 50 and 388 366 give a cut of 288 by 316.
  const glm::vec2 low = canvas->WorldToScreen(picture.ToWorld(glm::vec3(rect.Low(), 0)));
  const glm::vec2 high = canvas->WorldToScreen(picture.ToWorld(glm::vec3(rect.High(), 0)));
  auto& frame = *photo->GetObject().Find("Frame");
  // The button and the frame are hidden just for the capture. No yield may come between hiding and
  // showing, or they would be missing on the screen meanwhile.
  m_btnDownload->SetActive(false);
  frame.SetActive(false);
  const auto shot = LMShot::CaptureCameras({low, high - low}, {RezeZedi::LumoMainController::UICamera()});
  m_btnDownload->SetActive(true);
  frame.SetActive(true);
  const auto file = shot ? Engine::PictureFile::WritePng(*shot) : std::string();
  RezeZedi::PhotoAlbumControl::PhotoAlbumSaveImage("contest_preview.png", file);
  // A second tap right after the first is not a second wish.
  co_yield Engine::Seconds(1);
  isSaving = false;
}

}  // namespace Game
