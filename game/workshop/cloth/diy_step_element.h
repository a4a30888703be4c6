#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <optional>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"

namespace Game::DIY {

/// How something is seen on the screen.
struct DIYElementPose {
  /// Its middle, in pixels.
  glm::vec2 place{0};
  /// Pixels for each of its own.
  float scale = 1;
  /// Degrees against the clock.
  float angle = 0;
};

/// Something that the player puts on a garment, and may pick up again.
class DIYStepElement {
 public:
  DIYStepElement(int id, std::string itemId) : Id(id), ItemId(std::move(itemId)) {}
  virtual ~DIYStepElement() = default;

  /// Counted within one visit of a step.
  const int Id;
  /// What it was made from.
  const std::string ItemId;

  /// What is seen of it where it can't lie: a picture, repeated so often along each side.
  std::shared_ptr<Engine::Sprite> picture;
  int tiles = 1;
  /// Reference pixels for each of its own, as it usually comes.
  float usualScale = 1;
  /// How much smaller and larger it may become, in the same. Left out, the frame around it says so.
  std::optional<glm::vec2> scaleRange;
  /// Comes to lie on top whenever it is touched.
  bool risesOnTap = false;
  /// Once it is put down an edge may hold it back from the finger.
  bool staysInside = false;
  /// It has been put down, and not only pulled out of the list.
  bool isPlaced = false;

  /// Lies down on the garment just as it is seen. False, and nothing is seen of it there, beside the garment.
  virtual bool MoveTo(const DIYElementPose& pose) = 0;
  /// Stays where it is.
  virtual void ScaleAndRotate(const DIYElementPose& pose) = 0;
  /// How it is seen by now.
  virtual DIYElementPose Look() = 0;
  virtual bool IsAt(const glm::vec2& screen) const = 0;
  /// From its middle away from the garment, in the world; on a photo there is none.
  virtual Engine::Ray Outwards() { return {}; }
  /// On the garment, in metres.
  virtual glm::vec2 Size() const { return {}; }
  virtual void Remove() = 0;
};

}  // namespace Game::DIY
