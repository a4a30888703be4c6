#pragma once

#include "framework/data/config_model.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class AchievementsConfigModel;
class CategoryConfigModel;
class ConnectionHandler;
class GeneralParameterConfigModel;
class ItemConfigModel;
class LeaderboardConfigModel;
class RankConfigModel;
class TextConfigModel;

/// Copies the game's configuration to its server, which then hands out the same. A tool for those who make the game: it
/// works in development builds, in a scene that has "Upload" in its name.
class UploadConfig : public MainView {
 public:
  /// All tables that the server knows. A button of the scene calls it.
  void OnUploadClick();
  /// Each row by itself, side by side. A record may say what the server calls its table.
  template <class T>
  void UploadConfigModel(const ConfigModel<T>& model) {
    std::string table;
    if constexpr (requires { T().GetServerTableName(); }) table = T().GetServerTableName();
    else table = AdjustTableToServerTableName(T().GetTableName());
    for (const auto& row : model.GetAllConfigs()) Upload(table, *row, Engine::ToJson(*row));
  }

  /// There the game and its server don't talk.
  static bool IsUploadScene();
  /// "ItemGroup" for "item_group_config".
  static std::string AdjustTableToServerTableName(std::string table);

 private:
  void Upload(const std::string& table, const IConfigData& row, const std::string& json);

  Inject<ConnectionHandler> connectionHandler;
  Inject<ItemConfigModel> itemConfigModel;
  Inject<AchievementsConfigModel> achievementsConfigModel;
  Inject<LeaderboardConfigModel> leaderboardConfigModel;
  Inject<GeneralParameterConfigModel> generalParametersConfigModel;
  Inject<CategoryConfigModel> categoryConfigModel;
  Inject<TextConfigModel> textConfigModel;
  Inject<RankConfigModel> rankConfigModel;

  BOOST_DESCRIBE_CLASS(UploadConfig, (MainView), (OnUploadClick), (), ())
};

}  // namespace Quarvel
