#include "game/social/gld_mission_unit.h"

#include <algorithm>

#include "engine/base/random.h"
#include "shell/load/lumo_data.h"

namespace Game::GLD {

using DIY::DIYStepType;

GLDMissionUnit::GLDMissionUnit(GLDStatisticsUnit& statistics) : statistics(statistics) {
  config = RezeZedi::LumoData::LoadFromJsonResource<GLDMissionUnitConfigData>("gld/gld_mission_config")
               .value_or(GLDMissionUnitConfigData());
}

std::vector<DIYStepType> GLDMissionUnit::GenerateSceneStepSequence(const DIY::Request::DIYRequestContentData* order) {
  std::set<DIYStepType> chosen{DIYStepType::Style, DIYStepType::Cut};
  std::vector<DIYStepType> pool = config.RandomStepPool;
  auto isFull = [&] { return static_cast<int>(chosen.size()) >= config.SceneStepMaxCount; };
  auto take = [&](DIYStepType step) {
    if (!isFull() && std::erase(pool, step)) chosen.insert(step);
  };

  if (order)
    for (auto& asked : order->StepDatas) {
      chosen.insert(asked.StepType);
      std::erase(pool, asked.StepType);
    }
  // Stickers are the easiest thing to begin with.
  if (statistics.GetCount(GLDStatisticsCountType::CompleteDIY) == 0) take(DIYStepType::Sticker);
  take(order ? DIYStepType::Pattern : DIYStepType::Custom);
  while (!isFull() && !pool.empty()) take(Engine::Random::Shared().Pick(pool));

  std::vector<DIYStepType> steps;
  for (auto step : config.StepSequence)
    if (chosen.contains(step)) steps.push_back(step);
  return steps;
}

}  // namespace Game::GLD
