#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/dates.h"
#include "game/guides/guide_key.h"
#include "shell/state/lumo_global_record_model.h"
#include "shell/state/lumo_root.h"

namespace Game {

/// Its names and their order are those of the rows that players have.
struct GameRecordData : Quarvel::IStateData {
  std::string appVersion = "0.0.0";
  /// The bag: small values of other features, by key.
  RezeZedi::RecordBag SaveStr;
  /// Steps of the first way through the game that were reported already.
  std::vector<int> ddnaFinishStep;
  std::map<std::string, int> sceneEntryTimes;
  bool isIntroFinished = false, isFTUEFinished = false;
  int gameFlowStep = 0;
  bool isRegisterNotifications = false, isGameShowedRateUs = false;

  // Nobody reads these any more. They stay in the row as they are.
  int totalTime = 0, totalSessionNum = 0, totalPurchaseNum = 0, isGodOrReset = 0, durationTime = 0,
      scene_entry_count = 0, homeGiftOpened = 0, homeGiftUsed = 0, homeGiftRemoved = 0, permissionRequestFlag = 0;
  bool firstRateUsByDance = false, firstMainEndRateUsUsed = false, firstMsgShowed = false,
       firstMsgTwoNextShowed = false, dailyInvitationShoed = true;
  std::string finishedPhotoGestureTips, firstEnterScenes, characterRecordData;
  Engine::DateTime dailyTime = Engine::DateTime::Now();
  std::vector<std::string> dressupAchievementsList, makeupAchievementsList, nailAchievementsList,
      leagueAchievementsList;
  std::vector<int> danceMovesAchievementsList;

  std::string GetStateName() const override { return "GameRecordState"; }
  std::string ToLogString() const override { return GetStateName() + ": id=" + appVersion; }

  BOOST_DESCRIBE_CLASS(GameRecordData, (Quarvel::IStateData),
                       (appVersion, totalTime, totalSessionNum, totalPurchaseNum, firstRateUsByDance,
                        finishedPhotoGestureTips, firstMainEndRateUsUsed, dailyTime, firstMsgShowed,
                        firstMsgTwoNextShowed, dailyInvitationShoed, firstEnterScenes, characterRecordData,
                        isGodOrReset, SaveStr, durationTime, scene_entry_count, homeGiftOpened, homeGiftUsed,
                        homeGiftRemoved, dressupAchievementsList, makeupAchievementsList, danceMovesAchievementsList,
                        nailAchievementsList, leagueAchievementsList, permissionRequestFlag, ddnaFinishStep,
                        sceneEntryTimes, isIntroFinished, isFTUEFinished, gameFlowStep, isRegisterNotifications,
                        isGameShowedRateUs),
                       (), ())
};

/// How far the player is in the game. Every step of hers is saved at once. Where she has been is only kept: who looks
/// around on one phone sends nothing over what she has played on another.
///
/// A new player is led through it step by step: 0 she makes her first garment, 1 the map takes up the first order, 2 she
/// dresses Lumo, 3 goes to a contest, 4 sews the order, 5 all is open.
class GameRecordStateModel : public RezeZedi::RecordBagModel<GameRecordData> {
 public:
  int GameFlowStep() const { return data->gameFlowStep; }
  void SetGameFlowStep(int value) { Set(data->gameFlowStep, value); }
  /// She knows her way.
  bool IsFTUEFinished() const { return data->isFTUEFinished; }
  void SetIsFTUEFinished(bool value) { Set(data->isFTUEFinished, value); }
  bool IsIntroFinished() const { return data->isIntroFinished; }
  void SetIsIntroFinished(bool value) { Set(data->isIntroFinished, value); }
  /// It isn't told to her on the map any more; her first garment may still be to come.
  bool KnowsStory() const { return IsIntroFinished() || !GetGuideEnable(GuideKey::Map_Story); }
  bool IsRegisterNotifications() const { return data->isRegisterNotifications; }
  void SetIsRegisterNotifications(bool value) { Set(data->isRegisterNotifications, value); }
  bool IsGameShowedRateUs() const { return data->isGameShowedRateUs; }
  void SetIsGameShowedRateUs(bool value) { Set(data->isGameShowedRateUs, value); }

  /// To be changed in place and then saved.
  std::vector<int>& DDNAFlowStep() { return data->ddnaFinishStep; }
  void SaveDDNAFlowStep() { Keep(); }

  void AddOneSceneEnter(const std::string& scene) {
    ++data->sceneEntryTimes[scene];
    Keep();
  }
  /// At least once.
  int GetSceneEnterTimes(const std::string& scene) {
    if (!data->sceneEntryTimes.contains(scene)) AddOneSceneEnter(scene);
    return data->sceneEntryTimes[scene];
  }

  // Hints that are given only once.
  bool GetGuideEnable(const std::string& key) const { return !Bag().GetBool(key); }
  void SetGuideFinished(const std::string& key) { SetData(key, true); }
  bool IsGuideOver() const { return !GetGuideEnable(GuideKey::Guide_Over); }
  void SetGuideOver() {
    SetGuideFinished(GuideKey::Guide_Over);
    RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoGlobalRecordModel>()->SetFirstTimeFlowOver(true);
  }

 private:
  template <class T>
  void Set(T& field, T value) {
    field = value;
    Save();
  }
};

}  // namespace Game
