#pragma once

#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/cloth/diy_step_pattern_owner.h"
#include "game/workshop/ftue_guide_signal.h"

namespace Game::DIY {

/// The player makes a picture of her own: she draws it, photographs something, or picks a photo. The last one lies in the
/// list, to be put on the garment like all others.
class DIYStepPatternCustom : public DIYStepPatternOwner {
 public:
  DIYStepPatternCustom();

  void InitStep() override;
  void CleanStep() override;

 protected:
  void OnStepWillExit() override;
  std::vector<DIYPatternData> PatternDatas() const override;
  /// Those that have left the list may still lie on the garment.
  const DIYPatternData* Find(const std::string& itemId) const override;
  std::vector<RezeZedi::LumoShelfItem> SourceItems() const override;
  void AddListeners() override;

 private:
  void OnItemTapped(RezeZedi::LumoShelfButton& button);
  /// On the screen, where the next picture will lie in the list.
  glm::vec2 PhotoPosition() const;
  void PickFromAlbum();
  void OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth);
  // What she has just made glows until she takes it.
  void ShowHighlightEffect(RezeZedi::LumoShelfButton& button);
  void HideHighlightEffect(const std::string& itemId);
  void OnItemPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase, const glm::vec2&) {
    HideHighlightEffect(button.Id());
  }

  /// With so many different ones on the garment they are baked into it before the next.
  static constexpr size_t PATTERN_COLLAPSE_MAX_COUNT = 10;
  /// From the tap until the camera opens.
  RoutineHandle photographing;
  std::string newPattern;
  Ref<Engine::Object> highlight;

  Inject<DIYPatternTextureGenerateSignal> PatternTextureGenerateSignal;
  Inject<FTUEGuideSignal> ftueGuide;

  BOOST_DESCRIBE_CLASS(DIYStepPatternCustom, (DIYStepPatternOwner), (), (), ())
};

}  // namespace Game::DIY
