/*
 * Builds the messages about steps, scenes, missions and videos and passes them to Send, which
 * drops them when there is no context. What must last between calls lies in variables of this
 * namespace. EnterInfo has to run before the scene it leads to is entered, and also before the old
 * scene's exit is told, because the exit reads both the previous and the newest entry. A mission's
 * start keeps its wishes until the mission's end has used and cleared them.
 */
#include "game/analytics/game_ddna.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "game/analytics/flow_steps.h"
#include "game/data/game_record_state_model.h"
#include "game/data/game_scene.h"

namespace Game::DDNA {

using Quarvel::Data::DataObject;
using RezeZedi::LumoRoot;

namespace {

/// How the player came to a scene, and whether something led her there.
struct Entry {
  // Stands as the entry type until the first EnterInfo replaces it.
  std::string type = "GameStart";
  bool incentive = false;
};
// The newest entry and the one before it; older ones are lost.
Entry currentEnter, frontEnter;
LumoSceneID currentSceneID = LumoSceneID::CoverPage;
DIY::DIYSceneType currentDIYID = DIY::DIYSceneType::None;
/// What the order that is being sewn wants.
std::vector<std::string> totalTypes;

std::string SceneName() { return DDNADefine::DDNASceneName(currentSceneID, currentDIYID); }

bool HasGame() { return LumoRoot::Context() != nullptr; }

void Send(const char* name, const DataObject& parameters) {
  using namespace Quarvel::Analytics;
  if (HasGame())
    LumoRoot::GetInstance<IAnalyticsService>()->LogEvent(ANALYTICS_TARGET_DELTA_DNA, name, parameters, false);
}

// Gives 0 without a context.
int EnterTimes(const std::string& scene) {
  return HasGame() ? LumoRoot::GetInstance<GameRecordStateModel>()->GetSceneEnterTimes(scene) : 0;
}

constexpr const char* objectiveNames[] = {"firstObjective", "secondObjective", "thirdObjective"};

/// Three wishes are told by name; all are counted.
DataObject MissionParameters(int orderId) {
  const std::string id = std::to_string(orderId);
  DataObject parameters{{"isTutorial", false}, {"missionID", id}, {"missionName", id}};
  // With two wishes the third objective is sent as the text "NULL". A fourth wish gets no field of
  // its own and shows only in the totals the callers add.
  for (size_t i = 0; i < std::size(objectiveNames); ++i)
    parameters.Add(objectiveNames[i], i < totalTypes.size() ? totalTypes[i] : "NULL");
  return parameters;
}

}  // namespace

// For the DIY scene the garment's name is appended. Without a garment the name of the None scene
// is used; that inner call returns at the check above, so it goes only one level deep.
std::string DDNADefine::DDNASceneName(LumoSceneID scene, DIY::DIYSceneType garment) {
  const std::string name(GameScene::Of(scene).countedAs);
  if (scene != LumoSceneID::DIY) return name;
  return garment == DIY::DIYSceneType::None ? DDNASceneName(LumoSceneID::None) : name + Engine::NameOf(garment);
}

// Tells a step at most once, by the numbers kept in the game record. A mandatory step also marks
// all lower numbers: if Start_button (4) comes first, 0 to 3 are added and those steps are never
// sent. An optional step marks only itself, so after Age_gate_skip (3) the steps 1 and 2 can still
// be told.
void GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType type, const std::string& click) {
  const auto* step = FlowStep(type);
  if (!step || !HasGame()) return;
  auto record = LumoRoot::GetInstance<GameRecordStateModel>();
  // This is a reference to the record's own list, so the additions below are what SaveDDNAFlowStep
  // finds.
  auto& reached = record->DDNAFlowStep();
  const int id = static_cast<int>(type);
  const auto isReached = [&](int number) { return std::ranges::find(reached, number) != reached.end(); };
  if (isReached(id)) return;
  reached.push_back(id);
  // What she has passed untold is never told late.
  if (!step->isOptional)
    for (int earlier = 0; earlier < id; ++earlier)
      if (!isReached(earlier)) reached.push_back(earlier);
  record->SaveDDNAFlowStep();

  DataObject parameters{{"stepType", step->isOptional ? "optional" : "mandatory"},
                        {"tutorialStepiD", id},
                        {"tutorialStepName", step->name}};
  if (!click.empty()) parameters.Add("tutorialStepClick", click);
  Send("tutorialStepCompleted", parameters);
}

// Moves the newest entry back by one. After "a" and then "b", an exit reports "a" as its entryType
// and "b" as its exitType.
void GameDDNASceneDataBase::EnterInfo(const std::string& entryType, bool incentive) {
  frontEnter = std::exchange(currentEnter, Entry{entryType, incentive});
}

void GameDDNASceneEnterData::LunchDDNA(LumoSceneID scene, DIY::DIYSceneType garment) {
  // Scene and garment are set before sending because SceneName reads them; they also serve the
  // later exit and rvWatched messages.
  currentSceneID = scene;
  currentDIYID = garment;
  Send("sceneEntered", {{"entryType", currentEnter.type},
                        {"incentive", currentEnter.incentive ? 1 : 0},
                        {"sceneID", EnterTimes(SceneName())},
                        {"sceneName", SceneName()},
                        {"sceneStatus", "unlocked"}});
}

void GameDDNASceneExitData::LunchDDNA(const std::string& location, const DDNASceneStep& step) {
  DataObject parameters{{"entryType", frontEnter.type},
                        {"exitType", currentEnter.type},
                        {"incentive", currentEnter.incentive ? 1 : 0},
                        {"location", location},
                        {"sceneID", EnterTimes(SceneName())},
                        {"sceneName", SceneName()}};
  // Leaves out both fields of a pair when its total is zero or less, so a default DDNASceneStep
  // adds none.
  const auto add = [&](int finished, int total, const char* finishedName, const char* totalName) {
    if (total <= 0) return;
    parameters.Add(finishedName, finished);
    parameters.Add(totalName, total);
  };
  add(step.finishedSteps, step.totalSteps, "completedSteps", "totalSteps");
  add(step.finishedRVSteps, step.totalRVSteps, "completedRVSteps", "totalRVSteps");
  parameters.Add("sceneStatus", "unlocked");
  Send("sceneExit", parameters);
}

void GameDDNAMissionStartData::LunchDDNA(int orderId, const std::vector<std::string>& contentIds) {
  // Must come before MissionParameters, which reads the wishes from here.
  totalTypes = contentIds;
  auto parameters = MissionParameters(orderId);
  parameters.Add("totalObjectives", totalTypes.size());
  Send("missionStarted", parameters);
}

void GameDDNAMissionEndData::LunchDDNAFactory(bool finished, int orderId,
                                              const std::vector<std::string>& usedContentIds) {
  auto parameters = MissionParameters(orderId);
  for (size_t i = 0; i < std::size(objectiveNames); ++i) {
    const bool isUsed =
        i < totalTypes.size() && std::ranges::find(usedContentIds, totalTypes[i]) != usedContentIds.end();
    parameters.Add(std::string(objectiveNames[i]) + "Completed", isUsed ? 1 : 0);
  }
  parameters.Add("totalObjectives", totalTypes.size());
  parameters.Add("totalObjectivesCompleted", usedContentIds.size());
  // Only the numbers are compared: three used ids for three wishes count as complete. The exchange
  // empties the wishes even for an abandoned mission, so it has to follow the lines above that
  // still read them.
  const bool isComplete = usedContentIds.size() == std::exchange(totalTypes, {}).size();
  Send(!finished ? "missionAbandoned" : isComplete ? "missionCompleted" : "missionFailed", parameters);
}

void GameDDNARVShow::LunchDDNA(const std::string& placement) { Send("rvImpression", {{"location", placement}}); }

void GameDDNARVWatch::LunchDDNA(const std::string& placement) {
  Send("rvWatched", {{"location", placement},
                     {"rvOrigin", SceneName()},
                     {"sourceItem", SceneName() + "_" + placement},
                     {"softCurrencyBalance", 0}});
}

}  // namespace Game::DDNA
