#pragma once

#include "engine/ui/controls/scroll_view.h"
#include "game/profile/rank_item_control.h"
#include "game/scenes/diy_popup_base.h"

/// The ranking of likes. When the player has moved since it was last looked at, it opens as it was, and her row goes to
/// its new place.
class RankPopupControl : public Game::DIYPopupBase {
 public:
  void OnUpdate() override;
  void OnDisable() override;

 protected:
  void Init() override;
  void ClosePopup() override;

 private:
  void InitRankItemList();
  Routine ShowRankAnim(int from, int to);
  /// Takes her row along, and the others make room.
  void Reorder(int from, int to);
  glm::vec3 PlaceOf(int rank) const;
  /// With this place in the middle, as far as the ends allow.
  glm::vec2 ScrollPositionOf(int rank) const;

  Ref<Engine::ScrollView> mRankScroll;
  Ref<Engine::Rect> mContent;
  /// From the first place on.
  std::vector<Ref<RankItemControl>> items;
  Ref<RankItemControl> hers;
  bool isTyping = false;

  Inject<Game::GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(RankPopupControl, (Game::DIYPopupBase), (), (), (mRankScroll, mContent))
};
