#include "framework/net/timed_events/event_config_model.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string EventPrizeData::ToString() const {
  return fmt::format("[EventPrizeData: ItemId={}, Value={}]", prize ? prize->ToString() : "", value);
}

std::string EventConfigData::ToLogString() const { return "EventConfigData: " + Engine::ToJson(*this); }

Engine::DateTime EventConfigModel::GetEventEndDate(const std::string& id) const {
  const auto event = Find(configs, id);
  return event ? event->endTime : Engine::DateTime();
}

}  // namespace Quarvel
