/*
 * Finds out which parts of a picture have to be painted again, by comparing what is drawn now with
 * what was drawn the last time. Begin sets the last notes aside, Note records the calls of one
 * camera as pieces with a fingerprint and a box on the screen, and Changes turns the differences
 * into a few boxes that don't overlap. End stores the picture's version, by which the next Begin
 * knows whether the notes still fit. Tell reports changed areas of textures, and has to come
 * before the Note that is to use them.
 */
#include "engine/draw/gpu/picture_memory.h"

#include <algorithm>
#include <array>
#include <functional>
#include <iterator>
#include <span>

#include "engine/base/fingerprint.h"
#include "engine/base/spare_time.h"
#include "engine/draw/light.h"
#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/draw/render_target.h"

namespace Engine {

namespace {

/// More triangles are no sheet, and change as a whole.
constexpr size_t mostMarks = 3 * 4000;
/// Each part costs a run over everything that is drawn.
constexpr size_t mostParts = 4;
/// Parts that overlap are joined, unless a sixteenth of the picture would be drawn for nothing.
constexpr int64_t worthCutting = 16;
/// As long as a triangle takes to prepare, so many pixels are painted.
constexpr int64_t pixelsOfATriangle = 8;

Fingerprint& Add(Fingerprint& print, const glm::mat4& matrix) {
  for (int column = 0; column < 4; ++column) print.Add(matrix[column]);
  return print;
}

uint64_t PrintOf(const View& view) {
  Fingerprint print;
  Add(print, view.matrix).Add(glm::vec4(view.eye, 0)).Add(glm::vec4(view.lamp, 0)).Add(glm::vec4(view.leftward, 0));
  if (view.air) print.Add(view.air->below).Add(view.air->above).Add(view.air->left).Add(view.air->right);
  return print.Value();
}

/// Around what lies between some points, as it is seen on the screen.
PixelBox Covered(std::span<const glm::vec3> points, const glm::mat4& toScreen, const PixelBox& within) {
  // Starts turned inside out, so that the first point sets both ends.
  glm::vec2 low(1), high(-1);
  for (auto& point : points) {
    const glm::vec4 corner = toScreen * glm::vec4(point, 1);
    // Beside or behind the eye it may be anywhere.
    if (corner.w <= 1e-4f) return within;
    const glm::vec2 at = glm::clamp(glm::vec2(corner) / corner.w, -1.0f, 1.0f);
    low = glm::min(low, at);
    high = glm::max(high, at);
  }
  const glm::vec2 size(within.high - within.low);
  // Edges are smoothed, and lines may be drawn around it.
  const int room = 2 + static_cast<int>(size.y) / 400;
  // Rounds outwards and then adds the room. In a view of 800 by 800 pixels the room is 4, so -0 to
  // 0.5 across becomes 400 to 600 and then 396 to 604; Common cuts off what leaves the view.
  const PixelBox covered{within.low + glm::ivec2(glm::floor((low + 1.0f) / 2.0f * size)) - room,
                         within.low + glm::ivec2(glm::ceil((high + 1.0f) / 2.0f * size)) + room};
  return covered.Common(within);
}

PixelBox Covered(const Box& box, const glm::mat4& toScreen, const PixelBox& within) {
  std::array<glm::vec3, 8> corners;
  for (size_t i = 0; i < 8; ++i)
    corners[i] = {i & 1 ? box.high.x : box.low.x, i & 2 ? box.high.y : box.low.y, i & 4 ? box.high.z : box.low.z};
  return Covered(corners, toScreen, within);
}

/// What is left of a box beside another.
void AddRest(const PixelBox& box, const PixelBox& without, std::vector<PixelBox>& to) {
  const auto hole = box.Common(without);
  if (hole.IsEmpty()) return to.push_back(box);
  // Below and above take the full width, left and right just the hole's height, so no pixel comes
  // twice. A box of 10 by 10 with a hole of 2 by 2 in its middle leaves 40 + 40 + 8 + 8 = 96
  // pixels.
  const PixelBox rests[]{{box.low, {box.high.x, hole.low.y}},
                         {{box.low.x, hole.high.y}, box.high},
                         {{box.low.x, hole.low.y}, {hole.low.x, hole.high.y}},
                         {{hole.high.x, hole.low.y}, {box.high.x, hole.high.y}}};
  std::ranges::copy_if(rests, std::back_inserter(to), [](auto& rest) { return !rest.IsEmpty(); });
}

/// Takes from each box what a larger one covers.
void Part(std::vector<PixelBox>& boxes) {
  // The largest goes first and stays whole; smaller ones are cut, or vanish when they are covered.
  std::ranges::sort(boxes, std::greater(), &PixelBox::Area);
  std::vector<PixelBox> apart, left, rest;
  for (auto& box : boxes) {
    left = {box};
    for (auto& larger : apart) {
      rest.clear();
      for (auto& piece : left) AddRest(piece, larger, rest);
      std::swap(left, rest);
    }
    apart.insert(apart.end(), left.begin(), left.end());
  }
  boxes = std::move(apart);
}

/// The last ones of all textures; no two have the same version.
std::array<PictureMemory::TextureChange, 8> told;
size_t toldCount = 0;

/// Around the triangles that show what has changed in their texture.
PixelBox Showing(const PictureMemory::TextureChange& change, const DrawCall& call, const glm::mat4& toScreen,
                 const PixelBox& within) {
  const auto& mesh = *call.mesh;
  // A pose takes the place of the call's matrix, just as in Painter::Draw: the four bones'
  // matrices are mixed by weight and the place isn't used.
  const auto placeOf = [&](uint32_t corner) {
    if (!call.bones || call.bones->empty()) return call.place * glm::vec4(mesh.positions[corner], 1);
    glm::mat4 move(0);
    const auto& bound = mesh.weights[corner];
    for (size_t i = 0; i < 4; ++i) move += (*call.bones)[bound.bones[i]] * bound.weights[i];
    return move * glm::vec4(mesh.positions[corner], 1);
  };
  const auto& corners = mesh.subMeshes[static_cast<size_t>(call.subMesh)];
  PixelBox all;
  for (size_t first = 0; first + 2 < corners.size(); first += 3) {
    glm::vec2 low(1), high(0);
    for (size_t i = first; i < first + 3; ++i) {
      const glm::vec2 uv = mesh.uv[corners[i]] * call.material->textureScale + call.material->textureOffset;
      low = glm::min(low, glm::clamp(uv, 0.0f, 1.0f));
      high = glm::max(high, glm::clamp(uv, 0.0f, 1.0f));
    }
    // Compares the box around the triangle's texture coordinates with the changed area.
    // Coordinates from 0 to 0.4 don't reach a change from 0.5 to 0.6, so that triangle is passed
    // over; a mere touch counts as reached.
    if (glm::any(glm::lessThan(high, change.low)) || glm::any(glm::greaterThan(low, change.high))) continue;
    const glm::vec3 points[]{placeOf(corners[first]), placeOf(corners[first + 1]), placeOf(corners[first + 2])};
    const auto seen = Covered(points, toScreen, within);
    // An empty box must not be joined: it lies at the picture's corner and would stretch the
    // result to there.
    if (!seen.IsEmpty()) all = all.IsEmpty() ? seen : all.With(seen);
  }
  return all;
}

}  // namespace

// A ring of eight: the ninth change overwrites the first. A change that was pushed out isn't found
// by Note, and then the whole box of the piece counts as changed.
void PictureMemory::Tell(const TextureChange& change) { told[toldCount++ % told.size()] = change; }

void PictureMemory::Begin(const RenderTarget& picture) {
  // Swapping instead of copying keeps the room of both vectors from picture to picture.
  std::swap(pieces, before);
  pieces.clear();
  camerasBefore = cameras;
  whole = {{0, 0}, {picture.Width(), picture.Height()}};
  // Another version means that the notes don't describe what the picture holds, and Changes then
  // gives the whole of it.
  isKnown = picture.Version() == version;
  cameras = 0;
}

void PictureMemory::Note(const DrawList& list, const View& view, const glm::vec4& part, Clear clear,
                         const glm::vec4& background) {
  // Chains the former value into the new one, so the number of cameras and their order count too.
  // The view's matrix isn't part of it but goes into each piece's look.
  cameras = Fingerprint().Add(cameras).Add(part).Add(static_cast<int>(clear)).Add(background).Value();
  const auto within = PixelBox::Of(part, whole.high);
  const uint64_t seen = PrintOf(view);
  for (auto& call : list.calls) {
    if (!call.mesh || !call.material) continue;
    Fingerprint look;
    // The versions of mesh and texture are kept beside the look, so that Compare can tell a
    // changed mesh or texture from something that moved.
    look.Add(seen).Add(call.subMesh).Add(call.sortingLayer).Add(call.sortingOrder).Add(call.distance);
    Engine::Add(look, call.place);
    call.material->Describe(look);
    if (call.bones)
      for (auto& bone : *call.bones) Engine::Add(look, bone);
    const auto texture = call.material->MainTexture();
    const size_t triangles = call.mesh->subMeshes[static_cast<size_t>(call.subMesh)].size() / 3;
    Piece piece{
        look.Value(), call.mesh->Version(), texture ? texture->Version() : 0, call.hasEdges, triangles, {}, {}, {}};
    const size_t place = pieces.size();
    // Pieces are matched by their place in the order of drawing. An equal one takes over box and
    // marks, which saves projecting it again; its old marks may be moved away, since CompareAll
    // looks at marks just for pieces that differ.
    if (place < before.size() && IsSame(piece, before[place])) {
      piece.box = before[place].box;
      piece.marks = std::move(before[place].marks);
    } else {
      // Bounds that come with the call need no further place, so they are projected with the
      // view's matrix alone.
      piece.box = Covered(call.bounds.value_or(Moved(call.place, call.mesh->Bounds())), view.matrix, within);
      piece.marks = MarksOf(call, view.matrix * call.place, within);
      // Narrowing down to triangles needs the texture to be the one thing that differs. It must
      // not repeat, because Showing clamps coordinates to 0 to 1, and there must be coordinates to
      // look at.
      const bool isOtherwiseSame = place < before.size() && before[place].look == piece.look &&
                                   before[place].mesh == piece.mesh && texture && !texture->repeats &&
                                   !call.mesh->uv.empty();
      // One change has to lead from the old version straight to the new. After 5 to 6 and 6 to 7
      // nothing leads from 5 to 7, and the whole box is taken.
      const auto change = std::ranges::find_if(told, [&](auto& one) {
        return isOtherwiseSame && one.from == before[place].texture && one.to == piece.texture;
      });
      // An empty result is kept as well: it says that no triangle shows the change, and nothing is
      // painted for it.
      if (change != told.end()) piece.changed = Showing(*change, call, view.matrix, within);
    }
    pieces.push_back(std::move(piece));
  }
}

std::vector<PictureMemory::Mark> PictureMemory::MarksOf(const DrawCall& call, const glm::mat4& toScreen,
                                                        const PixelBox& within) {
  std::vector<Mark> marks;
  const auto& mesh = *call.mesh;
  const auto& corners = mesh.subMeshes[static_cast<size_t>(call.subMesh)];
  // Without marks Compare falls back to the whole boxes. Bones are left out because the marks are
  // projected with the call's place alone.
  if (call.bones || !mesh.normals.empty() || corners.size() > mostMarks) return marks;
  marks.reserve(corners.size() / 3);
  for (size_t first = 0; first + 2 < corners.size(); first += 3) {
    Fingerprint look;
    std::array<glm::vec3, 3> points;
    for (size_t i = 0; i < 3; ++i) {
      const size_t corner = corners[first + i];
      // One corner beyond the positions gives up the marks of the whole mesh, so that Compare
      // doesn't rely on half a list.
      if (corner >= mesh.positions.size()) return {};
      const auto& at = points[i] = mesh.positions[corner];
      look.Add(glm::vec4(at, 0));
      if (corner < mesh.uv.size()) look.Add(mesh.uv[corner]);
      if (corner < mesh.colours.size()) look.Add(std::bit_cast<uint32_t>(mesh.colours[corner]));
    }
    marks.push_back({look.Value(), Covered(points, toScreen, within)});
  }
  return marks;
}

const std::vector<PixelBox>& PictureMemory::Changes() {
  parts.clear();
  if (!isKnown || cameras != camerasBefore) parts = {whole};
  else CompareAll(before, pieces);
  // Joining may make boxes overlap, so Part has to come after it. The sum of areas below is right
  // just because Part has cut the overlaps away.
  JoinAcrossFigures();
  Part(parts);
  int64_t area = 0;
  for (auto& part : parts) area += part.Area();
  // In a picture of 1000 by 1000 pixels, more than 750000 changed ones make it the whole. No parts
  // at all means that nothing changed.
  if (area > whole.Area() * 3 / 4) parts = {whole};
  return parts;
}

PixelBox PictureMemory::Edges() const {
  PixelBox all;
  for (auto& piece : pieces)
    if (piece.hasEdges && !piece.box.IsEmpty()) all = all.IsEmpty() ? piece.box : all.With(piece.box);
  return all;
}

void PictureMemory::End(const RenderTarget& picture) {
  // What had no time comes with the next picture.
  version = SpareTime::Refusals() == 0 ? picture.Version() : 0;
}

template <class T>
void PictureMemory::CompareAll(const std::vector<T>& old, const std::vector<T>& now) {
  // With equal counts, neighbours in the lists are compared one to one, so a single changed
  // triangle of a sheet costs just its own boxes.
  if (old.size() == now.size()) {
    for (size_t i = 0; i < now.size(); ++i)
      if (!IsSame(old[i], now[i])) Compare(old[i], now[i]);
    return;
  }
  // Something came or went: what lies before and after it is the same.
  const auto same = [](const T& a, const T& b) { return IsSame(a, b); };
  // From A B C D to A B X C D the front matches A B and the back C D, which leaves nothing of the
  // old and X of the new. The search from the back stops where the one from the front ended, so
  // nothing is matched twice.
  const auto [oldFirst, first] = std::mismatch(old.begin(), old.end(), now.begin(), now.end(), same);
  const auto [oldLast, last] = std::mismatch(old.rbegin(), std::make_reverse_iterator(oldFirst), now.rbegin(),
                                             std::make_reverse_iterator(first), same);
  for (auto at = oldFirst; at != oldLast.base(); ++at) Add(at->box);
  for (auto at = first; at != last.base(); ++at) Add(at->box);
}

void PictureMemory::Compare(const Piece& old, const Piece& now) {
  if (now.changed) return Add(*now.changed);
  // Look and texture are the same here, so it is the mesh that has changed, and its triangles are
  // compared one by one.
  const bool isSheet = old.look == now.look && old.texture == now.texture && !old.marks.empty() && !now.marks.empty();
  if (isSheet) return CompareAll(old.marks, now.marks);
  // The old box shows again what lay behind, the new one gets the piece itself.
  Add(old.box);
  Add(now.box);
}

void PictureMemory::Compare(const Mark& old, const Mark& now) {
  Add(old.box);
  Add(now.box);
}

void PictureMemory::JoinAcrossFigures() {
  const auto isWorthIt = [this](const PixelBox& one, const PixelBox& other) {
    // The loss is what the joined box covers beyond the two. Boxes of 10 by 10 with a gap of 10
    // between them give 300 - 200 = 100 pixels; a piece of 20 triangles that reaches into both
    // saves 160, so they are joined.
    const int64_t loss = one.With(other).Area() - one.Area() - other.Area() + one.Common(other).Area();
    int64_t saved = 0;
    for (auto& piece : pieces)
      if (!piece.box.Common(one).IsEmpty() && !piece.box.Common(other).IsEmpty())
        saved += static_cast<int64_t>(piece.triangles) * pixelsOfATriangle;
    return saved > loss;
  };
  for (size_t i = 0; i < parts.size(); ++i)
    for (size_t k = 0; k < i; ++k) {
      if (!isWorthIt(parts[i], parts[k])) continue;
      parts[k] = parts[k].With(parts[i]);
      // k is below i, so the grown part keeps its place. Each join takes one part away, which is
      // why starting over comes to an end.
      parts.erase(parts.begin() + static_cast<std::ptrdiff_t>(i));
      // What has grown is compared with all others again.
      i = 0;
      break;
    }
}

void PictureMemory::Add(const PixelBox& box) {
  if (box.IsEmpty()) return;
  parts.push_back(box);
  // Joins the two that lose least by it, as long as they overlap or are too many.
  while (parts.size() > 1) {
    size_t one = 0, other = 0;
    const bool isCrowded = parts.size() > mostParts;
    // When there are too many parts, the cheapest pair is joined at whatever loss. Otherwise the
    // loss has to stay below a sixteenth: in a picture of 1600 by 1000 pixels that is 100000.
    int64_t least = isCrowded ? INT64_MAX : whole.Area() / worthCutting;
    for (size_t i = 0; i < parts.size(); ++i)
      for (size_t k = i + 1; k < parts.size(); ++k) {
        const int64_t common = parts[i].Common(parts[k]).Area();
        const int64_t loss = parts[i].With(parts[k]).Area() - parts[i].Area() - parts[k].Area() + common;
        if (loss >= least || (common == 0 && !isCrowded)) continue;
        least = loss;
        one = i;
        other = k;
      }
    // k starts above i, so equal numbers mean that no pair was found.
    if (one == other) return;
    parts[one] = parts[one].With(parts[other]);
    // The second of the pair has the higher number, so erasing it doesn't move the joined one.
    parts.erase(parts.begin() + static_cast<std::ptrdiff_t>(other));
  }
}

}  // namespace Engine
