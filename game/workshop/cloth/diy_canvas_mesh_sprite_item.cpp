#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/picture_file.h"
#include "engine/draw/sprite_table.h"
#include "engine/rays/ray_hits.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY {

using Video::canvasSize;

namespace {

/// Along each side: enough for any garment.
constexpr int printedCloth = 60;
/// What is shown of it in the hand.
constexpr int swatch = 2;
/// A share of the canvas: the surroundings by which a picture is laid straight.
constexpr float surroundings = 0.04f;
/// The cosine of how far cloth may turn away and still carry a picture as the finger holds it, or show it at all.
constexpr float facing = 0.5f, leastFacing = 0.1f;

glm::vec2 Turned(const glm::vec2& way, float degrees) {
  const float turn = glm::radians(degrees), s = std::sin(turn), c = std::cos(turn);
  return {way.x * c - way.y * s, way.x * s + way.y * c};
}

/// Where a picture shows anything, nearest to its middle first: -1 to 1 along each side. Photos and cloth do everywhere.
std::vector<glm::vec2> PlacesSeen(const std::string& file) {
  const auto source = file.ends_with(".svg") ? Engine::ReadPicture(file) : std::nullopt;
  const auto sketch = source ? Engine::PictureFile::DrawSvg(source->bytes, 32, 32, file) : nullptr;
  constexpr int steps = 10;
  std::vector<glm::vec2> places;
  for (int x = -steps; x <= steps; ++x)
    for (int y = -steps; y <= steps; ++y) {
      const glm::vec2 place = glm::vec2(x, y) / static_cast<float>(steps), uv = (place + 1.0f) / 2.0f;
      if (!sketch || sketch->Sample(uv.x, uv.y).a > 0.5f) places.push_back(place);
    }
  std::ranges::stable_sort(places, {}, [](auto& place) { return glm::dot(place, place); });
  return places;
}

}  // namespace

DIYCanvasMeshSpriteItem::DIYCanvasMeshSpriteItem(int id, const DIYPatternData& data,
                                                 std::shared_ptr<Engine::Sprite> sprite, Engine::MeshPainter& cloth)
    : DIYStepElement(id, data.Id), cloth(cloth) {
  const bool isCloth = data.TileCount > 1;
  picture = print->sprite = std::move(sprite);
  tiles = isCloth ? swatch : 1;
  print->tiles = isCloth ? printedCloth : 1;
  print->isGround = isCloth;
  usualScale = data.Scale;
}

std::optional<Engine::CanvasPoint> DIYCanvasMeshSpriteItem::FaceAt(const glm::vec2& screen, float least) const {
  auto hit = cloth->HitMesh(screen);
  const bool isSeen = hit && -glm::dot(hit->normal, cloth->eye->RayThrough(screen).direction) > least;
  // The inside of a hem has no room in the picture.
  return isSeen && cloth->FitAt(*hit, 0).pixel > 0 ? hit : std::nullopt;
}

std::optional<Engine::CanvasPoint> DIYCanvasMeshSpriteItem::FindAnchor(const DIYElementPose& pose, bool isLaid) {
  const auto faceAt = [&](const glm::vec2& screen, float least) {
    return !isLaid || IsAt(screen) ? FaceAt(screen, least) : std::nullopt;
  };
  if (auto middle = IsCloth() ? faceAt(pose.place, -1) : std::nullopt) return middle;
  if (seen.empty()) seen = PlacesSeen(IsCloth() ? "" : picture->name);
  const glm::vec2 half = picture->size * static_cast<float>(tiles) * pose.scale / 2.0f;
  for (const float least : {facing, leastFacing})
    for (auto& place : seen) {
      const glm::vec2 way = Turned(half * place, pose.angle);
      auto hit = faceAt(pose.place + way, least);
      if (!hit || !IsBare(pose.place + way)) continue;
      if (auto face = faceAt(pose.place, least)) return face;
      // Somewhere on the way there the cloth begins.
      float beside = 0, on = 1;
      for (int i = 0; i < 6; ++i) {
        const float between = (beside + on) / 2;
        auto closer = faceAt(pose.place + way * between, least);
        (closer ? on : beside) = between;
        if (closer) hit = closer;
      }
      return hit;
    }
  return std::nullopt;
}

std::optional<Engine::CanvasPoint> DIYCanvasMeshSpriteItem::FaceInHand(const glm::vec2& screen) const {
  if (IsCloth()) return FaceAt(screen, -1);
  return IsBare(screen) ? FaceAt(screen, leastFacing) : std::nullopt;
}

bool DIYCanvasMeshSpriteItem::IsBare(const glm::vec2& screen) const {
  // Belts and collars lie on the cloth.
  const auto nearest = Engine::NearestHit(cloth->eye->RayThrough(screen));
  return nearest && nearest->object == &cloth->target->GetObject();
}

bool DIYCanvasMeshSpriteItem::IsSeen(const DIYElementPose& pose) const {
  // Its rim alone is a mere thread, in a frame that hangs in the air.
  const float pixel = cloth->eye->PixelSize().y / 768, rim = 3 * pixel, spot = 10 * pixel;
  const glm::vec2 half = glm::max(picture->size * pose.scale / 2.0f - rim, 0.0f);
  // A hundredth of it or, of a large one, a spot that one can see. So far apart lie the places:
  const glm::vec2 apart = half / 10.0f;
  const float least = std::min(spot * spot / (apart.x * apart.y), 4.0f);
  int count = 0;
  return std::ranges::any_of(seen, [&](auto& place) {
    const glm::vec2 screen = pose.place + Turned(half * place, pose.angle);
    return IsAt(screen) && IsBare(screen) && ++count >= least;
  });
}

bool DIYCanvasMeshSpriteItem::MoveTo(const DIYElementPose& pose) {
  anchor = grip ? FaceInHand(pose.place + *grip) : std::nullopt;
  if (!anchor) {
    grip.reset();
    anchor = FindAnchor(pose, false);
  }
  PutInto(anchor ? anchor->canvas.Get() : nullptr);
  if (!anchor) return false;
  if (!IsPrinted()) fit = FitAtAnchor();
  ScaleAndRotate(pose);
  if (IsCloth() || grip || IsSeen(pose)) return true;
  anchor.reset();
  PutInto(nullptr);
  return false;
}

Engine::MeshPainter::Fit DIYCanvasMeshSpriteItem::FitAtAnchor() const {
  auto found = cloth->FitAt(*anchor, surroundings);
  // Its thread says what is upright, wherever the finger has it.
  if (IsCloth()) found.angle = 0;
  return found;
}

void DIYCanvasMeshSpriteItem::ScaleAndRotate(const DIYElementPose& pose) {
  const glm::vec2 beside = Turned(pose.place - cloth->ScreenOf(*anchor), fit.angle) * fit.pixel;
  print->scale = pose.scale * fit.pixel;
  print->angle = pose.angle + fit.angle;
  if (IsPrinted()) {
    print->uv = home;
    print->ShiftPrint(anchor->uv, beside, *inCanvas->surface);
  } else {
    print->triangle = inCanvas->surface->TriangleAt(anchor->uv);
    home = print->uv = anchor->uv + beside;
    print->meeting = home;
  }
}

DIYElementPose DIYCanvasMeshSpriteItem::PoseAtAnchor() {
  fit = FitAtAnchor();
  const auto lie = print->LieAt(anchor->uv, *inCanvas->surface)
                       .value_or(Engine::DrawingPicture::Lie{print->uv - anchor->uv, print->angle});
  return {cloth->ScreenOf(*anchor) + Turned(lie.toMiddle, -fit.angle) / fit.pixel, print->scale / fit.pixel,
          lie.angle - fit.angle};
}

DIYElementPose DIYCanvasMeshSpriteItem::Look() {
  if (!anchor) return {};
  anchor = cloth->Now(*anchor);
  const auto isAnchor = [this](const std::optional<Engine::CanvasPoint>& point) {
    return point && glm::distance(point->point, anchor->point) < 0.001f;
  };
  const bool isInSight = isAnchor(FaceInHand(cloth->ScreenOf(*anchor)));
  // The garment may have turned: then it is measured, and held, at what is still seen of it.
  if (const auto other = isInSight ? std::nullopt : FindAnchor(PoseAtAnchor(), true)) anchor = other;
  const auto pose = PoseAtAnchor();
  grip.reset();
  if (!isAnchor(FindAnchor(pose, false))) grip = cloth->ScreenOf(*anchor) - pose.place;
  home = print->uv;
  return pose;
}

bool DIYCanvasMeshSpriteItem::IsAt(const glm::vec2& screen) const {
  const auto hit = cloth->HitMesh(screen);
  if (!hit || hit->canvas != inCanvas) return false;
  const auto& surface = *inCanvas->surface;
  // The other side of the garment needs no closer look.
  const float reach = glm::length(print->Size()) * 0.6f;
  if (anchor && glm::distance(hit->place, anchor->place) * surface.scale > reach + glm::distance(print->uv, anchor->uv))
    return false;
  return print->Covers(hit->uv, surface);
}

Engine::Ray DIYCanvasMeshSpriteItem::Outwards() {
  if (!anchor) return {};
  anchor = cloth->Now(*anchor);
  // It may be held at its edge.
  const auto middle = inCanvas ? inCanvas->surface->PointAt(print->uv, print->triangle) : std::nullopt;
  return {middle ? cloth->target->GetObject().ToWorld(middle->place) : anchor->point, anchor->normal};
}

glm::vec2 DIYCanvasMeshSpriteItem::Size() const {
  return inCanvas ? print->Size() / inCanvas->surface->scale : glm::vec2(0);
}

void DIYCanvasMeshSpriteItem::Remove() { PutInto(nullptr); }

void DIYCanvasMeshSpriteItem::PutInto(Engine::DrawingCanvas* canvas) {
  // Within its canvas it keeps its place among the others.
  if (inCanvas == canvas) return;
  if (inCanvas) inCanvas->RemoveItem(*print);
  inCanvas = canvas;
  if (canvas) canvas->PutInItem(print);
}

int DIYCanvasMeshSpriteItem::CanvasId() const {
  const auto& all = cloth->Canvases();
  const auto found = std::ranges::find(all, inCanvas);
  return inCanvas && found != all.end() ? static_cast<int>(found - all.begin()) : -1;
}

RezeZedi::LumoTransformInfo DIYCanvasMeshSpriteItem::TransformInfo() const {
  RezeZedi::LumoTransformInfo info;
  info.Position = {(print->uv - 0.5f) * canvasSize, print->triangle};
  // The first number says how many lie above it.
  if (inCanvas) {
    const auto& all = inCanvas->Items();
    info.EulerAngles.x = static_cast<float>(all.end() - std::ranges::find(all, print) - 1);
  }
  // The second one says that cloth keeps the seams at which it first met itself.
  info.EulerAngles.y = IsCloth() ? 1 : 0;
  info.EulerAngles.z = print->angle;
  info.Scale = {glm::vec2(print->scale * canvasSize * picture->pixelsPerUnit), 1};
  return info;
}

void DIYCanvasMeshSpriteItem::Apply(int canvasId, const RezeZedi::LumoTransformInfo& info) {
  const auto& all = cloth->Canvases();
  // Nothing lies above it.
  if (info.EulerAngles.x == 0) PutInto(nullptr);
  PutInto(canvasId >= 0 && canvasId < static_cast<int>(all.size()) ? all[static_cast<size_t>(canvasId)].Get()
                                                                   : nullptr);
  print->uv = glm::vec2(info.Position) / canvasSize + 0.5f;
  if (!print->meeting || info.EulerAngles.y == 0) print->meeting = print->uv;
  print->angle = info.EulerAngles.z;
  print->scale = info.Scale.x / canvasSize / picture->pixelsPerUnit;
  // The garment may have been cut anew since: then its place says what it hangs from.
  const int triangle = Video::TriangleOf(info.Position);
  const bool isThere = inCanvas && inCanvas->surface->Reaches(print->uv, glm::length(print->Size()) / 2, triangle);
  print->triangle = isThere ? triangle : -1;
}

}  // namespace Game::DIY
