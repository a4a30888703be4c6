#pragma once

#include <optional>
#include <string>

#include "framework/data/state_model.h"
#include "shell/state/record_bag.h"

namespace Game {

struct GameRecordData : Quarvel::IStateData {
  std::string appVersion = "0.0.0", SaveStr;

  std::string GetStateName() const override { return "GameRecordState"; }
  std::string ToLogString() const override { return GetStateName() + ": id=" + appVersion; }

  BOOST_DESCRIBE_CLASS(GameRecordData, (Quarvel::IStateData), (appVersion, SaveStr), (), ())
};

/// How far the player is in the game: a bag of values by key. Every change is saved at once.
class GameRecordStateModel : public Quarvel::StateModel<GameRecordData> {
 public:
  bool HasKey(const std::string& key) const { return Bag().HasKey(key); }
  int GetInt(const std::string& key) const { return Bag().GetInt(key); }
  void SetData(const std::string& key, int value);

 protected:
  void PerformAfterSync() override { bag.reset(); }

 private:
  RezeZedi::RecordBag& Bag() const;

  mutable std::optional<RezeZedi::RecordBag> bag;
};

}  // namespace Game
