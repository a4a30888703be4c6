/*
 * Cuts garments in the running game by touches on the screen and checks that the pieces come off.
 * CutStepTest enters the workshop with the cutting step alone; its ForEachLine hangs each garment
 * through Hang and gives the test every cutter still uncut. A test reads the cutter's Dashes, the
 * line as it lies on the screen, bends or shifts them and lets Draw follow them with the finger.
 * CutAgainTest plays the untouched scene instead, to see what becomes of a stroke when its step is
 * left or a dialog opens.
 */
#include "engine/content/object_tree.h"
#include "engine/draw/screen.h"
#include "framework/sound/sound_manager.h"
#include "game/workshop/cut/diy_step_cut.h"
#include "game/workshop/diy_scene_manager.h"
#include "tests/engine/field.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY {
namespace {

using Engine::DriveTarget;
using Engine::TouchPhase;
using RezeZedi::LumoRoot;
using Way = std::vector<glm::vec2>;

/// The workshop with nothing but its shears, and each garment in turn.
class CutStepTest : public GameFixture {
 protected:
  CutStepTest() : GameFixture(LumoSceneID::CoverPage) {
    // Must be in place before Enter loads the scene. It switches off the other steps and cuts the
    // sequence down to one; a scene without a manager or steps passes through unchanged.
    world.scenes.source = [](const std::string& name) {
      auto tree = Engine::LoadSceneTree(name);
      for (auto* one : tree->GetAllInChildren<DIYStepBase>())
        if (one->Kind().StepType != DIYStepType::Cut) one->GetObject().SetActive(false);
      if (auto* manager = tree->GetInChildren<DIYSceneManager>())
        FieldOf<std::vector<DIYStepType>>(*manager, "stepSequence") = {DIYStepType::Cut};
      return tree;
    };
    Enter(LumoSceneID::DIY);
    manager = world.FindFirst<DIYSceneManager>();
    step = world.FindFirst<DIYStepCut>();
  }
  // The screen's size outlives the fixture, so a test that changed it would otherwise pass its
  // last size on to the next.
  ~CutStepTest() override { Engine::Screen::Resize(1366, 768); }

  void Hang(const DIYItemData& garment) {
    // The old garment is cleaned up and unloaded before the new one is set, and the step is pulled
    // and begun after that. The frame at the end lets the new camera position take effect before
    // dashes are read.
    step->CleanStep();
    manager->UnloadTargetItemGo(DIYTargetItemType::Rough);
    manager->SetDressItemData(&garment);
    step->PullStep();
    step->InitStep();
    manager->ResetCameraPosition();
    Step();
  }
  /// All that has not come off meanwhile.
  void ForEachLine(const std::function<void(DIYMeshCutter&)>& test) {
    for (auto type : {DIYSceneType::Top, DIYSceneType::Bottom, DIYSceneType::Dress})
      for (auto& [id, garment] : manager->ConfigData().GetSceneConfigData(type)->ItemDatas) {
        Hang(garment);
        const auto all = manager->GetTargetItemParent()->GetAllInChildren<DIYMeshCutter>();
        // Copied into a list of Refs, because cutting removes objects while the loop runs and a
        // Ref tells when its object is gone. One stroke may also finish a neighbouring line, which
        // is then skipped.
        for (const Ref<DIYMeshCutter>& cutter : std::vector<Ref<DIYMeshCutter>>(all.begin(), all.end())) {
          if (!cutter || cutter->IsCutOver()) continue;
          SCOPED_TRACE(cutter->GetObject().name);
          test(*cutter);
        }
      }
  }
  /// A length of the screen at 768 pixels' height.
  static float Pixels(float length) { return length * static_cast<float>(Engine::Screen::Size().y) / 768; }

  /// The finger comes so far from one frame to the next.
  void Draw(const Way& way, float speed) {
    Touch(TouchPhase::Began, way.front());
    for (size_t i = 1; i < way.size(); ++i)
      while (finger != way[i]) {
        // The last touch takes way[i] itself, so the exact comparison above does come true. A
        // distance of 20 at speed 8 is gone in steps of 8, 8 and 4.
        const glm::vec2 left = way[i] - finger;
        Touch(TouchPhase::Moved, glm::length(left) > speed ? finger + glm::normalize(left) * speed : way[i]);
      }
    Up();
  }

  Ref<DIYSceneManager> manager;
  Ref<DIYStepCut> step;
};

float Length(const Way& way) {
  // A way of one place or none has length 0, with which the search for the half below begins.
  float length = 0;
  for (size_t i = 1; i < way.size(); ++i) length += glm::distance(way[i - 1], way[i]);
  return length;
}

Way Longer(Way way, float by) {
  // Needs two places at least, and no two alike at either end, to have a direction there. From
  // (100, 0) to (200, 0), by 120, it becomes a way from (-20, 0) to (320, 0).
  way.insert(way.begin(), way.front() + glm::normalize(way.front() - way[1]) * by);
  way.push_back(way.back() + glm::normalize(way.back() - way[way.size() - 2]) * by);
  return way;
}

TEST_F(CutStepTest, HoweverALineIsDrawnItIsCut) {
  struct Stroke {
    const char* name;
    /// From the dashes to the finger, and how far it goes beyond them.
    glm::vec2 beside;
    float beyond, speed;
    bool forward;
  };
  constexpr Stroke strokes[]{
      {"along the dashes", {0, 0}, 0, 8, true},
      {"the other way", {0, 0}, 0, 8, false},
      {"in haste, from beside the cloth", {0, 0}, 120, 90, false},
      {"a little too low", {0, -24}, 0, 8, true},
      {"a little too high", {0, 24}, 0, 8, false},
      {"with the blades", {40, -60}, 0, 8, true},
      {"with the blades, the other way", {40, -60}, 0, 8, false},
      {"with the blades, from beside the cloth", {40, -60}, 120, 20, true},
  };
  for (glm::ivec2 size : {glm::ivec2(1366, 768), {1024, 768}, {2400, 1080}, {768, 1366}}) {
    Engine::Screen::Resize(size.x, size.y);
    Step(2);
    // ForEachLine hangs the garments anew for each stroke, so each begins on whole cloth.
    for (auto& stroke : strokes)
      ForEachLine([&](DIYMeshCutter& cutter) {
        auto way = cutter.Dashes();
        if (!stroke.forward) std::ranges::reverse(way);
        if (stroke.beyond > 0) way = Longer(way, Pixels(stroke.beyond));
        for (auto& place : way) place += stroke.beside * Pixels(1);
        Draw(way, Pixels(stroke.speed));
        // Where lines crowd, the last bit may take a second one.
        if (!cutter.IsCutOver()) Draw(way, Pixels(stroke.speed));
        EXPECT_TRUE(cutter.IsCutOver()) << stroke.name << ", " << size.x;
      });
  }
}

TEST_F(CutStepTest, WhoCutsOffACornerCutsBothItsSides) {
  ForEachLine([&](DIYMeshCutter& cutter) {
    // A neck and a slit.
    const auto& name = cutter.GetObject().name;
    if (name != "diy_top_003_off1" && name != "diy_dress_004_off2") return;
    const auto way = cutter.Dashes();
    const glm::vec2 between = (way.front() + way.back()) / 2.0f;
    const auto corner = *std::ranges::max_element(way, {}, [&](auto& place) { return glm::distance(place, between); });
    // The finger turns off a quarter of the way before the corner. With the corner at (0, 0) and
    // the ends at (0, 100) and (100, 0) it goes from (0, 25) to (25, 0) and passes the corner at
    // about 18 pixels.
    Draw({way.front(), glm::mix(corner, way.front(), 0.25f), glm::mix(corner, way.back(), 0.25f), way.back()}, 8);
    EXPECT_TRUE(cutter.IsCutOver());
  });
}

TEST_F(CutStepTest, AFlickIsAStroke) {
  ForEachLine([&](DIYMeshCutter& cutter) {
    const auto way = cutter.Dashes();
    // Began and Ended give just a straight line, so lines more than a tenth longer than that are
    // left out.
    if (Length(way) > 1.1f * glm::distance(way.front(), way.back())) return;
    Touch(TouchPhase::Began, way.front());
    Touch(TouchPhase::Ended, way.back());
    EXPECT_TRUE(cutter.IsCutOver());
  });
}

TEST_F(CutStepTest, WhoBeginsInTheMiddleHasCutWhatSheWentOver) {
  ForEachLine([&](DIYMeshCutter& cutter) {
    const auto way = cutter.Dashes();
    // Half of a trouser leg is no stroke.
    if (Length(way) < 100) return;
    auto half = way.begin();
    while (Length({way.begin(), half}) < Length(way) / 2) ++half;
    Draw({half, way.end()}, 8);
    EXPECT_TRUE(cutter.IsCutOver() || cutter.Dashes().back() != way.back());
    // way is still the line from before the first stroke. The reverse iterator begins at the place
    // just before half, and the finger goes back to the start.
    Draw({std::make_reverse_iterator(half), way.rend()}, 8);
    EXPECT_TRUE(cutter.IsCutOver());
  });
}

/// The workshop with all that belongs to it.
class CutAgainTest : public GameFixture {};

TEST_F(CutAgainTest, AFingerThatStaysDownIsForgottenWithItsStep) {
  const auto at = [](int x) { return DriveTarget::Place(std::to_string(x) + ",470"); };
  Play(
      "chance 1\ntap Tops/Board\nwait scene DIY\nwait 2\ntap DIY_StepNext\nwait 2.5\n"
      "drag 465,270 545,325\ndrag 825,330 905,265");
  Touch(TouchPhase::Began, at(585));
  // The finger is not lifted after this: the step changes while it is still down.
  for (int x = 595; x <= 805; x += 10) Touch(TouchPhase::Moved, at(x));
  EXPECT_NEAR(DriveTarget::Find("Scissors")->Angles().z, 270, 15) << "they lie along the line";
  Play("wait object repeat_pattern_dots\nwait 2");
  Up();
  Play("tap DIY_StepPrev\nwait 0.7\ntap DialogButton\nwait 2.5\ntap DIY_StepNext");
  // The next one is there before the shears.
  Touch(TouchPhase::Began, at(585));
  Wait(2.5);
  // A finger laid down too early and moved by 20 pixels must not take the piece off, nor may the
  // earlier stroke count.
  Touch(TouchPhase::Moved, at(605));
  Up();
  Play("wait 2\nexpect object diy_top_001_off1");

  // Asked whether to begin anew, she has done nothing but lay a finger on the cloth.
  const auto isHeard = [] {
    return LumoRoot::GetInstance<Quarvel::SoundManager>()->IsClipPlaying("Sounds/sfx/scissors",
                                                                         Quarvel::SoundLayer::Main);
  };
  Touch(TouchPhase::Began, at(585));
  EXPECT_TRUE(isHeard());
  // The finger stays down, yet the sound of the shears has to stop once the dialog is there.
  Back();
  Wait(0.7);
  EXPECT_TRUE(DriveTarget::Find("DialogButton"));
  EXPECT_FALSE(isHeard());
}

}  // namespace
}  // namespace Game::DIY
