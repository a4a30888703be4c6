/*
 * Looks up an event's end and prizes by its id, and writes the records as text for the log. An
 * unknown id is no error: it gives a default date or an empty list.
 */
#include "framework/net/timed_events/event_config_model.h"

#include <algorithm>
#include <functional>

#include "framework/util/string_extensions.h"

namespace Quarvel {

// The prize may be null, and then leaves its place in the text empty.
std::string EventPrizeData::ToString() const {
  return fmt::format("[EventPrizeData: ItemId={}, Value={}]", prize ? prize->ToString() : "", value);
}

std::string EventConfigData::ToLogString() const {
  return fmt::format(
      "EventConfigData: Id: {}, Name: {}, Description: {}, ObjectiveId: {}, StartTime: {}, EndTime: {}, "
      "\n\t\t\tLevels: {}, AffinityItems: {}, Rank Prizes: {}, Progression Prizes: {}, Assets: {}, "
      "Properties:{}",
      id, name, description, objectiveId, Engine::ToText(startTime), Engine::ToText(endTime), ArrayString(levels),
      ArrayString(affinityItems), ArrayString(rankPrizes), ArrayString(progressionPrizes), ArrayString(assets),
      ArrayString(properties));
}

Engine::DateTime EventConfigModel::GetEventEndDate(const std::string& id) const {
  const auto event = Find(configs, id);
  return event ? event->endTime : Engine::DateTime();
}

std::vector<std::shared_ptr<EventPrizeData>> EventConfigModel::GetRankPrizes(const std::string& id) const {
  const auto event = Find(configs, id);
  // This is a copy of the list, so sorting it leaves the order in the config alone. The entries
  // themselves are shared and must not be null, since the sort reads their values.
  auto prizes = event ? event->rankPrizes : std::vector<std::shared_ptr<EventPrizeData>>();
  std::ranges::stable_sort(prizes, {}, &EventPrizeData::value);
  return prizes;
}

std::vector<std::shared_ptr<EventPrizeData>> EventConfigModel::GetProgressionPrizes(const std::string& id) const {
  const auto event = Find(configs, id);
  auto prizes = event ? event->progressionPrizes : std::vector<std::shared_ptr<EventPrizeData>>();
  // Here the greatest value leads: 10, 30, 20 becomes 30, 20, 10. Equal values keep the order of
  // the config.
  std::ranges::stable_sort(prizes, std::greater(), &EventPrizeData::value);
  return prizes;
}

}  // namespace Quarvel
