/*
 * Builds a long list in a clipped, scrolling grid and moves it a little before each measured
 * frame. One measure only collects the draw calls, the other lets the camera draw them into a
 * small target. Both end by counting what one picture takes.
 */
#include <benchmark/benchmark.h>

#include <string>

#include "bench/sheet.h"
#include "engine/content/resources.h"
#include "engine/run/game_loop.h"
#include "engine/ui/clip_mask.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "shell/lists/lumo_scroll_control.h"
#include "shell/lists/lumo_scroll_drag_button.h"

// A list of 500 garments under a moving finger: a cell, a picture and a price each. 16 of them are in sight.

namespace {

using namespace Engine;

struct GarmentList {
  GarmentList() {
    auto& list = world.Create("List", &sheet.canvas->GetObject());
    // Four cells of 152 and three gaps of 8 make 632, so the window shows four rows of four.
    Rect::Ensure(list).SetSize({632, 632});
    list.Add<ClipMask>();
    auto& scroll = list.Add<ScrollView>();
    auto& content = world.Create("Grid", &list);
    rect = &Rect::Ensure(content);
    rect->SetAnchor(Anchor::TopLeft);
    // The pivot is the upper left corner, so the content hangs from the top of the list and a
    // growing y moves it upwards.
    rect->SetPivot({0, 1});
    rect->SetSize({632, 632});
    scroll.content = *rect;
    auto& grid = content.Add<Grid>();
    grid.cell = {152, 152};
    grid.spacing = {8, 8};
    grid.constraint = GridConstraint::Columns;
    grid.count = 4;

    constexpr const char* things[] = {"gift", "ico-settings", "ico-share", "ico-sound", "ico-sticker", "ico-skip"};
    for (int i = 0; i < 500; ++i) {
      auto& cell = sheet.Add<Image>(content, {0, 0}, {152, 152});
      cell.sprite = Resources::Load<Sprite>("cell");
      cell.GetObject().Add<RezeZedi::LumoScrollDragButton>();
      auto& picture = sheet.Add<Image>(cell.GetObject(), {0, 10}, {96, 96});
      picture.sprite = Resources::Load<Sprite>(things[i % std::size(things)]);
      auto& price = sheet.Add<Text>(cell.GetObject(), {0, -54}, {120, 30});
      price.words = std::to_string(100 + i * 5);
      price.fontSize = 20;
    }
    list.Add<RezeZedi::LumoScrollControl>().InitSize();
    for (int i = 0; i < 10; ++i) Scroll();
  }

  void Scroll() {
    // 7 units a frame, back to the top once past 15,000. The 125 rows are 19,992 high and the
    // window 632, so the end of the list is never reached and the window stays full.
    way = way > 15000 ? 0 : way + 7;
    rect->SetAnchoredPosition({0, way});
  }

  // The order of these members matters: world comes from loop, and sheet is built on world.
  GameLoop loop{{.window = false, .content = "", .data = "/tmp/lumo-bench-list"}};
  World& world = loop.GetWorld();
  Sheet sheet{world};
  Rect* rect = nullptr;
  float way = 0;
};

void Layout(benchmark::State& state) {
  GarmentList list;
  for (auto _ : state) {
    list.Scroll();
    list.sheet.Collect();
  }
  list.sheet.Count(state);
}

void Drawing(benchmark::State& state) {
  GarmentList list;
  // Where there is no graphics chip the pixels would take longer than all the rest.
  list.sheet.camera->target = std::make_shared<RenderTarget>(1366 / 16, 768 / 16);
  for (auto _ : state) {
    list.Scroll();
    list.sheet.camera->Draw();
  }
  // After the loop, since counting collects once more and must not be timed.
  list.sheet.Count(state);
}

constexpr auto title = "A frame of a list with 500 items that scrolls_";
BENCHMARK(Layout)->Name(title + std::string("layout"))->Unit(benchmark::kMillisecond);
BENCHMARK(Drawing)->Name(title + std::string("layout and draw calls"))->Unit(benchmark::kMillisecond);

}  // namespace
