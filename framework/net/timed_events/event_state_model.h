#pragma once

#include "framework/data/shared_state_model.h"

namespace Quarvel {

/// The player's part in an event.
struct EventStateData : ISharedData {
  std::string id;
  int score = 0, progressionIndex = 0;
  std::string playerName;
  int bucket = 0;
  bool isConcluded = false;

  std::string GetTableName() const override { return "event_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(EventStateData, (ISharedData), (id, score, progressionIndex, playerName, bucket, isConcluded),
                       (), ())
};

// Both carry the event's id.
struct EventEndedSignal : Signal<std::string> {};
struct EventConcludedSignal : Signal<std::string> {};

class EventStateModel : public SharedStateModel<EventStateData> {
 public:
  /// Whatever she hasn't closed yet.
  std::vector<std::shared_ptr<EventStateData>> GetUnConcludedEvents() const;
  /// So is one that she never joined.
  bool IsConcluded(const std::string& id) const;
  // 0 without a part in it.
  int GetEventScore(const std::string& id) const;
  int GetPlayerBucket(const std::string& id) const;

  bool SaveEvent(const EventStateData& event) { return Save(event); }
  /// Closes an event for the player, once.
  void SetConcluded(const std::string& id);

 private:
  Inject<EventConcludedSignal> eventConcludedSignal;
};

}  // namespace Quarvel
