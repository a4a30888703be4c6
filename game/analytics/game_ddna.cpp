#include "game/analytics/game_ddna.h"

#include "engine/base/log.h"

namespace Game::DDNA {

using Engine::Log;

std::string DDNADefine::DDNASceneName(LumoSceneID scene, DIY::DIYSceneType garment) {
  switch (scene) {
    case LumoSceneID::CoverPage: return "Cover";
    case LumoSceneID::Map: return "Map";
    case LumoSceneID::Makeup: return "Makeup";
    case LumoSceneID::Hairsalon: return "HairSalon";
    case LumoSceneID::Contest: return "Contest";
    case LumoSceneID::DressupDesigner: return "Dressup";
    case LumoSceneID::Intro: return "Intro";
    case LumoSceneID::Video: return "Video";
    case LumoSceneID::DIY:
      switch (garment) {
        case DIY::DIYSceneType::Top: return "DiyTop";
        case DIY::DIYSceneType::Bottom: return "DiyBottom";
        case DIY::DIYSceneType::Dress: return "DiyDress";
        default: return "ERROR";
      }
    default: return "ERROR";
  }
}

void GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType step, const std::string& click) {
  Log::Info("tutorialStepCompleted {} {}", static_cast<int>(step), click);
}

void GameDDNASceneDataBase::EnterInfo(const std::string& entryType, bool incentive) {
  Log::Info("next entry {} {}", entryType, incentive);
}

void GameDDNASceneEnterData::LunchDDNA(LumoSceneID scene, DIY::DIYSceneType garment) {
  Log::Info("sceneEntered {}", DDNADefine::DDNASceneName(scene, garment));
}

void GameDDNASceneExitData::LunchDDNA(const std::string& location, const DDNASceneStep& step) {
  Log::Info("sceneExit {} {}/{} {}/{}", location, step.finishedSteps, step.totalSteps, step.finishedRVSteps,
            step.totalRVSteps);
}

void GameDDNAMissionStartData::LunchDDNA(int orderId, const std::vector<std::string>& contentIds) {
  Log::Info("missionStarted {} [{}]", orderId, fmt::join(contentIds, ", "));
}

void GameDDNAMissionEndData::LunchDDNAFactory(bool finished, int orderId,
                                              const std::vector<std::string>& usedContentIds) {
  Log::Info("missionEnded {} {} [{}]", orderId, finished, fmt::join(usedContentIds, ", "));
}

}  // namespace Game::DDNA
