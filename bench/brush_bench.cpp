/*
 * Measures strokes, printed cloth and makeup while a finger moves along a fixed way, and a plain
 * pass over a picture to compare them with. Garment sets up a dress, a camera and a MeshPainter,
 * and its See ends a frame by reading one pixel back. Stroke and Pattern share it, Board and
 * Makeup build their own surfaces but follow the same Finger, and Fill does without any brush.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <string>

#include "bench/sheet.h"
#include "engine/content/resources.h"
#include "engine/draw/gpu/painter.h"
#include "engine/models/model.h"
#include "engine/paint/brush_stroke.h"
#include "engine/paint/drawing_picture.h"
#include "engine/paint/mesh_painter.h"
#include "engine/paint/sheet_painter.h"
#include "engine/ui/raw_image.h"
#include "engine/world/world.h"
#include "game/roles/look/lumo_makeup_paint_kit.h"

// From the finger to the changed pixel on a garment of the workshop, against what the machine needs to touch each pixel
// of the garment's picture once.

namespace {

using namespace Engine;

// The edge of a garment's picture, so one picture has 1024 * 1024 = 1,048,576 pixels.
constexpr int side = 1024;

// The world owns the dress, the camera and the painter; the pointers kept here are valid only as
// long as it lives.
struct Garment {
  Garment() {
    auto& dress = InstantiateModel(*Resources::Load<Model>("diy_dress_001"));
    auto& eye = world.Create("Camera");
    eye.SetPosition({0, 0.95f, 3.3f});
    eye.SetAngles({0, 180, 0});
    auto& camera = eye.Add<Camera>();
    camera.fieldOfView = 20;
    camera.target = std::make_shared<RenderTarget>(1366, 768);
    painter = &dress.Add<MeshPainter>();
    // Any mesh of the dress serves as a first choice, and the loop then replaces it with the one
    // that bears the dress's name.
    painter->target = dress.GetInChildren<MeshRenderer>();
    for (auto* renderer : dress.GetAllInChildren<MeshRenderer>())
      if (renderer->GetObject().name == "diy_dress_001") painter->target = renderer;
    painter->eye = &camera;
    painter->textureSize = side;
    // The target, the eye and the size are set before this call, and the canvas is fetched after
    // it, as there has to be one for at(0).
    painter->InitCanvases();
    canvas = painter->Canvases().at(0).Get();
  }

  /// Round and round over the skirt, a pixel more than 30 a frame.
  static glm::vec2 Finger(int frame) {
    // A round takes about 21 frames (2 pi / 0.3). The sine runs 3 % slower and lags by about 0.19
    // radians after each round, so the next round takes a slightly different way.
    const float turn = static_cast<float>(frame) * 0.3f;
    return glm::vec2(683, 260) + glm::vec2(std::cos(turn), std::sin(turn * 0.97f)) * 70.0f;
  }

  /// The GPU is done when one pixel can be read.
  void See() {
    canvas->Collect(nothing, *painter->eye);
    canvas->TargetTexture()->Read(0, 0, 1, 1);
  }

  World world;
  MeshPainter* painter;
  DrawingCanvas* canvas;
  DrawList nothing;
};

// Cleaning the canvas and starting a new stroke are timed too, but they come only once in 200
// frames and hardly show in the mean.
void Stroke(benchmark::State& state) {
  Garment garment;
  int frame = 0;
  std::optional<BrushStroke> stroke;
  for (auto _ : state) {
    // A few seconds each.
    if (frame % 200 == 0) {
      garment.canvas->CleanContainer();
      stroke.emplace(*garment.painter, glm::vec4(1, 0, 0, 1), 0.02f);
      // The stroke starts where the finger was last, so the Move below goes one ordinary step
      // instead of a jump.
      stroke->Start(Garment::Finger(frame));
    }
    stroke->Move(Garment::Finger(++frame));
    garment.See();
  }
}

/// The same way over the drawing board, which repeats it at once.
void Board(benchmark::State& state) {
  World world;
  Sheet sheet(world);
  auto& object = sheet.Add<RawImage>(sheet.canvas->GetObject(), {0, 0}, {604, 604}).GetObject();
  // The painter is added while the object is off, so that tiles is already 3 when it wakes up. Its
  // canvas is fetched only after that.
  object.SetActive(false);
  auto& painter = object.Add<SheetPainter>();
  painter.tiles = 3;
  object.SetActive(true);
  auto& canvas = *painter.Canvases()[0];
  DrawList nothing;
  int frame = 0;
  std::optional<BrushStroke> stroke;
  for (auto _ : state) {
    if (frame % 200 == 0) {
      canvas.CleanContainer();
      stroke.emplace(painter, glm::vec4(1, 0, 0, 1), 0.11f);
      stroke->Start(Garment::Finger(frame));
    }
    stroke->Move(Garment::Finger(++frame));
    canvas.Collect(nothing, *sheet.canvas->GetCamera());
    canvas.TargetTexture()->Read(0, 0, 1, 1);
  }
}

// The cloth is put on the canvas once. The canvas and this function share it, so a new uv is
// enough to move it in the next frame.
void Pattern(benchmark::State& state) {
  Garment garment;
  auto cloth = std::make_shared<DrawingPicture>();
  cloth->sprite = Resources::Load<Sprite>("pattern/cherries");
  cloth->tiles = 20;
  cloth->scale = 0.0004f;
  garment.canvas->PutInItem(cloth);
  int frame = 0;
  for (auto _ : state) {
    const auto hit = garment.painter->HitMesh(Garment::Finger(++frame));
    // Where the finger misses the dress there is no uv to read, and the frame is passed over.
    if (!hit) continue;
    cloth->uv = hit->uv;
    garment.See();
  }
}

// The yardstick: one picture is drawn over a target of the same size, which writes each of its
// pixels once.
void Fill(benchmark::State& state) {
  World world;
  RenderTarget target(side, side);
  auto picture = std::make_shared<RenderTarget>(side, side);
  Material material("Unlit");
  material.SetMainTexture(picture);
  for (auto _ : state) {
    // Nothing is cleared, as clearing would touch the pixels a second time.
    Painter::Begin(target, {0, 0, 1, 1}, Clear::Nothing, {});
    Painter::Cover(material);
    target.Read(0, 0, 1, 1);
  }
}

/// The same way over the cheek; the picture is a quarter as large.
void Makeup(benchmark::State& state) {
  World world;
  auto material = std::make_shared<Material>("Unlit");
  // Half the edge, 512, leaves a quarter of the pixels.
  RezeZedi::LumoMakeupPaintKit kit(material, "", side / 2, side / 2, glm::vec4(0));
  kit.CurrentBrush.emplace(RezeZedi::LumoMakeupMask(Resources::Load<Texture>("brush/brush").get()));
  kit.CurrentBrush->SetSize(32);
  kit.CurrentPaintMask.emplace();
  kit.CurrentPattern.emplace(Resources::Load<Texture>("texture/cheek/cheek_001").get(),
                             RezeZedi::LumoMakeupPattern::FillMode::CanvasArea);
  kit.SetCurrentCanvasLayer(0);
  int frame = 0;
  for (auto _ : state) {
    // The kit gets fractions instead of pixels: the finger's x from 613 to 753 becomes 0.613 to
    // 0.753, and its y from 190 to 330 becomes 0.19 to 0.33.
    kit.Paint(Garment::Finger(++frame) / 1000.0f);
    // The upload is part of the time, but no pixel is read back, so the end of the GPU's work
    // isn't waited for.
    material->MainTexture()->Upload();
  }
}

// The part before the underscore is shared by the measurements that are to be compared, the part
// after it tells them apart.
constexpr auto stroke = "A stroke on a dress, from the finger to the changed pixel_";
constexpr auto pattern = "Printed cloth that follows the finger over a whole dress_";
// Waiting for the GPU takes no processor time, so only the real time shows what a stroke costs.
BENCHMARK(Stroke)->Name(stroke + std::string("ours"))->UseRealTime()->Unit(benchmark::kMicrosecond);
BENCHMARK(Fill)->Name(stroke + std::string("touching each pixel of the dress's picture once"))->UseRealTime();
BENCHMARK(Board)
    ->Name("A stroke on the drawing board, from the finger to the changed pixel")
    ->UseRealTime()
    ->Unit(benchmark::kMicrosecond);
BENCHMARK(Makeup)->Name("A stroke of rouge, from the finger to the picture on the GPU")->Unit(benchmark::kMicrosecond);
BENCHMARK(Pattern)->Name(pattern + std::string("ours"))->UseRealTime()->Unit(benchmark::kMicrosecond);
// Fill is registered a second time so that each of the two groups has its yardstick.
BENCHMARK(Fill)->Name(pattern + std::string("touching each pixel of the dress's picture once"))->UseRealTime();

}  // namespace
