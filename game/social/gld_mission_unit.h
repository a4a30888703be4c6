#pragma once

#include <set>

#include "game/orders/diy_request_config_data.h"
#include "game/orders/diy_request_data.h"
#include "game/social/gld_like_unit.h"

namespace Game::GLD {

/// A step that a scripted order may ask for: with an item, or with any when it names none.
struct GLDMissionStepConfigData {
  DIY::DIYStepType StepType = DIY::DIYStepType::None;
  std::string SpecifiedId;
  /// In percent, among the steps of its group.
  int Ratio = 0;

  BOOST_DESCRIBE_CLASS(GLDMissionStepConfigData, (), (StepType, SpecifiedId, Ratio), (), ())
};

/// An order that is always the same, or nearly so.
struct GLDMissionConfigData {
  /// Of the order.
  int Id = 0;
  /// None for any.
  DIY::DIYSceneType SpecifiedSceneType = DIY::DIYSceneType::None;
  /// Asks for no special piece.
  bool OnlyFree = false;
  std::vector<GLDMissionStepConfigData> StepDatas;

  BOOST_DESCRIBE_CLASS(GLDMissionConfigData, (), (Id, SpecifiedSceneType, OnlyFree, StepDatas), (), ())
};

/// Steps of which a scripted order asks for one at most.
struct GLDMissionStepGroupConfig {
  std::vector<DIY::DIYStepType> StepTypes;

  BOOST_DESCRIBE_CLASS(GLDMissionStepGroupConfig, (), (StepTypes), (), ())
};

struct GLDMissionUnitConfigData {
  /// Of a visit to the workshop.
  int SceneStepMaxCount = 0;
  /// The order in which steps are made; others are left out.
  std::vector<DIY::DIYStepType> StepSequence;
  /// What is drawn from; an entry that stands twice is twice as likely.
  std::vector<DIY::DIYSceneType> RandomScenePool;
  std::vector<DIY::DIYStepType> RandomStepPool;
  std::vector<GLDMissionStepGroupConfig> MissionStepGroups;
  std::vector<GLDMissionConfigData> MissionDatas;

  BOOST_DESCRIBE_CLASS(GLDMissionUnitConfigData, (),
                       (SceneStepMaxCount, StepSequence, RandomScenePool, RandomStepPool, MissionStepGroups,
                        MissionDatas),
                       (), ())
};

/// Thinks up what there is to do in the workshop.
class GLDMissionUnit {
 public:
  GLDMissionUnit(GLDStatisticsUnit& statistics, GLDLikeUnit& likes, GLDMissionUnitConfigData config)
      : statistics(statistics), likes(likes), config(std::move(config)) {}

  /// What a follower wants. The first orders are scripted, the others left to chance.
  DIY::Request::DIYRequestContentData GenerateRequestContent(int id, const std::string& followerId) const;
  /// All that it asks for is still to be had.
  bool CanBeSewn(const DIY::Request::DIYRequestContentData& order) const;
  /// The steps of one visit, with those that an order asks for.
  std::vector<DIY::DIYStepType> GenerateSceneStepSequence(const DIY::Request::DIYRequestContentData* order) const;

 private:
  using Steps = std::vector<DIY::DIYStepType>;

  Steps GenerateRequestMissionSteps(const GLDMissionConfigData& mission) const;
  Steps GenerateRequestRandomSteps() const;
  /// In the order in which they are made.
  Steps SortRandomSteps(const std::set<DIY::DIYStepType>& chosen) const;
  DIY::Request::DIYRequestContentStepData GenerateRequestContentStep(DIY::DIYStepType type, const std::string& garment,
                                                                     const std::string& wanted, bool onlyFree) const;

  GLDStatisticsUnit& statistics;
  GLDLikeUnit& likes;
  GLDMissionUnitConfigData config;

  Inject<DIY::DIYConfigData> workshop;
  Inject<DIY::Request::DIYRequestConfigData> requests;
};

}  // namespace Game::GLD
