#pragma once

#include "game/contest/contest_photo.h"
#include "shell/buttons/lumo_ui_selectable_button.h"
#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// The three photos of the catwalk on a pop-up, for a contest that asks there which one goes on.
class ContestCatwalkSelectPhotoView : public RezeZedi::LumoGenericPopupBase {
 protected:
  void Init() override;

 private:
  std::vector<Ref<ContestPhoto>> contentImages;
  std::vector<Ref<RezeZedi::LumoUISelectableButton>> selectBtns;

  Inject<ContestData> contestData;

  BOOST_DESCRIBE_CLASS(ContestCatwalkSelectPhotoView, (RezeZedi::LumoGenericPopupBase), (), (),
                       (contentImages, selectBtns))
};

}  // namespace Game
