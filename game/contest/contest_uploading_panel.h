#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/aside_signals.h"
#include "game/contest/contest_photo.h"
#include "game/scenes/diy_popup_base.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// The photo is on its way, while the others' are being taken.
class ContestUploadingPanel : public DIYPopupBase {
 public:
  void OnUpdate() override;

 protected:
  void Init() override;
  void AddListeners() override;
  /// There is no way back from here.
  bool OnBackButtonPress() override { return true; }

 private:
  void OnProgress(float value);

  Ref<ContestPhoto> photo;
  Ref<Engine::Image> m_ProgressMask;
  /// Stripes that slide along the bar, as far as it is full.
  Ref<Engine::Object> m_ProImg1;
  Ref<Engine::Rect> full;
  Ref<Engine::Text> txtLoading;
  std::string words;
  double shownFor = 0;

  Inject<ContestData> contestData;

  BOOST_DESCRIBE_CLASS(ContestUploadingPanel, (DIYPopupBase), (), (),
                       (photo, m_ProgressMask, m_ProImg1, full, txtLoading))
};

/// Her photo hangs there, and hearts rise. Then it's the others' turn.
class ContestPreviewPanel : public DIYPopupBase {
 protected:
  void Init() override;
  void CloseBtnClick() override;

 private:
  Routine ShowCount();

  RoutineHandle counting;
  Ref<ContestPhoto> photo;
  Ref<Engine::Text> txtCount;
  Ref<Engine::Object> m_PsHeart;
  Ref<RezeZedi::Localization::LumoLocalizeView> m_TitleText;
  bool isCanClose = false;

  Inject<ContestData> contestData;
  Inject<AsideShowSignal> asideShowSignal;
  Inject<AsideHideSignal> asideHideSignal;

  BOOST_DESCRIBE_CLASS(ContestPreviewPanel, (DIYPopupBase), (), (), (photo, txtCount, m_PsHeart, m_TitleText))
};

}  // namespace Game
