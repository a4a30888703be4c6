#pragma once

#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/cloth/diy_step_pattern_owner.h"

namespace Game::DIY {

/// The player makes a picture of her own: she draws it, photographs something, or picks a photo. The last one lies in the
/// list, to be put on the garment like all others.
class DIYStepPatternCustom : public DIYStepPatternOwner {
 public:
  DIYStepPatternCustom();

  void InitStep() override;
  void CleanStep() override;

 protected:
  std::vector<DIYPatternData> PatternDatas() const override;
  std::vector<RezeZedi::LumoShelfItem> SourceItems() const override;
  void AddListeners() override;

 private:
  void OnItemTapped(RezeZedi::LumoShelfButton& button);
  void PickFromAlbum();
  void OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth);
  // What she has just made glows until she takes it.
  void ShowHighlightEffect(RezeZedi::LumoShelfButton& button);
  void HideHighlightEffect(RezeZedi::LumoShelfButton& button, Engine::GesturePhase, const glm::vec2&);

  /// So many pictures lie on the garment before they are baked into it.
  static constexpr int PATTERN_COLLAPSE_MAX_COUNT = 10;
  int picturesMade = 0;
  std::string newPattern;
  Ref<Engine::Object> highlight;

  Inject<DIYPatternTextureGenerateSignal> PatternTextureGenerateSignal;
  Inject<FTUEGuideSignal> ftueGuide;

  BOOST_DESCRIBE_CLASS(DIYStepPatternCustom, (DIYStepPatternOwner), (), (), ())
};

}  // namespace Game::DIY
