#include "game/workshop/board/diy_drawing_board_popup.h"

#include <algorithm>

#include "engine/content/content_check.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/localization/lumo_localization.h"

namespace Game::DIY {

LUMO_CLASS(DIYDrawingBoardPopup);

// The workshop waits for it.
static const bool checksKey = Engine::AddContentCheck("DIYDrawingBoardPopup.m_PopupKey", "pop-up",
                                                      [](auto& key) { return key == "DrawingBoard"; });

using DrawingBoard::DrawingManager;

void DIYDrawingBoardPopup::Init() {
  LumoGenericPopupBase::Init();
  std::vector<DrawingBoard::DrawingColour> colours;
  if (const auto* paints = ConfigData->PaintConfigData())
    for (auto& paint : paints->ItemDatas) colours.push_back({paint.IconAssetPath, paint.BrushColor});
  drawingManager->SetColours(std::move(colours));
  drawingManager->Changed.AddListener(this, &DIYDrawingBoardPopup::UpdateButtons);

  buttons.On(LumoUIButtonID::Popup_Close, [this] { AskToClose(); });
  buttons.On("board_undo", [this] { drawingManager->UndoContent(); });
  buttons.On("board_redo", [this] { drawingManager->RedoContent(); });
  buttons.On("board_clean", [this] { drawingManager->CleanContent(); });
  buttons.On("board_ok", [this] { TakePicture(); });
  UpdateButtons();
}

void DIYDrawingBoardPopup::OnUpdate() {
  // On a narrow screen all of it gets smaller.
  const auto widthOf = [](const Engine::Object& object) { return Engine::Rect::Of(object)->Size().x; };
  desk->SetLocalScale(glm::vec3(std::min(widthOf(*desk->Parent()) / widthOf(*desk), 1.0f)));
}

void DIYDrawingBoardPopup::TakePicture() {
  const auto picture = drawingManager->SaveContent();
  if (!picture) return;
  PatternTextureGenerateSignal->Dispatch(picture, drawingManager->IsCloth());
  CloseBtnClick();
}

void DIYDrawingBoardPopup::AskToClose() {
  if (IsClosing() || drawingManager->IsEmpty()) return CloseBtnClick();
  using Quarvel::DialogButtonData;
  using RezeZedi::Localization::LumoLocalization;
  Quarvel::GeneralDialogData data{.title = "", .message = LumoLocalization::Get("txt_board_leave")};
  // The board lies covered then: nobody would see it shrink.
  const auto leave = [self = Ref(this)] {
    if (self) self->ClosePopup();
  };
  data.buttons = {std::make_shared<DialogButtonData>(LumoLocalization::Get("txt_diy_leave_go"), leave),
                  std::make_shared<DialogButtonData>(LumoLocalization::Get("txt_board_leave_stay"), nullptr)};
  const auto shown = dialogs->Show(data, true, true, false);
  question = shown;
  if (!shown) CloseBtnClick();
}

bool DIYDrawingBoardPopup::OnBackButtonPress() {
  if (auto asked = question.lock()) asked->Close();
  else if (!GetObject().IsActiveInScene()) return false;
  else if (RezeZedi::LumoMainController::TouchEnable()) AskToClose();
  return true;
}

void DIYDrawingBoardPopup::UpdateButtons() {
  const auto enable = [](auto& button, bool value) {
    button->SetEnabled(value);
    button->GetObject().Find("Off")->SetActive(!value);
  };
  enable(undo, drawingManager->CanUndo());
  enable(redo, drawingManager->CanRedo());
  enable(clean, !drawingManager->IsEmpty());
  enable(ok, !drawingManager->IsEmpty());
}

}  // namespace Game::DIY
