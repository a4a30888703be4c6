#pragma once

#include <functional>
#include <vector>

#include "engine/draw/mesh.h"
#include "game/roles/catalogue/diy_config_data.h"

namespace Game::DIY {

/// How far a line has been cut from one of its ends.
struct DIYMeshCutPoint {
  /// The stretch between two points on which the cut has stopped, counted from the line's beginning.
  int Index = 0;
  /// Cut on that stretch, and on those before it.
  float Length = 0, LastLength = 0;

  float TotalLength() const { return Length + LastLength; }
};

/// One line on the cloth that is cut from either end, or from both, until they have all but met.
class DIYMeshCutPartLine {
 public:
  DIYMeshCutPartLine(int id, const DIYMeshCutPartData& data, const Engine::Mesh& mesh, float cutOverRatio);

  int Id() const { return id; }
  float Length() const { return length; }
  /// Still to be cut.
  float Left() const { return length - front.TotalLength() - back.TotalLength(); }
  /// The same cuts, frame by frame in a film, add up to a hair more or less.
  bool IsCutOver() const { return (front.TotalLength() + back.TotalLength()) / length >= cutOverRatio - 0.0001f; }
  /// Something was cut from that end.
  bool IsCutted(bool forward) const { return CutPoint(forward).TotalLength() > 0; }
  const DIYMeshCutPoint& CutPoint(bool forward) const { return forward ? front : back; }
  /// The vertex where a cut from that end begins.
  int VertexIndex(bool forward) const { return (forward ? points.front() : points.back()).vertex; }

  /// Goes on by so much of the line, over its points, and stops where the other end's cut has come to.
  void Cut(bool forward, float delta);

  // In the mesh's space.
  glm::vec3 Position(bool forward) const { return PositionAfter(forward, 0); }
  /// Where the cut would be if it went on by so much.
  glm::vec3 PositionAfter(bool forward, float delta) const;
  /// The way on, of length 1.
  glm::vec3 Direction(bool forward) const;
  /// What is still to be cut; empty when it is over.
  std::vector<glm::vec3> GetDrawingPoints() const;

  /// Pushes the cloth aside behind the cuts.
  void UpdateVertexOffsets(Engine::Mesh& mesh, float offsetDistance) const;

 private:
  struct Point {
    int vertex;
    glm::vec3 position, normal;
    /// Vertices off the line that are nearest to this point, and their places.
    std::vector<std::pair<int, glm::vec3>> beside;
  };

  int LastStretch() const { return static_cast<int>(spacings.size()) - 1; }
  void Push(Engine::Mesh& mesh, int point, float distance) const;

  int id;
  std::vector<Point> points;
  /// From each point to the next.
  std::vector<float> spacings;
  float length = 0, cutOverRatio;
  DIYMeshCutPoint front, back;
};

}  // namespace Game::DIY
