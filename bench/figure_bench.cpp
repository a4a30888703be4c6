/*
 * Measures what the dressed figure costs per frame, once with her clip playing and once without.
 * Figure builds a world with Lumo, five worn models and a camera, and Measure does the same for
 * both cases: it times the step and the collecting of the draw calls, then counts allocations,
 * draw calls and triangles outside the timing.
 */
#include <benchmark/benchmark.h>

#include <string>

#include "bench/allocations.h"
#include "engine/animate/clip_player.h"
#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/render_target.h"
#include "engine/draw/renderer.h"
#include "engine/models/model.h"
#include "engine/world/world.h"

// Lumo as she stands in the dressing room: what a frame of her costs before the GPU begins to paint.

namespace {

using namespace Engine;

struct Figure {
  Figure() {
    auto& lumo = InstantiateModel(*Resources::Load<Model>("player"));
    for (auto* worn : {"head", "body", "girl_hair_000", "dress_001_001", "shoes_003_004"})
      WearModel(*Resources::Load<Model>(worn), lumo);
    player = &lumo.Add<ClipPlayer>();
    player->AddClip(Resources::Load<Model>("player")->FindClip("standby"));
    auto& eye = world.Create("Camera");
    eye.SetPosition({0, 0.85f, 5});
    eye.SetAngles({0, 180, 0});
    camera = &eye.Add<Camera>();
    camera->fieldOfView = 20;
    // A target of only 8 * 8 pixels keeps the painting itself small.
    camera->target = std::make_shared<RenderTarget>(8, 8);
  }

  void Measure(benchmark::State& state) {
    for (auto _ : state) {
      world.StepFrame();
      // The list is kept from turn to turn and emptied here, or the calls of earlier frames would
      // pile up.
      calls.calls.clear();
      for (auto* renderer : Renderer::Live()) renderer->Collect(calls, *camera);
    }
    constexpr int pictures = 20;
    size_t before = 0;
    // The rounds from -3 to -1 warm up, as first frames may ask for memory that later ones reuse.
    // Counting begins at 0 and covers 20 frames: 40 allocations would be reported as 2.
    for (int i = -3; i < pictures; ++i) {
      if (i == 0) before = Allocations();
      world.StepFrame();
      camera->Draw();
    }
    state.counters["allocations"] = static_cast<double>(Allocations() - before) / pictures;
    // Set back to zero right before a single Draw, so both counts belong to one picture.
    DrawStatistics::Now() = {};
    camera->Draw();
    state.counters["draw calls"] = DrawStatistics::Now().drawCalls;
    state.counters["triangles"] = DrawStatistics::Now().triangles;
  }

  World world;
  ClipPlayer* player;
  Camera* camera;
  DrawList calls;
};

// The clip is added in both cases but played only here, so the difference to Still is the cost of
// her movement.
void Moving(benchmark::State& state) {
  Figure figure;
  figure.player->Play("standby");
  figure.Measure(state);
}

// The temporary figure lives until Measure has returned.
void Still(benchmark::State& state) { Figure().Measure(state); }

// Both names begin with this text, which puts the two cases side by side.
constexpr auto title = "A frame with the dressed figure_";
BENCHMARK(Moving)->Name(title + std::string("breathing and blinking"))->Unit(benchmark::kMicrosecond);
BENCHMARK(Still)->Name(title + std::string("standing still"))->Unit(benchmark::kMicrosecond);

}  // namespace
