/*
 * Draws what the enabled cameras see, and converts points between world, viewport and screen.
 * DrawCameras sorts a copy of liveCameras by depth, draws those with a target first and then those
 * for the screen. A camera collects draw calls from the renderers that its mask lets through, and
 * the Painter draws them with its Sight. Where no two screen cameras share a layer, none has a
 * drawn hook and the overlay is empty, all lists are collected first and only changed parts are
 * painted. Projection and conversions rest on HalfHeightAt, so a converted point lies where it is
 * drawn.
 */
#include "engine/draw/camera.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/spare_time.h"
#include "engine/draw/flat/overlay.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/gpu/picture_memory.h"
#include "engine/draw/light.h"
#include "engine/draw/material.h"
#include "engine/draw/screen.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

std::vector<Camera*> liveCameras;

/// The lamp hangs at the upper left and turns with the camera, but never tilts with it.
glm::vec3 LampFor(const glm::mat4& pose) {
  glm::vec3 forward(pose[2].x, 0, pose[2].z);
  // Flattening forward keeps the lamp's height the same. Looking straight up or down leaves almost
  // nothing of it, and the camera's own up then gives the direction.
  forward = glm::length(forward) > 0.01f ? glm::normalize(forward) : glm::vec3(pose[1]);
  const glm::vec3 up(0, 1, 0), right = glm::cross(up, forward);
  return glm::normalize(right * -0.62f + up * 0.50f - forward * 0.85f);
}

}  // namespace

LUMO_CLASS(Camera);

void Camera::OnEnable() { liveCameras.push_back(this); }

void Camera::OnDisable() { std::erase(liveCameras, this); }

const std::vector<Camera*>& Camera::Live() { return liveCameras; }

RenderTarget& Camera::Target() const { return target ? *target : Screen::Get().Picture(); }

glm::ivec2 Camera::TargetSize() const {
  return target ? glm::ivec2(target->Width(), target->Height()) : Screen::Size();
}

bool Camera::Sees(const Renderer& renderer) const {
  // Layer 5 is seen when bit 5 of the mask is set; & 31 keeps the shift within 32 bits.
  return !renderer.IsGone() && cullingMask >> (renderer.GetObject().layer & 31) & 1;
}

bool Camera::NeedsSamples() const {
  // What clears nothing goes on with the depths of those before it.
  return clear == Clear::Nothing || std::any_of(Renderer::Live().begin(), Renderer::Live().end(), [&](auto* renderer) {
           return renderer->HasEdges() && Sees(*renderer);
         });
}

void Camera::Collect(DrawList& list) {
  const auto& renderers = Renderer::Live();
  // By number: bringing things up to date may create others.
  for (size_t i = 0; i < renderers.size(); ++i) {
    auto* renderer = renderers[i];
    if (!Sees(*renderer)) continue;
    // A number, as an iterator would not outlive the growth of calls. What lies from here on was
    // added by this renderer.
    const auto first = static_cast<std::ptrdiff_t>(list.calls.size());
    World::Guard(renderer, "Collect", [&] { renderer->Collect(list, *this); });
    if (!renderer->HasEdges()) continue;
    std::for_each(list.calls.begin() + first, list.calls.end(), [](auto& call) { call.hasEdges = true; });
  }
}

View Camera::Sight() const {
  const auto pose = Pose();
  return {ProjectionMatrix() * ViewMatrix(), glm::vec3(pose[3]), LampFor(pose), -glm::vec3(pose[0]), light.get()};
}

void Camera::Draw() {
  if (!Screen::CanDraw()) return;
  // The list takes over the room of an earlier one. What it shows may draw pictures of its own meanwhile.
  static std::vector<DrawCall> room;
  DrawList list;
  // A Draw nested in this one finds room empty and fills a list of its own, so it leaves these
  // calls alone.
  list.calls.swap(room);
  Collect(list);
  Painter::Begin(Target(), viewport, clear, background);
  Painter::Draw(list, Sight());
  list.calls.clear();
  list.calls.swap(room);

  const auto& components = GetObject().Components();
  for (size_t i = 0; i < components.size(); ++i) {
    const auto component = components[i];
    if (component->GetClass().hooks & HookCameraDrawn && component->IsLive())
      World::Guard(component.get(), "OnCameraDrawn", [&] { component->OnCameraDrawn(*this); });
  }
}

bool Camera::HasDrawnHook() const {
  const auto& components = GetObject().Components();
  return std::any_of(components.begin(), components.end(), [](auto& component) {
    return component->GetClass().hooks & HookCameraDrawn && component->IsLive();
  });
}

void Camera::DrawThrough(const Material& material) {
  if (!Screen::CanDraw()) return;
  auto& into = Target();
  // The material reads a copy, since a picture can't be read while it is drawn into.
  auto before = RenderTarget::Borrow(into.Width(), into.Height(), into.Format());
  into.CopyTo(*before);
  auto own = material.Copy();
  own->SetMainTexture(before);
  // Cover fills the viewport, so the texture is cut to the same part: with viewport (0.5, 0, 0.5,
  // 1) it is read from 0.5 to 1 across.
  own->textureOffset = {viewport.x, viewport.y};
  own->textureScale = {viewport.z, viewport.w};
  Painter::Begin(into, viewport, Clear::Nothing, {});
  Painter::Cover(*own);
  RenderTarget::GiveBack(std::move(before));
}

glm::mat4 Camera::Pose() const {
  auto pose = glm::mat4_cast(GetObject().Rotation());
  pose[3] = glm::vec4(GetObject().Position(), 1);
  return pose;
}

glm::vec2 Camera::PixelSize() const { return glm::vec2(TargetSize()) * glm::vec2(viewport.z, viewport.w); }

float Camera::Aspect() const {
  const auto pixels = PixelSize();
  return pixels.y > 0 ? pixels.x / pixels.y : 1;
}

float Camera::Heightening() const {
  const glm::vec2 screen(Screen::Size());
  const bool isScreen = TargetSize() == Screen::Size() || (target && target->showsScreen);
  // A screen narrower than narrowest gets a higher view instead of losing its sides: with 0.5625
  // on 1080 x 2400 the factor is 0.5625 * 2400 / 1080 = 1.25.
  return isScreen ? std::max(1.0f, narrowest * screen.y / screen.x) : 1;
}

float Camera::HalfHeightAt(float depth) const {
  // Depth counts only in perspective: at 90 degrees and depth 10, half the height is 10 * tan(45)
  // = 10, before the heightening.
  return Heightening() * (orthographic ? halfHeight : depth * std::tan(glm::radians(fieldOfView) / 2));
}

glm::mat4 Camera::ViewMatrix() const { return glm::inverse(Pose()); }

glm::mat4 Camera::ProjectionMatrix() const {
  const float aspect = Aspect(), last = std::max(far, near + 0.001f);
  const float high = HalfHeightAt(1);
  if (orthographic) return glm::ortho(-high * aspect, high * aspect, -high, high, near, last);
  // At depth 1 high is the tangent of half the angle, heightening included, so atan wins the angle
  // back. The lower limits keep near above 0 and last beyond near; equal ones would make the
  // matrix divide by 0.
  return glm::perspective(2 * std::atan(high), aspect, std::max(near, 0.001f), std::max(last, 0.002f));
}

glm::vec3 Camera::WorldToViewport(const glm::vec3& point) const {
  const glm::vec3 seen = ViewMatrix() * glm::vec4(point, 1);
  const float high = HalfHeightAt(seen.z);
  // In perspective a point at the camera's own depth has no place in the picture, so it gets the
  // middle. One behind the camera has a negative z and comes out mirrored, so z has to be looked
  // at before x and y are used.
  if (high == 0) return {0.5f, 0.5f, seen.z};
  return {seen.x / (high * Aspect()) / 2 + 0.5f, seen.y / high / 2 + 0.5f, seen.z};
}

glm::vec3 Camera::ViewportToWorld(const glm::vec3& point) const {
  const float high = HalfHeightAt(point.z);
  return Pose() * glm::vec4((point.x * 2 - 1) * high * Aspect(), (point.y * 2 - 1) * high, point.z, 1);
}

glm::vec3 Camera::WorldToScreen(const glm::vec3& point) const {
  const auto seen = WorldToViewport(point);
  const glm::vec2 size(TargetSize());
  return {(viewport.x + seen.x * viewport.z) * size.x, (viewport.y + seen.y * viewport.w) * size.y, seen.z};
}

glm::vec3 Camera::ScreenToWorld(const glm::vec3& point) const {
  const glm::vec2 size(TargetSize());
  return ViewportToWorld(
      {(point.x / size.x - viewport.x) / viewport.z, (point.y / size.y - viewport.y) / viewport.w, point.z});
}

Ray Camera::RayThrough(const glm::vec2& screenPoint) const {
  // Two points a unit apart in depth give the direction in perspective and orthographic view
  // alike. The ray starts at near, not at the camera.
  const auto first = ScreenToWorld({screenPoint, near}), second = ScreenToWorld({screenPoint, near + 1});
  return {first, glm::normalize(second - first)};
}

float Camera::DepthOf(const glm::vec3& point) const {
  const auto pose = Pose();
  return glm::dot(point - glm::vec3(pose[3]), glm::vec3(pose[2]));
}

float Camera::PixelsPerUnit(const glm::vec3& point) const {
  // A point behind near counts as lying at it, since a depth of 0 or less gives no usable scale.
  // With 1000 pixels of height and a half height of 5, a unit takes 100 pixels.
  const float high = HalfHeightAt(std::max(DepthOf(point), near));
  return high > 0 ? PixelSize().y / 2 / high : 1;
}

void Camera::CopyFrom(const Camera& other) {
  // CopyFields overwrites target too, so the own one is kept aside and put back.
  const auto ownTarget = target;
  CopyFields(other, *this);
  target = ownTarget;
  GetObject().SetPosition(other.GetObject().Position());
  GetObject().SetRotation(other.GetObject().Rotation());
}

namespace {

/// What a later camera wipes away is drawn only until all of it is ready to be seen, and not in a frame that has taken
/// long enough already, as the one in which its scene was built.
bool IsTimeToPrepare() {
  if (!SpareTime::IsLimited()) return false;
  const bool isNew = World::Exists() && World::Get().scenes.LoadedAt() >= World::Get().clock.GameSeconds();
  if (!isNew && !SpareTime::IsSpent()) return true;
  SpareTime::Refuse();
  return false;
}

/// Lowest depth first.
std::vector<Camera*> InOrder() {
  auto cameras = liveCameras;
  std::ranges::stable_sort(cameras, {}, &Camera::depth);
  return cameras;
}

/// Those whose picture a later one wipes away.
void LeaveOutHidden(std::vector<Camera*>& cameras) {
  const auto wipesAll = [](auto* camera) {
    return camera->clear == Clear::Colour && camera->viewport == glm::vec4(0, 0, 1, 1);
  };
  // The last one that wipes everything stays, with all after it: of A, B and C with B wiping, only
  // A goes. IsTimeToPrepare is asked only when something is hidden, as it may call
  // SpareTime::Refuse.
  const auto last = std::find_if(cameras.rbegin(), cameras.rend(), wipesAll);
  const bool hidesOthers = last != cameras.rend() && std::next(last) != cameras.rend();
  if (hidesOthers && !IsTimeToPrepare()) cameras.erase(cameras.begin(), std::prev(last.base()));
}

/// Begins these parts of the screen's picture anew, and lets one camera after the other draw. The first ones need
/// samples, or else have their edges smoothed where there are any.
void DrawParts(const std::vector<PixelBox>& parts, const std::vector<PixelBox>& withEdges, size_t count, size_t sampled,
               const std::function<void(size_t)>& drawCamera) {
  auto& picture = Screen::Get().Picture();
  picture.UseSamples(sampled > 0);
  // Wiping to black first leaves nothing of the old picture where no camera's viewport reaches.
  for (auto& part : parts) Painter::Begin(picture, {0, 0, 1, 1}, Clear::Colour, {0, 0, 0, 1}, part);
  for (size_t i = 0; i < count; ++i) {
    if (i == sampled) picture.UseSamples(false);
    drawCamera(i);
    // Without a window pictures are taken with samples.
    if (i + 1 == sampled && picture.Samples() == 1 && Screen::Get().HasWindow())
      for (auto& part : withEdges) Painter::SmoothEdges(picture, part);
  }
}

}  // namespace

// Returns whether the screen's picture was drawn anew. Cameras with a target are drawn before that
// is decided, so their textures may have changed even when it gives false.
bool DrawCameras(bool screenToo) {
  DrawStatistics::Now() = {};
  auto cameras = InOrder();
  // What draws into a texture goes first: the others may show it.
  const auto others = std::stable_partition(cameras.begin(), cameras.end(), [](auto* one) { return one->target; });
  // The list is a copy, so a camera that was switched off while an earlier one drew is still in it
  // and has to be asked.
  std::for_each(cameras.begin(), others, [](auto* camera) {
    if (camera->IsLive()) camera->Draw();
  });
  cameras.erase(cameras.begin(), others);
  if (!screenToo || !Screen::CanDraw()) return false;
  LeaveOutHidden(cameras);

  auto& picture = Screen::Get().Picture();
  const std::vector<PixelBox> whole{{{0, 0}, {picture.Width(), picture.Height()}}};
  // The interface comes last and needs no samples.
  size_t sampled = cameras.size();
  while (sampled > 0 && !cameras[sampled - 1]->NeedsSamples()) --sampled;

  Overlay overlay;
  if (World::Exists()) World::Get().DrawOver(overlay);
  // What two cameras show may look different in each, so such are drawn one after the other.
  unsigned layers = 0;
  bool isPlain = overlay.IsEmpty();
  for (auto* camera : cameras) {
    // Masks 1 and 2 have no layer in common and stay plain; 3 and 2 share one and do not. A hook
    // may draw what no list holds, so it rules out the comparison below.
    isPlain &= !(layers & camera->cullingMask) && !camera->HasDrawnHook();
    layers |= camera->cullingMask;
  }
  if (!isPlain) {
    DrawParts(whole, whole, cameras.size(), sampled, [&](size_t i) {
      if (cameras[i]->IsLive()) cameras[i]->Draw();
    });
    overlay.Draw();
    return true;
  }

  static std::vector<DrawList> lists;  // Keep their room from picture to picture.
  lists.resize(std::max(lists.size(), cameras.size()));
  for (size_t i = 0; i < cameras.size(); ++i) cameras[i]->Collect(lists[i]);
  static PictureMemory memory;
  // The memory needs this order: Begin, a Note for each camera in drawing order, then Changes. End
  // follows only when something was drawn; without changes the picture stays as it is.
  memory.Begin(picture);
  for (size_t i = 0; i < cameras.size(); ++i) {
    auto& camera = *cameras[i];
    memory.Note(lists[i], camera.Sight(), camera.viewport, camera.clear, camera.background);
  }
  const auto& parts = memory.Changes();
  if (!parts.empty()) {
    // Samples can only be joined as a whole.
    const auto& drawn = picture.Samples() > 1 ? whole : parts;
    std::vector<PixelBox> withEdges;
    const auto edges = memory.Edges();
    for (auto& part : drawn)
      if (const auto common = part.Common(edges); !common.IsEmpty()) withEdges.push_back(common);
    DrawParts(drawn, withEdges, cameras.size(), sampled, [&](size_t i) {
      auto& camera = *cameras[i];
      for (auto& part : drawn) {
        Painter::Begin(picture, camera.viewport, camera.clear, camera.background, part);
        Painter::Draw(lists[i], camera.Sight());
      }
    });
    memory.End(picture);
  }
  for (auto& list : lists) list.calls.clear();
  return !parts.empty();
}

}  // namespace Engine
