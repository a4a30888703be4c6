#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/device/phone.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/text.h"

namespace Engine {

/// One of the phone's cards on the screen: above everything, whatever the game does below, and it can always be
/// touched. A newer card lies on the older ones.
class PhoneCardView : public Component {
 public:
  /// Lets the phone show its cards, its banner, and what it says in passing, in whatever world there is.
  static void Connect();
  static void Disconnect();
  /// The newest that has to be answered, or none.
  static PhoneCardView* Current();
  /// The back key belongs to it: it is its last button. False when there is none.
  static bool PressBack();

  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;

 private:
  void Show(const PhoneCard& card, std::function<void(int button)> then);
  /// Switches on what the sheet has for this subject alone. It is called after it.
  void ShowSubject(const PhoneCard& card);
  void AddButton(const std::string& label, int number);
  /// One or two would be lost on the sheet.
  void ShowPicturesLarge();
  void AddPicture(const std::string& file, int number);
  /// One in each frame: photos are large.
  void ReadNextPicture();
  void ShowNote(const PhoneCard& card);
  void Press(int number);

  Ref<Text> title, text, figure;
  Ref<Object> camera, shade, sheet;
  /// Copied for each button; the first one is the main one and stands at the right.
  Ref<Object> mainButton, otherButton;
  /// Copied for each picture, in a row that can be pulled.
  Ref<Object> pictures, picture;
  /// Stands in for title, text and buttons when it is an advert.
  Ref<Object> advert, close;
  /// Comes down from the upper edge, leaves the game alone, and goes by itself.
  Ref<Object> note;
  Ref<Text> noteTitle, noteText;

  std::function<void(int button)> pressed;
  int lastButton = 0;
  std::vector<std::pair<Ref<RawImage>, std::string>> unread;

  BOOST_DESCRIBE_CLASS(PhoneCardView, (Component), (), (),
                       (title, text, figure, camera, shade, sheet, mainButton, otherButton, pictures, picture, advert,
                        close, note, noteTitle, noteText))
};

}  // namespace Engine
