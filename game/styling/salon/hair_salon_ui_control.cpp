#include "game/styling/salon/hair_salon_ui_control.h"

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "game/gold/effects.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(HairSalonUIControl);

using Engine::Ease;
using RezeZedi::LumoShelfItem;

namespace {

/// In the order of the rainbow, naturals first.
constexpr int colours[]{6, 11, 17, 18, 1, 2, 3, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 16, 19, 20, 21};
constexpr int shapeCount = 9;

constexpr const char *shapes = "HairDress", *dyes = "HairColorAuto", *brushes = "HairColor";

RezeZedi::LumoShelfTab Tab(const char* id, const std::string& icon, const char* itemTemplate) {
  RezeZedi::LumoShelfTab tab;
  tab.tab = {.id = id, .icons = {"category/ico_" + icon + "_normal", "category/ico_" + icon + "_focus"}};
  tab.itemTemplate = itemTemplate;
  tab.grid = {.padding = {18, 20, 18, 20}, .cellSize = {80, 140}, .spacing = {12, 18}};
  return tab;
}

int NumberOf(const std::string& id) { return std::stoi(id.substr(id.find('_') + 1)); }

}  // namespace

void HairSalonUIControl::Show() {
  isShowed = true;
  shelf->GetObject().SetActive(true);
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Tapped.AddListener(this, &HairSalonUIControl::OnItem);
  shelf->Opened.AddListener(this, &HairSalonUIControl::OnCategory);
  m_PaintColorControl->Init(*m_RoleControl->HairRenderer(), 0);
  if (const auto* dye = HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex)) {
    m_PaintColorControl->SetPaintData(*dye);
    m_PaintColorControl->PaintAll();
  }
  shelf->SetTabs({Tab(shapes, "hair", "hair_button_dress"), Tab(dyes, "color", "hair_button_colorauto"),
                  Tab(brushes, "brush", "hair_button_color")});
}

void HairSalonUIControl::OnCategory(const RezeZedi::LumoShelfTab& tab) {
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
  if (category == shapes) shelf->things->Choose({"shape_" + std::to_string(m_HairIndex)});
  if (category == brushes && brushColour) shelf->things->Choose({"colour_" + std::to_string(brushColour)});
  // Colours are judged from behind, where there is most hair.
  if (category != shapes) Turn(0);
}

void HairSalonUIControl::Turn(float angle) {
  Tweens::RotateLocal(m_RoleControl->Role().GetObject(), {0, angle, 0}, 0.8).Ease(Ease::InOutQuad);
}

void HairSalonUIControl::OnItem(RezeZedi::LumoShelfButton& button) {
  const int number = NumberOf(button.Id());
  shelf->things->Choose({button.Id()});
  if (category == shapes) return PickShape(number);
  if (category == dyes) {
    autoColorCor.Stop();
    autoColorCor = StartRoutine(HairAutoColor(number));
    return;
  }
  brushColour = number;
  m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(number));
  Count();
}

void HairSalonUIControl::PickShape(int index) {
  if (std::exchange(m_HairIndex, index) == index) return;
  m_RoleControl->SetHair(index, true);
  m_PaintColorControl->Init(*m_RoleControl->HairRenderer(), index);
  if (const auto* dye = HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex)) {
    m_PaintColorControl->SetPaintData(*dye);
    m_PaintColorControl->PaintAll();
  }
  if (Engine::Random::Shared().Real() > 0.7f) m_RoleControl->Role().Animation().Play("salon_zhaojingzi");
  m_RoleControl->PlayFinishedEffect();
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  Count();
}

void HairSalonUIControl::Count() {
  if (++picks == 3) m_CompleteButton->PlayTweenScale();
}

Routine HairSalonUIControl::HairAutoColor(int colour) {
  PlayEffect(splash, GetObject());
  co_yield Engine::Seconds(0.3);
  m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(colour));
  m_PaintColorControl->PaintAll();
  m_RoleControl->PlayFinishedEffect();
  roles->curRoleInfos().hairColorIndex = colour;
  roles->SaveRoleInfos();
  co_yield Engine::Seconds(0.5);
  m_RoleControl->Role().Animation().Play(LMAnimationData{.AnimName = "salon_zhaojingzi", .Audio = "voice/player@salon_zhaojingzi"});
}

bool HairSalonUIControl::Paint(const glm::vec2& screen) {
  if (category != brushes || !brushColour) return false;
  if (m_PaintColorControl->Paint(screen)) hasPainted = m_RoleControl->hair_updated = true;
  return true;
}

void HairSalonUIControl::PaintEnd() {
  m_PaintColorControl->PaintEnd();
  if (!std::exchange(hasPainted, false)) return;
  roles->curRoleInfos().hairColorIndex = brushColour;
  roles->SaveRoleInfos();
}

}  // namespace Game
