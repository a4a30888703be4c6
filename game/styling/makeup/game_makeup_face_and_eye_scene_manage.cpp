#include "game/styling/makeup/game_makeup_face_and_eye_scene_manage.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/analytics/game_ddna.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "game/styling/makeup/makeup_clear_collider_tag.h"
#include "shell/gestures/lumo_touch_priority_control.h"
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

constexpr const char *eraser = "makeup_item_clear", *eraserTemplate = "prefabs/makeup_item_clear";
constexpr const char* eraserPicture = "eraser";
/// So far has a finger to rub, on a screen 768 high, until all of it is there.
constexpr float enough = 90;

/// She looks at you, and nods from time to time.
struct MakeupAnimationData : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override {
    nods = !nods;
    if (nods) return LMAnimationData{.AnimName = "girl_face_nod", .Audio = "voice/face_expression01"};
    return LMAnimationData{"girl_face_standby"};
  }
  bool nods = true;
};

LumoLockType LockOf(LumoMakeupCategory category) {
  return category == Eyelash || category == Lipgloss || category == Painting ? LumoLockType::RV : LumoLockType::Non;
}

/// Every third one, unless its whole tab is.
bool IsSpecial(LumoMakeupCategory category, int index) {
  return LockOf(category) == LumoLockType::Non && index % 3 == 1;
}

std::string IdOf(LumoMakeupCategory category, int index) {
  return Engine::NameOf(category) + "_" + std::to_string(index + 1);
}

/// Of "Lipstick_3", counted from 0; none for the eraser.
std::optional<int> IndexOf(const RezeZedi::LumoShelfButton& button) {
  if (button.Id() == eraser) return {};
  return std::stoi(button.Id().substr(button.Id().find('_') + 1)) - 1;
}

}  // namespace

void GameMakeupFaceAndEyeSceneManage::initCharacter() {
  StylingSceneBase::initCharacter();
  m_MainCamera->GetObject().SetLocalPosition(m_CameraFarPos);
  auto* role = CurRole();
  if (!role) return;
  role->GetObject().SetActive(true);
  cameWith = ShapingRoleData::FaceOf(*role);
  ShapingRoleData::ResetHeadTexture(*role);
  role->Dress()->SetHatAndGlassesActive(false);
  auto& moves = role->Animation();
  moves.BeginScene("Makeup_animator", std::make_shared<MakeupAnimationData>());
  moves.Play("girl_face_closeeyes");
  control->Init(*role->Body());
  // A face that was never made up has no layers.
  if (cameWith[1]) ShapingRoleData::SetFace(*role, cameWith);
  control->TakeOff();
}

void GameMakeupFaceAndEyeSceneManage::initUI() {
  StylingSceneBase::initUI();
  buttons.On("MakeupClear", [this] {
    control->ClearAll();
    MarkWorn();
    EndAct();
  });
  buttons.On("MakeupUndo", [this] {
    control->TakeBack();
    MarkWorn();
    EndAct();
  });
  EndAct();
  auto& touches = *GetObject().Get<RezeZedi::LumoTouchPriorityControl>();
  touches.EnableGesture(RezeZedi::LumoGestureType::FingerDown, this, &GameMakeupFaceAndEyeSceneManage::OnFingerDown);
  touches.EnableGesture(RezeZedi::LumoGestureType::FingerUp, this, &GameMakeupFaceAndEyeSceneManage::OnFingerUp);
  guide->Coming.AddListener(this, &GameMakeupFaceAndEyeSceneManage::MakeCharacterFaceToCamera);
  control->OnPaintCallback.AddListener(this, [this](const std::string&) {
    stroke.isThere = true;
    guide->StopFinger();
  });
  control->OnPainted.AddListener(this, [this] {
    listFinishMakeupCategory.insert(category);
    if (control->HistoryCount() == 3 && !m_Vbutton->isTweenScaleing()) m_Vbutton->PlayTweenScale();
  });
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Pulled.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnPulled);
  shelf->things->Tapped.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnTapped);
  shelf->Opened.AddListener(this, &GameMakeupFaceAndEyeSceneManage::OnCategory);
  std::vector<RezeZedi::LumoShelfTab> tabs;
  for (auto& kind : makeupData->GetCategoryList()) {
    RezeZedi::LumoShelfTab tab;
    tab.tab = {.id = Engine::NameOf(kind.Category), .icons = {kind.iconNormalPath, kind.iconSelectedPath}};
    tab.itemTemplate = kind.itemTemplatesPath;
    tabs.push_back(std::move(tab));
  }
  shelf->SetTabs(std::move(tabs));
}

void GameMakeupFaceAndEyeSceneManage::PlayStart() {
  StylingSceneBase::PlayStart();
  // She opens her eyes to you.
  if (CurRole()) CurRole()->Animation().Play("girl_face_openeyes");
}

void GameMakeupFaceAndEyeSceneManage::cleanCharacter() {
  control->Keep();
  control->Clear();
  if (auto* role = CurRole()) {
    if (control->IsUntouched()) ShapingRoleData::SetFace(*role, cameWith);
    role->Dress()->SetHatAndGlassesActive(true);
    role->Animation().EndScene();
  }
  StylingSceneBase::cleanCharacter();
}

void GameMakeupFaceAndEyeSceneManage::OnCategory(const RezeZedi::LumoShelfTab& tab) {
  category = *Engine::EnumFrom<LumoMakeupCategory>(tab.tab.id);
  control->SetCategoryData(makeupData->GetCategoryData(category));
  MakeCharacterFaceToCamera();
  LeanIn();

  std::vector<RezeZedi::LumoShelfItem> items;
  for (auto& item : *makeupData->GetItemList(category)) {
    const auto id = IdOf(category, item.index);
    const auto lock = IsSpecial(category, item.index) ? LumoLockType::RV : LumoLockType::Non;
    items.push_back({.id = id, .icons = item.iconPaths, .lock = {.itemId = id, .lockType = lock}});
  }
  items.push_back({.id = eraser, .icons = {eraserPicture}, .itemTemplate = eraserTemplate});
  shelf->Show(std::move(items));
  if (IsPainted()) TakeUp(lastUsed[category]);
  else MarkWorn();
  guide->SetCategory(category);
}

void GameMakeupFaceAndEyeSceneManage::MarkWorn() {
  const int worn = MakeupRoleData::Instance().GetTextureIndex(category);
  if (worn >= 0) shelf->things->Choose({IdOf(category, worn)});
}

bool GameMakeupFaceAndEyeSceneManage::IsPainted() const {
  return makeupData->GetCategoryData(category)->PaintData.paintType == RezeZedi::LumoMakeupPaintType::PaintTexture;
}

void GameMakeupFaceAndEyeSceneManage::TakeUp(std::optional<int> index) {
  inHand = index;
  shelf->things->Choose({index ? IdOf(category, *index) : eraser});
  if (!index) return hand->Take(eraserTemplate, eraserPicture);
  const auto& item = (*makeupData->GetItemList(category))[*index];
  lastUsed[category] = *index;
  control->SetItemData(&item);
  hand->Take(makeupData->GetCategoryData(category)->itemTemplatesPath, item.iconPaths.back());
}

void GameMakeupFaceAndEyeSceneManage::OnTapped(RezeZedi::LumoShelfButton& button) {
  MakeCharacterFaceToCamera();
  const auto index = IndexOf(button);
  if (!index || IsPainted()) {
    TakeUp(index);
    guide->ShowPlace(index, 0);
  } else if (*index != MakeupRoleData::Instance().GetTextureIndex(category)) {
    control->SetItemData(&(*makeupData->GetItemList(category))[*index]);
    PutOn(*index);
    MarkWorn();
    EndAct();
  }
}

void GameMakeupFaceAndEyeSceneManage::OnPulled(RezeZedi::LumoShelfButton& button, GesturePhase phase,
                                               const glm::vec2& tip) {
  if (phase == GesturePhase::Started) {
    TakeUp(IndexOf(button));
    guide->ShowPlace(inHand, 1.5);
  }
  const auto& held = button.Carried();
  Work(phase, tip, Engine::Canvas::Of(held)->WorldToScreen(held.Position()));
}

bool GameMakeupFaceAndEyeSceneManage::IsOnFace(const glm::vec2& finger) const {
  if (!IsPainted() || !CurRole()) return false;
  // Seen from the side she is turned on.
  const float angle = std::remainder(CurRole()->GetObject().LocalAngles().y, 360.0f);
  return std::abs(angle) < 60 &&
         MakeupClearColliderTag::IsTouchCollider(MakeupClearTag::face, m_MainCamera->RayThrough(finger));
}

void GameMakeupFaceAndEyeSceneManage::OnFingerDown(const Engine::FingerEvent& finger) {
  if (rubbing || !IsOnFace(finger.position)) return;
  rubbing = finger.id;
  places->SetPlaces(category, inHand);
  Rub(GesturePhase::Started, finger.position);
}

void GameMakeupFaceAndEyeSceneManage::OnFingerUp(const Engine::FingerEvent& finger) {
  if (rubbing == finger.id) Rub(GesturePhase::Ended, finger.position);
}

void GameMakeupFaceAndEyeSceneManage::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase == GesturePhase::Started) {
    isTurning = !rubbing;
    if (isTurning && CurRole()) Tweens::CancelAll(CurRole()->GetObject());
    if (rubbing) guide->ShowPlace(inHand, 1.5);
    shelf->Rest(rubbing.has_value());
  }
  if (rubbing) return Rub(drag.phase == GesturePhase::Ended ? drag.phase : GesturePhase::Updated, drag.position);
  if (!isTurning || !CurRole()) return;
  auto& lumo = CurRole()->GetObject();
  lumo.SetLocalAngles(lumo.LocalAngles() + glm::vec3(0, drag.deltaMove.x * -0.5f, 0));
}

void GameMakeupFaceAndEyeSceneManage::Rub(GesturePhase phase, const glm::vec2& finger) {
  hand->Show(finger);
  Work(phase, finger, finger);
  if (phase != GesturePhase::Ended) return;
  rubbing.reset();
  hand->Hide();
  shelf->Rest(false);
}

void GameMakeupFaceAndEyeSceneManage::Work(GesturePhase phase, const glm::vec2& tip, const glm::vec2& finger) {
  if (phase == GesturePhase::Started) {
    stroke = {};
    MakeCharacterFaceToCamera();
    React(true);
  }
  // Whoever watches her finger is as right as who watches the tip: the first to get there leads.
  for (auto& point : {tip, finger})
    if (!stroke.lead && places->IsOver(point)) stroke.lead = point - tip;
  const glm::vec2 point = tip + stroke.lead.value_or(glm::vec2(0));
  if (inHand) Paint(phase, point);
  else if (phase != GesturePhase::Started) Wipe(point);
  if (phase != GesturePhase::Ended) return;
  EndAct();
  React(false);
  if (stroke.isDone) guide->Stop();
  else guide->ShowPlace(inHand, 0);
}

void GameMakeupFaceAndEyeSceneManage::Paint(GesturePhase phase, const glm::vec2& point) {
  const bool isOver = places->IsOver(point);
  // On its way to one cheek a picture may have come onto the other: it stays where it is let go.
  if ((phase == GesturePhase::Ended || !stroke.isDone) && control->Mirror(places->ChooseCheek(point))) {
    stroke.length = 0;
    stroke.isDone = false;
  }
  if (phase == GesturePhase::Updated && !stroke.isDone) {
    paintSignal->Dispatch(point, category);
    if (isOver && stroke.isThere)
      stroke.length += glm::distance(stroke.last, point) * 768 / m_MainCamera->PixelSize().y;
  }
  stroke.isThere |= isOver;
  stroke.last = point;
  // However little it was, nothing stays half done.
  const bool isEnough = stroke.length >= enough || (phase == GesturePhase::Ended && stroke.isThere);
  if (isEnough && !std::exchange(stroke.isDone, true)) PutOn(*inHand);
  if (phase == GesturePhase::Ended) paintEndSignal->Dispatch(category);
}

void GameMakeupFaceAndEyeSceneManage::Wipe(const glm::vec2& point) {
  const auto part = MakeupClearColliderTag::Of(category);
  const bool isThere = MakeupClearColliderTag::IsTouchCollider(part, m_MainCamera->RayThrough(point));
  if (!isThere || std::exchange(stroke.isDone, true)) return;
  clearSignal->Dispatch(category);
  listFinishMakeupCategory.erase(category);
}

void GameMakeupFaceAndEyeSceneManage::EndAct() {
  control->Keep();
  broom->SetActive(control->HasMakeup());
  undo->SetActive(control->CanTakeBack());
}

void GameMakeupFaceAndEyeSceneManage::PutOn(int index) {
  control->Complete();
  if (IsSpecial(category, index)) gldControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::UseRV);
}

void GameMakeupFaceAndEyeSceneManage::React(bool begins) {
  if (!CurRole()) return;
  auto& moves = CurRole()->Animation();
  moves.m_AutoSwitchEanble = !begins;
  const bool isOnLid = category == Eyeshadow || category == Eyeline;
  if (begins) moves.Play(isOnLid ? "girl_face_closeeyes" : category == Eyelash ? "face_stop" : "girl_face_standby");
  else if (isOnLid) moves.Play("girl_face_openeyes");
  else moves.SwitchAnimation();
}

void GameMakeupFaceAndEyeSceneManage::OnScenePinch(const Engine::PinchGesture& pinch) {
  auto& camera = m_MainCamera->GetObject();
  if (pinch.phase == GesturePhase::Started) Tweens::CancelAll(camera);
  // Two fingers only look.
  if (rubbing) {
    stroke.isDone = true;
    Rub(GesturePhase::Ended, stroke.last);
  }
  const auto wanted = camera.LocalPosition() + (m_CameraNearPos - m_CameraFarPos) * (pinch.delta * 0.0025f);
  const auto low = glm::min(m_CameraNearPos, m_CameraFarPos), high = glm::max(m_CameraNearPos, m_CameraFarPos);
  camera.SetLocalPosition(glm::clamp(wanted, low, high));
}

void GameMakeupFaceAndEyeSceneManage::MakeCharacterFaceToCamera() {
  if (!CurRole()) return;
  auto& lumo = CurRole()->GetObject();
  const float angle = std::remainder(lumo.LocalAngles().y, 360.0f);
  Tweens::CancelAll(lumo);
  Tweens::RotateLocal(lumo, glm::vec3(0), std::abs(angle) / 360).Ease(Ease::OutQuad);
}

void GameMakeupFaceAndEyeSceneManage::PattingFaceToCamera() {
  if (CurRole() && std::abs(std::remainder(CurRole()->GetObject().LocalAngles().y, 360.0f)) > 90)
    MakeCharacterFaceToCamera();
}

void GameMakeupFaceAndEyeSceneManage::LeanIn() {
  auto& camera = m_MainCamera->GetObject();
  Tweens::CancelAll(camera);
  Tweens::MoveLocal(camera, m_CameraNearPos, 0.6).Ease(Ease::OutQuad);
}

void GameMakeupFaceAndEyeSceneManage::DDNASceneExit() {
  const int special = static_cast<int>(std::ranges::count_if(
      listFinishMakeupCategory, [](auto one) { return LockOf(one) != LumoLockType::Non; }));
  DDNA::GameDDNASceneExitData::LunchDDNA("Makeup", {static_cast<int>(listFinishMakeupCategory.size()), 7, special, 3});
}

}  // namespace Game
