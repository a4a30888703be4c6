/*
 * Draws lists that show one render target inside another, in states where showing it takes extra
 * work in the middle of the drawing. Each test then reads a pixel of the outer picture to see
 * whether that work disturbed what was being drawn there.
 */
#include "engine/draw/render_target.h"

#include <gtest/gtest.h>

#include "engine/draw/flat/quads.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/material.h"

namespace Engine {
namespace {

// Adds a square over the whole picture, in a plain colour when no texture is given. The order is
// set on the call just added, so it must follow list.Add.
void Add(DrawList& list, std::shared_ptr<Texture> shown, const glm::vec4& colour, int order) {
  auto mesh = std::make_shared<Mesh>();
  AddQuad(*mesh, {{-1, -1}, {1, 1}}, {{0, 0}, {1, 1}}, colour);
  auto material = std::make_shared<Material>("UI");
  material->SetMainTexture(std::move(shown));
  list.Add({mesh, 0, material});
  list.calls.back().sortingOrder = order;
}

TEST(RenderTargetTest, ShownBeforeAnybodyHasDrawnInItItLeavesTheRestInThePicture) {
  RenderTarget picture(8, 8);
  DrawList list;
  // Nothing was ever drawn into this target. The red square comes after it in order and must still
  // land in the picture.
  Add(list, std::make_shared<RenderTarget>(4, 4), {1, 1, 1, 1}, 0);
  Add(list, nullptr, {1, 0, 0, 1}, 1);
  Painter::Begin(picture, {0, 0, 1, 1}, Clear::Colour, {0, 0, 0, 1});
  Painter::Draw(list, {});
  EXPECT_EQ(picture.Read()->Pixel(6, 6).r, 1);
}

TEST(RenderTargetTest, ShownBeforeItsSamplesAreJoinedItKeepsTheLimits) {
  RenderTarget picture(8, 8);
  auto target = std::make_shared<RenderTarget>(4, 4, PixelFormat::Rgba32, 4);
  // Begins a target with 4 samples per pixel and leaves it for the picture, so its samples are
  // still to be joined when the list shows it.
  Painter::Begin(*target, {0, 0, 1, 1}, Clear::Colour, {0, 0, 0, 0});
  Painter::Begin(picture, {0, 0, 1, 1}, Clear::Colour, {0, 0, 0, 1});
  DrawList list;
  Add(list, target, {1, 1, 1, 1}, 0);
  Add(list, nullptr, {1, 0, 0, 0.5f}, 1);
  // Drawing is limited to x below 4. Were the limit lost while the samples are joined, the red
  // square would reach (6, 6), which the Begin before had cleared to black.
  Painter::Begin(picture, {0, 0, 1, 1}, Clear::Colour, {0, 0, 0, 1}, PixelBox{{0, 0}, {4, 8}});
  Painter::Draw(list, {});
  EXPECT_EQ(picture.Read()->Pixel(6, 6).r, 0);
}

}  // namespace
}  // namespace Engine
