/*
 * Writes the values that a clip's tracks have at one time into the objects, component fields and
 * blend shapes below a root. `Pose` gets the clip's ties from `StringsOf`, samples track by track
 * into the shared `values` buffer and lets `Move` apply them. Ties hold raw pointers, so the tree
 * is compared with the remembered one before they are used, and any difference drops them all.
 * `Has` looks a track up in the same way but remembers nothing.
 */
#include "engine/animate/puppet.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>

#include "engine/classes/numbers.h"
#include "engine/models/skinned_renderer.h"

namespace Engine {
namespace {

using What = ClipTrack::What;

// Compares owners, not addresses, and needs no lock. An expired pointer still keeps its control
// block, so a new thing at a dead one's address is not taken for it.
bool IsSame(const std::weak_ptr<const Thing>& known, const std::shared_ptr<const Thing>& thing) {
  return !known.owner_before(thing) && !thing.owner_before(known);
}

/// The track's values at a time.
void Sample(const Clip& clip, const ClipTrack& track, float time, std::vector<float>& values) {
  // The clock needs at least one time, or the index of the last key would wrap around.
  const auto& times = clip.clocks[track.clock];
  const size_t width = track.width;
  // The first key later than `time`; the one before it is at or before `time`. With keys at 0, 1
  // and 2, a time of 1.5 lies between the second and the third with a share of 0.5. Before the
  // first key and from the last one on, both pointers meet and that key's values hold.
  const size_t next = std::upper_bound(times.begin(), times.end(), time) - times.begin();
  const float* after = &track.values[std::min(next, times.size() - 1) * width];
  const float* before = &track.values[(next > 0 ? next - 1 : 0) * width];
  values.assign(before, before + width);
  if (before == after || track.steps) return;

  float share = (time - times[next - 1]) / (times[next] - times[next - 1]);
  if (track.ease != Ease::Linear) share = Curve(track.ease, share);
  float side = 1;
  if (track.what == What::Rotation) {
    // The short way round.
    float same = 0;
    // A quaternion and its negative are the same rotation. A negative dot product means that the
    // mix would take the long way, so the later key is turned to the other sign.
    for (size_t i = 0; i < width; ++i) same += before[i] * after[i];
    if (same < 0) side = -1;
  }
  for (size_t i = 0; i < width; ++i) values[i] += (after[i] * side - values[i]) * share;
}

/// A point from what a track gives: one number counts for all three.
glm::vec3 Point(std::span<const float> values) {
  return values.size() == 3 ? glm::vec3(values[0], values[1], values[2]) : glm::vec3(values[0]);
}

// Pairs of the shape's index in the mesh and the track's column. Names that the mesh lacks are
// left out, and no mesh gives no pairs.
std::vector<std::pair<int, int>> ShapesOf(const Mesh* mesh, const ClipTrack& track) {
  std::vector<std::pair<int, int>> shapes;
  for (int column = 0; mesh && column < track.width; ++column)
    if (const int shape = mesh->ShapeIndex(track.names[column]); shape >= 0) shapes.emplace_back(shape, column);
  return shapes;
}

bool IsNumber(const TypeInfo& type) {
  return type.kind == Kind::Real || type.kind == Kind::Int || type.kind == Kind::Bool ||
         (type.kind == Kind::Vector && type.item->kind == Kind::Real);
}

// Writes a field that `IsNumber` has accepted. Real numbers and vectors go part of the way; Bool
// and Int can't, so they keep their value below a share of one half and then take the new one
// whole.
void MoveField(const FieldInfo& field, void* instance, std::span<const float> values, float share) {
  const TypeInfo& type = *field.type;
  if (share < 0.5f && type.kind != Kind::Real && type.kind != Kind::Vector) return;
  field.Write(instance, [&](void* place) {
    if (type.kind == Kind::Bool) {
      *static_cast<bool*>(place) = values[0] >= 0.5f;
    } else if (type.kind == Kind::Int) {
      StoreInt(type, place, std::lround(values[0]));
    } else {
      std::array<double, 4> present{};
      const int width = type.kind == Kind::Vector ? type.size : 1;
      const TypeInfo& number = type.kind == Kind::Vector ? *type.item : type;
      auto part = [&](void* whole, int i) { return type.kind == Kind::Vector ? VectorPart(type, whole, i) : whole; };
      field.Read(instance, [&](const void* now) {
        for (int i = 0; i < width; ++i) present[i] = LoadReal(number, part(const_cast<void*>(now), i));
      });
      for (int i = 0; i < width; ++i) {
        // Parts for which the track has no column aim at their present value and so stay. From 2
        // toward 6 with a share of 0.25 gives 3.
        const double wanted = i < static_cast<int>(values.size()) ? values[i] : present[i];
        StoreReal(number, part(place, i), present[i] + (wanted - present[i]) * share);
      }
    }
    return true;
  });
}

}  // namespace

void Puppet::Pose(Object& root, const std::shared_ptr<const Clip>& clip, float time, float share) {
  if (!clip || share <= 0) return;
  auto& strings = StringsOf(root, clip);
  for (size_t i = 0; i < clip->tracks.size(); ++i) {
    auto& string = strings.tracks[i];
    if (!string.object && !string.component && string.faces.empty()) continue;
    Sample(*clip, clip->tracks[i], time, values);
    // The share is capped because a fade's last frame may be longer than what is left of it, which
    // would carry the pose past its goal.
    Move(string, clip->tracks[i], values, std::min(share, 1.0f));
  }
}

bool Puppet::Has(Object& root, const ClipTrack& track) {
  const String string = Tie(root, track);
  return string.object || string.component || !string.faces.empty();
}

void Puppet::Move(String& string, const ClipTrack& track, std::span<const float> to, float share) const {
  auto toward = [&](const glm::vec3& from) { return from + (Point(to) - from) * share; };
  switch (track.what) {
    case What::Position: return string.object->SetLocalPosition(toward(string.object->LocalPosition()));
    case What::Scale: return string.object->SetLocalScale(toward(string.object->LocalScale()));
    case What::Angles:
      // Angles may go round more than once, which a rotation can't.
      if (share == 1) return string.object->SetLocalAngles(Point(to));
      return string.object->SetLocalAngles(toward(string.object->LocalAngles()));
    case What::Rotation: {
      // Tracks keep x, y, z, w, while glm's constructor takes w first. Mixing two keys number by
      // number shortens the quaternion, so it is brought back to length 1.
      const glm::quat wanted = glm::normalize(glm::quat(to[3], to[0], to[1], to[2]));
      string.object->SetLocalRotation(share == 1 ? wanted : glm::slerp(string.object->LocalRotation(), wanted, share));
      return;
    }
    case What::Active:
      if (share >= 0.5f) string.object->SetActive(to[0] >= 0.5f);
      return;
    case What::Shapes:
      for (auto& face : string.faces) {
        // Shape indices hold for one mesh only. The remembered mesh starts out empty, so the first
        // move looks them up too.
        if (face.mesh != face.renderer->mesh) {
          face.mesh = face.renderer->mesh;
          face.shapes = ShapesOf(face.mesh.get(), track);
        }
        for (auto [shape, column] : face.shapes) {
          const float from = face.renderer->Weight(shape);
          face.renderer->SetWeight(shape, from + (to[column] - from) * share);
        }
      }
      return;
    // The cast to void gives the address of the whole object, which may differ from that of its
    // Component part.
    case What::Field: return MoveField(*string.field, dynamic_cast<void*>(string.component), to, share);
  }
}

// Must walk in the same order as `Learn`: an object's components, then each child followed by what
// is below it. `at` runs on through the recursion. Only identity is compared, not names.
bool Puppet::IsSameTree(const Object& object, size_t& at) const {
  for (auto& component : object.Components())
    if (at >= known.size() || !IsSame(known[at++], component)) return false;
  for (auto& child : object.Children()) {
    if (at >= known.size() || !IsSame(known[at++], child)) return false;
    if (!IsSameTree(*child, at)) return false;
  }
  return true;
}

void Puppet::Learn(const Object& object) {
  for (auto& component : object.Components()) known.push_back(component);
  for (auto& child : object.Children()) {
    known.push_back(child);
    Learn(*child);
  }
}

Puppet::Strings& Puppet::StringsOf(Object& root, const std::shared_ptr<const Clip>& clip) {
  size_t at = 0;
  // The count matters as well: when the last things of the tree are removed, all that remain still
  // match.
  if (!IsSameTree(root, at) || at != known.size()) {
    known.clear();
    tied.clear();
    Learn(root);
  }
  // Each entry keeps its clip alive, so a new clip can't get the address of a tied one. The
  // returned reference holds until the next clip is tied or the tree changes.
  for (auto& strings : tied)
    if (strings.clip == clip) return strings;
  Strings strings{clip, {}};
  for (auto& track : clip->tracks) strings.tracks.push_back(Tie(root, track));
  return tied.emplace_back(std::move(strings));
}

// An empty name means the root, and one with a slash is tried as a path first. Otherwise the first
// object below the root that has the name and isn't gone is taken.
Puppet::String Puppet::Tie(Object& root, const ClipTrack& track) {
  String string;
  Object* object = track.object.empty() ? &root : nullptr;
  if (track.object.find('/') != std::string::npos) object = root.Find(track.object);
  if (!object) {
    root.Visit([&](Object& one) {
      if (!object && !one.IsGone() && &one != &root && one.name == track.object) object = &one;
      return !object && !one.IsGone();
    });
  }
  if (!object) return string;

  if (track.what == What::Shapes) {
    // Without an object's name the track moves the renderers of the whole tree, otherwise just
    // those on the object itself.
    const auto renderers =
        track.object.empty() ? root.GetAllInChildren<SkinnedRenderer>(true) : object->GetAll<SkinnedRenderer>();
    for (auto* renderer : renderers) string.faces.push_back({renderer});
  } else if (track.what == What::Field) {
    const std::string& name = track.names.front();
    // The last dot parts class from field, so the class name may contain dots itself.
    const auto dot = name.rfind('.');
    for (auto& component : object->Components()) {
      auto& type = component->GetClass();
      if (component->IsGone() || dot == std::string::npos) continue;
      if (type.shortName != name.substr(0, dot) && type.name != name.substr(0, dot)) continue;
      string.field = type.FindField(name.substr(dot + 1));
      // `component` is set only for a field that can be moved; `Pose` and `Has` go by it, so a
      // field of another kind counts as not found.
      if (string.field && IsNumber(*string.field->type)) string.component = component.get();
    }
  } else {
    string.object = object;
  }
  return string;
}

}  // namespace Engine
