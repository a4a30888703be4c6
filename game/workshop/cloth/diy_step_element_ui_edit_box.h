#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/workshop/cloth/diy_step_element.h"

namespace Game::DIY {

/// The frame around what the player has chosen on the garment: it moves with the finger, one corner sizes and turns,
/// another takes away. Where the thing itself can't lie, its picture stands in for it.
class DIYStepElementUIEditBox : public Engine::Component, public Engine::PressHandler, public Engine::DragHandler {
 public:
  void OnUpdate() override;
  void OnPointerDown(Engine::PointerEvent& event) override;
  void OnPointerUp(Engine::PointerEvent& event) override;

  /// For this element, with nothing to be seen yet.
  void Show(const DIYStepElement& element, const DIYElementPose& pose);
  void Hide();
  void UpdatePose(const DIYElementPose& value);
  void UpdatePosition(const glm::vec2& screen) { UpdatePose({screen, pose.scale, pose.angle}); }

  // One or the other.
  void ShowFrame();
  void ShowPreview();
  void HideBoth();
  /// The picture shrinks to nothing.
  void DropPreview();

  const Engine::Object& ScaleButton() const { return *scaleButton; }
  const Engine::Object& CloseButton() const { return *closeButton; }
  const DIYElementPose& Pose() const { return pose; }
  /// Pixels of the screen for each of the interface's own.
  float PixelsPerUnit() const;

  /// Its buttons stay in one of these.
  std::vector<Ref<Engine::Rect>> rooms;

  // The finger has moved it, or sized and turned it.
  HandlerList<const DIYElementPose&> Moved, ScaledAndRotated;
  /// Let go; true is to be taken away.
  HandlerList<bool> Ended;

 private:
  enum class EditMode { None, Move, Scale, Delete };

  void Follow(const glm::vec2& finger);
  void Place();
  void PlaceButton(Engine::Object& button, const glm::vec2& corner);
  void Swell(EditMode pressed);

  Ref<Engine::Image> frame;
  Ref<Engine::Object> closeButton, scaleButton;
  /// The picture, and the card in which cloth is carried.
  Ref<Engine::Object> preview;
  Ref<Engine::Image> picture, card;
  std::shared_ptr<Engine::Sprite> normalSprite, selectSprite;
  /// Between the thing and its frame, and how small the frame may become.
  float margin = 10, smallest = 88;
  float buttonPressScale = 1.2f;
  /// How much smaller and larger things may become that don't say so themselves, as shares of their usual size.
  glm::vec2 scaleRange{0.4f, 4};

  DIYElementPose pose;
  glm::vec2 size{0}, range{1};

  EditMode mode = EditMode::None;
  int finger = 0;
  glm::vec2 lastFinger{0};
  /// When the finger went down: where it was, and how the thing was seen.
  glm::vec2 heldFinger{0};
  DIYElementPose held;

  BOOST_DESCRIBE_CLASS(DIYStepElementUIEditBox, (Engine::Component, Engine::PressHandler, Engine::DragHandler), (), (),
                       (frame, closeButton, scaleButton, preview, picture, card, normalSprite, selectSprite, margin,
                        smallest, buttonPressScale, scaleRange))
};

}  // namespace Game::DIY
