/*
 * Finds what a script names and where on the screen to touch it. Find looks for keys before names,
 * Place turns an object into a point through its canvas or a camera, and Touchable adds the checks
 * that a finger would get through, throwing the reason when it wouldn't. Two numbers with a comma
 * between them are a point already and skip all of this.
 */
#include "engine/run/drive_target.h"

#include <cstdio>
#include <optional>

#include "engine/draw/screen.h"
#include "engine/models/mesh_renderer.h"
#include "engine/touch/event_system.h"
#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

constexpr glm::vec2 scriptScreen{1366, 768};

std::optional<glm::vec2> PointIn(std::string_view what) {
  float x = 0, y = 0;
  int length = 0;
  const std::string text(what);
  if (std::sscanf(text.c_str(), "%f,%f%n", &x, &y, &length) != 2 || length != static_cast<int>(text.size())) return {};
  // Scripts count from the top, the screen from the bottom: "683,192" lies at a height of 576 of
  // 768, so on a screen of 2732 by 1536 it becomes 1366, 1152.
  return glm::vec2(x, scriptScreen.y - y) / scriptScreen * glm::vec2(Screen::Size());
}

const Camera* CameraFor(const Object& object) {
  if (auto* canvas = Canvas::Of(object)) return canvas->GetCamera();
  const Camera* best = nullptr;
  // Of the cameras without a target that show the object's layer the one with the highest depth
  // wins; on equal depth the first stays.
  for (auto* camera : Camera::Live())
    if (!camera->target && (camera->cullingMask >> object.layer & 1) && (!best || camera->depth > best->depth))
      best = camera;
  return best;
}

glm::vec3 MiddleOf(Object& object) {
  auto* shown = object.GetInChildren<MeshRenderer>();
  if (!shown) return object.Position();
  return shown->Bounds().Middle();
}

bool IsPartOf(const Object& one, const Object& other) { return &one == &other || one.IsBelow(other); }

}  // namespace

Object* DriveTarget::Find(std::string_view what) {
  for (auto* keyed : World::Get().FindAll<Keyed>())
    if (keyed->FindKey() == what)
      if (auto* component = dynamic_cast<Component*>(keyed)) return &component->GetObject();
  auto* found = World::Get().Find(what);
  return found && found->IsActiveInScene() ? found : nullptr;
}

Object& DriveTarget::Need(std::string_view what) {
  if (auto* found = Find(what)) return *found;
  throw DriveError("there is no [" + std::string(what) + "]");
}

glm::vec2 DriveTarget::Place(Object& object) {
  auto* canvas = Canvas::Of(object);
  if (auto* rect = Rect::Of(object); rect && canvas) {
    canvas->Update();
    // Half the sum of both corners is the middle wherever the rect's origin lies: 0 and 100 give
    // 50.
    return canvas->WorldToScreen(object.ToWorld(glm::vec3((rect->Low() + rect->High()) * 0.5f, 0)));
  }
  if (auto* camera = CameraFor(object)) return glm::vec2(camera->WorldToScreen(MiddleOf(object)));
  throw DriveError("no camera sees [" + object.Path() + "]");
}

glm::vec2 DriveTarget::Place(std::string_view what) {
  if (auto point = PointIn(what)) return *point;
  return Place(Need(what));
}

glm::vec2 DriveTarget::Touchable(std::string_view what) {
  if (auto point = PointIn(what)) return *point;
  auto& object = Need(what);
  const glm::vec2 point = Place(object);
  const glm::vec2 size = Screen::Size();
  const std::string name = "[" + std::string(what) + "]";
  if (point.x < 0 || point.y < 0 || point.x >= size.x || point.y >= size.y)
    throw DriveError(name + " lies outside of the screen");
  if (EventSystem::IsBlocked(object))
    throw DriveError(name + " can't be touched: touches are blocked by " + EventSystem::Blockers());
  const auto hits = EventSystem::HitsAt(point);
  const auto* camera = CameraFor(object);
  // Either nothing was hit, or the first hit belongs to a camera of lower depth than the object's
  // own, which doesn't count as covering it.
  if (hits.empty() || (camera && hits.front().camera->depth < camera->depth)) {
    // Gestures on things of the scene need nothing that catches them.
    if (!Canvas::Of(object)) return point;
    throw DriveError(name + " takes no touches");
  }
  auto& front = *hits.front().object;
  // Either may lie within the other: a label catches touches for the button around it, and a panel
  // for what it holds.
  if (!IsPartOf(front, object) && !IsPartOf(object, front))
    throw DriveError(name + " is covered by [" + front.Path() + "]");
  return point;
}

}  // namespace Engine
