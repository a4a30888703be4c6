#pragma once

#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/cloth/diy_step_pattern_owner.h"

namespace Game::DIY {

/// The player makes a picture of her own: she draws it, photographs something, or picks a photo. It is put on the
/// garment at once, and stays in the list, the last one first. Those on the garment are marked there.
class DIYStepPatternCustom : public DIYStepPatternOwner {
 public:
  DIYStepPatternCustom();

  void InitStep() override;
  void CleanStep() override;
  void CleanContent() override;

 protected:
  void OnStepWillExit() override;
  std::vector<DIYPatternData> PatternDatas() const override;
  std::vector<RezeZedi::LumoShelfItem> SourceItems() const override;
  /// As many as are seen at once.
  size_t PlaceCount() const override { return 6; }
  void AddListeners() override;
  void OnItemEdited(const DIYStepElement& element, bool removed, float seconds) override;

 private:
  void OnItemTapped(RezeZedi::LumoShelfButton& button);
  /// On the screen, where the next picture will lie in the list.
  glm::vec2 PhotoPosition() const;
  void PickFromAlbum();
  void MarkWorn();
  void OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth);

  /// With so many different ones on the garment they are baked into it before the next.
  static constexpr size_t PATTERN_COLLAPSE_MAX_COUNT = 10;
  /// From the tap until the camera opens.
  RoutineHandle photographing;

  Inject<DIYPatternTextureGenerateSignal> PatternTextureGenerateSignal;

  BOOST_DESCRIBE_CLASS(DIYStepPatternCustom, (DIYStepPatternOwner), (), (), ())
};

}  // namespace Game::DIY
