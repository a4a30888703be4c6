#pragma once

#include "engine/ui/image.h"
#include "game/contest/contest_photo.h"
#include "game/workshop/cloth/diy_step_element.h"

namespace Game {

/// A sticker that the player puts on her photo.
class ContestStickerOperateItemView : public DIY::DIYStepElement {
 public:
  ContestStickerOperateItemView(int id, const std::string& fileName, ContestPhoto& photo);

  bool MoveTo(const DIY::DIYElementPose& pose) override;
  void ScaleAndRotate(const DIY::DIYElementPose& pose) override;
  DIY::DIYElementPose Look() override;
  bool IsAt(const glm::vec2& screen) const override;
  void Remove() override;

  ContestStickerSaveInfo CreateStickerSaveInfo() const;
  /// How large it is at first, in reference pixels for each of its own.
  float FirstScale() const;

 private:
  /// Reference pixels for a unit of the photo, and the screen's.
  float UnitScale() const;
  float PixelsPerUnit() const;

  Ref<ContestPhoto> photo;
  Ref<Engine::Image> image;
};

}  // namespace Game
