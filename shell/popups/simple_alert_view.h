#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

namespace RezeZedi::Native {

/// A word to the player with one or two buttons, as the phone would ask it, in the game's own look.
class SimpleAlertView : public LumoGenericPopupBase {
 public:
  using Action = std::function<void(const std::string& clicked)>;

  /// Without words for the other button there is only the first. The action gets the words on the pressed one, once
  /// the card is gone.
  static void Show(const std::string& title, const std::string& message, const std::string& button,
                   const std::string& otherButton = "", Action then = nullptr);

  // What its buttons call.
  void OnButtonClick() { ClickButton(buttonText); }
  void OnOtherButtonClick() { ClickButton(otherButtonText); }

 protected:
  // The card moves by itself, and makes no sound.
  void ShowPopup() override {}
  void CloseBtnClick() override { ClosePopup(); }
  bool OnBackButtonPress() override;
  void AddListeners() override;

 private:
  void ClickButton(const std::string& text);
  void OnClosed();

  std::string buttonText, otherButtonText, clickedText;
  Action action;

  BOOST_DESCRIBE_CLASS(SimpleAlertView, (LumoGenericPopupBase), (OnButtonClick, OnOtherButtonClick), (), ())
};

}  // namespace RezeZedi::Native
