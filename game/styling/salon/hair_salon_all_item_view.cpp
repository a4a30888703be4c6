#include "game/styling/salon/hair_salon_all_item_view.h"

#include <numeric>

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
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

/// From the middle of her hair to where it ends at the side.
constexpr float halfOfHair = 200;

}  // namespace

void HairSalonAllItemView::Begin(GameHairSalonScenceManager& value) {
  salon = value;
  home = bar->AnchoredPosition();
  guide = LMGuideManager::Create();
  room->down.AddListener(this, &HairSalonAllItemView::Lead);
  room->drag.AddListener(this, &HairSalonAllItemView::Lead);
  room->up.AddListener(this, [this](Engine::PointerEvent& finger) {
    for (auto& tool : tools) tool->OnEndDrag(finger);
    led = nullptr;
  });
  running = StartRoutine(Run());
}

Routine HairSalonAllItemView::Run() {
  Routine (HairSalonAllItemView::*const works[])(){&HairSalonAllItemView::Cut, &HairSalonAllItemView::Wash, &HairSalonAllItemView::Rinse,
                                                   &HairSalonAllItemView::Dry, &HairSalonAllItemView::Curl};
  // She came with it pinned up: it falls open before it is cut.
  Tweens::Scale(*m_RoleControl->WorkHair()->Find("Strands"), 1, 0.8).Ease(Ease::OutBack);
  for (size_t step = 0; step < panels.size(); ++step) {
    co_yield ShowTools(step);
    co_yield (this->*works[step])();
    m_SkipButton->SetActive(false);
    m_RoleControl->PlayFinishedEffect();
    salon->HairSalonStep();
    co_yield HideTools(step);
  }
  co_yield ShowCurls();
  OpenStyling();
}

Routine HairSalonAllItemView::ShowCurls() {
  auto& lumo = m_RoleControl->Role();
  Tweens::RotateLocal(lumo.GetObject(), {0, 168, 0}, 0.9).Ease(Ease::InOutQuad);
  co_yield m_RoleControl->PlayWorkHair("hair_putdownhair");
  m_RoleControl->PlayFinishedEffect(LumoAudioID::Open_Coins);
  lumo.Animation().Play(LMAnimationData{.AnimName = "salon_smile", .Audio = GameAudioData::player_salon_smile});
  co_yield Seconds(2);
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
  for (auto* tool : panel.GetAllInChildren<HairSalonBaseItem>()) {
    tools.emplace_back(*tool);
    // Whoever only taps it is shown what to do with it.
    tool->OnClickEvent.AddListener(this, [this, tool](auto&) {
      inUse = tool;
      untilGuide = 0;
    });
  }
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
  for (untilGuide = 0;; co_yield NextFrame()) {
    const bool isUsed = std::ranges::any_of(tools, [](auto& tool) { return tool->InDrag(); });
    m_RoleControl->SetPoseEnable(!isUsed);
    auto* tool = NextTool();
    for (auto& one : tools) one->ShowChosen(one.Get() == tool);
    if (isUsed) {
      guide->HideFinger();
      untilGuide = afterUse;
    } else if ((untilGuide -= GetWorld().clock.Delta()) <= 0 && tool && wanted) {
      guide->ShowFinger(guide->Over(tool->GetObject()), guide->Over(*wanted), false);
      untilGuide = again;
    }
  }
}

void HairSalonAllItemView::Lead(Engine::PointerEvent& finger) {
  if (!led) {
    // None is there yet between two steps.
    auto* next = NextTool();
    if (!next) return;
    led = *next;
    led->OnBeginDrag(finger);
  }
  led->OnDrag(finger);
}

HairSalonBaseItem* HairSalonAllItemView::NextTool() const {
  if (inUse && !inUse->IsFinished()) return inUse.Get();
  const auto next = std::ranges::find_if(tools, [](auto& tool) { return !tool->IsFinished(); });
  return next == tools.end() ? nullptr : next->Get();
}

bool HairSalonAllItemView::IsToolWorking() const {
  return std::ranges::any_of(tools, [](auto& tool) { return tool->IsWorking(); });
}

std::vector<glm::vec2> HairSalonAllItemView::TakePassed() {
  std::vector<glm::vec2> all;
  for (auto& tool : tools) {
    const auto passed = tool->TakePassed();
    if (!passed.empty()) inUse = tool;
    for (auto& place : passed) all.emplace_back(GetObject().ToLocal(place));
  }
  return all;
}

void HairSalonAllItemView::ShowReached(float share) {
  const float whole = Rect::Of(*reached->GetObject().Parent())->Width();
  Tweens::Property(*reached, &Rect::Width, &Rect::SetWidth, share * whole, 0.3);
}

Routine HairSalonAllItemView::Treat(const std::vector<Ref<Object>>& all, IsAt isAt, Act act) {
  std::vector<int> left(all.size());
  std::iota(left.begin(), left.end(), 0);
  const auto count = static_cast<float>(all.size());
  // Nobody hunts for the last ones: from three quarters on the rest follows by itself.
  while (static_cast<float>(left.size()) > count / 4) {
    wanted = all[static_cast<size_t>(left.front())];
    co_yield NextFrame();
    const auto passed = TakePassed();
    const auto before = left.size();
    std::erase_if(left, [&](int one) {
      const auto place = std::ranges::find_if(passed, [&](auto& place) { return isAt(one, place); });
      if (place == passed.end()) return false;
      act(one, *place);
      return true;
    });
    if (left.size() < before) ShowReached(1 - static_cast<float>(left.size()) / count);
  }
  ShowReached(1);
  for (const int one : left) {
    co_yield Seconds(0.15);
    act(one, GetObject().ToLocal(all[static_cast<size_t>(one)]->Position()));
  }
  co_yield Seconds(0.8);
}

Routine HairSalonAllItemView::TreatSpots(Act act) {
  const auto isAt = [this](int spot, const glm::vec2& place) {
    // Below the last spots there is still hair.
    const glm::vec2 middle = spots[spot]->LocalPosition();
    constexpr float lowest = 0, reach = 74;
    return std::abs(place.x) < halfOfHair && glm::distance(middle, glm::max(place, glm::vec2(-halfOfHair, lowest))) < reach;
  };
  co_yield Treat(spots, isAt, std::move(act));
}

void HairSalonAllItemView::OnLateUpdate() {
  for (size_t i = 0; i < locks.size(); ++i) {
    // She breathes, and the ring stays around the lock.
    if (locks[i]) tips[i]->SetLocalPosition({PlaceOf(*locks[i]->Child(1)), 0});
    tips[i]->SetActive(locks[i] && IsToolWorking());
  }
}

glm::vec2 HairSalonAllItemView::PlaceOf(const Object& inWorld) const {
  const auto pixel = RezeZedi::MainCamera()->WorldToScreen(inWorld.Position());
  return GetObject().ToLocal(Engine::Canvas::Of(GetObject())->ScreenToWorld(pixel));
}

Routine HairSalonAllItemView::Cut() {
  for (auto& lock : m_RoleControl->WorkHair()->Find("Strands")->Children()) locks.emplace_back(*lock);
  const IsAt isAt = [this](int lock, const glm::vec2& place) {
    // None is left when she goes.
    if (!locks[lock]) return false;
    constexpr float reach = 50;
    const auto isNear = [&](auto& piece) { return glm::distance(PlaceOf(*piece), place) < reach; };
    return std::ranges::any_of(locks[lock]->Children(), isNear);
  };
  const Act cut = [this](int lock, const glm::vec2&) {
    if (inUse) inUse->PlayModel();
    LumoAudio::PlaySound("sound_effect/hair_scissors1");
    StartRoutine(Fall(std::exchange(locks[lock], nullptr)));
  };
  co_yield Treat(tips, isAt, cut);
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

Routine HairSalonAllItemView::Wash() {
  co_yield TreatSpots([this](int spot, const glm::vec2& from) {
    auto& foam = *spots[spot];
    foam.SetActive(true);
    Tweens::Scale(foam, 1, 0.7).From(0).Ease(Ease::OutBack);
    // It swells out of the finger.
    Tweens::MoveLocal(foam, foam.LocalPosition(), 0.5).From(glm::vec3(from, 0));
    LumoAudio::PlaySound(LumoAudioID::Hair_Salon_Shampoo);
  });
  m_RoleControl->AddMoveWater();
}

Routine HairSalonAllItemView::Rinse() {
  co_yield TreatSpots([this](int spot, const glm::vec2&) {
    auto& foam = *spots[spot];
    // It runs down and melts away, and the spot stays where it is.
    const auto home = foam.LocalPosition();
    Tweens::Scale(foam, 0.45f, 0.7).Ease(Ease::InQuad);
    Tweens::Alpha(*foam.Get<Engine::Image>(), 0, 0.7).Ease(Ease::InCubic);
    Tweens::MoveLocal(foam, home - glm::vec3(0, 200, 0), 0.7).Ease(Ease::InQuad).OnEnd([&foam, home] {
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
      if (const bool now = self.IsToolWorking(); std::exchange(blows, now) != now) self.m_RoleControl->PlayBlowAnimation(now);
  }(*this));
  co_yield TreatSpots([this](int spot, const glm::vec2&) {
    m_RoleControl->DryWater(spot + 1);
    if (drops[spot]) GetWorld().Destroy(*drops[spot]);
  });
  wind.Stop();
  m_RoleControl->PlayBlowAnimation(false);
}

Routine HairSalonAllItemView::Curl() {
  // Side by side across her back, from the left.
  struct Lock {
    const char* clip;
    float middle;
    size_t spot;
  };
  std::vector<Lock> straight{{"hair_001", -120, 5}, {"hair_002", 0, 6}, {"hair_003", 120, 7}};
  const auto count = static_cast<float>(straight.size());
  auto under = straight.end();
  // Where an iron that is still held has just curled one.
  std::optional<float> curled;
  constexpr float lockWidth = 80;
  for (double stays = 0; !straight.empty();) {
    wanted = *spots[straight.front().spot];
    co_yield NextFrame();
    // The lock over which an iron stays or is let go: others lie on its way.
    const auto last = under;
    for (auto& place : TakePassed()) {
      if (curled && std::abs(place.x - *curled) < lockWidth) continue;
      curled.reset();
      if (std::abs(place.x) < halfOfHair)
        under = std::ranges::min_element(straight, {}, [&](auto& lock) { return std::abs(lock.middle - place.x); });
    }
    if (curled && !inUse->InDrag()) curled.reset();
    if (under == straight.end()) continue;
    stays = under == last ? stays + GetWorld().clock.Delta() : 0;
    if (inUse->InDrag() && stays < 0.35) continue;
    const std::string clip = under->clip;
    curled = under->middle;
    straight.erase(under);
    under = straight.end();
    ShowReached(1 - static_cast<float>(straight.size()) / count);
    LumoAudio::PlaySound(LumoAudioID::Open_Items);
    co_yield m_RoleControl->Curl(clip, inUse->SelfColor());
    TakePassed();
  }
  for (auto& tool : tools) tool->Finish();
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
}

void HairSalonAllItemView::Stop() {
  running.Stop();
  guiding.Stop();
}

void HairSalonAllItemView::SkipToHairStyle() {
  if (isStyling) return;
  Stop();
  for (auto& tool : tools) tool->Finish();
  MoveBar(home + away).Ease(Ease::InBack);
  OpenStyling();
}

void HairSalonAllItemView::OpenStyling() {
  if (std::exchange(isStyling, true)) return;
  guide->Stop();
  m_SkipButton->SetActive(false);
  room->Get<Engine::Image>()->catchesTouches = false;
  puff->Restart();
  m_RoleControl->RemoveMoveHair();
  m_RoleControl->SetHair(m_RoleControl->Shape());
  m_RightUIControl->Show(*guide);
}

}  // namespace Game
