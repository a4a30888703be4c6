/*
 * Shows the stored shots and lets each button choose one through the same Select as the catwalk
 * itself.
 */
#include "game/contest/contest_catwalk_select_photo_view.h"

#include "game/contest/contest_catwalk_view.h"

namespace Game {

LUMO_CLASS(ContestCatwalkSelectPhotoView);

void ContestCatwalkSelectPhotoView::Init() {
  LumoGenericPopupBase::Init();
  for (int i = 0; i < std::ssize(contentImages); ++i) {
    // Shots are numbered from 1 because 0 holds the chosen one, so image 0 shows shot 1.
    contentImages[i]->Show(contestData->playerPhotoDict[i + 1]);
    buttons.On("btnSelectPhoto" + std::to_string(i + 1),
               [this, i] { ContestCatwalkView::Select(i, selectBtns, *contestData); });
  }
  // Until she says otherwise.
  ContestCatwalkView::Select(1, selectBtns, *contestData);
}

}  // namespace Game
