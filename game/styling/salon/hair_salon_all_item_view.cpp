#include "game/styling/salon/hair_salon_all_item_view.h"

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

bool IsNear(const glm::vec2& a, const glm::vec2& b, const glm::vec2& reach) {
  return glm::all(glm::lessThan(glm::abs(a - b), reach));
}

/// A tool's way over her hair since the frame before: in a slow one it passes by much.
class Stroke {
 public:
  void Follow(const std::optional<glm::vec2>& place) {
    from = to && place ? to : place;
    to = place;
  }
  /// Which part of the way lies near a place; none while no tool is over her.
  float ShareNear(const glm::vec2& place, const glm::vec2& reach) const {
    if (!to) return 0;
    const int steps = 1 + static_cast<int>(4 * glm::distance(*from, *to) / reach.x);
    int near = 0;
    for (int step = 1; step <= steps; ++step)
      near += IsNear(place, glm::mix(*from, *to, static_cast<float>(step) / static_cast<float>(steps)), reach);
    return static_cast<float>(near) / static_cast<float>(steps);
  }

 private:
  std::optional<glm::vec2> from, to;
};

}  // namespace

void HairSalonAllItemView::Begin(GameHairSalonScenceManager& value) {
  salon = value;
  home = bar->AnchoredPosition();
  guide = LMGuideManager::Create();
  running = StartRoutine(Run());
}

Routine HairSalonAllItemView::Run() {
  Routine (HairSalonAllItemView::*const works[])(){&HairSalonAllItemView::Cut, &HairSalonAllItemView::Wash, &HairSalonAllItemView::Rinse,
                                                   &HairSalonAllItemView::Dry, &HairSalonAllItemView::Curl};
  for (size_t step = 0; step < panels.size(); ++step) {
    co_yield ShowTools(step);
    co_yield (this->*works[step])();
    m_SkipButton->SetActive(false);
    m_RoleControl->PlayFinishedEffect();
    salon->HairSalonStep();
    co_yield HideTools(step);
  }
  OpenStyling();
}

Routine HairSalonAllItemView::ShowTools(size_t step) {
  auto& panel = *panels[step];
  panel.SetActive(true);
  for (size_t i = 0; i < panels.size(); ++i) {
    auto& picture = *steps->Child(static_cast<int>(i));
    picture.Find("Icon")->Get<Engine::Image>()->SetAlpha(i > step ? 0.45f : 1);
    picture.Find("Chosen")->SetActive(i == step);
  }
  reached->SetWidth(0);
  tools.clear();
  for (auto* tool : panel.GetAllInChildren<HairSalonBaseItem>()) tools.emplace_back(*tool);
  bar->SetAnchoredPosition(home + away);
  co_yield MoveBar(home).Ease(Ease::OutBack);
  wanted = nullptr;
  guiding = StartRoutine(PlayGuide());
}

Routine HairSalonAllItemView::HideTools(size_t step) {
  guiding.Stop();
  guide->HideFinger();
  m_RoleControl->SetPoseEnable(true);
  for (auto& tool : tools) tool->Finish();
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
  double left = 0;
  while (true) {
    const bool isUsed = std::ranges::any_of(tools, [](auto& tool) { return tool->InDrag(); });
    m_RoleControl->SetPoseEnable(!isUsed);
    const auto rests = std::ranges::find_if(tools, [](auto& tool) { return !tool->IsFinished(); });
    if (isUsed) {
      guide->HideFinger();
      left = afterUse;
    } else if ((left -= GetWorld().clock.Delta()) <= 0 && rests != tools.end() && wanted) {
      guide->ShowFinger(guide->Over((*rests)->GetObject()), guide->Over(*wanted), false);
      left = again;
    }
    co_yield NextFrame();
  }
}

void HairSalonAllItemView::ShowReached(float share) {
  const float whole = Rect::Of(*reached->GetObject().Parent())->Width();
  Tweens::Property(*reached, &Rect::Width, &Rect::SetWidth, share * whole, 0.3);
}

HairSalonBaseItem* HairSalonAllItemView::ToolInHand() const {
  const auto held = std::ranges::find_if(tools, [](auto& tool) { return tool && tool->WorkingPoint(); });
  return held == tools.end() ? nullptr : held->Get();
}

glm::vec2 HairSalonAllItemView::PlaceOf(const glm::vec2& screen) const {
  return GetObject().ToLocal(Engine::Canvas::Of(GetObject())->ScreenToWorld(screen));
}

std::optional<glm::vec2> HairSalonAllItemView::PlaceOf(const HairSalonBaseItem* tool) const {
  return tool ? std::optional(PlaceOf(*tool->WorkingPoint())) : std::nullopt;
}

Routine HairSalonAllItemView::Cut() {
  auto* strands = m_RoleControl->WorkHair()->Find("Strands");
  std::vector<Ref<Object>> locks;
  for (auto& lock : strands->Children()) locks.emplace_back(*lock);
  Stroke stroke;
  for (size_t left = locks.size(); left > 0;) {
    co_yield NextFrame();
    auto* scissors = ToolInHand();
    stroke.Follow(PlaceOf(scissors));
    for (size_t i = 0; i < locks.size(); ++i) {
      if (!locks[i]) continue;
      wanted = *tips[i];
      // She breathes, and the ring stays around the lock.
      const auto place = PlaceOf(RezeZedi::MainCamera()->WorldToScreen(locks[i]->Child(1)->Position()));
      tips[i]->SetLocalPosition({place, 0});
      tips[i]->SetActive(scissors);
      constexpr glm::vec2 reach{36, 62};
      if (stroke.ShareNear(place, reach) <= 0) continue;
      scissors->PlayModel();
      LumoAudio::PlaySound("sound_effect/hair_scissors1");
      tips[i]->SetActive(false);
      StartRoutine(Fall(std::exchange(locks[i], nullptr)));
      ShowReached(1 - static_cast<float>(--left) / static_cast<float>(locks.size()));
    }
  }
  co_yield Seconds(0.8);
}

Routine HairSalonAllItemView::Fall(Ref<Object> strand) {
  const std::vector<std::shared_ptr<Object>> pieces(strand->Children());
  for (size_t i = pieces.size(); i-- > 0;) {
    if (!strand) co_return;
    auto& piece = *pieces[i];
    const float aside = i % 2 ? 0.05f : -0.05f;
    Tweens::MoveLocal(piece, piece.LocalPosition() + glm::vec3(aside, -0.9f, -0.06f), 0.8).Ease(Ease::InQuad);
    Tweens::RotateLocal(piece, {-90, aside * 1200, 0}, 0.8);
    co_yield Seconds(0.12);
  }
  co_yield Seconds(0.8);
  if (strand) GetWorld().Destroy(*strand);
}

Routine HairSalonAllItemView::Treat(double seconds, glm::vec2 reach, std::function<void(int)> done) {
  std::vector<double> left(spots.size(), seconds);
  const auto isLeft = [](double time) { return time > 0; };
  Stroke stroke;
  while (std::ranges::any_of(left, isLeft)) {
    wanted = *spots[static_cast<size_t>(std::ranges::find_if(left, isLeft) - left.begin())];
    co_yield NextFrame();
    stroke.Follow(PlaceOf(ToolInHand()));
    for (size_t i = 0; i < spots.size(); ++i) {
      const float near = stroke.ShareNear(GetObject().ToLocal(spots[i]->Position()), reach);
      if (left[i] <= 0 || near <= 0) continue;
      left[i] -= GetWorld().clock.Delta() * near;
      if (left[i] > 0) continue;
      done(static_cast<int>(i));
      ShowReached(1 - static_cast<float>(std::ranges::count_if(left, isLeft)) / static_cast<float>(left.size()));
    }
  }
  co_yield Seconds(1);
}

Routine HairSalonAllItemView::Wash() {
  co_yield Treat(0.3, {77, 58}, [this](int spot) {
    auto& foam = *spots[spot];
    foam.SetActive(true);
    Tweens::Scale(foam, 1, 1).From(0).Ease(Ease::OutBack);
    LumoAudio::PlaySound(LumoAudioID::Hair_Salon_Shampoo);
  });
  m_RoleControl->AddMoveWater();
}

Routine HairSalonAllItemView::Rinse() {
  co_yield Treat(0.3, {77, 58}, [this](int spot) {
    auto& foam = *spots[spot];
    // It runs down and melts away, and the spot stays where it is.
    const auto home = foam.LocalPosition();
    Tweens::Scale(foam, 0.45f, 0.9).Ease(Ease::InQuad);
    Tweens::Alpha(*foam.Get<Engine::Image>(), 0, 0.9).Ease(Ease::InCubic);
    Tweens::MoveLocal(foam, home - glm::vec3(0, 200, 0), 0.9).Ease(Ease::InQuad).OnEnd([&foam, home] {
      foam.SetActive(false);
      foam.SetLocalPosition(home);
    });
  });
  for (int spot = 0; spot < static_cast<int>(spots.size()); ++spot) StartRoutine(Drip(spot));
}

Routine HairSalonAllItemView::Drip(int spot) {
  auto* drop = RezeZedi::LumoLoad::Instantiate("hair/drop_water", &GetObject());
  drops.emplace_back(drop);
  auto* image = drop->Get<Engine::Image>();
  const auto home = GetObject().ToLocal(spots[spot]->Position());
  while (drops[spot]) {
    co_yield Seconds(Engine::Random::Shared().Real(1.5f, 3));
    if (!drops[spot]) break;
    image->SetAlpha(1);
    co_yield Tweens::MoveLocal(*drop, home - glm::vec3(0, 300, 0), 0.5).From(home).Ease(Ease::InQuad);
    if (drops[spot]) image->SetAlpha(0);
  }
}

Routine HairSalonAllItemView::Dry() {
  auto wind = StartRoutine([](HairSalonAllItemView& self) -> Routine {
    for (bool blows = false;; co_yield NextFrame())
      if (const bool now = self.ToolInHand(); std::exchange(blows, now) != now) self.m_RoleControl->PlayBlowAnimation(now);
  }(*this));
  co_yield Treat(0.8, {115, 77}, [this](int spot) {
    m_RoleControl->DryWater(spot + 1);
    if (drops[spot]) GetWorld().Destroy(*drops[spot]);
  });
  wind.Stop();
  m_RoleControl->PlayBlowAnimation(false);
}

Routine HairSalonAllItemView::Curl() {
  // Three locks side by side across her back, from the left.
  struct Lock {
    const char* clip;
    float from, to;
    size_t spot;
  };
  std::vector<Lock> locks{{"hair_001", -190, -55, 5}, {"hair_002", -55, 55, 6}, {"hair_003", 55, 190, 7}};
  const auto count = static_cast<float>(locks.size());
  auto under = locks.end();
  Ref<HairSalonBaseItem> iron;
  glm::vec2 place{0};
  double rests = 0;
  while (!locks.empty()) {
    wanted = *spots[locks.front().spot];
    co_yield NextFrame();
    // The lock on which the iron rests or is let go: others lie on its way.
    if (auto* held = ToolInHand()) {
      const double time = GetWorld().clock.Delta();
      const auto last = std::exchange(place, PlaceOf(*held->WorkingPoint()));
      const auto touched = std::ranges::find_if(locks, [&](auto& one) { return place.x >= one.from && place.x < one.to && place.y < 150; });
      const bool stays = touched == under && glm::distance(place, last) < 250 * time;
      rests = stays ? rests + time : 0;
      under = touched;
      iron = *held;
      if (rests < 0.25) continue;
    }
    if (under == locks.end()) continue;
    const std::string clip = under->clip;
    locks.erase(under);
    under = locks.end();
    ShowReached(1 - static_cast<float>(locks.size()) / count);
    iron->Finish();
    LumoAudio::PlaySound(LumoAudioID::Open_Items);
    co_yield m_RoleControl->Curl(clip, iron->SelfColor());
  }
  co_yield ShowOil();
}

Routine HairSalonAllItemView::ShowOil() {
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
  co_yield m_RoleControl->PlayWorkHair("hair_putdownhair");
}

void HairSalonAllItemView::SkipToHairStyle() {
  if (isStyling) return;
  running.Stop();
  guiding.Stop();
  for (auto& tool : tools) tool->Finish();
  MoveBar(home + away).Ease(Ease::InBack);
  OpenStyling();
}

void HairSalonAllItemView::OpenStyling() {
  if (std::exchange(isStyling, true)) return;
  guide->Stop();
  m_SkipButton->SetActive(false);
  for (auto& tip : tips) tip->SetActive(false);
  m_RoleControl->RemoveMoveHair();
  m_RoleControl->SetHair(m_RoleControl->Shape());
  m_RightUIControl->Show(*guide);
}

}  // namespace Game
