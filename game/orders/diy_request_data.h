#pragma once

#include "game/roles/catalogue/diy_config_data.h"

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
  std::string FollowerId;
  /// For all steps.
  int RewardLikes = 0;
  DIYSceneType SceneType = DIYSceneType::None;
  std::string TitleId;
  /// What kind of garment, by its text's key.
  std::string CategoryName;
  /// The garment was made to the end.
  bool isFinish = false;
  std::vector<DIYRequestContentStepData> StepDatas;

  /// The first of this type, or none.
  DIYRequestContentStepData* GetStepData(DIYStepType type);

  BOOST_DESCRIBE_CLASS(DIYRequestContentData, (),
                       (Id, FollowerId, RewardLikes, SceneType, TitleId, CategoryName, isFinish, StepDatas), (), ())
};

/// The open orders. They are kept in a file of their own.
struct DIYRequestData {
  /// Oldest first.
  std::vector<DIYRequestContentData> ContentDatas;
  int NextContentId = 1;
  /// The order that the player took into the workshop, -1 for none. Forgotten when the game ends.
  int ProcessingContentId = -1;

  void Init();
  bool SaveData() const;

  // None when there is none. Good until orders come or go.
  DIYRequestContentData* GetContentData(int id);
  DIYRequestContentData* CurrContentData() { return GetContentData(ProcessingContentId); }
  /// One whose id is taken is refused.
  void AddContentData(DIYRequestContentData order);
  void RemoveContentData(int id);

  BOOST_DESCRIBE_CLASS(DIYRequestData, (), (ContentDatas, NextContentId), (), ())
};

}  // namespace Game::DIY::Request
