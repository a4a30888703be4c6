#include <gmock/gmock.h>

#include <algorithm>
#include <map>
#include <set>
#include <sstream>

#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/run/drive.h"
#include "engine/text/typesetter.h"
#include "engine/touch/event_system.h"
#include "engine/ui/canvas.h"
#include "engine/ui/clip_mask.h"
#include "engine/ui/text.h"
#include "tests/shell/start_fixture.h"

namespace Game {
namespace {

using Engine::Canvas;
using Engine::Object;
using Engine::Rect;

/// A window or a phone, and the pixels that its notch and its bar take: left, top, right, bottom.
struct Glass {
  const char* name;
  glm::ivec2 size;
  glm::vec4 taken{0};
};
// The last is the one that scripts are written for.
const Glass glasses[]{
    {"4:3", {1024, 768}},
    {"3:2", {1152, 768}},
    {"16:10", {1229, 768}},
    {"21:9", {1792, 768}},
    {"small", {960, 540}},
    {"upright", {768, 1366}},
    {"notch at the left", {1664, 768}, {90, 0, 0, 44}},
    {"notch at the right", {1664, 768}, {0, 0, 90, 44}},
    {"16:9", {1366, 768}},
};

/// Pixels of the screen.
struct Area {
  glm::vec2 low{1e9f}, high{-1e9f};

  glm::vec2 Size() const { return high - low; }
  void Add(const Area& other) {
    low = glm::min(low, other.low);
    high = glm::max(high, other.high);
  }
  Area Common(const Area& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
  bool IsWithin(const Area& other, float tolerance) const {
    return glm::all(glm::greaterThan(low, other.low - tolerance)) &&
           glm::all(glm::lessThan(high, other.high + tolerance));
  }
  bool IsEmpty() const { return glm::any(glm::lessThan(Size(), glm::vec2(1))); }
};

Area AreaOf(const Object& object) {
  const auto& rect = *Rect::Of(object);
  const auto& canvas = *Canvas::Of(object);
  const glm::vec2 low = rect.Low(), high = rect.High();
  Area area;
  for (const glm::vec2 corner : {low, high, glm::vec2(low.x, high.y), glm::vec2(high.x, low.y)}) {
    const glm::vec2 pixel = canvas.WorldToScreen(object.ToWorld(glm::vec3(corner, 0)));
    area.Add({pixel, pixel});
  }
  return area;
}

/// What is seen of it through the lists that it lies in.
Area SeenOf(const Object& object) {
  Area area = AreaOf(object);
  for (const auto* at = &object; at; at = at->Parent())
    if (at->Get<Engine::ClipMask>()) area = area.Common(AreaOf(*at));
  return area;
}

bool IsTapped(const Object& object) {
  return std::ranges::any_of(object.Components(), [](auto& component) {
    return component->IsLive() && dynamic_cast<Engine::ClickHandler*>(component.get());
  });
}

/// The pictures by which a finger finds it.
void AddReach(std::vector<const Object*>& reach, const Object& object) {
  if (!object.IsActive()) return;
  const auto* graphic = object.Get<Engine::Graphic>();
  if (graphic && graphic->IsLive() && graphic->catchesTouches) reach.push_back(&object);
  for (auto& child : object.Children())
    if (!IsTapped(*child)) AddReach(reach, *child);
}

/// Covers the whole screen: what lies below waits until it has gone.
bool IsGround(const Object& object) {
  return glm::all(glm::greaterThan(AreaOf(object).Size(), glm::vec2(Engine::Screen::Size()) * 0.95f));
}

/// As a house and the sign beside it.
bool LeadToTheSame(const Object& one, const Object& other) {
  const auto keyOf = [](const Object& object) {
    const auto* keyed = object.GetInParents<Engine::Keyed>();
    return keyed ? keyed->FindKey() : "";
  };
  return !keyOf(one).empty() && keyOf(one) == keyOf(other);
}

struct Way {
  const char* script;
  const char* language;
};

/// Goes through the game as a script does, and looks at each screen of which that takes a picture: on every glass all
/// that is touched lies clear of notches, bars and other things, and is large enough for a finger; words fit.
class EveryScreenTest : public StartFixture, public testing::WithParamInterface<Way> {
 protected:
  EveryScreenTest() {
    Engine::Device::Facts().language = GetParam().language;
    SaveState("GameRecordState", Engine::Drive(loop, script).IsForNewPlayer() ? "{}" : knowsHerWay);
    world.scenes.Load("Startup");
  }
  ~EveryScreenTest() override {
    Engine::Device::Facts().unsafeEdges = glm::vec4(0);
    Engine::Device::Facts().language.clear();
  }

  /// Up to where the game is started anew.
  void Play() {
    std::istringstream lines(script);
    std::string part;
    bool isCarrying = false;
    for (std::string line; std::getline(lines, line) && line != "restart";) {
      isCarrying = (isCarrying || line.starts_with("carry ")) && line != "drop";
      if (!line.starts_with("picture ")) {
        part += line + "\n";
      } else if (!isCarrying) {
        Engine::Drive drive(loop, std::exchange(part, ""));
        ASSERT_TRUE(drive.Run()) << "before " << line << ": " << drive.Problem();
        Look(line.substr(line.find(' ') + 1));
      }
    }
  }

  void Look(const std::string& picture) {
    // What comes and goes has come and gone.
    Wait(1);
    for (const auto& glass : glasses) {
      Engine::Screen::Resize(glass.size.x, glass.size.y);
      Engine::Device::Facts().unsafeEdges = glass.taken;
      for (int frame = 0; frame < 4; ++frame) {
        // Nobody draws them here.
        for (auto* canvas : Canvas::Live()) canvas->Update();
        Step();
      }
      where = picture + " " + glass.name;
      for (auto* text : world.FindAll<Engine::Text>()) Check(*text);
      std::set<Object*> tapped;
      for (auto* handler : world.FindAll<Engine::ClickHandler>())
        tapped.insert(&dynamic_cast<Engine::Component*>(handler)->GetObject());
      const glm::vec2 screen = Engine::Screen::Size();
      const std::vector<Ref<Object>> things(tapped.begin(), tapped.end());
      for (auto& object : things)
        if (object && IsShown(*object) && IsTapped(*object))
          Check(*object, {{glass.taken.x, glass.taken.w}, screen - glm::vec2(glass.taken.z, glass.taken.y)});
    }
  }

  static bool IsShown(const Object& object) {
    const auto* canvas = Canvas::Of(object);
    return object.IsActiveInScene() && canvas && canvas->fitsScreen && canvas->GetCamera();
  }

  void Check(const Engine::Text& text) {
    if (!IsShown(text.GetObject()) || !text.IsLive()) return;
    const glm::vec2 box = text.GetRect().Size();
    const Engine::TextStyle style{
        .size = text.fontSize, .alignment = text.alignment, .wrap = text.wrap, .smallest = text.smallestSize};
    Area words;
    for (auto& glyph : Engine::Typesetter::Set(text.words, style, box, 1).quads) words.Add({glyph.low, glyph.high});
    if (!words.IsEmpty() && !words.IsWithin({glm::vec2(0), box}, 6))
      Tell(text.GetObject().Path() + " has no room for \"" + text.words + "\"");
  }

  void Check(const Object& object, const Area& safe) {
    std::vector<const Object*> reach;
    AddReach(reach, object);
    const Area seen = SeenReach(object);
    // Drawn aside until it is wanted, or scrolled away.
    if (seen.Common({glm::vec2(0), Engine::Screen::Size()}).IsEmpty() || IsGround(object)) return;
    std::set<const Object*> covers;
    for (const auto* part : reach)
      if (!FindCovers(object, SeenOf(*part), covers)) return;

    for (const auto* cover : covers) Tell(object.Path() + " lies under " + cover->Path());
    const Ref<const Object> suspect = object;
    if (!seen.IsWithin(safe, 2)) {
      // It may still be on its way in.
      Wait(0.5);
      if (!suspect || !IsShown(object)) return;
      if (!SeenReach(object).IsWithin(safe, 2)) Tell(object.Path() + " lies outside");
    }
    const auto& canvas = *Rect::Of(Canvas::Of(object)->GetObject());
    // The drawing board gets smaller as a whole.
    const bool shrinks = object.Path().find("/DrawingBoard/") != std::string::npos && canvas.Width() < 1366;
    if (shrinks || IsLarge(object)) return;
    // It may still be growing.
    Wait(0.5);
    if (!suspect || !IsShown(object) || IsLarge(object)) return;
    Tell(object.Path() + " is small");
  }

  static Area SeenReach(const Object& object) {
    std::vector<const Object*> reach;
    AddReach(reach, object);
    Area seen;
    for (const auto* part : reach)
      if (const auto area = SeenOf(*part); !area.IsEmpty()) seen.Add(area);
    return seen;
  }

  static bool IsLarge(const Object& object) {
    std::vector<const Object*> reach;
    AddReach(reach, object);
    Area whole;
    for (const auto* part : reach) whole.Add(AreaOf(*part));
    const float unit =
        static_cast<float>(Engine::Screen::Size().y) / Rect::Of(Canvas::Of(object)->GetObject())->Height();
    return glm::all(glm::greaterThan(whole.Size(), glm::vec2(85.5f * unit)));
  }

  /// What takes a finger's touch away from it. False when it can't be touched now at all.
  static bool FindCovers(const Object& object, const Area& area, std::set<const Object*>& covers) {
    constexpr float edge = 5;
    constexpr int steps = 6;
    if (std::min(area.Size().x, area.Size().y) <= edge * 2) return true;
    for (int x = 0; x <= steps; ++x)
      for (int y = 0; y <= steps; ++y) {
        const Object* cover = nullptr;
        const glm::vec2 point = glm::mix(area.low + edge, area.high - edge, glm::vec2(x, y) / float(steps));
        for (auto& hit : Engine::EventSystem::HitsAt(point)) {
          const auto& front = *hit.object;
          if (!hit.isInterface || &front == &object || front.IsBelow(object) || object.IsBelow(front)) break;
          if (IsGround(front)) return false;
          if (!cover) cover = &front;
        }
        if (cover && !LeadToTheSame(object, *cover)) covers.insert(cover);
      }
    return true;
  }

  void Tell(const std::string& fault) { faults[fault].push_back(where); }

  const std::string script = *Engine::Files::Read(std::string(TESTS_FOLDER "/game/") + GetParam().script);
  std::string where;
  /// And where they were seen.
  std::map<std::string, std::vector<std::string>> faults;
};

// In languages whose words are long.
INSTANTIATE_TEST_SUITE_P(Ways, EveryScreenTest,
                         testing::Values(Way{"day.drive", "ru_RU"}, Way{"pop_ups.drive", "de_DE"},
                                         Way{"town/age.drive", "fr_FR"}, Way{"town/first_visit.drive", "es_ES"}),
                         [](auto& way) { return std::string(way.param.language, 2); });

TEST_P(EveryScreenTest, IsInReachOnEveryGlass) {
  Play();
  for (auto& [fault, places] : faults) ADD_FAILURE() << fault << ": " << testing::PrintToString(places);
}

}  // namespace
}  // namespace Game
