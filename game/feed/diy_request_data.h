#pragma once

#include <optional>

#include "game/workshop/diy_config_data.h"

/// What followers order.
namespace Game::DIY::Request {

/// A step of the workshop that an order asks for, and with what.
struct DIYRequestContentStepData {
  DIYStepType StepType = DIYStepType::None;
  /// The item, and the name by which others of its kind will do as well.
  std::string ContentId, FuzzyId;
  bool IsFinished = false;

  BOOST_DESCRIBE_CLASS(DIYRequestContentStepData, (), (StepType, ContentId, FuzzyId, IsFinished), (), ())
};

struct DIYRequestContentData {
  int Id = 0;
  DIYSceneType SceneType = DIYSceneType::None;
  std::vector<DIYRequestContentStepData> StepDatas;
  /// The garment was made to the end.
  bool isFinish = false;

  BOOST_DESCRIBE_CLASS(DIYRequestContentData, (), (Id, SceneType, StepDatas, isFinish), (), ())
};

}  // namespace Game::DIY::Request
