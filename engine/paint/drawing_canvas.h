#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/draw/material.h"
#include "engine/draw/render_target.h"
#include "engine/draw/renderer.h"
#include "engine/paint/surface.h"

namespace Engine {

/// Something that lies on a canvas.
class CanvasItem {
 public:
  virtual ~CanvasItem() = default;
  /// Hidden ones keep their place among the others, so that they can come back.
  bool isShown = true;
  /// Goes beneath all that doesn't, whenever it comes.
  bool isGround = false;

  /// Adds what it draws; places are those of the canvas's picture, a `texel` is as wide as one of its pixels. Where
  /// nothing has changed it gives the same meshes and materials again.
  virtual void Collect(DrawList& list, const Surface& surface, float texel) = 0;
};

/// A picture made of things that lie on each other. Whoever shows `TargetTexture` sees a change in the same frame: the
/// picture is drawn just before a camera looks, and only from the lowest thing up that has changed.
class DrawingCanvas : public Renderer {
 public:
  /// Along each side of its picture; counts until that is first asked for.
  int textureSize = 512;
  /// Below everything; a picture may lie on it.
  glm::vec4 colour{1};
  /// What it is spread over.
  std::shared_ptr<const Surface> surface = std::make_shared<Surface>();

  void SetBaseTexture(std::shared_ptr<Texture> texture);
  std::shared_ptr<Texture> BaseTexture() const { return base ? base->MainTexture() : nullptr; }
  /// On top of all others, also when it lay here already.
  void PutInItem(std::shared_ptr<CanvasItem> item);
  void RemoveItem(const CanvasItem& item);
  void CleanContainer() { items.clear(); }
  /// Lowest first.
  const std::vector<std::shared_ptr<CanvasItem>>& Items() const { return items; }
  /// What lies there for good, below the items; but all ground lies beneath it.
  std::vector<std::shared_ptr<CanvasItem>> settledItems;
  /// The items are for good, too.
  void SettleItems();

  const std::shared_ptr<RenderTarget>& TargetTexture();
  /// What it shows now, as a picture of its own.
  std::shared_ptr<Texture> GenerateTexture();

  void Collect(DrawList&, const Camera&) override { Refresh(); }

 private:
  /// One call as it was drawn last.
  struct Drawn {
    DrawCall call;
    unsigned version;
    Box box;
    bool operator==(const Drawn& other) const;
  };

  void Refresh();
  static void Draw(RenderTarget& into, std::span<const Drawn> calls);

  std::vector<std::shared_ptr<CanvasItem>> items;
  std::shared_ptr<Material> base;
  std::shared_ptr<RenderTarget> target;
  // The lowest calls, which have not changed of late, and how many they are.
  std::shared_ptr<RenderTarget> settled;
  size_t settledCount = 0;
  std::vector<Drawn> drawn;
  glm::vec4 drawnColour{-1};

  BOOST_DESCRIBE_CLASS(DrawingCanvas, (Renderer), (textureSize, colour), (), ())
};

}  // namespace Engine
