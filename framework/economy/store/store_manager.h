#pragma once

#include "engine/inject/promise.h"
#include "framework/economy/collect_game_elements_command.h"
#include "framework/economy/items/item_group_config_model.h"

namespace Quarvel {

class CurrencyStateModel;
class IGameDB;
class RestrictionVerifier;

/// How an item is to be paid.
enum class CurrencyType { AutoDetect, VirtualCurrency };
BOOST_DESCRIBE_ENUM(CurrencyType, AutoDetect, VirtualCurrency)

enum class BuyItemResultCode { Success = 0, RestrictionsNotMet = 1, InsufficientCurrency = 2, Error = 4 };
BOOST_DESCRIBE_ENUM(BuyItemResultCode, Success, RestrictionsNotMet, InsufficientCurrency, Error)

struct BuyItemResult {
  BuyItemResultCode resultCode = BuyItemResultCode::Error;
};

/// An item of type Reward was bought.
struct RewardItemBoughtSignal : Signal<ItemConfigData> {};

/// Sells items for the game's own currencies. A purchase that fails takes and gives nothing. The promises are kept when
/// they are given.
class StoreManager {
 public:
  Promise<BuyItemResult> BuyItem(const std::string& itemId, CurrencyType currency);
  Promise<BuyItemResult> BuyItemGroup(const std::string& groupId);
  /// Whether the player can pay now for something that she doesn't have yet.
  bool AnyItemAvailableToBuy(CurrencyType currency);

 private:
  /// Price and goods are saved together.
  Promise<BuyItemResult> Sell(const std::function<BuyItemResultCode()>& purchase) const;
  BuyItemResultCode Buy(const std::string& itemId, CurrencyType currency);
  BuyItemResultCode Pay(const ItemConfigData& item, const GameElementList& costs);
  BuyItemResultCode BuyItemPack(const ItemGroupConfigData& group);
  BuyItemResultCode BuyUpgrade(const ItemGroupConfigData& group);

  Inject<ItemConfigModel> itemConfigModel;
  Inject<ItemGroupConfigModel> itemGroupConfigModel;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<CurrencyStateModel> currencyStateModel;
  Inject<RestrictionVerifier> restrictionVerifier;
  Inject<CollectGameElementsSignal> collectGameElementsSignal;
  Inject<RewardItemBoughtSignal> rewardItemBoughtSignal;
  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel
