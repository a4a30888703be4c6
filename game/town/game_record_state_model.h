/*
 * Defines the record that GameRecordStateModel keeps, with its defaults and its state name.
 */
#pragma once

#include <string>

#include "shell/state/record_bag_model.h"

namespace Game {

struct GameRecordData : Quarvel::IStateData {
  std::string appVersion = "0.0.0", SaveStr;

  std::string GetStateName() const override { return "GameRecordState"; }
  // A fresh record gives "GameRecordState: id=0.0.0"; SaveStr is left out of the log.
  std::string ToLogString() const override { return GetStateName() + ": id=" + appVersion; }

  BOOST_DESCRIBE_CLASS(GameRecordData, (Quarvel::IStateData), (appVersion, SaveStr), (), ())
};

/// How far the player is in the game.
class GameRecordStateModel : public RezeZedi::RecordBagModel<GameRecordData> {};

}  // namespace Game
