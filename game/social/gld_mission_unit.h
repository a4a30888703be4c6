#pragma once

#include "game/feed/diy_request_data.h"
#include "game/social/gld_statistics_unit.h"

namespace Game::GLD {

struct GLDMissionUnitConfigData {
  /// Of a visit to the workshop.
  int SceneStepMaxCount = 0;
  /// The order in which steps are made; others are left out.
  std::vector<DIY::DIYStepType> StepSequence, RandomStepPool;

  BOOST_DESCRIBE_CLASS(GLDMissionUnitConfigData, (), (SceneStepMaxCount, StepSequence, RandomStepPool), (), ())
};

/// Thinks up what there is to do in the workshop.
class GLDMissionUnit {
 public:
  explicit GLDMissionUnit(GLDStatisticsUnit& statistics);

  /// The steps of one visit, with those that an order asks for.
  std::vector<DIY::DIYStepType> GenerateSceneStepSequence(const DIY::Request::DIYRequestContentData* order);

 private:
  GLDStatisticsUnit& statistics;
  GLDMissionUnitConfigData config;
};

}  // namespace Game::GLD
