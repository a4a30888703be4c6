#pragma once

#include <boost/describe/enum.hpp>

#include <string>

#include "shell/state/record_bag_model.h"

namespace RezeZedi {

/// Which half of a comparison the player belongs to.
enum class GPType { None, Test_A, Test_B };
BOOST_DESCRIBE_ENUM(GPType, None, Test_A, Test_B)

struct LumoGlobalRecordData : Quarvel::IStateData {
  int mGameDuration = 0, mSessionNumber = 0;
  bool mFirstTimeFlowOver = false;
  int mFunnelSceneCount = 0;
  GPType curLocalGpType = GPType::None, curGpType = GPType::None;
  RecordBag SaveStr;

  std::string GetStateName() const override { return "LumoRecordState"; }
  std::string ToLogString() const override { return GetStateName(); }

  BOOST_DESCRIBE_CLASS(LumoGlobalRecordData, (Quarvel::IStateData),
                       (mGameDuration, mSessionNumber, mFirstTimeFlowOver, mFunnelSceneCount, curLocalGpType, curGpType,
                        SaveStr),
                       (), ())
};

/// The studio's own record of the player: how long and how often she has played.
class LumoGlobalRecordModel : public RecordBagModel<LumoGlobalRecordData> {
 public:
  /// Whole minutes.
  int GameDuration() const { return data->mGameDuration; }
  void SetGameDuration(int value) { Set(data->mGameDuration, value); }
  /// How often the game was started.
  int SessionNumber() const { return data->mSessionNumber; }
  void SetSessionNumber(int value) { Set(data->mSessionNumber, value); }
  bool FirstTimeFlowOver() const { return data->mFirstTimeFlowOver; }
  void SetFirstTimeFlowOver(bool value) { Set(data->mFirstTimeFlowOver, value); }
  int FunnelSceneCount() const { return data->mFunnelSceneCount; }
  void SetFunnelSceneCount(int value) { Set(data->mFunnelSceneCount, value); }
  /// The second is this device's own choice.
  GPType CurGPType() const { return data->curGpType; }
  void SetCurGPType(GPType value) { Set(data->curGpType, value); }
  GPType CurLocalGPType() const { return data->curLocalGpType; }
  void SetCurLocalGPType(GPType value) { Set(data->curLocalGpType, value); }

 private:
  template <class T>
  void Set(T& field, T value) {
    field = value;
    Save();
  }
};

}  // namespace RezeZedi
