#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/image.h"
#include "game/contest/contest_animation_data.h"
#include "game/contest/contest_data.h"
#include "game/scenes/game_generic_scene_base.h"
#include "game/scenes/leave_question.h"
#include "game/social/gld_vote_unit.h"

namespace Quarvel {
class IRateUsService;
}

namespace RezeZedi {
class LumoRoleEntity;
struct LumoSceneInitFinishSignal;
}

namespace Game {

/// Leads the player through a contest: she chooses a stage, poses, makes a photo pretty, votes for others and hears how
/// she did.
class ContestSceneManager : public GameGenericSceneBase {
 public:
  void EnterNextScene() override;
  /// For those who make the game: the keys A and B photograph the interface.
  void OnUpdate() override;

  // For the screens of its steps.
  /// One more of them is done, for the statistics.
  void OnNextStep();
  /// What the buttons of a screen do.
  RezeZedi::ButtonTable& Buttons() { return buttons; }
  /// A painted room behind the screen; without one the stage is seen.
  void ShowRoom(const std::string& picture);
  Engine::Camera& MainCamera() const { return *mainCamera; }
  RezeZedi::LumoRoleEntity* Lumo() const { return CurRole(); }
  void ChangeStep(ContestStep step);
  /// All votes are given, or she has enough of them: the contest counts, however she leaves from now on.
  void OnFinishGame();
  /// What the votes brought has arrived.
  void EndVote();
  /// A pop-up that opened now would lie over the next scene, and wait for this one.
  bool IsLeaving() const { return isLeaving; }

  /// How it ended for her.
  GLD::GLDVoteResultData Result;

 protected:
  void initCharacter() override;
  void cleanCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void PlayEnd() override;
  void OnLoadingStart(LumoSceneID) override { isLeaving = true; }
  void OnPopupClose(const std::string& key) override;
  bool OnBackButtonPress() override;
  /// Asks first when her photos would be lost.
  void OnBackButtonClick() override;
  void DDNASceneExit() override;
  void AddListeners() override;

 private:
  /// Behind the loading picture, for a result that she has still to be shown.
  void PhotographAwaited();
  void OnSelectStage(const ContestStageInfo& stage);
  void ChangeToCatWalk();
  void LoadStage();
  /// She holds her phone only in poses that need it.
  void OnPose(const LMAnimationData& pose);
  void OnChangeToFilter();
  /// As she looks today, for all who show her from now on. The room before her hides her.
  Routine SnapshotRoleAvatar();
  void OnUploading();
  /// Asks for stars if there is reason to, and leads her home.
  void AfterRanking();
  /// Once, and a moment later, so that the button can be seen going down.
  void OnceThen(const char* key, std::function<void()> then);

  Ref<Engine::Object> SceneParent, m_SceneUIPreant, phone;
  Ref<Engine::Image> room;
  Ref<Engine::Camera> mainCamera;

  /// Comes with the scene, so that its pictures are read while the player waits for that.
  std::shared_ptr<Engine::Object> firstScreen;
  Ref<Engine::Object> curStepTemplate;
  std::shared_ptr<ContestAnimationData> contestAnimData;
  int finishStepCount = 0;
  bool isVoted = false, isLeaving = false, hadMultiTouch = false;
  /// Something that she has chosen is about to come.
  RoutineHandle changing;
  LeaveQuestion question;

  Inject<ContestData> contestData;
  Inject<Quarvel::IRateUsService> rateUsService;
  Inject<RezeZedi::LumoSceneInitFinishSignal> sceneInitFinished;

  BOOST_DESCRIBE_CLASS(ContestSceneManager, (GameGenericSceneBase), (), (),
                       (SceneParent, m_SceneUIPreant, room, mainCamera, phone, firstScreen))
};

}  // namespace Game
