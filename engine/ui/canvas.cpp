/*
 * Draws a tree of objects with rects as one sheet, and finds which of them lie under a touch. A
 * frame goes from `Update`, which settles size and layout, to `Scan`, which lists the visible
 * graphics and sums them up in a fingerprint, and on to `Build`, which makes the mesh only if
 * something calls for it. Graphics keep their own shapes between builds, so a new colour or place
 * doesn't draw them again. `FindHits` goes through the same list backwards, so that what is drawn
 * last is hit first.
 */
#include "engine/ui/canvas.h"

#include <algorithm>
#include <cmath>

#include "engine/base/spare_time.h"
#include "engine/touch/event_system.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/clip_mask.h"
#include "engine/ui/graphic.h"
#include "engine/ui/layout.h"

namespace Engine {
namespace {

// The enabled canvases, in the order in which they were enabled.
std::vector<Canvas*> live;

std::optional<glm::vec3> MeetPlane(const Ray& ray, const glm::vec3& origin, const glm::vec3& normal) {
  const float slope = glm::dot(ray.direction, normal);
  // A ray almost along the plane would divide by nearly nothing and meet it absurdly far off.
  if (std::abs(slope) < 1e-6f) return std::nullopt;
  const float way = glm::dot(origin - ray.origin, normal) / slope;
  // A plane behind the ray's origin counts as not met.
  return way < 0 ? std::nullopt : std::optional(ray.origin + ray.direction * way);
}

}  // namespace

LUMO_CLASS(Canvas);

void Canvas::OnCreate() { Rect::Ensure(GetObject()); }

void Canvas::OnEnable() {
  Renderer::OnEnable();
  live.push_back(this);
  // `Of` finds a canvas through this pointer, so it is set and cleared along with the place in
  // `live`.
  Rect::Ensure(GetObject()).canvas = this;
}

void Canvas::OnDisable() {
  Renderer::OnDisable();
  std::erase(live, this);
  if (auto* rect = Rect::Of(GetObject())) rect->canvas = nullptr;
}

const std::vector<Canvas*>& Canvas::Live() { return live; }

Canvas* Canvas::Of(const Object& object) {
  // Starts with the object itself, so a canvas finds itself and a nested one comes before the
  // outer.
  for (auto* at = &object; at; at = at->Parent())
    if (const auto* rect = Rect::Of(*at); rect && rect->canvas) return rect->canvas;
  return nullptr;
}

Camera* Canvas::GetCamera() const {
  if (camera) return camera.Get();
  Camera* best = nullptr;
  for (auto* one : Camera::Live()) {
    // Left out are cameras that draw into a target, those that don't see the canvas's layer and
    // those of the wrong projection: a sheet that fits the screen wants an orthographic one, a
    // sheet in the scene the other kind. Of the rest the greatest depth wins, and the first among
    // equals.
    if (one->target || !(one->cullingMask >> GetObject().layer & 1) || one->orthographic != fitsScreen) continue;
    if (!best || one->depth > best->depth) best = one;
  }
  return best;
}

void Canvas::FitScreen() {
  const Camera* view = GetCamera();
  auto& object = GetObject();
  // A canvas below another one is left as it is, since the outer one is already fitted.
  if (!fitsScreen || !view || (object.Parent() && Of(*object.Parent()))) return;
  const float outer = object.Parent() ? object.Parent()->WorldScale().y : 1;
  // Divides the parent's scale out again. With a `halfHeight` of 5, a `ScreenHeight` of 1000 and a
  // parent scaled by 2, the local scale would be 0.005.
  object.SetLocalScale(glm::vec3(view->halfHeight * 2 / ScreenHeight / (outer != 0 ? outer : 1)));
  object.SetRotation(view->GetObject().Rotation());
  const glm::vec3 middle = view->GetObject().Position(), here = object.Position();
  // Follows the camera sideways but keeps its own z, which decides its distance from the camera.
  object.SetPosition({middle.x, middle.y, here.z});
  const float height = ScreenHeight * view->Heightening();
  // The width is rounded to sixteenths, 1777.78 to 1777.75 for instance, so that tiny differences
  // in the aspect don't count as a new size.
  Rect::Of(object)->SetSize({std::round(height * view->Aspect() * 16) / 16, height});
}

void Canvas::Update() {
  FitScreen();
  Layout::SettleAll();
}

void Canvas::Scan() {
  items.clear();
  fading.clear();
  print = {};
  // Taken after `FitScreen` may have moved the canvas, so callers run `Update` first.
  toCanvas = glm::inverse(GetObject().WorldMatrix());
  Inherited from;
  // A sheet within another fades with what it lies in.
  float alpha = 1;
  // Begins at the parent, as the canvas's own group is dealt with when the walk reaches its
  // object.
  for (auto* at = GetObject().Parent(); at; at = at->Parent())
    if (const auto* rect = Rect::Of(*at); rect && rect->group) {
      alpha *= rect->group->alpha;
      from.blocks &= rect->group->blocksTouches;
    }
  Fade(from, alpha);
  const auto* parent = GetObject().Parent();
  Scan(GetObject(), parent ? Rect::Of(*parent) : nullptr, from);
}

void Canvas::Scan(Object& object, const Rect* outer, Inherited from) {
  // Leaves out everything below as well.
  if (!object.IsActive() || object.IsGone()) return;
  auto* rect = Rect::Of(object);
  if (rect) {
    // Another canvas lists its own part of the tree.
    if (rect->canvas && rect->canvas != this) return;
    // Comes before `Low` and `High` are read for the mask, and parents come before children,
    // because each rect follows its outer one.
    rect->Follow(outer);
    if (rect->group) {
      Fade(from, rect->group->alpha);
      from.blocks &= rect->group->blocksTouches;
    }
    if (rect->mask) from.clip = from.clip.Common(BoxOf(toCanvas * object.WorldMatrix(), rect->Low(), rect->High()));
    if (auto* graphic = rect->graphic; graphic && !graphic->IsGone()) {
      Fingerprint shape;
      graphic->Describe(shape);
      // Place, colour and fading stay out of the shape's own fingerprint and go only into that of
      // the canvas. A change in them builds the mesh again but leaves the shape alone.
      shape.Add(rect->whole).Add(rect->pivot);
      const unsigned pose = object.PoseVersion();
      items.push_back({graphic, rect, shape.Value(), pose, from});
      print.Add(graphic).Add(shape.Value()).Add(pose).Add(from.alpha).Add(graphic->colour).Add(graphic->material.get());
      print.Add(from.clip.low).Add(from.clip.high);
    }
  }
  // Children come after their parent and so lie on top of it. `from` is passed by value, so
  // siblings don't inherit each other's masks and fading.
  for (auto& child : object.Children()) Scan(*child, rect, from);
}

void Canvas::Fade(Inherited& from, float alpha) {
  // Only the outermost half-faded group of a screen sheet becomes a picture of its own. In all
  // other cases the alpha is multiplied into the items, so a group of 0.5 inside another makes its
  // items 0.5 within the outer picture.
  if (!fitsScreen || from.group >= 0 || alpha <= 0 || alpha >= 1) {
    from.alpha *= alpha;
    return;
  }
  from.group = static_cast<int>(fading.size());
  fading.push_back(alpha);
  // The items don't carry the alpha of their picture, so the fingerprint would miss a change in
  // it.
  print.Add(alpha);
}

FlatBox Canvas::BoxOf(const glm::mat4& place, const glm::vec2& low, const glm::vec2& high) const {
  const glm::vec2 middle = glm::vec2(place * glm::vec4((low + high) / 2.0f, 0, 1));
  const glm::vec2 half = (high - low) / 2.0f;
  // The upright box around a turned one: a square of 2 by 2, turned by 45 degrees, reaches 0.71 +
  // 0.71 = 1.41 to each side.
  const glm::vec2 reach = glm::abs(glm::vec2(place[0]) * half.x) + glm::abs(glm::vec2(place[1]) * half.y);
  return {middle - reach, middle + reach};
}

void Canvas::Collect(DrawList& list, const Camera& seenBy) {
  Update();
  Scan();
  const float pixelsPerUnit = seenBy.PixelsPerUnit(GetObject().Position()) * GetObject().WorldScale().y;
  // A sheet in the scene need not be drawn anew for every step that the camera takes.
  const bool resized = std::abs(pixelsPerUnit - builtScale) > builtScale * (fitsScreen ? 1e-5f : 0.2f);
  // A sheet in the scene that was built at 100 pixels per unit is kept between 80 and 120.
  // `restless` asks for another build although nothing has changed, for graphics that moved or
  // weren't finished.
  if (print.Value() != builtPrint || resized || restless) Build(pixelsPerUnit);

  DrawCall call;
  call.place = GetObject().WorldMatrix();
  call.sortingLayer = sortingLayer;
  call.sortingOrder = sortingOrder;
  call.distance = seenBy.DepthOf(GetObject().Position());
  mesh.AddTo(list, call);
}

void Canvas::Build(float pixelsPerUnit) {
  FlatBox seen;
  if (fitsScreen) {
    const auto* rect = Rect::Of(GetObject());
    seen = {rect->Low(), rect->High()};
  }
  // Cleared before the items are added, because `AddItem` sets it.
  restless = false;
  mesh.Begin();
  for (auto at = items.begin(); at != items.end();) {
    if (at->from.group < 0) {
      AddItem(*at++, pixelsPerUnit, seen, mesh);
      continue;
    }
    // The members of a group follow one another in the list, since the walk finishes a group's
    // branch before it goes on.
    const auto end = std::find_if(at, items.end(), [&](auto& one) { return one.from.group != at->from.group; });
    AddGroup({at, end}, pixelsPerUnit, seen);
    at = end;
  }
  mesh.End();
  pictures.resize(std::min(pictures.size(), fading.size()));
  builtPrint = print.Value();
  builtScale = pixelsPerUnit;
  ++builds;
}

void Canvas::AddGroup(std::span<const Item> members, float pixelsPerUnit, const FlatBox& seen) {
  const auto group = static_cast<size_t>(members.front().from.group);
  // A single graphic has nothing to overlap with, so it can be faded directly and needs no
  // picture.
  if (members.size() == 1) {
    auto alone = members.front();
    alone.from.alpha *= fading[group];
    return AddItem(alone, pixelsPerUnit, seen, mesh);
  }
  if (pictures.size() <= group) pictures.resize(group + 1);
  auto& picture = pictures[group];
  picture.mesh.Begin();
  // Drawn at full strength together and faded as a whole afterwards. Faded one by one, the lower
  // graphics would show through the upper ones.
  for (auto& item : members) AddItem(item, pixelsPerUnit, seen, picture.mesh);
  picture.mesh.End();
  const auto shape = picture.Draw(seen, pixelsPerUnit);
  mesh.Add(shape, {shape.low, shape.high}, glm::mat4(1), glm::vec2(0), {1, 1, 1, fading[group]}, {}, nullptr);
}

void Canvas::AddItem(const Item& item, float pixelsPerUnit, const FlatBox& seen, CanvasMesh& to) {
  auto& graphic = *item.graphic;
  glm::vec4 tint = graphic.Tint();
  tint.a *= item.from.alpha;
  // It has a finished shape and has changed its pose since the last build.
  const bool moves = graphic.shapePrint != 0 && graphic.drawnPose != item.pose;
  graphic.drawnPose = item.pose;
  if (tint.a <= 0) return;

  const glm::mat4 place = toCanvas * graphic.GetObject().WorldMatrix();
  const float size = std::max(glm::length(glm::vec3(place[0])), glm::length(glm::vec3(place[1])));
  const float scale = pixelsPerUnit * size;
  if (scale < 0.001f) return;
  // What grows or shrinks is drawn again when it has come to rest, or when it gets too coarse meanwhile.
  const bool resized = std::abs(scale - graphic.shapeScale) > (fitsScreen ? 0.002f : 0.2f) * scale;
  // At rest in a screen sheet a change of 0.2 percent is enough to draw it again. On the move a
  // shape drawn at 1 is kept, stretched, until the scale passes 1.5.
  if (graphic.shapePrint != item.shapePrint || (resized && (!moves || scale > graphic.shapeScale * 1.5f))) {
    const int refusals = SpareTime::Refusals();
    graphic.shape.Clear();
    graphic.Draw(graphic.shape, *item.rect, scale);
    // What had no time comes with one of the next pictures.
    const bool isWhole = SpareTime::Refusals() == refusals;
    restless |= !isWhole;
    // With 0 kept here the next build draws the shape again, and `restless` makes sure that there
    // is one.
    graphic.shapePrint = isWhole ? item.shapePrint : 0;
    graphic.shapeScale = scale;
  }
  if (graphic.shape.quads.empty()) return;

  // Only what is at rest and not turned is moved onto whole pixels: a sharp point at pixel 10.3 is
  // shifted back by 0.3. Doing so during a movement would make it jerk.
  glm::vec2 shift(0);
  if (moves) {
    // Brings on one more build after the last movement, in which the graphic counts as resting and
    // can be drawn sharply.
    restless = true;
  } else if (fitsScreen && std::abs(place[0].y) + std::abs(place[1].x) < 1e-4f) {
    const glm::vec2 point = glm::vec2(place * glm::vec4(graphic.SharpPoint(*item.rect), 0, 1));
    const glm::vec2 pixel = (point - seen.low) * pixelsPerUnit;
    shift = (glm::round(pixel) - pixel) / pixelsPerUnit;
  }
  const auto box = BoxOf(place, graphic.shape.low, graphic.shape.high);
  if (seen.Overlaps(box)) to.Add(graphic.shape, box, place, shift, tint, item.from.clip, graphic.material);
}

glm::vec3 Canvas::ScreenToWorld(const glm::vec2& screenPoint) const {
  const auto& object = GetObject();
  const auto* view = GetCamera();
  if (!view) return object.Position();
  // Without a camera, or when the ray misses the sheet, the canvas's own position is the answer.
  return MeetPlane(view->RayThrough(screenPoint), object.Position(), object.Forward()).value_or(object.Position());
}

glm::vec2 Canvas::WorldToScreen(const glm::vec3& point) const {
  const auto* view = GetCamera();
  return view ? glm::vec2(view->WorldToScreen(point)) : glm::vec2(0);
}

void Canvas::FindHits(Camera& camera, const glm::vec2& screenPoint, std::vector<Hit>& hits) {
  std::vector<Canvas*> sheets;
  for (auto* canvas : live)
    if (!canvas->IsGone() && canvas->GetCamera() == &camera) sheets.push_back(canvas);
  // As they are drawn, the last first.
  std::stable_sort(sheets.begin(), sheets.end(), [&](auto* a, auto* b) {
    // The lower layer comes first, then the lower order, then the greater distance; the loop below
    // runs from the other end.
    if (a->sortingLayer != b->sortingLayer) return a->sortingLayer < b->sortingLayer;
    if (a->sortingOrder != b->sortingOrder) return a->sortingOrder < b->sortingOrder;
    return camera.DepthOf(a->GetObject().Position()) > camera.DepthOf(b->GetObject().Position());
  });
  const Ray ray = camera.RayThrough(screenPoint);
  for (auto at = sheets.rbegin(); at != sheets.rend(); ++at) {
    auto& canvas = **at;
    // A touch may come before the next drawing, so the list and `toCanvas` are brought up to date
    // here.
    canvas.Update();
    canvas.Scan();
    const auto place = MeetPlane(ray, canvas.GetObject().Position(), canvas.GetObject().Forward());
    if (!place) continue;
    const glm::vec2 inCanvas = glm::vec2(canvas.toCanvas * glm::vec4(*place, 1));
    for (auto item = canvas.items.rbegin(); item != canvas.items.rend(); ++item) {
      auto& object = item->graphic->GetObject();
      if (!item->graphic->catchesTouches || !item->from.blocks || !(camera.eventMask >> object.layer & 1)) continue;
      // The clip is tested in the canvas's plane, where the masks were measured.
      if (!item->from.clip.Holds(inCanvas)) continue;
      // The graphic may be tilted against its canvas, so its own plane is met and the point tested
      // in its own coordinates.
      const auto point = MeetPlane(ray, object.Position(), object.Forward());
      if (point && item->rect->Contains(glm::vec2(object.ToLocal(*point))))
        hits.push_back({&object, &camera, *point, true});
    }
  }
}

}  // namespace Engine
