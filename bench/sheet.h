/*
 * Sets up an orthographic camera and a canvas in a world given from outside, and offers sized
 * parts to fill it with. The draw list is kept between calls and emptied before each collecting,
 * so it holds one picture at a time. The world has to outlive the sheet.
 */
#pragma once

#include <benchmark/benchmark.h>

#include "engine/draw/camera.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"

/// A canvas before its camera, to fill and to draw over and over.
class Sheet {
 public:
  explicit Sheet(Engine::World& world) : world(world) {
    auto& eye = world.Create("Camera");
    eye.SetLocalPosition({0, 0, -10});
    camera = &eye.Add<Engine::Camera>();
    camera->orthographic = true;
    camera->halfHeight = 10;
    canvas = &world.Create("Canvas").Add<Engine::Canvas>();
    canvas->Update();
  }

  template <class T>
  T& Add(Engine::Object& parent, glm::vec2 at, glm::vec2 size) {
    auto& object = world.Create("Part", &parent);
    auto& rect = Engine::Rect::Ensure(object);
    rect.SetSize(size);
    rect.SetAnchoredPosition(at);
    return object.Add<T>();
  }

  void Collect() {
    list.calls.clear();
    canvas->Collect(list, *camera);
  }
  /// Says what one picture takes.
  void Count(benchmark::State& state) {
    Collect();
    const auto& calls = list.calls;
    state.counters["draw calls"] = static_cast<double>(calls.size());
    // Four points make a quad: 400 points in the first call's mesh count as 100.
    state.counters["quads"] = calls.empty() ? 0 : static_cast<double>(calls[0].mesh->positions.size()) / 4;
  }

  Engine::World& world;
  Engine::Camera* camera;
  Engine::Canvas* canvas;

 private:
  Engine::DrawList list;
};
