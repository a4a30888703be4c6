#include "game/styling/salon/hair_salon_ui_control.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "framework/views/color_utils.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game {

LUMO_CLASS(HairSalonUIControl);

using Engine::Ease;
using Engine::Seconds;
using RezeZedi::LumoShelfItem;

namespace {

/// As hair grew, then what hair may grow like, from dark to fair, then the rainbow.
constexpr int colours[]{1, 21, 20, 2, 3, 4, 19, 17, 16, 15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 18};

constexpr int shapeCount = 9;

constexpr const char *shapes = "HairDress", *dyes = "HairColorAuto", *brushes = "HairColor";

RezeZedi::LumoShelfTab Tab(const char* id, const std::string& icon, const char* itemTemplate, const glm::vec2& cell) {
  RezeZedi::LumoShelfTab tab;
  tab.tab = {.id = id, .icons = {"category/ico_" + icon + "_normal", "category/ico_" + icon + "_focus"}};
  tab.itemTemplate = itemTemplate;
  // As many as fit side by side, with as much between them as beside them.
  constexpr float room = 376;
  const float count = std::floor(room / cell.x), gap = (room - count * cell.x) / (count + 1);
  tab.grid = {.padding = {gap, 20, gap, 20}, .cellSize = cell, .spacing = {gap, 18}};
  return tab;
}

int NumberOf(const std::string& id) { return std::stoi(id.substr(id.find('_') + 1)); }

}  // namespace

void HairSalonUIControl::Prepare() { portraits->Begin(m_RoleControl->Role(), shapeCount); }

void HairSalonUIControl::Show(LMGuideManager& hand) {
  isShowed = true;
  guide = hand;
  auto& panel = shelf->GetObject();
  panel.SetActive(true);
  Tweens::MoveLocal(panel, Engine::Axis::X, panel.LocalPosition().x, 0.5).From(700).Ease(Ease::OutQuad).OnEnd([this] {
    // Not earlier: a second tap on Skip, which was there, mustn't end the visit.
    m_CompleteButton->GetObject().SetActive(true);
  });
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Tapped.AddListener(this, &HairSalonUIControl::OnItem);
  shelf->things->Pulled.AddListener(this, &HairSalonUIControl::OnPulled);
  shelf->things->Shown.AddListener(this, &HairSalonUIControl::OnShown);
  shelf->Opened.AddListener(this, &HairSalonUIControl::OnCategory);
  portraits->Taken.AddListener(this, &HairSalonUIControl::OnTaken);
  m_RoleControl->SetPoseEnable(false);
  m_HairIndex = m_RoleControl->Shape();
  InitPainter();
  eye = m_MainCamera->LocalPosition();
  MakeRoom();
  // So high that a part of the next line shows: there are more colours below.
  constexpr glm::vec2 colour(88, 116);
  shelf->SetTabs({Tab(shapes, "hair", "hair_button_dress", {110, 140}), Tab(dyes, "color", "hair_button_colorauto", colour),
                  Tab(brushes, "brush", "hair_button_color", colour)});
}

bool HairSalonUIControl::HasBrush() const { return category == brushes; }

void HairSalonUIControl::InitPainter() {
  m_PaintColorControl->Init(*m_RoleControl->HairRenderer(), m_HairIndex,
                            HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex));
}

void HairSalonUIControl::OnCategory(const RezeZedi::LumoShelfTab& tab) {
  LandDye();
  category = tab.tab.id;
  std::vector<LumoShelfItem> items;
  if (category == shapes)
    for (int i = 0; i < shapeCount; ++i)
      items.push_back({.id = "shape_" + std::to_string(i), .icons = {Engine::Format("item/hair_{0:D3}", i)}});
  else
    for (int colour : colours)
      items.push_back({.id = "colour_" + std::to_string(colour),
                       .icons = {Engine::Format(category == dyes ? "item/hair_color_{0:D3}" : "item/hair_brush_{0:D2}", colour)}});
  shelf->Show(std::move(items));
  shelf->things->Choose({Chosen()});
  showing.Stop();
  showing = StartRoutine(ScrollTo(Chosen()));

  if (category == shapes) portraits->Take();
  guide->Stop();
  guiding.Stop();
  if (category == brushes && brushColour) PickBrush(brushColour);
  if (category == brushes ? !brushColour : category == shapes && !picks) guiding = StartRoutine(AutoPlayGuide());
  ShowHair();
}

std::string HairSalonUIControl::Chosen() const {
  if (category == shapes) return "shape_" + std::to_string(m_HairIndex);
  return "colour_" + std::to_string(category == brushes ? brushColour : roles->curRoleInfos().hairColorIndex);
}

void HairSalonUIControl::ShowHair() {
  // The brush wants to be near, and where there is much hair that is seen from the front, too.
  Turn(category == brushes ? 238 : 168);
  constexpr float far = -1.95f, near = -1.75f;
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::Z, category == brushes ? near : far, 0.4);
  // Even a knot has room under the shower.
  constexpr float lower = 0.075f;
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::Y, category == dyes ? eye.y + lower : eye.y, 0.4);
  constexpr float hanging = 318;
  const float away = Engine::Rect::Of(*overHer)->Size().y / 2 + 96;
  Tweens::MoveLocal(*m_ColorShower, Engine::Axis::Y, category == dyes ? hanging : away, 0.4).Ease(Ease::OutQuad);
}

Routine HairSalonUIControl::ScrollTo(std::string id) {
  // It rests while things come and go.
  co_yield Engine::Until([this] { return shelf->things->Control().m_ScrollRect->IsEnabled(); });
  shelf->things->ScrollTo(id);
}

void HairSalonUIControl::OnShown(RezeZedi::LumoShelfButton& button) {
  const int number = NumberOf(button.Id());
  if (category != shapes) {
    // Hair that isn't dyed has another colour in each haircut.
    for (auto& icon : button.Icons()) icon->colour = number == 1 ? m_PaintColorControl->GrownColour() : glm::vec4(1);
  } else if (const auto portrait = portraits->Of(number)) {
    button.Icons().front()->sprite = portrait;
  }
}

void HairSalonUIControl::OnTaken(int haircut) {
  if (auto* button = shelf->things->Find("shape_" + std::to_string(haircut))) OnShown(*button);
}

void HairSalonUIControl::MakeRoom() {
  constexpr float halfOfHer = 190, metresPerUnit = 0.0009f;
  const float list = stage->IsUpright() ? 0 : 420;
  const float needed = std::max(halfOfHer + list - Engine::Rect::Of(*overHer)->Size().x / 2, 0.0f);
  if (needed == aside) return;
  aside = needed;
  overHer->SetLocalPosition({-aside, overHer->LocalPosition().y, 0});
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::X, eye.x + aside * metresPerUnit, 0.5);
}

void HairSalonUIControl::Turn(float angle) {
  Tweens::RotateLocal(m_RoleControl->Role().GetObject(), {0, angle, 0}, 0.8).Ease(Ease::InOutQuad);
}

void HairSalonUIControl::RotateRole(float pixels) {
  guide->HideFinger();
  auto& lumo = m_RoleControl->Role().GetObject();
  Tweens::CancelAll(lumo);
  lumo.SetLocalAngles(lumo.LocalAngles() - glm::vec3(0, pixels * 0.5f, 0));
}

void HairSalonUIControl::OnItem(RezeZedi::LumoShelfButton& button) {
  const int number = NumberOf(button.Id());
  shelf->things->Choose({button.Id()});
  if (category == shapes) return PickShape(number);
  if (category == brushes) return PickBrush(number);
  autoColorCor.Stop();
  autoColorCor = StartRoutine(HairAutoColor(number));
}

void HairSalonUIControl::OnPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, glm::vec2 tip) {
  if (phase == Engine::GesturePhase::Started) OnItem(button);
  if (phase == Engine::GesturePhase::Ended) PaintEnd();
  else Paint({tip});
}

void HairSalonUIControl::PickShape(int index) {
  guiding.Stop();
  guide->Stop();
  if (index == m_HairIndex) return;
  auto before = Worn();
  WearShape(index);
  const auto left = tried.find(index);
  if (left != tried.end() && left->second.colour == before.colour) m_PaintColorControl->Wear(left->second.picture);
  tried[before.shape] = before;
  Keep(std::move(before));
  if (Engine::Random::Shared().Real() > 0.7f) m_RoleControl->Role().Animation().Play("salon_zhaojingzi");
  m_RoleControl->PlayFinishedEffect(LumoAudioID::Open_Coins);
  // It has another side, too.
  if (!picks) guide->ShowFinger(guide->Over(*m_Guide_Left), guide->Over(*m_Guide_Right), false);
  Count();
}

void HairSalonUIControl::WearShape(int index) {
  m_HairIndex = index;
  m_RoleControl->SetHair(index);
  InitPainter();
}

void HairSalonUIControl::PickBrush(int colour) {
  const bool isNew = std::exchange(brushColour, colour) != colour;
  guiding.Stop();
  guide->Stop();
  m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(colour));
  constexpr int leadings = 4;
  if (m_PaintGuideCount++ < leadings) {
    std::vector<LMGuidePlace> path;
    for (auto& point : m_PathTrans) path.push_back(guide->Over(*point));
    guide->ShowFinger(path, false, 2);
  }
  if (isNew) Count();
}

void HairSalonUIControl::Count() {
  if (++picks == 3) m_CompleteButton->PlayTweenScale();
}

Routine HairSalonUIControl::AutoPlayGuide() {
  co_yield Seconds(1);
  while (true) {
    if (const auto* thing = shelf->things->Middle()) guide->ShowHandClick(guide->Over(thing->GetObject()));
    co_yield Seconds(3);
    guide->HideHandClick();
    co_yield Seconds(5);
  }
}

Routine HairSalonUIControl::HairAutoColor(int colour) {
  // The shower gives a squeeze, and colour falls out of it.
  auto& shower = *m_ColorShower;
  Tweens::Scale(shower, {1.2f, 0.9f, 1}, 0.1).Ease(Ease::OutBack).OnEnd([&shower] { Tweens::Scale(shower, 1, 0.15); });
  m_PaintHairParticle->colours = {Quarvel::ColorUtils::HexToColor(HairColorData::ParticleColors[static_cast<size_t>(colour - 1)]).value()};
  m_PaintHairParticle->Restart();
  fallingColour = colour;
  co_yield Seconds(0.3);
  LandDye();
  m_RoleControl->PlayFinishedEffect();
  co_yield Seconds(0.5);
  m_RoleControl->Role().Animation().Play(
      LMAnimationData{.AnimName = "salon_zhaojingzi", .Audio = GameAudioData::player_salon_zhaojingzi});
}

void HairSalonUIControl::LandDye() {
  const int colour = std::exchange(fallingColour, 0);
  if (!colour) return;
  auto before = Worn();
  m_PaintColorControl->PaintAll(*HairColorData::GetPaintData(colour));
  tried.clear();
  roles->curRoleInfos().hairColorIndex = colour;
  roles->SaveRoleInfos();
  Keep(std::move(before));
}

void HairSalonUIControl::Paint(const std::vector<glm::vec2>& passed) {
  if (category == brushes && brushColour) way.insert(way.end(), passed.begin(), passed.end());
}

void HairSalonUIControl::OnLateUpdate() {
  if (isShowed) MakeRoom();
  if (way.empty()) return;
  const bool paints = m_PaintColorControl->Paint(way);
  way = {way.back()};
  if (!paints) return;
  hasPainted = m_RoleControl->hair_updated = true;
  guide->HideFinger();
}

void HairSalonUIControl::PaintEnd() {
  OnLateUpdate();
  way.clear();
  if (!std::exchange(hasPainted, false)) return m_PaintColorControl->PaintEnd();
  auto before = Worn();
  m_PaintColorControl->PaintEnd();
  // Streaks leave her the dye that she has.
  if (m_PaintColorControl->CoversMost()) {
    roles->curRoleInfos().hairColorIndex = brushColour;
    roles->SaveRoleInfos();
  }
  guiding.Stop();
  guide->HideHandClick();
  // Silver leaves no trace on silver: the hand leads her to the brushes again.
  if (!Keep(std::move(before))) guiding = StartRoutine(AutoPlayGuide());
}

HairSalonUIControl::Hair HairSalonUIControl::Worn() const {
  return {m_HairIndex, roles->curRoleInfos().hairColorIndex, m_PaintColorControl->Worn()};
}

bool HairSalonUIControl::Keep(Hair before) {
  if (before == Worn()) return false;
  // Each is a megabyte.
  constexpr size_t most = 20;
  if (takes.size() == most) takes.erase(takes.begin());
  takes.push_back(std::move(before));
  undo->SetActive(true);
  return true;
}

void HairSalonUIControl::TakeBack() {
  PaintEnd();
  LandDye();
  if (takes.empty()) return;
  const auto before = std::move(takes.back());
  takes.pop_back();
  undo->SetActive(!takes.empty());
  if (before.shape != m_HairIndex) WearShape(before.shape);
  m_PaintColorControl->Wear(before.picture);
  roles->curRoleInfos().hairColorIndex = before.colour;
  roles->SaveRoleInfos();
  shelf->things->Choose({Chosen()});
  if (category == shapes) portraits->Take();
  if (category == brushes && brushColour) m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(brushColour));
  m_RoleControl->PlayFinishedEffect(LumoAudioID::Open_Coins);
}

}  // namespace Game
