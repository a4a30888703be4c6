/*
 * Shows the vertices of one piece, lets them be picked and marked, and turns them into cut lines.
 * Init reads the existing lines; TouchPoint and ResetPoints change the displayer's own lists, and
 * UpdateCutData writes the result back. The order of _selectedPoints is the order of the outline,
 * and each key point is also a selected one.
 */
#include "game/debug/mesh_point_displayer.h"

#include <algorithm>

#include "engine/draw/flat/overlay.h"

namespace Game::DIY::Preprocess {

LUMO_CLASS(MeshPointDisplayer);

namespace {

constexpr glm::vec4 red{1, 0, 0, 1}, yellow{1, 0.92f, 0.016f, 1}, cyan{0, 1, 1, 1}, green{0, 1, 0, 1};

}  // namespace

void MeshPointDisplayer::Init(std::shared_ptr<const Engine::Mesh> mesh, DIYMeshCutData& cutData, Engine::Camera& eye) {
  _targetMesh = std::move(mesh);
  // Kept as a pointer, so the cut data must outlive the displayer.
  CutData = &cutData;
  camera = eye;
  // Offers the vertices whose normals point towards +z; those of existing lines are added below,
  // whatever their normals.
  for (int id = 0; id < static_cast<int>(_targetMesh->normals.size()); ++id)
    if (_targetMesh->normals[id].z > 0) points.insert(id);
  for (const auto& part : cutData.PartDatas) {
    if (part.VertexIndexes.empty()) continue;
    // A point where two lines meet stands in both.
    _selectedPoints.insert(_selectedPoints.end(), part.VertexIndexes.begin(), part.VertexIndexes.end());
    points.insert(part.VertexIndexes.begin(), part.VertexIndexes.end());
    _keyPoints.insert({part.VertexIndexes.front(), part.VertexIndexes.back()});
  }
}

glm::vec2 MeshPointDisplayer::OnScreen(int id) const {
  return camera->WorldToScreen(GetObject().ToWorld(_targetMesh->positions[id]));
}

std::optional<int> MeshPointDisplayer::FindPoint(const glm::vec2& touch) const {
  // In pixels.
  constexpr float reach = 16;
  const auto away = [&](int id) { return glm::distance(OnScreen(id), touch); };
  const auto nearest = std::ranges::min_element(points, {}, away);
  // The test for the end comes first, as an empty set has no nearest point to read.
  return nearest != points.end() && away(*nearest) <= reach ? std::optional(*nearest) : std::nullopt;
}

bool MeshPointDisplayer::TouchPoint(int id) {
  if (isKeyPointMode) {
    const bool isPicked = std::ranges::find(_selectedPoints, id) != _selectedPoints.end();
    // Erasing yields 0 if the point had no mark, and then it gets one: each touch toggles.
    if (isPicked && !_keyPoints.erase(id)) _keyPoints.insert(id);
    return isPicked;
  }
  // Removes every occurrence, also of a point shared by two lines, and its mark with it. Picked
  // again, it goes to the end of the order.
  if (std::erase(_selectedPoints, id)) _keyPoints.erase(id);
  else _selectedPoints.push_back(id);
  return true;
}

void MeshPointDisplayer::ResetPoints() {
  _selectedPoints.clear();
  _keyPoints.clear();
}

void MeshPointDisplayer::UpdateCutData() const {
  if (_keyPoints.empty()) return;
  // Once around, from the first key point back to it.
  auto around = _selectedPoints;
  std::ranges::rotate(around, std::ranges::find_if(around, [&](int id) { return _keyPoints.contains(id); }));
  around.push_back(around.front());

  std::vector<DIYMeshCutPartData> parts;
  DIYMeshCutPartData part;
  for (const int id : around) {
    part.VertexIndexes.push_back(id);
    if (part.VertexIndexes.size() == 1 || !_keyPoints.contains(id)) continue;
    // Key points side by side end one line and begin the next; nothing is cut between them.
    if (part.VertexIndexes.size() > 2) parts.push_back(part);
    part.VertexIndexes = {id};
  }
  // Without a line the piece could never come off.
  if (!parts.empty()) CutData->PartDatas = std::move(parts);
}

void MeshPointDisplayer::OnOverlay(Engine::Overlay& overlay) {
  // Numbers that would lie over each other tell nothing.
  constexpr float numbersFrom = 4;
  const bool hasNumbers = GetObject().WorldScale().x >= numbersFrom;
  const float height = overlay.Size().y, left = camera->viewport.x * overlay.Size().x;
  const auto show = [&](int id, float size, const glm::vec4& colour, const glm::vec4& numberColour) {
    const glm::vec2 place = OnScreen(id);
    if (place.x < left) return;
    // Screen places count from the bottom, the overlay from the top: at a height of 1080, a mark
    // of size 8 at y = 100 begins at 976.
    overlay.Picture({place.x - size / 2, height - place.y - size / 2, size, size}, nullptr, colour);
    if (!hasNumbers) return;
    const Engine::Overlay::Rect plate{place.x - 14, height - place.y + size / 2, 28, 14};
    overlay.Picture(plate, nullptr, {0, 0, 0, 0.85f});
    overlay.Label(plate, std::to_string(id), {.size = 13, .colour = numberColour, .wrap = false});
  };
  // Picked points come later, so that their larger marks lie on top.
  for (const int id : points) show(id, 4, cyan, green);
  for (const int id : _selectedPoints)
    if (_keyPoints.contains(id)) show(id, 12, red, yellow);
    else show(id, 8, yellow, red);
}

}  // namespace Game::DIY::Preprocess
