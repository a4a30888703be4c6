/*
 * Draws up orders for followers and the step list of a workshop visit, from scripted missions
 * where there are some and weighted pools otherwise. An order is made from the outside in: scene,
 * garment, steps, then an item for each step, and at last the reward. Steps are gathered in sets,
 * which drop duplicates, and leave through SortRandomSteps in the configured sequence. CanBeSewn
 * later checks an order against the items the workshop has.
 */
#include "game/social/gld_mission_unit.h"

#include <algorithm>

#include "engine/base/random.h"

namespace Game::GLD {

using DIY::DIYStepBaesData;
using DIY::DIYStepType;
using DIY::Request::DIYRequestContentData;
using DIY::Request::DIYRequestContentStepData;
using Engine::Random;

namespace {

using Items = std::vector<const DIYStepBaesData*>;

// The pointers lead into the config, which must outlive the list. No config gives an empty list.
template <class T>
Items ItemsOf(const DIY::DIYStepBaseConfigData<T>* config) {
  Items items;
  if (config)
    for (auto& item : config->ItemDatas) items.push_back(&item);
  return items;
}

Items ItemsOf(const DIY::DIYSceneConfigData* garments) {
  Items items;
  if (garments)
    for (auto& [id, garment] : garments->ItemDatas) items.push_back(&garment);
  return items;
}

Items ItemsOf(DIY::DIYConfigData& workshop, DIYStepType step) {
  switch (step) {
    case DIYStepType::Pattern: return ItemsOf(workshop.PatternConfigData());
    case DIYStepType::Paint: return ItemsOf(workshop.PaintConfigData());
    case DIYStepType::Decoration: return ItemsOf(workshop.DecorationConfigData());
    case DIYStepType::Sticker: return ItemsOf(workshop.StickerConfigData());
    case DIYStepType::Custom: return ItemsOf(workshop.PatternCustomConfigData());
    // Style and Cut have no list of their own; they go by the garment, which the callers handle.
    default: return {};
  }
}

/// The wanted one; when there is none, any.
const DIYStepBaesData* Choose(Items items, const std::string& wanted, bool onlyFree) {
  // A wanted item is taken even when it is locked: the lock filter below applies only to the
  // random choice.
  const auto found = std::ranges::find(items, wanted, &DIYStepBaesData::Id);
  if (found != items.end()) return *found;
  if (onlyFree) std::erase_if(items, [](auto* item) { return item->LockType != RezeZedi::LumoLockType::Non; });
  return items.empty() ? nullptr : Random::Shared().Pick(items);
}

// The result points into the list, so the list must not be a temporary.
template <class List, class Key, class Member>
const auto* Find(const List& list, const Key& key, Member member) {
  const auto found = std::ranges::find(list, key, member);
  return found == list.end() ? nullptr : &*found;
}

}  // namespace

DIYRequestContentData GLDMissionUnit::GenerateRequestContent(int id, const std::string& followerId) const {
  // Null for an id that isn't scripted; scene, garment and steps are then left to chance.
  const auto* mission = Find(config.MissionDatas, id, &GLDMissionConfigData::Id);
  DIYRequestContentData order;
  order.Id = id;
  order.FollowerId = followerId;
  if (mission) order.SceneType = mission->SpecifiedSceneType;
  if (order.SceneType == DIY::DIYSceneType::None)
    order.SceneType =
        config.RandomScenePool.empty() ? DIY::DIYSceneType::Top : Random::Shared().Pick(config.RandomScenePool);
  if (!requests->TitleDatas.empty()) order.TitleId = Random::Shared().Pick(requests->TitleDatas).Id;

  const auto wanted = [mission](DIYStepType step) {
    const auto* data = mission ? Find(mission->StepDatas, step, &GLDMissionStepConfigData::StepType) : nullptr;
    return data ? data->SpecifiedId : std::string();
  };
  const bool onlyFree = mission && mission->OnlyFree;
  const auto* garments = workshop->GetSceneConfigData(order.SceneType);
  // Chosen before the steps, because Style and Cut steps carry its id.
  const auto* garment = Choose(ItemsOf(garments), wanted(DIYStepType::Style), onlyFree);
  const auto garmentId = garment ? garment->Id : std::string();
  // A garment can only have come out of this config, so the config isn't null here.
  if (garment) order.CategoryName = garments->GetItemData(garmentId)->CategoryName;

  for (const auto step : mission ? GenerateRequestMissionSteps(*mission) : GenerateRequestRandomSteps())
    order.StepDatas.push_back(GenerateRequestContentStep(step, garmentId, wanted(step), onlyFree));
  const int steps = static_cast<int>(order.StepDatas.size());
  // Reckoned as if every step were done, so it includes the bonus for completion. It rests on the
  // statistics of this moment.
  order.RewardLikes = likes.GenerateVideoRequestRewardLikes(likes.GenerateVideoBaseLikes(), steps, steps);
  return order;
}

bool GLDMissionUnit::CanBeSewn(const DIYRequestContentData& order) const {
  const auto garments = ItemsOf(workshop->GetSceneConfigData(order.SceneType));
  return !garments.empty() && std::ranges::all_of(order.StepDatas, [&](auto& step) {
    // Style and Cut name the garment, so they are looked up among the garments of the order's
    // scene.
    const bool isGarment = step.StepType == DIYStepType::Style || step.StepType == DIYStepType::Cut;
    const auto items = isGarment ? garments : ItemsOf(*workshop, step.StepType);
    return std::ranges::find(items, step.ContentId, &DIYStepBaesData::Id) != items.end();
  });
}

GLDMissionUnit::Steps GLDMissionUnit::GenerateRequestMissionSteps(const GLDMissionConfigData& mission) const {
  constexpr size_t most = 3;
  std::set<DIYStepType> chosen;
  for (auto& group : config.MissionStepGroups) {
    // One draw for the whole group, from which the ratios are taken off in turn. With ratios of 30
    // and 50, a draw of 20 picks the first step, 60 the second, and 90 leaves both out. Steps that
    // the mission doesn't name take nothing off.
    int drawn = Random::Shared().Int(0, 100);
    for (const auto step : group.StepTypes) {
      const auto* data = Find(mission.StepDatas, step, &GLDMissionStepConfigData::StepType);
      if (!data || (drawn -= data->Ratio) > 0) continue;
      chosen.insert(step);
      break;
    }
    // Groups that stand earlier come first: once three steps are chosen, the later ones aren't
    // drawn.
    if (chosen.size() == most) break;
  }
  return SortRandomSteps(chosen);
}

GLDMissionUnit::Steps GLDMissionUnit::GenerateRequestRandomSteps() const {
  auto pool = config.RandomStepPool;
  // Style is added to every random order at the end, so here it would only use up a draw.
  std::erase(pool, DIYStepType::Style);
  Random::Shared().Shuffle(pool);
  // Entries that stand twice may both be kept; the set below merges them, so fewer steps can come
  // out than were drawn.
  pool.resize(std::min(pool.size(), static_cast<size_t>(Random::Shared().Int(1, 3))));
  if (pool.empty()) {
    // Each item counts as one ticket for its step: with 30 stickers and 10 decorations, a sticker
    // step comes three times out of four. When there are neither, the order is for Style alone.
    Steps easy(ItemsOf(*workshop, DIYStepType::Sticker).size(), DIYStepType::Sticker);
    easy.resize(easy.size() + ItemsOf(*workshop, DIYStepType::Decoration).size(), DIYStepType::Decoration);
    if (!easy.empty()) pool.push_back(Random::Shared().Pick(easy));
  }
  std::set<DIYStepType> chosen(pool.begin(), pool.end());
  chosen.insert(DIYStepType::Style);
  return SortRandomSteps(chosen);
}

GLDMissionUnit::Steps GLDMissionUnit::SortRandomSteps(const std::set<DIYStepType>& chosen) const {
  Steps steps;
  // Walks the sequence rather than the set, which is sorted by the value of the enum. A step that
  // the sequence lacks is dropped.
  for (const auto step : config.StepSequence)
    if (chosen.contains(step)) steps.push_back(step);
  return steps;
}

DIYRequestContentStepData GLDMissionUnit::GenerateRequestContentStep(DIYStepType type, const std::string& garment,
                                                                     const std::string& wanted, bool onlyFree) const {
  const auto* item = Choose(ItemsOf(*workshop, type), wanted, onlyFree);
  // Without an item of its own the step refers to the garment, as Style and Cut do, and has no
  // fuzzy id.
  return item ? DIYRequestContentStepData{type, item->Id, item->FuzzyId} : DIYRequestContentStepData{type, garment, {}};
}

// Fills up to SceneStepMaxCount by priority: Style and Cut, the order's steps, a sticker for a
// beginner, Pattern or Custom, then chance. With a limit of 5 and an order for Paint alone, a
// practised player gets Pattern if the pool has it, and one random step.
std::vector<DIYStepType> GLDMissionUnit::GenerateSceneStepSequence(const DIYRequestContentData* order) const {
  std::set<DIYStepType> chosen{DIYStepType::Style, DIYStepType::Cut};
  auto pool = config.RandomStepPool;
  auto isFull = [&] { return static_cast<int>(chosen.size()) >= config.SceneStepMaxCount; };
  auto take = [&](DIYStepType step) {
    // Takes only what the pool still holds, and removes all copies. So the pool shrinks with each
    // random pick, and the loop below comes to an end.
    if (!isFull() && std::erase(pool, step)) chosen.insert(step);
  };

  if (order)
    for (auto& asked : order->StepDatas) {
      // Goes past the limit and the pool on purpose: an order's step must be there even when the
      // visit gets longer for it.
      chosen.insert(asked.StepType);
      std::erase(pool, asked.StepType);
    }
  // Stickers are the easiest thing to begin with.
  if (statistics.GetCount(GLDStatisticsCountType::CompleteDIY) == 0) take(DIYStepType::Sticker);
  take(order ? DIYStepType::Pattern : DIYStepType::Custom);
  while (!isFull() && !pool.empty()) take(Random::Shared().Pick(pool));
  return SortRandomSteps(chosen);
}

}  // namespace Game::GLD
