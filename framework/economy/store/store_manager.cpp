/*
 * Sells single items, packs and upgrades. A purchase by item or by group runs in Sell, which puts
 * all its changes into one ChangeTogether and returns a promise that is already resolved. Packs
 * and upgrades only choose what is to be paid for and go through Buy to Pay, the one place that
 * checks restrictions and money, takes the price and hands over the item bought. What else a pack
 * holds, and the switch to a new upgrade, follow only after Success.
 */
#include "framework/economy/store/store_manager.h"

#include <algorithm>

#include "framework/data/models/currency_state_model.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/economy/restriction_verifier.h"
#include "framework/log/tagged_log.h"

namespace Quarvel {

using Engine::NameOf;
using Result = BuyItemResultCode;

namespace {

const TaggedLog storeLog("StoreManager");

/// The second price holds where there is no first.
const GameElementList& PriceOf(const ItemConfigData& item) {
  return item.costs.empty() ? item.alternativeCosts : item.costs;
}

}  // namespace

Promise<BuyItemResult> StoreManager::Sell(const std::function<Result()>& purchase) const {
  Result result = Result::Error;
  // The result is read right below, so the purchase must have run when ChangeTogether returns.
  gameDB->ChangeTogether([&] { result = purchase(); });
  Promise<BuyItemResult> promise;
  promise.Resolve(BuyItemResult{result});
  return promise;
}

Promise<BuyItemResult> StoreManager::BuyItem(const std::string& itemId, CurrencyType currency) {
  return Sell([&] { return Buy(itemId, currency); });
}

Promise<BuyItemResult> StoreManager::BuyItemGroup(const std::string& groupId) {
  return Sell([&] {
    const auto group = itemGroupConfigModel->GetGroup(groupId);
    if (group) return group->type == ItemGroupConfigType::Upgrades ? BuyUpgrade(*group) : BuyItemPack(*group);
    storeLog.Error("Attempted to buy a non existing group with id {}", groupId);
    return Result::Error;
  });
}

BuyItemResultCode StoreManager::Buy(const std::string& itemId, CurrencyType currency) {
  const auto item = itemConfigModel->GetItem(itemId);
  if (!item) {
    storeLog.Error("Attempted to purchase a non existing item with id {}", itemId);
    return Result::Error;
  }
  // This only writes a message; the refusal comes from Pay.
  if (currency == CurrencyType::AutoDetect && !ItemConfigModel::HasAnyCosts(*item))
    storeLog.Error("Attempted to purchase an item with no defined costs");
  return Pay(*item, PriceOf(*item));
}

BuyItemResultCode StoreManager::Pay(const ItemConfigData& item, const GameElementList& costs) {
  // An item without a price is not for sale, rather than free.
  if (costs.empty()) return Result::Error;
  if (!restrictionVerifier->VerifyRestrictions(item.restrictions)) {
    storeLog.Info("StoreManager.BuyItemByCostArray - Restrictions not met for item - {}", item.id);
    return Result::RestrictionsNotMet;
  }
  if (!currencyStateModel->SufficientCurrency(costs)) {
    storeLog.Info("StoreManager.BuyItemByCostArray - Insufficient currency for item - {}", item.id);
    return Result::InsufficientCurrency;
  }
  // All refusals lie above this line, so a purchase that fails has taken no money and given
  // nothing.
  currencyStateModel->DecreaseCurrency(costs);
  collectGameElementsSignal->Dispatch({ItemConfigModel::ToGameElement(item)});
  // Sent after the item is handed over, because whoever opens a box needs to have one:
  // CollectMysteryBoxCommand refuses when the quantity is below 1.
  if (item.itemType == ItemType::Reward) rewardItemBoughtSignal->Dispatch(item);
  return Result::Success;
}

BuyItemResultCode StoreManager::BuyItemPack(const ItemGroupConfigData& group) {
  if (group.items.empty()) {
    storeLog.Error("BuyItemPack - Group contains no items");
    return Result::Error;
  }
  // A single item has a price of its own and comes with its purchase.
  if (group.items.size() == 1) return Buy(group.items.front(), CurrencyType::AutoDetect);

  const auto packCost = itemGroupConfigModel->GetPackCost(group);
  if (!packCost) {
    storeLog.Error("Cannot find Pack cost - item groups with more than one item require a pack cost item");
    return Result::Error;
  }
  // The pack cost item carries the price and the restrictions for the whole pack; those of the
  // single items aren't looked at.
  const Result result = Buy(packCost->id, CurrencyType::AutoDetect);
  if (result != Result::Success) {
    storeLog.Info("BuyItemPack - Will not collect game elements since buy attempt failed. Result code: {}",
                  NameOf(result));
    return result;
  }
  for (const auto& itemId : group.items) {
    const auto item = itemConfigModel->GetItem(itemId);
    // Pay has handed over the pack cost item already, so it is left out here.
    if (item && item->itemType != ItemType::PackCost)
      collectGameElementsSignal->Dispatch({ItemConfigModel::ToGameElement(*item)});
  }
  return result;
}

BuyItemResultCode StoreManager::BuyUpgrade(const ItemGroupConfigData& group) {
  const std::string current = itemGroupConfigModel->GetUsedItemId(group);
  std::string next;
  // In a group of a, b and c with none in use, a is bought first. Once one is in use, the group
  // model names its successor, and an empty id means that there is none.
  if (!current.empty()) next = itemGroupConfigModel->GetNextUpgradeItemId(current, group);
  else if (!group.items.empty()) next = group.items.front();
  if (next.empty()) {
    storeLog.Error("Cannot upgrade item since - no upgrade available for item in group {}", group.id);
    return Result::Error;
  }

  const Result result = Buy(next, CurrencyType::AutoDetect);
  if (result != Result::Success) {
    storeLog.Info("BuyUpgrade - Will not collect item since buy attempt failed. Result code: {}", NameOf(result));
    return result;
  }
  // The switch waits for the payment, so after a refusal the old upgrade stays in use. At the
  // first upgrade there is no old one to put away.
  if (!current.empty()) inventoryStateModel->SetItemUnUsed(current);
  inventoryStateModel->SetItemInUse(next);
  return result;
}

bool StoreManager::AnyItemAvailableToBuy(CurrencyType currency) {
  const auto isCurrency = [](const auto& cost) { return cost->type == GameElementType::Currency; };
  return std::ranges::any_of(itemConfigModel->GetAllItems(), [&](const auto& item) {
    // The same choice of price as in Buy, so an item with only a second price is judged by that
    // one.
    const auto& price = PriceOf(*item);
    if (price.empty() || inventoryStateModel->HasItem(item->id)) return false;
    // For virtual currency the price must consist of currency alone: one that also asks for an
    // item doesn't count.
    if (currency == CurrencyType::VirtualCurrency && !std::ranges::all_of(price, isCurrency)) return false;
    return currencyStateModel->SufficientCurrency(price);
  });
}

}  // namespace Quarvel
