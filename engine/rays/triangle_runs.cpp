/*
 * Keeps a mesh's triangles in runs of up to 32 and finds the nearest one whose front a ray meets.
 * Follow has to come first: it takes over mesh and pose, goes through Arrange only when the mesh
 * or its parts changed, and refits the boxes in `sides`. Nearest sorts the runs whose boxes the
 * ray enters and tests them from near to far, placing a run's vertices on first need. `poseNumber`
 * links the two: a run is up to date only while its `posed` equals it.
 */
#include "engine/rays/triangle_runs.h"

#include <algorithm>
#include <cstring>
#include <limits>
#include <numeric>

#include "engine/draw/mesh.h"

namespace Engine {
namespace {

constexpr float nowhere = std::numeric_limits<float>::infinity();

}  // namespace

glm::vec3 TriangleRuns::Posed(const Mesh& mesh, uint32_t vertex, std::span<const glm::mat4> pose) {
  const glm::vec4 point(mesh.positions[vertex], 1);
  if (pose.empty()) return point;
  const auto& bound = mesh.weights[vertex];
  glm::vec4 place(0);
  // Weights count as they stand and aren't scaled to a sum of 1. A weight of 0 is skipped, so its
  // bone number is never looked up.
  for (int i = 0; i < 4; ++i)
    if (bound.weights[i] > 0) place += pose[bound.bones[i]] * point * bound.weights[i];
  return place;
}

void TriangleRuns::Follow(const std::shared_ptr<const Mesh>& newMesh, std::span<const glm::mat4> newPose,
                          unsigned newParts) {
  // The same pointer isn't enough: a mesh that was changed in place shows it by its version.
  const bool sameMesh = mesh == newMesh && newMesh && version == newMesh->Version() && parts == newParts;
  const bool samePose = pose.size() == newPose.size() &&
                        (pose.empty() || std::memcmp(pose.data(), newPose.data(), newPose.size_bytes()) == 0);
  if (sameMesh && samePose) return;
  pose.assign(newPose.begin(), newPose.end());
  if (!sameMesh) {
    mesh = newMesh;
    version = mesh ? mesh->Version() : 0;
    parts = newParts;
    Arrange();
  }
  // Comes after Arrange, so that new runs, whose `posed` is 0, and old ones alike no longer match
  // and are posed again before a ray tests them.
  ++poseNumber;
  for (size_t i = 0; i < runs.size(); ++i) {
    const Box box = runs[i].boxes.In(pose);
    for (int axis = 0; axis < 3; ++axis) {
      sides[axis][i] = box.low[axis];
      sides[axis + 3][i] = box.high[axis];
    }
  }
}

void TriangleRuns::Arrange() {
  std::vector<uint32_t> now;
  std::vector<int> counted;
  for (size_t i = 0; mesh && i < mesh->subMeshes.size(); ++i) {
    const auto& part = mesh->subMeshes[i];
    const size_t first = now.size() / 3;
    // Parts that don't count still put in their corners, so triangle numbers run through the whole
    // mesh: after a part of 10 triangles the next begins with 10.
    now.insert(now.end(), part.begin(), part.end());
    // Parts from the 32nd on share the highest bit, as a shift by 32 or more is undefined.
    if (!(parts >> std::min(i, size_t{31}) & 1)) continue;
    counted.resize(counted.size() + part.size() / 3);
    std::iota(counted.end() - static_cast<ptrdiff_t>(part.size() / 3), counted.end(), static_cast<int>(first));
  }
  const bool sameCount = counted == wanted;
  // With the same triangles and corners only the vertices themselves can have changed, so the runs
  // stay and just their boxes are measured again.
  if (sameCount && now == corners) return FitBoxes();
  // The old order serves as long as the same triangles count: any order is right, a good one is quick.
  if (!sameCount) {
    // Sums of three corners, three times the true middle, which makes no difference when they are
    // compared.
    std::vector<glm::vec3> middles(now.size() / 3);
    for (size_t i = 0; i < middles.size(); ++i)
      middles[i] = mesh->positions[now[i * 3]] + mesh->positions[now[i * 3 + 1]] + mesh->positions[now[i * 3 + 2]];
    order = wanted = std::move(counted);
    Split(order, middles);
  }
  corners = std::move(now);
  Fill();
}

void TriangleRuns::Split(std::span<int> triangles, std::span<const glm::vec3> middles) {
  if (triangles.size() <= runLength) return;
  glm::vec3 low(nowhere), high(-nowhere);
  for (int triangle : triangles) {
    low = glm::min(low, middles[triangle]);
    high = glm::max(high, middles[triangle]);
  }
  const glm::vec3 size = high - low;
  const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
  // Half is rounded up to whole runs, so that Fill, which cuts the order every 32, cuts where this
  // did: 100 triangles go as 64 and 36, then as 32, 32, 32 and 4.
  const size_t half = (triangles.size() / 2 + runLength - 1) / runLength * runLength;
  std::nth_element(triangles.begin(), triangles.begin() + static_cast<ptrdiff_t>(half), triangles.end(),
                   [&](int a, int b) { return middles[a][axis] < middles[b][axis]; });
  Split(triangles.first(half), middles);
  Split(triangles.subspan(half), middles);
}

void TriangleRuns::Fill() {
  runs.assign((order.size() + runLength - 1) / runLength, {});
  for (auto& side : sides) side.assign(runs.size(), 0);
  for (size_t i = 0; i < order.size(); ++i) {
    Run& run = runs[i / runLength];
    const int lane = run.count++;
    run.triangles[lane] = order[i];
    for (int corner = 0; corner < 3; ++corner) {
      const uint32_t vertex = corners[static_cast<size_t>(order[i]) * 3 + corner];
      auto at = std::find(run.vertices.begin(), run.vertices.end(), vertex);
      // A vertex shared within a run is stored and posed once. A new one gets the place it is
      // about to take at the end; 32 triangles have at most 96 corners, so a byte holds it.
      run.corners[lane][corner] = static_cast<uint8_t>(at - run.vertices.begin());
      if (at == run.vertices.end()) run.vertices.push_back(vertex);
    }
  }
  FitBoxes();
}

void TriangleRuns::FitBoxes() {
  for (auto& run : runs) {
    run.boxes = {};
    for (auto vertex : run.vertices) run.boxes.Add(*mesh, vertex);
  }
}

void TriangleRuns::Pose(Run& run) const {
  std::array<glm::vec3, runLength * 3> places;
  for (size_t i = 0; i < run.vertices.size(); ++i) places[i] = Posed(*mesh, run.vertices[i], pose);
  for (int lane = 0; lane < runLength; ++lane) {
    // What is left of the last run repeats one point, which no ray meets.
    const auto& [a, b, c] = run.corners[lane];
    const glm::vec3 first = places[a], toB = places[b] - first, toC = places[c] - first;
    for (int axis = 0; axis < 3; ++axis) {
      run.shape[axis][lane] = first[axis];
      run.shape[axis + 3][lane] = toB[axis];
      run.shape[axis + 6][lane] = toC[axis];
    }
  }
  run.posed = poseNumber;
}

std::optional<TriangleRuns::Hit> TriangleRuns::Nearest(const glm::vec3& origin, const glm::vec3& direction,
                                                       float farthest) {
  const glm::vec3 inverse = 1.0f / direction;
  near.clear();
  const int count = static_cast<int>(runs.size());
  for (int i = 0; i < count; ++i) {
    float enter = 0, leave = farthest;
    for (int axis = 0; axis < 3; ++axis) {
      const float one = (sides[axis][i] - origin[axis]) * inverse[axis];
      const float other = (sides[axis + 3][i] - origin[axis]) * inverse[axis];
      enter = std::max(enter, std::min(one, other));
      leave = std::min(leave, std::max(one, other));
    }
    if (enter <= leave) near.emplace_back(enter, i);
  }
  std::sort(near.begin(), near.end());
  std::optional<Hit> best;
  for (auto [enter, i] : near) {
    // Hits shrink `farthest` and the runs are sorted by where the ray enters, so from here on
    // nothing can be nearer.
    if (enter > farthest) break;
    Run& run = runs[i];
    if (run.posed != poseNumber) Pose(run);
    Test(run, origin, direction, best, farthest);
  }
  return best;
}

void TriangleRuns::Test(const Run& run, const glm::vec3& origin, const glm::vec3& direction, std::optional<Hit>& best,
                        float& farthest) const {
  const auto& [ax, ay, az, bx, by, bz, cx, cy, cz] = run.shape;
  Lanes distances, shareB, shareC;
  // Neighbours overlap by a hair, so that no ray slips through between them.
  constexpr float hair = 1e-5f;
  for (int i = 0; i < runLength; ++i) {
    const float px = direction.y * cz[i] - direction.z * cy[i];
    const float py = direction.z * cx[i] - direction.x * cz[i];
    const float pz = direction.x * cy[i] - direction.y * cx[i];
    // Above 0 only when the normal points against the ray, so backs drop out, and so do unused
    // lanes, whose edges are 0.
    const float facing = bx[i] * px + by[i] * py + bz[i] * pz;
    const float tx = origin.x - ax[i], ty = origin.y - ay[i], tz = origin.z - az[i];
    const float b = tx * px + ty * py + tz * pz;
    const float qx = ty * bz[i] - tz * by[i];
    const float qy = tz * bx[i] - tx * bz[i];
    const float qz = tx * by[i] - ty * bx[i];
    const float c = direction.x * qx + direction.y * qy + direction.z * qz;
    const float t = (cx[i] * qx + cy[i] * qy + cz[i] * qz) / facing;
    const float slack = -facing * hair;
    const bool meets = (facing > 0) & (b >= slack) & (c >= slack) & (b + c <= facing - slack) & (t >= 0);
    distances[i] = meets ? t : nowhere;
    shareB[i] = b / facing;
    shareC[i] = c / facing;
  }
  for (int i = 0; i < run.count; ++i) {
    // When `farthest` is itself infinite a miss isn't beyond it, so misses are asked for
    // separately.
    if (distances[i] > farthest || distances[i] == nowhere) continue;
    farthest = distances[i];
    const glm::vec3 normal = glm::cross(glm::vec3(bx[i], by[i], bz[i]), glm::vec3(cx[i], cy[i], cz[i]));
    best = Hit{run.triangles[i], distances[i], shareB[i], shareC[i], normal};
  }
}

}  // namespace Engine
