#pragma once

#include "game/roles/catalogue/diy_config_data.h"

namespace Game::DIY::Request {

struct DIYRequestContentData;

/// Somebody who orders.
struct DIYRequestFollowerConfigData {
  std::string Id, IconAssetPath, BgAssetPath;

  BOOST_DESCRIBE_CLASS(DIYRequestFollowerConfigData, (), (Id, IconAssetPath, BgAssetPath), (), ())
};

struct DIYRequestToolConfigData {
  DIYStepType StepType = DIYStepType::None;
  std::string IconAssetPath;

  BOOST_DESCRIBE_CLASS(DIYRequestToolConfigData, (), (StepType, IconAssetPath), (), ())
};

struct DIYRequestTitleConfigData {
  /// `Text` is the text's key.
  std::string Id, Text;
  /// The text has a place for the kind of garment.
  bool ContainCategory = false;

  BOOST_DESCRIBE_CLASS(DIYRequestTitleConfigData, (), (Id, Text, ContainCategory), (), ())
};

/// Who orders, and what orders look like.
struct DIYRequestConfigData {
  std::vector<DIYRequestFollowerConfigData> FollowerDatas;
  std::vector<DIYRequestToolConfigData> ToolDatas;
  std::vector<DIYRequestTitleConfigData> TitleDatas;

  void Init();

  // None when there is none.
  const DIYRequestFollowerConfigData* GetFollowerData(const std::string& id) const;
  const DIYRequestToolConfigData* GetToolData(DIYStepType type) const;
  const DIYRequestTitleConfigData* GetTitleData(const std::string& id) const;

  /// What the follower says, in the player's language.
  std::string WordsOf(const DIYRequestContentData& order) const;

  BOOST_DESCRIBE_CLASS(DIYRequestConfigData, (), (FollowerDatas, ToolDatas, TitleDatas), (), ())
};

}  // namespace Game::DIY::Request
