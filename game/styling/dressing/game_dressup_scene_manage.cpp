/*
 * Runs the scene in which a character is dressed from a shelf of pieces, seen by a camera that the
 * player can drag and pinch. Opening a tab sets the locks, fills the shelf and moves the camera;
 * tapping a piece changes her dress, then brings marks, animation and camera into line with it.
 * Both paths lean on `m_CurCategory`, which also decides how near the camera may come. MoveCamera
 * glides to a place while PutCamera sets one directly, so gestures that move the camera cancel its
 * running tween first.
 */
#include "game/styling/dressing/game_dressup_scene_manage.h"

#include "engine/base/random.h"
#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_data.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game {

LUMO_CLASS(GameDressupSceneManage);

using DDNA::GameDDNAFlowStepData;
using Engine::GesturePhase;
using Engine::Random;
using RezeZedi::LumoLockType;
using RezeZedi::LumoShelfItem;

namespace {

/// Stands with her weight on one leg, then on the other.
struct DressupAnimationData : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override {
    return LMAnimationData{Random::Shared().Real() > 0.5f ? "standby" : "standby02"};
  }
};

// Goes by the id alone: "diy" may stand anywhere in it.
bool IsOwnDesign(const std::string& itemId) { return itemId.find("diy") != std::string::npos; }

/// What flies around her when she puts it on. None for hats and bags.
const char* EffectOf(const std::string& itemId) {
  constexpr std::pair<const char*, const char*> effects[] = {
      {"dress", "Particle_suit"},
      {"diy", "Particle_suit"},
      {"top", "Particle_top"},
      {"bottom", "particle_bottom"},
      {"sock", "particle_bottom"},
      {"shoe", "Particle_shoes"},
      {"necklace", "Particle_accessories"},
      {"earring", "Particle_accessories"},
      {"glasses", "Particle_accessories"},
  };
  // The first word found in the id wins, so the order of the table matters for an id that holds
  // two of them.
  for (auto& [word, effect] : effects)
    if (itemId.find(word) != std::string::npos) return effect;
  return nullptr;
}

}  // namespace

void GameDressupSceneManage::AddListeners() {
  StylingSceneBase::AddListeners();
  // She has seen the way on.
  down->AddListener(this, [this](const Engine::FingerEvent&) {
    if (isDressedDiy && guide) guide->HideHandClick();
  });
}

void GameDressupSceneManage::initCharacter() {
  StylingSceneBase::initCharacter();
  m_MainCamera->GetObject().SetLocalPosition(FarPos());
  auto* role = CurRole();
  if (!role) return;
  role->GetObject().SetActive(true);
  role->GetObject().SetLocalPosition(place->Position());
  auto& moves = role->Animation();
  moves.BeginScene("dress_player_animator", std::make_shared<DressupAnimationData>());
  moves.Play("standby");
  if (auto* shadow = role->Shadow()) shadow->EnableFollowFreezeY(0.003f);
  // Beside what she has sewn herself a new player sees something that she has not.
  isLent = IsFirstVisit();
  // This piece is only tried on. Unless a tap changes her dress, cleanCharacter puts the saved one
  // back.
  if (isLent) role->Dress()->TryOn({"dress_001_001"});
}

void GameDressupSceneManage::initUI() {
  StylingSceneBase::initUI();
  m_BackButton->SetActive(gameRecordStateModel->IsFTUEFinished());

  // Locks and listeners are in place before SetTabs, so that nothing the shelf announces from then
  // on is missed.
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Tapped.AddListener(this, &GameDressupSceneManage::OnItem);
  shelf->things->Shown.AddListener(this, &GameDressupSceneManage::OnItemShown);
  shelf->Opened.AddListener(this, &GameDressupSceneManage::OnCategory);
  std::vector<RezeZedi::LumoShelfTab> tabs;
  for (auto& category : dressupCategories) {
    RezeZedi::LumoShelfTab tab;
    tab.tab = {.id = std::string(category.CategoryID),
               .icons = {category.m_IconNormalPath, category.m_IconSelectedPath},
               .itemTemplate = "prefabs/Dressup_Category"};
    tab.itemTemplate = "prefabs/Dressup_Item";
    tabs.push_back(std::move(tab));
  }
  shelf->SetTabs(std::move(tabs));
}

void GameDressupSceneManage::PlayStart() {
  StylingSceneBase::PlayStart();
  // DDNASceneExit compares with this list to find what is new on her.
  if (CurRole()) _StartRoleItems = CurRole()->Dress()->GetAllDressIds();
  StartRoutine(PointAtOwnDesign(0));
}

void GameDressupSceneManage::cleanCharacter() {
  if (auto* role = CurRole()) {
    // Asks the flag and not IsFirstVisit(), since EnterNextScene may have moved the flow step on
    // by now.
    if (isLent) role->Dress()->WearSaved();
    role->Animation().EndScene();
    if (auto* shadow = role->Shadow()) shadow->EnableFollowFreezeY(0.01f);
  }
  StylingSceneBase::cleanCharacter();
}

// Without a character, a wardrobe or the "common" holder the list is empty, and the tab simply
// shows nothing.
RezeZedi::RoleDressItems GameDressupSceneManage::OffersOf(const std::string& category) const {
  const auto* wardrobe = CurRole() ? CurRole()->Dress()->DressHolder() : nullptr;
  const auto* offers = wardrobe ? wardrobe->GetSceneHolder("common") : nullptr;
  return offers ? offers->GetItemHolders(category) : RezeZedi::RoleDressItems();
}

void GameDressupSceneManage::SetTermsOf(const std::string& category) {
  // Where the category has a lock of its own, none of its pieces gets one besides. The category
  // must be in the table, as the result of Find is used unchecked.
  const bool allFree = LumoDressupCategoryData::Find(category)->LockType != LumoLockType::Non;
  int place = 0;
  for (auto* offer : OffersOf(category)) {
    // Counted from 0, the places 1, 4, 7 and so on are locked: the second of every three. This
    // writes into the offers themselves, where ItemsOf and OnItem read it later.
    offer->lockType = !allFree && place % 3 == 1 ? LumoLockType::RV : LumoLockType::Non;
    offer->order = place++;
  }
}

std::vector<LumoShelfItem> GameDressupSceneManage::ItemsOf(const std::string& category) const {
  std::vector<LumoShelfItem> items;
  if (category == "diy") {
    // Designs that the asset configuration doesn't know are left out. The others get neither icon
    // path nor lock; OnItemShown loads their pictures.
    for (auto& id : customizedControl->AllCustomizedDressIds())
      if (assetControl->ConfigHolder()->GetItemHolder(id)) items.push_back({.id = id});
    return items;
  }
  for (auto* offer : OffersOf(category))
    items.push_back({.id = offer->id,
                     .icons = {offer->LinkedDressItemHolder->IconPath()},
                     .lock = {.itemId = offer->id, .price = offer->price, .lockType = offer->lockType}});
  return items;
}

void GameDressupSceneManage::OnItemShown(RezeZedi::LumoShelfButton& button) {
  if (!IsOwnDesign(button.Id())) return;
  if (auto* item = assetControl->ConfigHolder()->GetItemHolder(button.Id()))
    customizedControl->LoadIconImage(*item, *button.Icons().front());
}

void GameDressupSceneManage::OnCategory(const RezeZedi::LumoShelfTab& tab) {
  m_CurCategory = tab.tab.id;
  // Must come before ItemsOf, which copies the lock types into the shelf's items.
  SetTermsOf(m_CurCategory);
  shelf->Show(ItemsOf(m_CurCategory));
  MarkWorn();
  MoveCamera(m_CurCategory);
  StartRoutine(PointAtOwnDesign(2));
}

Routine GameDressupSceneManage::PointAtOwnDesign(double wait) {
  if (guide) guide->HideHandClick();
  if (!IsFirstVisit() || isDressedDiy || m_CurCategory != "diy") co_return;
  co_yield Engine::Seconds(wait);
  const auto designs = customizedControl->AllCustomizedDressIds();
  // During the wait the player may have changed the tab or put a design on, so both are checked
  // again before the hand appears.
  auto* design = designs.empty() || m_CurCategory != "diy" ? nullptr : shelf->things->Find(designs.front());
  if (design && !isDressedDiy) PointAt(design->GetObject());
}

void GameDressupSceneManage::PointAt(const Engine::Object& target) {
  if (!guide) guide = LMGuideManager::Create();
  guide->ShowHandClick(target);
}

void GameDressupSceneManage::MarkWorn() {
  if (!CurRole()) return;
  // The marks are taken from what she really wears, so a piece that had to give way to another
  // loses its mark as well.
  const auto worn = CurRole()->Dress()->GetAllDressIds();
  shelf->things->Choose({worn.begin(), worn.end()});
}

void GameDressupSceneManage::OnItem(RezeZedi::LumoShelfButton& button) {
  auto* role = CurRole();
  const std::string id = button.Id();
  const auto* item = assetControl->ConfigHolder()->GetItemHolder(id);
  if (!role || !item) return;
  const auto& kind = *LumoDressupCategoryData::Find(m_CurCategory);
  if (role->Dress()->ItemIsDressed(id)) {
    role->Dress()->RemoveDressItem({id});
  } else {
    customizedControl->AddDressToRole(id, *role);
    PlayEffect(id);
    // Only the first linked offer is asked for its lock; a piece without offers counts as
    // unlocked.
    const auto* offer = item->LinkedRoleDressItemHolders.empty() ? nullptr : *item->LinkedRoleDressItemHolders.begin();
    if (offer && offer->lockType == LumoLockType::RV)
      gldControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::UseRV);
  }
  // From here on, putting on and taking off are treated alike: both mark the scene as changed,
  // bring a reaction and count as a click.
  MarkWorn();
  React(kind);
  MoveCamera(kind.CategoryID);
  isDressChanged = true;
  // She wears it for good, should the game end here.
  MarkStylingSceneCompleted();
  // From now on cleanCharacter no longer goes back to the saved dress.
  isLent = false;
  // Exactly the third change sets the button moving; later ones don't start it again.
  if (++itemClicks == 3) m_NextButton->PlayTweenScale();

  if (!IsFirstVisit() || !IsOwnDesign(id)) return;
  isDressedDiy = true;
  PointAt(*nextPlace);
}

void GameDressupSceneManage::React(const LumoDressupCategoryData& kind) {
  auto& moves = CurRole()->Animation();
  LMAnimationData step{.AnimName = "dress_nolike", .Audio = GameAudioData::player_dress_nolike};
  // A draw of 0.2 keeps the dislike, one of 0.5 replaces it with the animation and voice of the
  // category.
  if (Random::Shared().Real() >= 0.35f) step = {.AnimName = kind.animation, .Audio = kind.voice};
  // Quick taps that lead to the same animation let it run on instead of starting it and its sound
  // over.
  if (!moves.m_CurrAnimData || moves.m_CurrAnimData->AnimName != step.AnimName) moves.Play(step);
}

void GameDressupSceneManage::PlayEffect(const std::string& itemId) {
  const auto* worn = CurRole()->Dress()->GetDressItem(itemId);
  if (!worn) return;
  // What has more parts is louder.
  for (size_t i = 0; i < worn->ItemRenderers.size(); ++i) RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_07);
  if (const char* path = EffectOf(itemId)) {
    // At most one effect is kept: the last one goes before the next is made. A piece without an
    // effect leaves the old one alone.
    if (effect) GetWorld().Destroy(*effect);
    effect = RezeZedi::LumoLoad::Instantiate(path, nullptr, Engine::Keep::Local);
  }
  if (itemId == "diy_customized_000") GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::DU_newdesign_select);
}

void GameDressupSceneManage::OnUpdate() {
  // `screen` starts at zero, so the first update places the camera too, and after that each change
  // of the window's size.
  if (std::exchange(screen, Engine::Screen::Size()) != Engine::Screen::Size()) MoveCamera(m_CurCategory);
}

glm::vec3 GameDressupSceneManage::FarPos() const {
  // Nearer still she would reach under the lists.
  constexpr float most = 1.9f;
  const float floor = place->Position().z;
  auto position = m_CameraFarPos;
  // Only the distance from where she stands is divided. With her at 0 and the camera at 10, a
  // heightening of 1.25 gives 8, while 3 is held to 1.9 and gives about 5.3.
  position.z = floor + (position.z - floor) / std::min(m_MainCamera->Heightening(), most);
  return position;
}

void GameDressupSceneManage::MoveCamera(std::string_view category) {
  constexpr double seconds = 0.8;
  // Turns her to the front again, whatever way a drag has left her.
  if (CurRole()) Tweens::RotateLocal(CurRole()->GetObject(), glm::vec3(0), seconds).Ease(Engine::Ease::Linear);
  auto position = category == "shoes"         ? m_Camera_Pos_Shoes
                  : category == "accessories" ? m_Camera_Pos_Acessory
                                              : FarPos();
  // In an upright window all of her is seen from nearer than that.
  position.z = std::min(position.z, FarPos().z);
  // What an upright window shows besides is more of her, not of wall or floor.
  const float half = std::tan(glm::radians(m_MainCamera->fieldOfView) / 2) * (position.z - place->Position().z);
  // Half the height that is seen in addition. If `half` is 1 and the heightening 1.5, the camera
  // may stray 0.5 from its height: aimed at 0.4 with the far height at 1, it ends at 0.9. At a
  // heightening of 1 it keeps its height; below 1 the bounds of the clamp would cross.
  const float more = half * (m_MainCamera->Heightening() - 1);
  position.y = std::clamp(m_CameraFarPos.y, position.y - more, position.y + more);
  // An earlier move still running would pull the camera towards its own goal.
  Tweens::CancelAll(m_MainCamera->GetObject());
  Tweens::MoveLocal(m_MainCamera->GetObject(), position, seconds).Ease(Engine::Ease::InOutQuad);
}

void GameDressupSceneManage::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!CurRole()) return;
  auto& lumo = CurRole()->GetObject();
  if (drag.phase == GesturePhase::Started) {
    // The direction is settled when the drag starts and holds until the next one, so a drag that
    // bends doesn't switch from turning her to moving the camera.
    isDragRotating = std::abs(drag.totalMove.x) > std::abs(drag.totalMove.y);
    // Otherwise the turn begun by MoveCamera would go on pulling her back to the front against the
    // finger.
    if (isDragRotating) Tweens::CancelAll(lumo);
  }
  if (isDragRotating) {
    lumo.SetLocalAngles(lumo.LocalAngles() + glm::vec3(0, drag.pull.x * -0.5f, 0));
  } else if (!Tweens::HasRunning(lumo)) {
    // Until she has turned to what was chosen the camera is on its way there, too.
    Tweens::CancelAll(m_MainCamera->GetObject());
    // This local `place` is the camera's position and hides the member of that name.
    auto place = m_MainCamera->GetObject().LocalPosition();
    place.y -= drag.pull.y * 0.0013f;
    PutCamera(place);
  }
}

void GameDressupSceneManage::OnScenePinch(const Engine::PinchGesture& pinch) {
  if (pinch.phase == GesturePhase::Started) Tweens::CancelAll(m_MainCamera->GetObject());
  // A pull of 400 covers the whole way from far to near, one of 100 a quarter of it. PutCamera
  // stops it at either end.
  PutCamera(m_MainCamera->GetObject().LocalPosition() + (NearPos() - FarPos()) * (pinch.pull * 0.0025f));
}

void GameDressupSceneManage::PutCamera(glm::vec3 position) {
  const auto near = NearPos(), far = FarPos();
  // Needs the near place to have the smaller z, both for this clamp and for the division below.
  position.z = std::clamp(position.z, near.z, far.z);
  // From afar she is seen whole; close by the camera finds all between her shoes and her hat.
  const float nearness = (far.z - position.z) / (far.z - near.z);
  const float lowest = glm::mix(far.y, m_Camera_Pos_Shoes.y, nearness);
  const float highest = glm::mix(far.y, m_CameraNearPos.y, nearness);
  position.y = std::clamp(position.y, lowest, highest);
  // A pinch moves along the line between the two places, which may also lead sideways; that part
  // is dropped here.
  position.x = far.x;
  m_MainCamera->GetObject().SetLocalPosition(position);
}

void GameDressupSceneManage::EnterNextScene() {
  if (!ContestData::InReady) {
    GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::DU_end);
    if (guide) guide->HideHandClick();
    // Once the step is 3, IsFirstVisit() is false, so this comes after all that still depends on
    // it here.
    if (IsFirstVisit()) gameRecordStateModel->SetGameFlowStep(3);
  }
  StylingSceneBase::EnterNextScene();
}

void GameDressupSceneManage::OnBackButtonClick() {
  // A new player finishes it.
  if (gameRecordStateModel->IsFTUEFinished()) StylingSceneBase::OnBackButtonClick();
}

void GameDressupSceneManage::DDNASceneExit() {
  int finished = 0, finishedRV = 0;
  for (auto& category : dressupCategories) {
    const auto worn = CurRole() ? CurRole()->Dress()->GetDressIdsByCategory(std::string(category.CategoryID))
                                : std::vector<std::string>();
    // New is what she wears now and didn't at the start. Pieces taken off, or changed and changed
    // back, don't count.
    const bool isNew = std::ranges::any_of(
        worn, [&](auto& id) { return std::ranges::find(_StartRoleItems, id) == _StartRoleItems.end(); });
    // A category counts once, however many new pieces it has: two new accessories and new shoes
    // make 2.
    finished += isNew;
    finishedRV += isNew && category.LockType != LumoLockType::Non;
  }
  DDNA::GameDDNASceneExitData::LunchDDNA("Dressup", {finished, 6, finishedRV, 2});
}

}  // namespace Game
