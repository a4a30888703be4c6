/*
 * Runs the make-up bar: it fills the shelf with tabs and items from makeupData and turns taps and
 * pulls on them into changes on Lumo's face. Opening a tab sets category, which later taps, pulls,
 * wipes and marks refer to, so OnCategory has to run before them. Kinds that swap a picture go on
 * with a tap through control->Put; a pulled item sends paintSignal along its way and
 * paintEndSignal at its end, while the eraser sends clearSignal. Camera, guide and her animation
 * follow the same pull, and the methods that move her return early without a CurRole.
 */
#include "game/styling/makeup/game_makeup_face_and_eye_scene_manage.h"

#include "engine/classes/enum_names.h"
#include "engine/tween/tweens.h"
#include "game/analytics/game_ddna.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "game/styling/makeup/makeup_clear_collider_tag.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game {

LUMO_CLASS(GameMakeupFaceAndEyeSceneManage);

using enum RezeZedi::LumoMakeupCategory;
using Engine::Ease;
using Engine::GesturePhase;
using RezeZedi::LumoLockType;
using RezeZedi::LumoMakeupCategory;

namespace {

constexpr const char* eraser = "makeup_item_clear";
constexpr const char* standby = "girl_face_standby";

// Items of these three kinds get no lock of their own from IsSpecial, and DDNASceneExit counts
// such kinds apart.
LumoLockType LockOf(LumoMakeupCategory category) {
  return category == Eyelash || category == Lipgloss || category == Painting ? LumoLockType::RV : LumoLockType::Non;
}

/// Every third one, unless its whole tab is.
bool IsSpecial(LumoMakeupCategory category, int index) {
  // Of ten items the indexes 1, 4 and 7 pass, so Cheek_2, Cheek_5 and Cheek_8.
  return LockOf(category) == LumoLockType::Non && index % 3 == 1;
}

std::string IdOf(LumoMakeupCategory category, int index) {
  return Engine::NameOf(category) + "_" + std::to_string(index + 1);
}

/// Of "Lipstick_3", counted from 0; none for the eraser.
std::optional<int> IndexOf(const RezeZedi::LumoShelfButton& button) {
  // This has to come first: behind its first underscore the eraser's id goes on with "item_clear",
  // on which std::stoi throws.
  if (button.Id() == eraser) return {};
  // Undoes IdOf: "Cheek_10" is cut to "10" and gives 9. It cuts at the first underscore, so the
  // name of a kind must not contain one.
  return std::stoi(button.Id().substr(button.Id().find('_') + 1)) - 1;
}

}  // namespace

/// She looks at you, and nods from time to time unless she has to keep still.
struct GameMakeupFaceAndEyeSceneManage::Habits : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override {
    // Since nods starts out true, the first answer is standby, and then nod and standby take
    // turns. While keepsStill is set nods stays false, so the first answer after that is a nod.
    nods = !nods && !keepsStill;
    if (nods) return LMAnimationData{.AnimName = "girl_face_nod", .Audio = "voice/face_expression01"};
    return LMAnimationData{standby};
  }
  bool nods = true, keepsStill = false;
};

void GameMakeupFaceAndEyeSceneManage::initCharacter() {
  StylingSceneBase::initCharacter();
  m_MainCamera->GetObject().SetLocalPosition(m_CameraFarPos);
  auto* role = CurRole();
  if (!role) return;
  role->GetObject().SetActive(true);
  // Has to be noted before the head texture is reset, or cleanCharacter would have nothing of her
  // old look to give back.
  cameWith = ShapingRoleData::FaceOf(*role);
  ShapingRoleData::ResetHeadTexture(*role);
  // They would be in the way.
  role->Dress()->SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Glasses, false);
  auto& moves = role->Animation();
  // The running scene gets this same object, so React can change keepsStill in the middle of it.
  // Without a role it stays null, and React returns before using it.
  habits = std::make_shared<Habits>();
  moves.BeginScene("Makeup_animator", habits);
  moves.Play("girl_face_closeeyes");
  control->Init(*role->Body());
}

void GameMakeupFaceAndEyeSceneManage::initUI() {
  StylingSceneBase::initUI();
  buttons.On("MakeupClear", [this] {
    control->ClearAll();
    MarkWorn();
  });
  guide->Coming.AddListener(this, &GameMakeupFaceAndEyeSceneManage::MakeCharacterFaceToCamera);
  control->OnPaintCallback.AddListener(this, [this](const std::string&) { guide->StopFinger(); });
  control->OnPainted.AddListener(this, [this] {
    listFinishMakeupCategory.insert(category);
    // Tested for exactly 3, so that a count of 4 doesn't start the button again.
    if (control->HistoryCount() == 3 && !m_Vbutton->isTweenScaleing()) m_Vbutton->PlayTweenScale();
  });
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Pulled.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnPulled);
  shelf->things->Tapped.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnTapped);
  shelf->Opened.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnCategory);
  std::vector<RezeZedi::LumoShelfTab> tabs;
  for (auto& kind : makeupData->GetCategoryList()) {
    RezeZedi::LumoShelfTab tab;
    tab.tab = {.id = Engine::NameOf(kind.Category),
               .icons = {kind.iconNormalPath, kind.iconSelectedPath},
               .itemTemplate = "prefabs/Makeup_Category"};
    tab.itemTemplate = kind.itemTemplatesPath;
    tabs.push_back(std::move(tab));
  }
  // Comes last, so that a tab which opens during this call already finds OnCategory listening.
  shelf->SetTabs(std::move(tabs));
}

void GameMakeupFaceAndEyeSceneManage::PlayStart() {
  StylingSceneBase::PlayStart();
  // She opens her eyes to you.
  if (CurRole()) CurRole()->Animation().Play("girl_face_openeyes");
}

// Gives back what initCharacter took: the glasses and the animation scene, and her old face if it
// is untouched. The base class cleans up only after the role has been used here.
void GameMakeupFaceAndEyeSceneManage::cleanCharacter() {
  control->Clear();
  if (auto* role = CurRole()) {
    if (control->IsUntouched()) ShapingRoleData::SetFace(*role, cameWith);
    role->Dress()->SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Glasses, true);
    role->Animation().EndScene();
  }
  StylingSceneBase::cleanCharacter();
}

void GameMakeupFaceAndEyeSceneManage::OnCategory(const RezeZedi::LumoShelfTab& tab) {
  // Read without a test, because initUI made the id with NameOf from the same enum. An id of
  // another form would leave nothing to read.
  category = *Engine::EnumFrom<LumoMakeupCategory>(tab.tab.id);
  control->SetCategoryData(makeupData->GetCategoryData(category));
  MakeCharacterFaceToCamera();
  ZoomCameraToCharacter(false);

  std::vector<RezeZedi::LumoShelfItem> items;
  // The list is there for every tab, since the tabs come from the same makeupData that fills a
  // list for each of its kinds.
  for (auto& item : *makeupData->GetItemList(category)) {
    const auto id = IdOf(category, item.index);
    const auto lock = IsSpecial(category, item.index) ? LumoLockType::RV : LumoLockType::Non;
    items.push_back({.id = id, .icons = item.iconPaths, .lock = {.itemId = id, .lockType = lock}});
  }
  items.push_back({.id = eraser, .icons = {"eraser"}, .itemTemplate = "prefabs/makeup_item_clear"});
  shelf->Show(std::move(items));
  // Only after Show, because the mark goes to a button of the new list.
  MarkWorn();
  guide->SetCategory(category);
}

void GameMakeupFaceAndEyeSceneManage::MarkWorn() {
  const int index = MakeupRoleData::Instance().GetTextureIndex(category);
  // A negative index means that there is no item to mark.
  if (index >= 0) shelf->things->Choose({IdOf(category, index)});
}

void GameMakeupFaceAndEyeSceneManage::NoteUse(int index) {
  if (IsSpecial(category, index)) gldControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::UseRV);
}

void GameMakeupFaceAndEyeSceneManage::OnTapped(RezeZedi::LumoShelfButton& button) {
  const auto index = IndexOf(button);
  const auto how = makeupData->GetCategoryData(category)->PaintData.paintType;
  // Paint has to be pulled out.
  if (!index || how == RezeZedi::LumoMakeupPaintType::PaintTexture) return;
  // Tapping what she already wears changes nothing and isn't noted as a use either.
  if (*index == MakeupRoleData::Instance().GetTextureIndex(category)) return;
  control->Put((*makeupData->GetItemList(category))[*index]);
  NoteUse(*index);
  // Reads the worn index back from MakeupRoleData, so it has to follow Put.
  MarkWorn();
}

void GameMakeupFaceAndEyeSceneManage::OnPulled(RezeZedi::LumoShelfButton& button, GesturePhase phase,
                                               const glm::vec2& tip) {
  const auto index = IndexOf(button);
  if (phase == GesturePhase::Started) {
    // PlayPosGuide moves the spots to this kind's part of the face, and PlayFinger leads the hand
    // to the first of them, so they run in this order. The eraser gets the marks but no hand.
    guide->PlayPosGuide();
    if (index) guide->PlayFinger(button);
    MakeCharacterFaceToCamera();
    ZoomCameraToCharacter(true);
    React(true);
  }
  if (!index) {
    Wipe(phase, tip);
  } else {
    // Set before the signals go out, so that whoever hears them finds the item that is being
    // pulled.
    control->SetItemData(&(*makeupData->GetItemList(category))[*index]);
    // Only at the start, or every move of the finger would note another use.
    if (phase == GesturePhase::Started) NoteUse(*index);
    if (phase != GesturePhase::Ended) paintSignal->Dispatch(tip, category);
    else paintEndSignal->Dispatch(category);
  }
  if (phase != GesturePhase::Ended) return;
  React(false);
  guide->Stop();
}

void GameMakeupFaceAndEyeSceneManage::Wipe(GesturePhase phase, const glm::vec2& tip) {
  const auto part = MakeupClearColliderTag::Of(category);
  const bool isThere = MakeupClearColliderTag::IsTouchCollider(part, m_MainCamera->RayThrough(tip));
  // One pull clears at most once. The exchange runs only when the ray meets the part, so a miss
  // doesn't use up the turn: miss, hit, hit sends one signal, at the first hit. Only the open kind
  // is cleared, even where others share its part.
  if (phase != GesturePhase::Ended && isThere && !std::exchange(isWiping, true)) {
    clearSignal->Dispatch(category);
    listFinishMakeupCategory.erase(category);
  }
  if (phase == GesturePhase::Ended) isWiping = false;
}

void GameMakeupFaceAndEyeSceneManage::React(bool begins) {
  if (!CurRole()) return;
  auto& moves = CurRole()->Animation();
  const bool isOnLid = category == Eyeshadow || category == Eyeline, isOnLash = category == Eyelash;
  const bool isStanding = moves.m_CurrAnimData && moves.m_CurrAnimData->AnimName == standby;
  habits->keepsStill = begins;
  // For lids and lashes the automatic change is off during the pull, or the next habit would open
  // her eyes or move her under the brush. For other kinds it stays on, and keepsStill holds her to
  // standby.
  moves.m_AutoSwitchEanble = !begins || !(isOnLid || isOnLash);
  // Lids close and open again, lashes stop and then go on with the next habit. Other kinds only go
  // to standby at the start, unless she is in it already, so that it doesn't begin anew.
  if (isOnLid) moves.Play(begins ? "girl_face_closeeyes" : "girl_face_openeyes");
  else if (isOnLash && begins) moves.Play("face_stop");
  else if (isOnLash) moves.SwitchAnimation();
  else if (begins && !isStanding) moves.Play(standby);
}

void GameMakeupFaceAndEyeSceneManage::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!CurRole()) return;
  // The finger may have come unheard, while a list slid in.
  if (drag.phase == GesturePhase::Started) guide->Stop();
  auto& lumo = CurRole()->GetObject();
  // She turns back to you first.
  if (Tweens::HasRunning(lumo)) return;
  // A pull of 100 to the right turns her by -50 degrees.
  lumo.SetLocalAngles(lumo.LocalAngles() + glm::vec3(0, drag.pull.x * -0.5f, 0));
}

void GameMakeupFaceAndEyeSceneManage::OnScenePinch(const Engine::PinchGesture& pinch) {
  auto& camera = m_MainCamera->GetObject();
  if (pinch.phase == GesturePhase::Started) Tweens::CancelAll(camera);
  // A pull of 400 makes the factor 1, the whole way from far to near; a negative one leads back.
  const auto wanted = camera.LocalPosition() + (m_CameraNearPos - m_CameraFarPos) * (pinch.pull * 0.0025f);
  // Sorted axis by axis, because near may be the smaller value on one axis and the larger on
  // another, and clamp needs low before high.
  const auto low = glm::min(m_CameraNearPos, m_CameraFarPos), high = glm::max(m_CameraNearPos, m_CameraFarPos);
  camera.SetLocalPosition(glm::clamp(wanted, low, high));
}

void GameMakeupFaceAndEyeSceneManage::MakeCharacterFaceToCamera() {
  if (!CurRole()) return;
  auto& lumo = CurRole()->GetObject();
  // Brings the angle into -180 to 180, so 270 counts as -90 and the turn takes 0.25. The longest,
  // a half turn, takes 0.5, which equals turnSeconds in the guide.
  const float angle = std::remainder(lumo.LocalAngles().y, 360.0f);
  Tweens::CancelAll(lumo);
  Tweens::RotateLocal(lumo, glm::vec3(0), std::abs(angle) / 360).Ease(Ease::OutQuad);
}

void GameMakeupFaceAndEyeSceneManage::PattingFaceToCamera() {
  // An angle of 120 turns her back; 300 counts as -60 and leaves her as she is.
  if (CurRole() && std::abs(std::remainder(CurRole()->GetObject().LocalAngles().y, 360.0f)) > 90)
    MakeCharacterFaceToCamera();
}

void GameMakeupFaceAndEyeSceneManage::ZoomCameraToCharacter(bool zoomIn) {
  auto& camera = m_MainCamera->GetObject();
  const auto& place = zoomIn ? m_CameraNearPos : m_CameraFarPos;
  Tweens::CancelAll(camera);
  // The time grows with the way: a distance of 0.1 takes 0.4, and none is needed if the camera is
  // there already.
  Tweens::MoveLocal(camera, place, 4 * glm::distance(camera.LocalPosition(), place)).Ease(Ease::OutQuad);
}

void GameMakeupFaceAndEyeSceneManage::DDNASceneExit() {
  // With Cheek, Eyelash and Painting finished, the size is 3 and this is 2.
  const int special = static_cast<int>(
      std::ranges::count_if(listFinishMakeupCategory, [](auto one) { return LockOf(one) != LumoLockType::Non; }));
  DDNA::GameDDNASceneExitData::LunchDDNA("Makeup", {static_cast<int>(listFinishMakeupCategory.size()), 7, special, 3});
}

}  // namespace Game
