/*
 * Runs the styling shelf with its tabs for haircuts, dyes and brushes. `Show` wires the shelf to
 * the painter and the guide; after that `OnCategory` fills the list and moves the camera, and
 * `OnItem` passes a tap on to a haircut, a falling dye or a brush. Strokes arrive through `Paint`,
 * are laid on once a frame in `OnLateUpdate` and are closed by `PaintEnd`. Colours that land or
 * are painted are saved with her role, while `picked`, `brushColour` and `fallingColour` hold what
 * is chosen or under way.
 */
#include "game/styling/salon/hair_salon_ui_control.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/touch/input.h"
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

/// As they lie in both lists.
constexpr int colours[]{6, 11, 17, 18, 1, 2, 3, 4, 5, 7, 8, 9, 10, 12, 13, 14, 15, 16, 19, 20, 21};

constexpr int shapeCount = 9;

constexpr const char *shapes = "HairDress", *dyes = "HairColorAuto", *brushes = "HairColor";

constexpr const char* standby = "salon_standby";

RezeZedi::LumoShelfTab Tab(const char* id, const std::string& icon, const char* itemTemplate, const glm::vec2& cell) {
  RezeZedi::LumoShelfTab tab;
  tab.tab = {.id = id, .icons = {"category/ico_" + icon + "_normal", "category/ico_" + icon + "_focus"}};
  tab.itemTemplate = itemTemplate;
  // As many as fit side by side, with as much between them as beside them.
  constexpr float room = 376;
  // Cells 146 wide fit twice and leave gaps of (376 - 292) / 3 = 28; cells 86 wide fit four times,
  // with gaps of 32 / 5 = 6.4.
  const float count = std::floor(room / cell.x), gap = (room - count * cell.x) / (count + 1);
  tab.grid = {.padding = {gap, 10, gap, 10}, .cellSize = cell, .spacing = {gap, 10}};
  return tab;
}

// "colour_17" gives 17. The ids are built in `OnCategory` and `Chosen`, and both must keep the
// number after the first underscore.
int NumberOf(const std::string& id) { return std::stoi(id.substr(id.find('_') + 1)); }

}  // namespace

void HairSalonUIControl::Show(LMGuideManager& hand) {
  isShowed = true;
  guide = hand;
  auto& panel = shelf->GetObject();
  panel.SetActive(true);
  // Below her the list is as wide as the window.
  const float away = stage->IsUpright() ? Engine::Rect::Of(panel)->Width() : 700;
  // The hand waits until the panel has come to rest, and shows only if the haircuts are still open
  // by then.
  Tweens::MoveLocal(panel, Engine::Axis::X, panel.LocalPosition().x, 0.5).From(away).Ease(Ease::OutQuad).OnEnd([this] {
    if (category == shapes) guide->ShowFinger(guide->Over(*m_Guide_Left), guide->Over(*m_Guide_Right), false);
  });
  shelf->things->locks = dressStateModel.Share();
  shelf->things->Tapped.AddListener(this, &HairSalonUIControl::OnItem);
  shelf->things->Shown.AddListener(this, &HairSalonUIControl::OnShown);
  shelf->things->Control().m_ScrollRect->moved.AddListener(this, [this] { guide->HideHandClick(); });
  shelf->Opened.AddListener(this, &HairSalonUIControl::OnCategory);
  m_RoleControl->SetPoseEnable(false);
  // The haircut's number must be known before the painter is set up with it.
  m_HairIndex = m_RoleControl->Shape();
  InitPainter();
  // The camera's place before any shift. `MakeRoom` measures from it, so it has to be read first.
  eyeX = m_MainCamera->LocalPosition().x;
  MakeRoom();
  constexpr glm::vec2 colour(86, 150);
  // Comes last: the listeners, the painter and the camera's starting place are ready for the first
  // tab that opens.
  shelf->SetTabs({Tab(shapes, "hair", "hair_button_dress", {146, 160}),
                  Tab(dyes, "color", "hair_button_colorauto", colour),
                  Tab(brushes, "brush", "hair_button_color", colour)});
}

void HairSalonUIControl::InitPainter() {
  // Bound to one renderer, so it is done anew after each change of haircut.
  m_PaintColorControl->Init(*m_RoleControl->HairRenderer(), m_HairIndex,
                            HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex));
}

void HairSalonUIControl::OnCategory(const RezeZedi::LumoShelfTab& tab) {
  // A dye still in the air lands now, so that the list below marks it as chosen and the brush
  // starts from the right colour.
  LandDye();
  const bool isFirst = category.empty();
  category = tab.tab.id;
  std::vector<LumoShelfItem> items;
  if (category == shapes)
    for (int i = 0; i < shapeCount; ++i)
      items.push_back({.id = "shape_" + std::to_string(i), .icons = {Engine::Format("item/hair_{0:D3}", i)}});
  else
    for (int colour : colours)
      items.push_back(
          {.id = "colour_" + std::to_string(colour),
           .icons = {Engine::Format(category == dyes ? "item/hair_color_{0:D3}" : "item/hair_brush_{0:D2}", colour)}});
  shelf->Show(std::move(items));
  shelf->things->Choose({Chosen()});
  // A dye also covers strands in its own colour.
  picked = category == dyes ? "" : Chosen();

  guide->Stop();
  guiding.Stop();
  // A brush chosen earlier is taken up again; without one, a hand points at the list after a
  // moment.
  if (category == brushes && brushColour) PickBrush(brushColour);
  if (category == brushes && !brushColour) guiding = StartRoutine(AutoPlayGuide());
  // Colours are judged from behind, where there is most hair, and while she holds still; the brush wants to be near.
  if (category != shapes) {
    Tweens::RotateLocal(m_RoleControl->Role().GetObject(), glm::vec3(0), 0.8).Ease(Ease::InOutQuad);
    m_RoleControl->Role().Animation().Play(standby);
  }
  // From afar even a knot has room under the shower.
  constexpr glm::vec2 far(1.47f, -2.1f), near(1.45f, -1.85f);
  // The first number is the camera's height, the second its depth. On the first opening the camera
  // isn't moved along these axes.
  const auto eye = category == brushes ? near : far;
  if (!isFirst) {
    Tweens::MoveLocal(*m_MainCamera, Engine::Axis::Y, eye.x, 0.4);
    Tweens::MoveLocal(*m_MainCamera, Engine::Axis::Z, eye.y, 0.4);
  }
  constexpr float hanging = 335;
  // Half the height and 96 more: on a canvas 720 high the shower waits at 456.
  const float away = Engine::Rect::Of(*overHer)->Size().y / 2 + 96;
  Tweens::MoveLocal(*m_ColorShower, Engine::Axis::Y, category == dyes ? hanging : away, 0.4).Ease(Ease::OutQuad);
}

std::string HairSalonUIControl::Chosen() const {
  if (category == shapes) return "shape_" + std::to_string(m_HairIndex);
  // Before a brush is picked this is "colour_0", which no item bears, so nothing in the list is
  // marked.
  return "colour_" + std::to_string(category == brushes ? brushColour : roles->curRoleInfos().hairColorIndex);
}

void HairSalonUIControl::OnShown(RezeZedi::LumoShelfButton& button) {
  // Hair that isn't dyed has another colour in each haircut.
  const bool isGrown = category != shapes && NumberOf(button.Id()) == 1;
  // White leaves the icon of any other item as it was drawn.
  button.Icons().front()->colour = isGrown ? m_PaintColorControl->GrownColour() : glm::vec4(1);
}

void HairSalonUIControl::MakeRoom() {
  constexpr float halfOfHer = 190, metresPerUnit = 0.0009f;
  const float list = stage->IsUpright() ? 0 : 420;
  // On a canvas 1000 wide she needs 190 + 420 - 500 = 110 to the left, and the camera goes 0.099
  // the other way. At 1280 the sum is below 0 and she stays in the middle.
  const float needed = std::max(halfOfHer + list - Engine::Rect::Of(*overHer)->Size().x / 2, 0.0f);
  // This runs each frame, and without the test the camera's move would start over each time.
  if (needed == aside) return;
  aside = needed;
  overHer->SetLocalPosition({-aside, overHer->LocalPosition().y, 0});
  Tweens::MoveLocal(*m_MainCamera, Engine::Axis::X, eyeX + aside * metresPerUnit, 0.5);
}

void HairSalonUIControl::RotateRole(float pixels) {
  guide->HideFinger();
  auto& lumo = m_RoleControl->Role().GetObject();
  // The turn begun by `OnCategory` would otherwise pull against the finger. A drag of 40 pixels
  // turns her by 20.
  Tweens::CancelAll(lumo);
  lumo.SetLocalAngles(lumo.LocalAngles() - glm::vec3(0, pixels * 0.5f, 0));
}

void HairSalonUIControl::OnItem(RezeZedi::LumoShelfButton& button) {
  // A second tap on the same item does nothing. `OnCategory` clears `picked` for dyes, so there
  // even the current colour can be tapped once.
  if (std::exchange(picked, button.Id()) == button.Id()) return;
  const int number = NumberOf(button.Id());
  shelf->things->Choose({button.Id()});
  if (category == shapes) return PickShape(number);
  if (category == brushes) return PickBrush(number);
  // A dye that hasn't landed gives way to the new one: its routine ends here, and `fallingColour`
  // is overwritten.
  autoColorCor.Stop();
  autoColorCor = StartRoutine(HairAutoColor(number));
}

void HairSalonUIControl::PickShape(int index) {
  if (std::exchange(m_HairIndex, index) == index) return;
  m_RoleControl->SetHair(index);
  // The new haircut has another renderer, so the painter follows `SetHair` and not the other way
  // round.
  InitPainter();
  if (Engine::Random::Shared().Real() > 0.7f) m_RoleControl->Role().Animation().Play("salon_zhaojingzi");
  m_RoleControl->PlayFinishedEffect(LumoAudioID::Open_Coins);
}

void HairSalonUIControl::PickBrush(int colour) {
  brushColour = colour;
  guiding.Stop();
  guide->Stop();
  m_PaintColorControl->SetPaintData(*HairColorData::GetPaintData(colour));
  constexpr int leadings = 4;
  // The path over her hair is shown for the first four picks. Coming back to the tab with a brush
  // counts as one, since `OnCategory` calls this too.
  if (m_PaintGuideCount++ < leadings) {
    std::vector<LMGuidePlace> path;
    for (auto& point : m_PathTrans) path.push_back(guide->Over(*point));
    guide->ShowFinger(path, false, 2);
  }
}

Routine HairSalonUIControl::AutoPlayGuide() {
  // Waits a second, then points for three. `PickBrush` and a change of tab stop this routine.
  co_yield Seconds(1);
  if (const auto* thing = shelf->things->Middle()) guide->ShowHandClick(guide->Over(thing->GetObject()));
  co_yield Seconds(3);
  guide->HideHandClick();
}

Routine HairSalonUIControl::HairAutoColor(int colour) {
  // The shower gives a squeeze, and colour falls out of it.
  auto& shower = *m_ColorShower;
  Tweens::Scale(shower, {1.2f, 0.9f, 1}, 0.1).Ease(Ease::OutBack).OnEnd([&shower] { Tweens::Scale(shower, 1, 0.15); });
  // Colours count from 1 and this table from 0.
  m_PaintHairParticle->colours = {
      Quarvel::ColorUtils::HexToColor(HairColorData::ParticleColors[static_cast<size_t>(colour - 1)]).value()};
  m_PaintHairParticle->Restart();
  // Set before the wait, so that a change of tab can land the dye early; the call below then finds
  // nothing left to do.
  fallingColour = colour;
  co_yield Seconds(0.3);
  LandDye();
  m_RoleControl->PlayFinishedEffect();
  co_yield Seconds(0.5);
  auto& moves = m_RoleControl->Role().Animation();
  // She may be looking at herself already.
  if (moves.m_CurrAnimData && moves.m_CurrAnimData->AnimName != standby) co_return;
  moves.Play(LMAnimationData{.AnimName = "salon_zhaojingzi", .Audio = GameAudioData::player_salon_zhaojingzi});
}

void HairSalonUIControl::LandDye() {
  // Taking the colour out as it is read lets a dye land once, whoever calls first. 0 means that
  // none is falling.
  const int colour = std::exchange(fallingColour, 0);
  if (!colour) return;
  m_PaintColorControl->PaintAll(*HairColorData::GetPaintData(colour));
  SaveColour(colour);
}

void HairSalonUIControl::SaveColour(int colour) {
  roles->curRoleInfos().hairColorIndex = colour;
  roles->SaveRoleInfos();
}

void HairSalonUIControl::Paint(const std::vector<glm::vec2>& passed) {
  // Points are only gathered here, so several touches within a frame become one stroke. Without a
  // chosen brush they are dropped.
  if (category == brushes && brushColour) way.insert(way.end(), passed.begin(), passed.end());
}

void HairSalonUIControl::OnLateUpdate() {
  if (isShowed) MakeRoom();
  if (way.empty()) return;
  const bool paints = m_PaintColorControl->Paint(way);
  // The last point stays as the start of the next piece, which keeps the stroke whole from frame
  // to frame.
  way = {way.back()};
  // Until the stroke has painted something, the touch setting and the guide are left as they are.
  if (!paints) return;
  hasPainted = m_RoleControl->hair_updated = true;
  // A thumb that touches the screen now would break the stroke off.
  Engine::Input::multiTouch = false;
  guide->HideFinger();
}

void HairSalonUIControl::PaintEnd() {
  // Lays on the points that came since the last frame before they are cleared.
  OnLateUpdate();
  way.clear();
  m_PaintColorControl->PaintEnd();
  // Several fingers are allowed again and the colour is saved only after a stroke that painted,
  // the same case in which `OnLateUpdate` changed the setting. Saving waits for the end of the
  // stroke instead of running each frame.
  if (!std::exchange(hasPainted, false)) return;
  Engine::Input::multiTouch = true;
  SaveColour(brushColour);
}

}  // namespace Game
