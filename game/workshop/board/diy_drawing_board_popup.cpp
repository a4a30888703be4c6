/*
 * Puts buttons and a closing question around a DrawingManager, which does the drawing. Init hands
 * over the paints and wires the buttons, and each Changed event refreshes which of them can be
 * pressed. The finished picture leaves through the signal; the close button and the back button
 * both go through AskToClose.
 */
#include "game/workshop/board/diy_drawing_board_popup.h"

#include <algorithm>

#include "shell/control/lumo_main_controller.h"

namespace Game::DIY {

LUMO_CLASS(DIYDrawingBoardPopup);

using DrawingBoard::DrawingManager;

void DIYDrawingBoardPopup::Init() {
  DIYPopupBase::Init();
  std::vector<DrawingBoard::DrawingColour> colours;
  // Without a paint table the manager gets an empty list.
  if (const auto* paints = ConfigData->PaintConfigData())
    for (auto& paint : paints->ItemDatas) colours.push_back({paint.IconAssetPath, paint.BrushColor});
  drawingManager->SetColours(std::move(colours));
  drawingManager->Changed.AddListener(this, &DIYDrawingBoardPopup::UpdateButtons);

  buttons.On(LumoUIButtonID::Popup_Close, [this] { AskToClose(); });
  buttons.On("board_undo", [this] { drawingManager->UndoContent(); });
  buttons.On("board_redo", [this] { drawingManager->RedoContent(); });
  buttons.On("board_clean", [this] { drawingManager->CleanContent(); });
  buttons.On("board_ok", [this] { TakePicture(); });
  // Changed comes only with a change, so the first state is set by hand.
  UpdateButtons();
}

void DIYDrawingBoardPopup::OnUpdate() {
  // On a narrow screen all of it gets smaller.
  const auto widthOf = [](const Engine::Object& object) { return Engine::Rect::Of(object)->Size().x; };
  // A desk of 1000 in a parent of 800 is scaled to 0.8; in a wider parent it stays at 1.
  desk->SetLocalScale(glm::vec3(std::min(widthOf(*desk->Parent()) / widthOf(*desk), 1.0f)));
}

void DIYDrawingBoardPopup::TakePicture() {
  auto picture = drawingManager->SaveContent();
  // Nothing is drawn, or no picture came of it: the board stays open.
  if (!picture) return;
  PatternTextureGenerateSignal->Dispatch(std::move(picture), true);
  CloseBtnClick();
}

void DIYDrawingBoardPopup::AskToClose() {
  if (IsClosing() || !drawingManager->CanUndo()) return CloseBtnClick();
  // The question holds a Ref and checks it, as the popup may be gone by the time of the answer.
  question.Ask({"txt_board_leave", "txt_diy_leave_go", "txt_board_leave_stay"}, [self = Ref(this)] {
    // The board lies covered then: nobody would see it shrink.
    if (self) self->ClosePopup();
  });
}

bool DIYDrawingBoardPopup::OnBackButtonPress() {
  // The first press closes only the question, and the board stays.
  if (question.Close()) return true;
  if (!GetObject().IsActiveInScene()) return false;
  if (RezeZedi::LumoMainController::TouchEnable()) AskToClose();
  // The press counts as handled even while touch is off, so that nothing else reacts to it.
  return true;
}

void DIYDrawingBoardPopup::UpdateButtons() {
  const auto enable = [](auto& button, bool value) {
    button->handleClick = value;
    // Nor does it move under the finger.
    button->SetEnabled(value);
    button->GetObject().Find("Off")->SetActive(!value);
  };
  enable(undo, drawingManager->CanUndo());
  enable(redo, drawingManager->CanRedo());
  // Steps that were undone can still be redone, and cleaning drops them too.
  enable(clean, drawingManager->CanUndo() || drawingManager->CanRedo());
  // The same condition as in SaveContent, which gives no picture without a step to undo.
  enable(ok, drawingManager->CanUndo());
}

}  // namespace Game::DIY
