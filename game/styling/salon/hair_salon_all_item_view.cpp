#include "game/styling/salon/hair_salon_all_item_view.h"

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/styling/salon/game_hair_salon_scence_manager.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(HairSalonAllItemView);

using Engine::Ease;
using Engine::NextFrame;
using Engine::Object;
using Engine::Seconds;
using RezeZedi::LumoAudio;

namespace {
constexpr float traySink = 300;
}

void HairSalonAllItemView::Begin(GameHairSalonScenceManager& value) {
  salon = value;
  for (auto& panel : panels) panel->SetActive(false);
  for (auto& spot : spots) spot->SetActive(false);
  strands->SetPosition(m_RoleControl->Role().Dress()->GetBone("Bip001 Head")->Position());
  running = StartRoutine(Run());
}

Routine HairSalonAllItemView::Run() {
  for (size_t step = 0; step < panels.size(); ++step) {
    co_yield ShowTools(step);
    if (step == 0) co_yield Cut();
    if (step == 1) co_yield Treat(0.3, 90, [this](int spot) { ShowFoam(spot); });
    if (step == 2) co_yield Treat(0.3, 90, [this](int spot) { Rinse(spot); });
    if (step == 3) co_yield Dry();
    if (step == 4) co_yield Curl();
    m_SkipButton->SetActive(false);
    m_RoleControl->PlayFinishedEffect();
    salon->HairSalonStep();
    co_yield HideTools(step);
    if (step == 1) m_RoleControl->AddMoveWater();
  }
  OpenStyling();
}

Routine HairSalonAllItemView::ShowTools(size_t step) {
  auto& panel = *panels[step];
  panel.SetActive(true);
  tools.clear();
  for (auto* tool : panel.GetAllInChildren<HairSalonBaseItem>()) tools.push_back(tool);
  const auto home = panel.LocalPosition();
  co_yield Tweens::MoveLocal(panel, home, 0.5).From(home - glm::vec3(0, traySink, 0)).Ease(Ease::OutBack);
  PlayGuide();
}

void HairSalonAllItemView::PlayGuide() {
  if (!guide) guide = LMGuideManager::Create();
  guide->ShowFinger(guide->Over(tools.front()->GetObject()), guide->Over(*spots.front()), false);
}

Routine HairSalonAllItemView::HideTools(size_t step) {
  if (guide) guide->HideFinger();
  auto& panel = *panels[step];
  co_yield Tweens::MoveLocal(panel, panel.LocalPosition() - glm::vec3(0, traySink, 0), 0.5).Ease(Ease::InBack);
  panel.SetActive(false);
}

HairSalonBaseItem* HairSalonAllItemView::ToolInHand() const {
  const auto held = std::ranges::find_if(tools, [](auto& tool) { return tool && tool->WorkingPoint(); });
  return held == tools.end() ? nullptr : held->Get();
}

Routine HairSalonAllItemView::Cut() {
  std::vector<Ref<Object>> uncut;
  for (auto& strand : strands->Children()) uncut.emplace_back(*strand);
  while (!uncut.empty()) {
    co_yield NextFrame();
    auto* scissors = ToolInHand();
    if (!scissors) continue;
    guide->HideFinger();
    const auto point = *scissors->WorkingPoint();
    for (size_t i = 0; i < uncut.size(); ++i) {
      // A strand is as long as a hand is wide.
      constexpr float reach = 75;
      const float unit = RezeZedi::MainCamera()->PixelSize().y / Engine::Canvas::ScreenHeight;
      const glm::vec2 place = RezeZedi::MainCamera()->WorldToScreen(uncut[i]->Child(0)->Position());
      if (glm::distance(place, point) > reach * unit) continue;
      LumoAudio::PlayOnTarget(scissors->GetObject(), "sound_effect/hair_scissors1");
      if (auto* blades = scissors->ItemObj() ? scissors->ItemObj()->GetInChildren<Engine::ClipPlayer>() : nullptr) blades->Play();
      StartRoutine(Fall(uncut[i]));
      uncut.erase(uncut.begin() + static_cast<ptrdiff_t>(i));
      break;
    }
  }
  co_yield Seconds(0.8);
  for (auto& tool : tools) tool->Finish();
}

Routine HairSalonAllItemView::Fall(Ref<Object> strand) {
  for (auto& piece : std::vector<std::shared_ptr<Object>>(strand->Children())) {
    Tweens::MoveLocal(*piece, piece->LocalPosition() - glm::vec3(0, 1, 0), 0.6).Ease(Ease::InQuad);
    Tweens::RotateLocal(*piece, {-90, 60, 0}, 0.6);
    co_yield Seconds(0.12);
  }
  co_yield Seconds(0.6);
  if (strand) GetWorld().Destroy(*strand);
}

Routine HairSalonAllItemView::Treat(double seconds, float reach, std::function<void(int)> done) {
  std::vector<double> left(spots.size(), seconds);
  const auto isLeft = [](double time) { return time > 0; };
  while (std::ranges::any_of(left, isLeft)) {
    co_yield NextFrame();
    auto* tool = ToolInHand();
    if (!tool) continue;
    guide->HideFinger();
    const auto* canvas = Engine::Canvas::Of(GetObject());
    const auto point = GetObject().ToLocal(canvas->ScreenToWorld(*tool->WorkingPoint()));
    for (size_t i = 0; i < spots.size(); ++i) {
      const auto place = GetObject().ToLocal(spots[i]->Position());
      if (left[i] <= 0 || glm::distance(glm::vec2(place), glm::vec2(point)) > reach) continue;
      left[i] -= GetWorld().clock.Delta();
      if (left[i] <= 0) done(static_cast<int>(i));
    }
  }
  co_yield Seconds(1);
  for (auto& tool : tools) tool->Finish();
}

void HairSalonAllItemView::ShowFoam(int spot) {
  auto& foam = *spots[spot];
  foam.SetActive(true);
  Tweens::Scale(foam, 1, 0.8).From(0).Ease(Ease::OutBack);
  LumoAudio::PlaySound(LumoAudioID::Hair_Salon_Shampoo);
}

void HairSalonAllItemView::Rinse(int spot) {
  auto& foam = *spots[spot];
  Tweens::Scale(foam, 0, 0.6).Ease(Ease::InQuad).OnEnd([&foam] { foam.SetActive(false); });
}

Routine HairSalonAllItemView::Dry() {
  auto blow = StartRoutine([](HairSalonAllItemView& self) -> Routine {
    bool blows = false;
    while (true) {
      co_yield NextFrame();
      if (const bool now = self.ToolInHand() != nullptr; std::exchange(blows, now) != now) self.m_RoleControl->PlayBlowAnimation(now);
    }
  }(*this));
  co_yield Treat(0.6, 130, [this](int spot) { m_RoleControl->DryWater(spot + 1); });
  blow.Stop();
  m_RoleControl->PlayBlowAnimation(false);
}

Routine HairSalonAllItemView::Curl() {
  // Three locks side by side across her back, from the left.
  struct Lock {
    const char* clip;
    float from, to;
  };
  std::vector<Lock> locks{{"hair_001", -0.2f, -0.05f}, {"hair_002", -0.05f, 0.05f}, {"hair_003", 0.05f, 0.2f}};
  while (!locks.empty()) {
    co_yield NextFrame();
    auto* curler = ToolInHand();
    if (!curler) continue;
    guide->HideFinger();
    const auto place = PointAtDepth(*RezeZedi::MainCamera(), *curler->WorkingPoint(), -0.23f);
    const auto lock = std::ranges::find_if(locks, [&](auto& one) { return place.x >= one.from && place.x < one.to && place.y < 1.5f; });
    if (lock == locks.end()) continue;
    const std::string clip = lock->clip;
    locks.erase(lock);
    curler->Finish();
    LumoAudio::PlaySound(LumoAudioID::Open_Items);
    co_yield m_RoleControl->PlayWorkHair(clip);
  }
  co_yield ShowOil();
}

Routine HairSalonAllItemView::ShowOil() {
  auto* oil = RezeZedi::LumoLoad::Instantiate("salon_oil", &m_RoleControl->Role().GetObject(), Engine::Keep::Local);
  if (oil) {
    oil->SetLayerOfAll(m_RoleControl->Role().GetObject().layer);
    co_yield Tweens::MoveLocal(*oil, Engine::Axis::X, 0, 1);
    if (auto* spray = oil->GetInChildren<Engine::ClipPlayer>()) spray->Play();
    co_yield Seconds(2);
    GetWorld().Destroy(*oil);
  }
  m_RoleControl->Role().Animation().Play("salon_zhangwang");
  co_yield m_RoleControl->PlayWorkHair("hair_putdownhair");
}

void HairSalonAllItemView::SkipToHairStyle() {
  if (isStyling) return;
  running.Stop();
  for (auto& tool : tools)
    if (tool) tool->Finish();
  for (auto& panel : panels) panel->SetActive(false);
  if (guide) guide->Stop();
  OpenStyling();
}

void HairSalonAllItemView::OpenStyling() {
  if (std::exchange(isStyling, true)) return;
  m_SkipButton->SetActive(false);
  for (auto& spot : spots) spot->SetActive(false);
  strands->SetActive(false);
  m_RoleControl->RemoveMoveHair();
  m_RoleControl->SetHair(0, true);
  Tweens::RotateLocal(m_RoleControl->Role().GetObject(), {0, 168, 0}, 0.8).Ease(Ease::InOutQuad);
  m_RightUIControl->Show();
}

}  // namespace Game
