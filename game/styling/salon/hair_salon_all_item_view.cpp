/*
 * Leads the player through cutting, washing, rinsing, drying and curling, then opens the free
 * styling. Begin starts Run, which brings in a panel of tools for a step, waits for that step's
 * routine and puts the panel away. The routines compare the held tool's way with locks or spots,
 * in this view's local coordinates. They build on each other: Wash shows the foam that Rinse
 * melts, and Rinse adds the drops that Dry removes. OpenStyling ends both the full course and
 * SkipToHairStyle.
 */
#include "game/styling/salon/hair_salon_all_item_view.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/styling/salon/game_hair_salon_scence_manager.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lm_character_animation.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(HairSalonAllItemView);

using Engine::Ease;
using Engine::NextFrame;
using Engine::Object;
using Engine::Rect;
using Engine::Seconds;
using RezeZedi::LumoAudio;

namespace {

/// Below the screen's edge.
constexpr glm::vec2 away{0, -380};

/// How far from a spot it is foamed and rinsed.
constexpr glm::vec2 touching{77, 38};

}  // namespace

void HairSalonAllItemView::Begin(GameHairSalonScenceManager& value) {
  salon = value;
  // Read before a step moves the bar, because ShowTools and HideTools both count from this resting
  // place.
  home = bar->AnchoredPosition();
  guide = LMGuideManager::Create();
  running = StartRoutine(Run());
}

Routine HairSalonAllItemView::Run() {
  // In the order of the panels, of which there must not be more than these five.
  Routine (HairSalonAllItemView::*const works[])(){&HairSalonAllItemView::Cut, &HairSalonAllItemView::Wash,
                                                   &HairSalonAllItemView::Rinse, &HairSalonAllItemView::Dry,
                                                   &HairSalonAllItemView::Curl};
  for (size_t step = 0; step < panels.size(); ++step) {
    co_yield ShowTools(step);
    co_yield (this->*works[step])();
    m_SkipButton->SetActive(false);
    m_RoleControl->PlayFinishedEffect();
    if (step + 1 == panels.size()) co_yield m_RoleControl->PlayWorkHair("hair_putdownhair");
    salon->HairSalonStep();
    co_yield HideTools(step);
  }
  OpenStyling();
}

Routine HairSalonAllItemView::ShowTools(size_t step) {
  auto& panel = *panels[step];
  panel.SetActive(true);
  // The order within the panel matters: the first tool is the one that PlayGuide points to and
  // that cuts hair in Cut.
  tools.clear();
  for (auto* tool : panel.GetAllInChildren<HairSalonBaseItem>()) tools.emplace_back(*tool);
  m_Mask->SetActive(true);
  bar->SetAnchoredPosition(home + away);
  co_yield MoveBar(home).Ease(Ease::OutBack);
  m_Mask->SetActive(false);
  // Where to cut is marked, and an iron finds a lock wherever it goes.
  const bool isPlain = step == 0 || step + 1 == panels.size();
  if (!isPlain) guiding = StartRoutine(PlayGuide());
}

Routine HairSalonAllItemView::HideTools(size_t step) {
  guiding.Stop();
  guide->HideFinger();
  for (auto& tool : tools) tool->Finish();
  // Stays on after this routine; the next ShowTools takes it off once its bar has come in.
  m_Mask->SetActive(true);
  co_yield MoveBar(home + away).Ease(Ease::InBack);
  panels[step]->SetActive(false);
}

Engine::TweenHandle HairSalonAllItemView::MoveBar(const glm::vec2& place) {
  // Tied to its corner, whatever happens to the window meanwhile.
  return Tweens::Property(*bar, &Rect::AnchoredPosition, &Rect::SetAnchoredPosition, place, 0.5);
}

Routine HairSalonAllItemView::PlayGuide() {
  // It comes at once, goes as soon as a tool is taken, and comes again after a while.
  constexpr double again = 8, afterUse = 5;
  for (double left = 0;; co_yield NextFrame()) {
    auto& tool = *tools.front();
    // While the tool is dragged the time is held at 5, so the finger comes back five seconds after
    // it is let go. If nobody takes the tool, it is shown anew every 8 seconds.
    if (tool.InDrag()) {
      guide->HideFinger();
      left = afterUse;
    } else if ((left -= GetWorld().clock.Delta()) <= 0) {
      guide->ShowFinger(guide->Over(tool.GetObject()), guide->Over(*GuideEnd), false);
      left = again;
    }
  }
}

HairSalonBaseItem* HairSalonAllItemView::ToolInHand() const {
  const auto held = std::ranges::find_if(tools, [](auto& tool) { return tool && tool->IsWorking(); });
  return held == tools.end() ? nullptr : held->Get();
}

// Empty when no tool is held, so the step routines need no check of their own before they go
// through it.
std::vector<glm::vec2> HairSalonAllItemView::TakeWay() {
  std::vector<glm::vec2> way;
  if (auto* tool = ToolInHand())
    for (auto& place : tool->TakeWay()) way.emplace_back(GetObject().ToLocal(place));
  return way;
}

void HairSalonAllItemView::OnLateUpdate() {
  auto* tool = ToolInHand();
  // From now on she holds still, until her hair is dry.
  if (tool) m_RoleControl->SetPoseEnable(false);
  // Ring i belongs to lock i, so there must be at least as many tips as locks. Cut empties a
  // lock's entry, which puts its ring out for good.
  for (size_t i = 0; i < locks.size(); ++i) {
    // She breathes, and the ring stays around the lock.
    if (locks[i]) tips[i]->SetLocalPosition({PlaceOf(*locks[i]->Child(1)), 0});
    tips[i]->SetActive(locks[i] && tool && tool == tools.front().Get());
  }
  // Measured from the guide's end in local units: at (100, -150) the splash plays, at (170, 0) it
  // doesn't. It is started and stopped just when that changes.
  const glm::vec2 off = GetObject().ToLocal(splash->GetObject().Position()) - GetObject().ToLocal(GuideEnd->Position());
  const bool meetsHer = glm::all(glm::lessThan(glm::abs(off), glm::vec2(165, 190)));
  if (meetsHer == splash->IsPlaying()) return;
  if (meetsHer) splash->Play();
  else splash->Stop();
}

// From the world through the main camera to a pixel, and from there into this view, so that it can
// be compared with what TakeWay returns.
glm::vec2 HairSalonAllItemView::PlaceOf(const Object& inWorld) const {
  const auto pixel = RezeZedi::MainCamera()->WorldToScreen(inWorld.Position());
  return GetObject().ToLocal(Engine::Canvas::Of(GetObject())->ScreenToWorld(pixel));
}

Routine HairSalonAllItemView::Cut() {
  for (auto& lock : m_RoleControl->WorkHair()->Find("Strands")->Children()) locks.emplace_back(*lock);
  while (std::ranges::any_of(locks, [](auto& lock) { return lock.Get(); })) {
    co_yield NextFrame();
    const auto way = TakeWay();
    // A comb lies beside the scissors, and leaves her hair as it is.
    if (ToolInHand() != tools.front().Get()) continue;
    const auto isPassed = [&](auto& piece) {
      constexpr float reach = 50;
      return std::ranges::any_of(way,
                                 [&, at = PlaceOf(*piece)](auto& place) { return glm::distance(at, place) < reach; });
    };
    // One piece within reach drops the whole lock. Its entry is emptied at once, so it can't be
    // cut twice while Fall still holds the strand.
    for (auto& lock : locks) {
      if (!lock || std::ranges::none_of(lock->Children(), isPassed)) continue;
      ToolInHand()->PlayModel();
      StartRoutine(Fall(std::exchange(lock, nullptr)));
    }
  }
  co_yield Seconds(0.8);
}

Routine HairSalonAllItemView::Fall(Ref<Object> strand) {
  // A copy of the list, since pieces are destroyed while it is gone through. They fall from the
  // last to the first, turning 60 degrees to alternate sides.
  const std::vector<std::shared_ptr<Object>> pieces(strand->Children());
  for (size_t i = pieces.size(); i-- > 0;) {
    auto& piece = *pieces[i];
    const float aside = i % 2 ? 0.05f : -0.05f;
    Tweens::MoveLocal(piece, piece.LocalPosition() + glm::vec3(aside, -0.9f, -0.06f), 0.3).Ease(Ease::InQuad);
    Tweens::RotateLocal(piece, {-90, aside * 1200, 0}, 0.3);
    co_yield Seconds(0.3);
    // The strand may have been removed during the wait, and then there is nothing left to take
    // apart.
    if (!strand) co_return;
    GetWorld().Destroy(piece);
  }
  GetWorld().Destroy(*strand);
}

// Each spot needs this many seconds of the tool within reach, which is half a width and half a
// height around it. When a spot's time is up, done is called once for it; the routine ends a
// second after the last.
Routine HairSalonAllItemView::Treat(double seconds, glm::vec2 reach, std::function<void(int)> done,
                                    std::function<void(int, double)> meanwhile) {
  std::vector<double> left(spots.size(), seconds);
  while (std::ranges::any_of(left, [](double time) { return time > 0; })) {
    co_yield NextFrame();
    const auto way = TakeWay();
    for (size_t i = 0; i < spots.size(); ++i) {
      const glm::vec2 spot = GetObject().ToLocal(spots[i]->Position());
      const auto isNear = [&](auto& place) { return glm::all(glm::lessThan(glm::abs(place - spot), reach)); };
      const auto near = std::ranges::count_if(way, isNear);
      if (left[i] <= 0 || !near) continue;
      // In a long frame it passes by much.
      left[i] -= GetWorld().clock.Delta() * static_cast<double>(near) / static_cast<double>(way.size());
      // Comes before done, which in Dry destroys the very drop that this moves.
      if (meanwhile) meanwhile(static_cast<int>(i), seconds - left[i]);
      if (left[i] <= 0) done(static_cast<int>(i));
    }
  }
  co_yield Seconds(1);
}

Routine HairSalonAllItemView::Wash() {
  co_yield Treat(0.3, touching, [this](int spot) {
    auto& foam = *spots[spot];
    foam.SetActive(true);
    Tweens::Scale(foam, 1, 1).From(0).Ease(Ease::OutBack);
    LumoAudio::PlaySound(LumoAudioID::Hair_Salon_Shampoo);
  });
  m_RoleControl->AddMoveWater();
}

Routine HairSalonAllItemView::Rinse() {
  co_yield Treat(0.3, touching, [this](int spot) {
    auto& foam = *spots[spot];
    // It runs down and melts away, and the spot stays where it is.
    const auto place = foam.LocalPosition();
    Tweens::Scale(foam, 0.45f, 1).Ease(Ease::InQuad);
    Tweens::Alpha(*foam.Get<Engine::Image>(), 0, 1).Ease(Ease::InCubic);
    Tweens::MoveLocal(foam, place - glm::vec3(0, 200, 0), 1).Ease(Ease::InQuad).OnEnd([&foam, place] {
      foam.SetActive(false);
      foam.SetLocalPosition(place);
    });
  });
  for (int spot = 0; spot < static_cast<int>(spots.size()); ++spot) StartRoutine(Drip(spot));
}

Routine HairSalonAllItemView::Drip(int spot) {
  auto* water = RezeZedi::LumoLoad::Instantiate("hair/drop_water", &GetObject());
  // Must land at index spot, so Rinse starts these routines in the order of the spots.
  drops.emplace_back(water);
  water->SetLocalPosition(GetObject().ToLocal(spots[spot]->Position()));
  auto& drop = *water->Child(0);
  auto* image = drop.Get<Engine::Image>();
  // Drawn once for each drop, so that they don't all fall in step.
  const double pause = Engine::Random::Shared().Real(1.5f, 3);
  while (drops[spot]) {
    co_yield Seconds(pause);
    // Asked again after each wait, because Dry may have destroyed the drop, and drop and image
    // with it.
    if (!drops[spot]) break;
    image->SetAlpha(1);
    co_yield Tweens::MoveLocal(drop, glm::vec3(0, -300, 0), 0.3).From(glm::vec3(0)).Ease(Ease::InQuad);
    if (drops[spot]) image->SetAlpha(0);
  }
}

Routine HairSalonAllItemView::Dry() {
  // The view is passed as a parameter and not captured: the lambda is a temporary, and its
  // captures would be gone while the routine still runs. The animation is switched just when a
  // tool is taken or let go.
  auto wind = StartRoutine([](HairSalonAllItemView& self) -> Routine {
    for (bool blows = false;; co_yield NextFrame())
      if (const bool now = self.ToolInHand(); std::exchange(blows, now) != now)
        self.m_RoleControl->PlayBlowAnimation(now);
  }(*this));
  const auto dry = [this](int spot) {
    m_RoleControl->DryWater(spot + 1);
    GetWorld().Destroy(*drops[spot]);
  };
  // To the side and back again, once a second.
  const auto sway = [this](int spot, double blown) {
    // Blown for 0.25 seconds it is 12 aside, at 0.5 it is 24, and at 1 it is back at 0.
    const double aside = 12 * (1 - std::cos(blown * 2 * std::numbers::pi));
    drops[spot]->SetLocalPosition(GetObject().ToLocal(spots[spot]->Position()) + glm::vec3(aside, 0, 0));
  };
  co_yield Treat(0.8, {115, 77}, dry, sway);
  wind.Stop();
  // The tool may still be in hand when the last spot is dry, so the wind is ended here too.
  m_RoleControl->PlayBlowAnimation(false);
  co_yield Seconds(0.5);
}

Routine HairSalonAllItemView::Curl() {
  m_RoleControl->SetPoseEnable(true);
  // Three locks side by side across her back, from the left.
  struct Lock {
    const char* clip;
    float from, to;
  };
  // The left edge belongs to a lock and the right one doesn't: -55 is in the second, 55 in the
  // third, and 190 in none.
  std::vector<Lock> straight{{"hair_001", -190, -55}, {"hair_002", -55, 55}, {"hair_003", 55, 190}};
  while (!straight.empty()) {
    co_yield NextFrame();
    auto* iron = ToolInHand();
    auto under = straight.end();
    for (auto& place : TakeWay()) {
      constexpr float highest = 150;
      if (under != straight.end() || place.y > highest) continue;
      under = std::ranges::find_if(straight, [&](auto& lock) { return place.x >= lock.from && place.x < lock.to; });
    }
    if (under == straight.end()) continue;
    // Read before the erase, which makes under invalid. Once erased, a lock can't be curled again.
    const std::string clip = under->clip;
    straight.erase(under);
    // Not null here, since a place was found and TakeWay gives none without a tool in hand.
    iron->Finish();
    m_Mask->SetActive(true);
    LumoAudio::PlaySound(LumoAudioID::Open_Items);
    co_yield m_RoleControl->Curl(clip, iron->SelfColor());
    m_Mask->SetActive(false);
  }
  co_yield ShowOil();
}

Routine HairSalonAllItemView::ShowOil() {
  // Without oil the routine goes straight on to her last animation.
  if (auto* oil = m_RoleControl->AddOil()) {
    co_yield Tweens::MoveLocal(*oil, Engine::Axis::X, 0, 1).Ease(Ease::OutQuad);
    oil->Get<Engine::ClipPlayer>()->Play();
    co_yield Seconds(0.5);
    if (auto* spray = oil->GetInChildren<Engine::ParticleSystem>()) spray->Play();
    co_yield Seconds(2.2);
    co_yield Tweens::MoveLocal(*oil, Engine::Axis::X, -0.7f, 0.5).Ease(Ease::InQuad);
    GetWorld().Destroy(*oil);
  }
  m_RoleControl->Role().Animation().Play("salon_zhangwang");
}

// Fall and Drip are not held by a handle, and end by themselves when their strand or drop is gone.
void HairSalonAllItemView::Stop() {
  running.Stop();
  guiding.Stop();
}

void HairSalonAllItemView::SkipToHairStyle() {
  if (isStyling) return;
  // Comes first, so that Run can't go on to its next step while the styling opens.
  Stop();
  for (auto& tool : tools) tool->Finish();
  m_Mask->SetActive(true);
  // Not waited for: the bar slides out while the styling already opens.
  MoveBar(home + away).Ease(Ease::InBack);
  OpenStyling();
  // Her face tells whether a haircut suits her.
  Tweens::RotateLocal(m_RoleControl->Role().GetObject(), {0, 168, 0}, 0.8).Ease(Ease::InOutQuad);
}

void HairSalonAllItemView::OpenStyling() {
  // Run and SkipToHairStyle both lead here, and whichever comes second does nothing.
  if (std::exchange(isStyling, true)) return;
  guide->Stop();
  m_SkipButton->SetActive(false);
  m_RoleControl->RemoveMoveHair();
  m_RoleControl->SetHair(m_RoleControl->Shape());
  m_RightUIControl->Show(*guide);
}

}  // namespace Game
