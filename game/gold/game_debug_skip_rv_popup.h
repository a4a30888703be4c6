#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// Asks a tester whether a locked item is to be had at once, without the coins that fly to it.
class GameDebugSkipRVPopup : public RezeZedi::LumoGenericPopupBase {
 public:
  /// Told once, by either button.
  std::function<void(bool skips)> onButtonClicked;

 protected:
  void Init() override;
  // The card moves by itself.
  void ShowPopup() override { PlayShowSound(); }
  void CloseBtnClick() override { ClosePopup(); }

 private:
  void Answer(bool skips);

  BOOST_DESCRIBE_CLASS(GameDebugSkipRVPopup, (RezeZedi::LumoGenericPopupBase), (), (), ())
};

}  // namespace Game
