#pragma once

#include <boost/describe/enum.hpp>

#include <functional>
#include <memory>
#include <string>

#include "framework/views/game_view.h"

namespace Engine {
class Object;
}

namespace RezeZedi {

class ILumoLockStateModel;
struct UpdateRvStatusSignal;

/// How an item is to be had.
enum class LumoLockType { Non = 0, RV = 1, Gold = 3, Level = 4 };
BOOST_DESCRIBE_ENUM(LumoLockType, Non, RV, Gold, Level)

struct LumoLockableItemData {
  std::string itemId{};
  /// In gold; 0 is free.
  int price = 0;
  int level = 0;
  LumoLockType lockType = LumoLockType::Non;
  /// What reports call it; left out, its id.
  std::string flurryKey{};
};

/// The badge on an item's button: shows the price until the item is the player's.
class LumoLockableStateControl : public Quarvel::GameView {
 public:
  /// Without a model the price alone decides, and nothing can be bought.
  void InitState(LumoLockableItemData data, std::shared_ptr<ILumoLockStateModel> model);
  void UpdateState();
  bool IsPurchased() const { return m_LabelState == LabelState::None; }
  const std::string& FlurryKey() const {
    return m_StateData.flurryKey.empty() ? m_StateData.itemId : m_StateData.flurryKey;
  }
  /// The item was tapped while it has a price.
  virtual void Work();
  /// What the item does once it is the player's, usually the same as on a tap.
  std::function<void()> OnReleased;
  /// False when there is nothing to buy.
  virtual bool Purchase();

 protected:
  enum class LabelState { None, Price };

  virtual std::string PriceText() const { return std::to_string(m_StateData.price); }
  void AddListeners() override;

  LumoLockableItemData m_StateData;
  std::shared_ptr<ILumoLockStateModel> m_StateModel;
  LabelState m_LabelState = LabelState::None;
  // Any of them may be missing.
  Ref<Engine::Object> m_GetFreeLabel, m_LockLabel, m_PriceLabel, m_LevelLabel;

 private:
  LabelState GetLabelState() const;

  bool m_IsInited = false;
  Inject<UpdateRvStatusSignal> refreshRvSignal;

  BOOST_DESCRIBE_CLASS(LumoLockableStateControl, (Quarvel::GameView), (),
                       (m_GetFreeLabel, m_LockLabel, m_PriceLabel, m_LevelLabel), ())
};

}  // namespace RezeZedi
