#pragma once

#include "game/contest/contest_photo.h"
#include "game/contest/contest_step_view.h"
#include "game/contest/contest_sticker_operate_item_view.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// The player's photo on the table: first she chooses its light, then she puts stickers on it.
class ContestFilterStickerView : public ContestStepView {
 public:
  void EndStep() override;
  void OnUpdate() override;

 protected:
  void BeginStep() override;
  void AddListeners() override;

 private:
  /// A hand on the first of the list.
  void ShowHandOn(const std::string& item);
  void ShowFilters();
  void OnFilterShown(RezeZedi::LumoShelfButton& button);
  void OnChangeFilter(int filter);

  void OnChangeStep(ContestStep step);
  void OnStickerPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, const glm::vec2& tip);
  /// Somewhere beside her.
  void OnStickerTapped(RezeZedi::LumoShelfButton& button);
  void TakeSticker(const std::string& item, const glm::vec2& screen);
  void OnAdded(const DIY::DIYStepElement& sticker);
  void OnEdited(const DIY::DIYStepElement& sticker, bool removed);

  void OnDownload();
  Routine Save();

  Ref<ContestPhoto> photo;
  Ref<RezeZedi::LumoShelfList> list;
  Ref<DIY::DIYElementPutter> putter;
  /// The list with the paper under it.
  Ref<Engine::Rect> m_RightMenu;
  Ref<Engine::Object> m_btnDownload;
  Ref<LumoUITweenScaleButton> m_btnFilterNext, m_btnStickerNext;
  Ref<RezeZedi::Localization::LumoLocalizeView> _titleText;

  /// Lowest first.
  std::vector<std::shared_ptr<ContestStickerOperateItemView>> Stickers;
  std::shared_ptr<Engine::Sprite> thumbnail;
  bool isSaving = false;
  /// As it was in the last frame.
  glm::ivec2 screen{0};

  BOOST_DESCRIBE_CLASS(ContestFilterStickerView, (ContestStepView), (), (),
                       (photo, list, m_RightMenu, putter, m_btnDownload, m_btnFilterNext, m_btnStickerNext, _titleText))
};

}  // namespace Game
