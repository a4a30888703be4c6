#include "game/styling/salon/hair_salon_ui_control.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "framework/views/color_utils.h"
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

/// In the order of the rainbow, naturals first.
constexpr int colours[]{6, 11, 17, 18, 1, 2, 3, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 16, 19, 20, 21};
constexpr int shapeCount = 9;

constexpr const char *shapes = "HairDress", *dyes = "HairColorAuto", *brushes = "HairColor";

RezeZedi::LumoShelfTab Tab(const char* id, const std::string& icon, const char* itemTemplate, float width) {
  RezeZedi::LumoShelfTab tab;
  tab.tab = {.id = id, .icons = {"category/ico_" + icon + "_normal", "category/ico_" + icon + "_focus"}};
  tab.itemTemplate = itemTemplate;
  // As many as fit side by side, with as much between them as beside them.
  constexpr float room = 376;
  const float count = std::floor(room / width), gap = (room - count * width) / (count + 1);
  tab.grid = {.padding = {gap, 20, gap, 20}, .cellSize = {width, 140}, .spacing = {gap, 18}};
  return tab;
}

/// The cell of the dye that hair has. Two styles grow as plum as the first one; the others' own colours are in no cell.
std::string DyeIn(int shape, int colour) {
  const bool isOwn = colour == 1 && shape != 0 && shape != 6;
  return isOwn ? "" : "colour_" + std::to_string(colour);
}

int NumberOf(const std::string& id) { return std::stoi(id.substr(id.find('_') + 1)); }

}  // namespace

void HairSalonUIControl::Show(LMGuideManager& hand) {
  isShowed = true;
  guide = hand;
  auto& panel = shelf->GetObject();
  panel.SetActive(true);
  Tweens::MoveLocal(panel, Engine::Axis::X, panel.LocalPosition().x, 0.5).From(700).Ease(Ease::OutQuad).OnEnd([this] {
    if (category == shapes) guide->ShowFinger(guide->Over(*m_Guide_Left), guide->Over(*m_Guide_Right), false);
  });
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Tapped.AddListener(this, &HairSalonUIControl::OnItem);
  shelf->Opened.AddListener(this, &HairSalonUIControl::OnCategory);
  m_RoleControl->SetPoseEnable(false);
  InitPainter();
  Turn(168);
  eyeX = m_MainCamera->LocalPosition().x;
  MakeRoom();
  shelf->SetTabs({Tab(shapes, "hair", "hair_button_dress", 110), Tab(dyes, "color", "hair_button_colorauto", 88),
                  Tab(brushes, "brush", "hair_button_color", 88)});
}

void HairSalonUIControl::InitPainter() {
  m_PaintColorControl->Init(*m_RoleControl->HairRenderer(), m_HairIndex);
  if (const auto* dye = HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex)) m_PaintColorControl->PaintAll(*dye);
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
  shelf->things->Choose({category == shapes    ? "shape_" + std::to_string(m_HairIndex)
                         : category == brushes ? "colour_" + std::to_string(brushColour)
                                               : DyeIn(m_HairIndex, roles->curRoleInfos().hairColorIndex)});

  guide->Stop();
  guiding.Stop();
  if (category == brushes && brushColour) PickBrush(brushColour);
  if (category == brushes && !brushColour) guiding = StartRoutine(AutoPlayGuide());
  // Colours are judged from behind, where there is most hair; the brush wants to be near.
  if (category != shapes) Turn(0);
  constexpr float far = -1.95f, near = -1.75f;
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::Z, category == brushes ? near : far, 0.4);
  constexpr float hanging = 318;
  const float away = Engine::Rect::Of(*overHer)->Size().y / 2 + 96;
  Tweens::MoveLocal(*m_ColorShower, Engine::Axis::Y, category == dyes ? hanging : away, 0.4).Ease(Ease::OutQuad);
}

void HairSalonUIControl::MakeRoom() {
  constexpr float halfOfHer = 190, list = 420, metresPerUnit = 0.0009f;
  const float needed = std::max(halfOfHer + list - Engine::Rect::Of(*overHer)->Size().x / 2, 0.0f);
  if (needed == aside) return;
  aside = needed;
  overHer->SetLocalPosition({-aside, 0, 0});
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::X, eyeX + aside * metresPerUnit, 0.5);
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
  shelf->things->Choose({category == dyes ? DyeIn(m_HairIndex, number) : button.Id()});
  if (category == shapes) return PickShape(number);
  if (category == brushes) return PickBrush(number);
  autoColorCor.Stop();
  autoColorCor = StartRoutine(HairAutoColor(number));
}

void HairSalonUIControl::PickShape(int index) {
  if (std::exchange(m_HairIndex, index) == index) return;
  m_RoleControl->SetHair(index, true);
  InitPainter();
  if (Engine::Random::Shared().Real() > 0.7f) m_RoleControl->Role().Animation().Play("salon_zhaojingzi");
  m_RoleControl->PlayFinishedEffect();
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  Count();
}

void HairSalonUIControl::PickBrush(int colour) {
  brushColour = colour;
  guiding.Stop();
  guide->Stop();
  m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(colour));
  constexpr int leadings = 4;
  if (m_PaintGuideCount++ < leadings) guide->ShowFinger(guide->Over(*m_BrushFrom), guide->Over(*m_BrushTo), false);
  Count();
}

void HairSalonUIControl::Count() {
  if (++picks == 3) m_CompleteButton->PlayTweenScale();
}

Routine HairSalonUIControl::AutoPlayGuide() {
  co_yield Seconds(1);
  while (true) {
    guide->ShowHandClick(guide->Over(shelf->things->GetObject()));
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
  m_RoleControl->Role().Animation().Play(LMAnimationData{.AnimName = "salon_zhaojingzi", .Audio = "voice/player@salon_zhaojingzi"});
}

void HairSalonUIControl::LandDye() {
  const int colour = std::exchange(fallingColour, 0);
  if (!colour) return;
  m_PaintColorControl->PaintAll(*HairColorData::GetPaintData(colour));
  roles->curRoleInfos().hairColorIndex = colour;
  roles->SaveRoleInfos();
}

void HairSalonUIControl::Paint(const glm::vec2& screen) {
  if (category == brushes && brushColour) finger = screen;
}

void HairSalonUIControl::OnLateUpdate() {
  if (isShowed) MakeRoom();
  if (!finger || !m_PaintColorControl->Paint(*finger)) return;
  hasPainted = m_RoleControl->hair_updated = true;
  guide->HideFinger();
}

void HairSalonUIControl::PaintEnd() {
  OnLateUpdate();
  finger.reset();
  m_PaintColorControl->PaintEnd();
  if (!std::exchange(hasPainted, false)) return;
  roles->curRoleInfos().hairColorIndex = brushColour;
  roles->SaveRoleInfos();
}

}  // namespace Game
