#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/controls/scroll_view.h"
#include "game/profile/rank_item_control.h"
#include "game/scenes/diy_popup_base.h"

namespace Game {
class GameRecordStateModel;
}

namespace RezeZedi {
class LumoGlobalData;
}

/// The ranking of likes. When the player has moved since it was last looked at, it opens as it was, and her row goes to
/// its new place.
class RankPopupControl : public Game::DIYPopupBase {
 public:
  void OnUpdate() override;
  void OnDisable() override;

 protected:
  void Init() override;
  void ShowPopup() override;
  void CloseBtnClick() override;
  void ClosePopup() override;

 private:
  void InitRankItemList();
  /// Goes to her place, and shows how it has changed.
  Routine ShowRankAndGift();
  Routine ShowRankAnim();
  /// Takes her row along, and the others make room.
  void Reorder(int from, int to);
  glm::vec3 PlaceOf(int rank) const;
  /// With this place in the middle, as far as the ends allow.
  glm::vec2 ScrollPositionOf(int rank) const;
  /// What the window never shows at once.
  float HiddenHeight() const;
  Engine::TweenHandle ScrollTo(int rank, double seconds);

  Ref<Engine::ScrollView> mRankScroll;
  Ref<Engine::Rect> mContent;
  /// From the first place on.
  std::vector<Ref<RankItemControl>> items;
  Ref<RankItemControl> hers;
  /// Her place, and the one at which she is seen first.
  int curRank = 0, lastRank = 0;
  bool isTyping = false;

  Inject<Game::GLD::GLDControl> gldControl;
  Inject<RezeZedi::LumoGlobalData> GlobalData;
  Inject<Game::GameRecordStateModel> gameRecordStateModel;

  BOOST_DESCRIBE_CLASS(RankPopupControl, (Game::DIYPopupBase), (), (), (mRankScroll, mContent))
};
