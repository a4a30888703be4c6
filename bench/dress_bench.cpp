/*
 * Measures changing clothes and creating another character in the running game, next to a bare
 * copy of a dress's points. Room boots the game without a window and lets it run until Lumo is
 * there; each benchmark builds its own. A change of clothes, or a character that comes and goes,
 * is timed together with the frame that follows it.
 */
#include <benchmark/benchmark.h>

#include "engine/base/log.h"
#include "engine/draw/mesh.h"
#include "engine/draw/renderer.h"
#include "engine/models/skinned_renderer.h"
#include "engine/run/game_loop.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/state/lumo_root.h"

// What the player waits for when Lumo changes her clothes, or when somebody else appears beside her.

namespace {

using RezeZedi::LumoRoleControl;
using RezeZedi::LumoRoot;

struct Room {
  // The handler is a member ahead of the loop, so the log is already silent when the loop is
  // built. The destructor puts the old handler back before the loop is destroyed.
  Room() : before(Engine::Log::SetHandler([](auto&&...) {})) {
    loop.GetWorld().scenes.Load("Boot");
    // The frames give the boot scene time to finish; the benchmarks use CurRole without asking
    // whether it is set.
    for (int frame = 0; frame < 300; ++frame) loop.Step();
  }
  ~Room() { Engine::Log::SetHandler(before); }

  static LumoRoleControl& Roles() { return *LumoRoot::GetInstance<LumoRoleControl>(); }

  Engine::Log::Handler before;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};
};

// One turn is two changes and a frame, and it ends as it began, without the item. The store flag
// is set once, before the timing.
void PutOnAndOff(benchmark::State& state, const char* item, bool store) {
  Room room;
  Room::Roles().CurRole->IsDressRecordActive = store;
  auto& dress = *Room::Roles().CurRole->Dress();
  for (auto _ : state) {
    dress.AddDressItem({item});
    dress.RemoveDressItem({item});
    // The frame is timed as well, so that work put off until then isn't missed.
    room.loop.GetWorld().StepFrame();
  }
}
void Hat(benchmark::State& state) { PutOnAndOff(state, "hat_sun", false); }
void StoredHat(benchmark::State& state) { PutOnAndOff(state, "hat_sun", true); }
void Dress(benchmark::State& state) { PutOnAndOff(state, "dress_007_001", false); }

/// What the machine needs at the least: reading each point of a dress, and writing it.
void Points(benchmark::State& state) {
  Room room;
  // Collects the meshes of the worn pieces whose object's name starts with "dress". The shared
  // pointers keep them alive during the timing.
  std::vector<std::shared_ptr<const Engine::Mesh>> meshes;
  for (auto* renderer : Engine::Renderer::Live())
    if (const auto* worn = dynamic_cast<Engine::SkinnedRenderer*>(renderer); worn && worn->mesh)
      if (renderer->GetObject().name.starts_with("dress")) meshes.push_back(worn->mesh);
  std::vector<glm::vec3> copy;
  size_t points = 0;
  for (auto& mesh : meshes) points += mesh->positions.size();
  for (auto _ : state)
    for (auto& mesh : meshes) {
      // The vector keeps its memory from turn to turn, so after the first pass this is only
      // reading and writing.
      copy = mesh->positions;
      // Without this the compiler could drop the copy, as nobody reads it.
      benchmark::DoNotOptimize(copy.data());
    }
  state.counters["points"] = static_cast<double>(points);
}

void Another(benchmark::State& state) {
  Room room;
  for (auto _ : state) {
    auto& role = *Room::Roles().CreateTempRole("lumo", "Ava", nullptr);
    // Each character goes in the turn that made her, so that later turns don't run in an ever
    // fuller room.
    room.loop.GetWorld().Destroy(role.GetObject());
    room.loop.GetWorld().StepFrame();
  }
}

// The words before the underscore join the four measurements into one group, with Points as the
// yardstick.
constexpr auto title = "Putting something on and taking it off again_";
BENCHMARK(Hat)->Name(title + std::string("a hat"))->Unit(benchmark::kMillisecond);
BENCHMARK(Dress)->Name(title + std::string("a dress, in place of another"))->Unit(benchmark::kMillisecond);
BENCHMARK(StoredHat)->Name(title + std::string("a hat, with both changes stored"))->Unit(benchmark::kMillisecond);
BENCHMARK(Points)->Name(title + std::string("one pass over the points of a dress"))->Unit(benchmark::kMillisecond);
BENCHMARK(Another)->Name("Another character_beside Lumo")->Unit(benchmark::kMillisecond);

}  // namespace
