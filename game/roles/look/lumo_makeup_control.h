#pragma once

#include <map>

#include "engine/inject/inject.h"
#include "framework/views/game_view.h"
#include "game/roles/look/lumo_makeup_executor.h"

namespace RezeZedi {

class LumoRoleBody;

/// Turns touches into make-up: the open category says on which picture of the face, the item with which colours.
class LumoMakeupControl : public Quarvel::GameView {
 public:
  /// One executor for each picture that the make-up data name.
  virtual void Init(const LumoRoleBody& body);
  /// Lets the face go; what was painted stays on it.
  void Clear();

  void SetCategoryData(const LumoMakeupCategoryData* category);
  void SetItemData(const LumoMakeupItemData* item);

  LumoMakeupControlExecutorBase* CurrControlExecutor() const { return current; }
  const std::map<LumoMakeupPaintLayer, std::unique_ptr<LumoMakeupControlExecutorBase>>& ControlExecutorDic() const {
    return executors;
  }

  /// Each time the brush has painted: "Lipstick_3".
  Engine::HandlerList<const std::string&> OnPaintCallback;

 protected:
  void AddListeners() override;

  /// None leaves that picture alone.
  virtual std::unique_ptr<LumoMakeupControlExecutorBase> CreateExecutor(const LumoMakeupCategoryData& category,
                                                                        const LumoRoleBody& body);
  virtual void OnClear(LumoMakeupCategory category);

  // For effects: something was wiped; the brush has painted; the stroke is over.
  virtual void PlayFaceEffect() {}
  virtual void PlayPaintEffect() {}
  virtual void PlayPaintEndEffect() {}

  Inject<ILumoMakeupData> MakeupData;
  const LumoMakeupCategoryData* currCategory = nullptr;
  const LumoMakeupItemData* currItem = nullptr;

 private:
  void OnPaint(const glm::vec2& screen, LumoMakeupCategory category);
  void OnPaintEnd(LumoMakeupCategory category);

  Inject<LumoMakeupPaintSignal> makeupPaintSignal;
  Inject<LumoMakeupPaintEndSignal> makeupPaintEndSignal;
  Inject<MakeupClearSignal> makeupClearSignal;
  std::map<LumoMakeupPaintLayer, std::unique_ptr<LumoMakeupControlExecutorBase>> executors;
  LumoMakeupControlExecutorBase* current = nullptr;

  BOOST_DESCRIBE_CLASS(LumoMakeupControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
