#pragma once

#include "game/contest/contest_photo.h"
#include "game/contest/contest_step_view.h"
#include "game/guides/lm_guide_manager.h"
#include "shell/buttons/lumo_ui_selectable_button.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// Lumo poses, and the player takes three photos of her. She goes on with the one that she likes best.
class ContestCatwalkView : public ContestStepView {
 public:
  void OnUpdate() override;
  /// She goes on with that photo, counted from 0, and only its button is marked.
  static void Select(int photo, const std::vector<Ref<RezeZedi::LumoUISelectableButton>>& buttons,
                     ContestData& contest);

 protected:
  void BeginStep() override;
  void AddListeners() override;

 private:
  void OnTakePhoto();
  void FlyIn(Engine::Object& slot);
  void PlacePhotos(bool isUpright);
  Routine EndShoot();
  void Choose(int photo);

  /// What is there while photos are taken.
  Ref<Engine::Object> CatwalkParent, takePhotoButton;
  std::vector<Ref<ContestPhoto>> m_SmallPhotos;
  Ref<Engine::Rect> photos;
  std::vector<Ref<RezeZedi::LumoUISelectableButton>> m_BigPhotos;
  Ref<Engine::Object> m_btnNext, nextTip;
  Ref<RezeZedi::Localization::LumoLocalizeView> _textTitle;

  int shots = 0;
  bool isMoving = true, wasUpright = false;
  std::vector<Ref<LMGuideManager>> guideManagers;

  BOOST_DESCRIBE_CLASS(ContestCatwalkView, (ContestStepView), (), (),
                       (CatwalkParent, takePhotoButton, m_SmallPhotos, photos, m_BigPhotos, m_btnNext, nextTip,
                        _textTitle))
};

}  // namespace Game
