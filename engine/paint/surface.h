#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class Mesh;

/// A place on a surface: in its picture, from 0 to 1, and in space, as the mesh was made.
struct SurfacePoint {
  glm::vec2 uv{0};
  glm::vec3 place{0};
};

/// Part of a mesh as its picture spreads it out: in pieces, like a garment on the tailor's table. It knows which edges
/// were sewn together, so that what is painted over a seam goes on beyond it.
class Surface {
 public:
  /// One flat sheet, which in space is as large as in its picture.
  Surface();
  /// `hem`: how far the paint reaches beyond the edges of the pieces, so that no bare thread shows along a seam.
  Surface(const Mesh& mesh, int part, bool secondUv, float hem);
  /// A sheet that is repeated so many times along each side, without a seam: what is painted on one tile is on all.
  /// Places go on from tile to tile.
  static Surface Repeated(int tiles);

  struct Triangle {
    std::array<uint32_t, 3> corners;
    int piece;
  };
  std::vector<SurfacePoint> vertices;
  std::vector<Triangle> triangles;
  /// How much of the picture a unit of space takes.
  float scale = 1;
  /// Paint runs a little into its threads. A flat sheet has none.
  bool isWoven = false;

  /// The triangle at a point of the picture; -1 beside all pieces.
  int TriangleAt(const glm::vec2& uv) const;
  /// Where several share a place of the picture, the one that lies there in space.
  int TriangleAt(const SurfacePoint& point) const;
  /// In that triangle, if it is there.
  std::optional<SurfacePoint> PointAt(const glm::vec2& uv, int triangle = -1) const;
  /// Could what reaches so far around a point touch this triangle? False for one that isn't there.
  bool Reaches(const glm::vec2& uv, float reach, int triangle) const;

  /// How a piece lies around a point once the seams between them are closed. The one below the point stays as it is;
  /// others hang from their stitches and bend, so that both sides of a curved seam meet.
  struct Laid {
    /// An edge of the piece, and where it was sewn to what lay there already.
    struct Stitch {
      glm::vec2 from, to, laidFrom, laidTo;
    };

    int piece;
    std::vector<Stitch> stitches{};
    /// Where ways over the cloth begin.
    glm::vec2 start;
    /// A corner of the cloth below the point, as it lies and in space.
    SurfacePoint corner;
    /// The point, or the middle of the seam that led here: all that matters of its picture lies within `reach` of it.
    glm::vec2 root;
    float reach;

    /// It hangs from nothing, and is stiff.
    bool IsBelowPoint() const { return stitches.empty(); }

    glm::vec2 operator()(const glm::vec2& uv) const;
    /// How far it is to there over the cloth.
    float WayTo(const glm::vec2& uv) const;
  };
  /// The piece of a triangle first, even when the point lies beside it, then those that begin within `reach` of the
  /// point. One that is reached from two sides is there twice.
  std::vector<Laid> LayAround(const glm::vec2& uv, int triangle, float reach) const;
  /// What becomes of a place of a piece.
  struct Spot {
    glm::vec2 place;
    float way = 0;
    /// Above 0 it has no part in what lies around the point: cloth leads there only by a detour, and it isn't near either,
    /// as the other leg would be.
    float detour = -1;
  };
  Spot SpotOf(const Laid& one, const SurfacePoint& point) const;

  /// A piece on printed cloth: stiff, turned and then moved.
  struct Upright {
    int piece;
    glm::vec2 turn, move;
    glm::vec2 operator()(const glm::vec2& uv) const;
  };
  /// All pieces as they lie there, each as near to the others as it can be. The point lies in the middle.
  std::vector<Upright> LayUpright(const glm::vec2& uv, int triangle, const glm::vec2& meeting) const;

 private:
  class Tailor;

  /// Where one piece goes on in another: the same edge in both.
  struct Seam {
    int piece, other;
    glm::vec2 from, to, otherFrom, otherTo;
    /// A mere point, or under arms and between legs, where some cloth lies folded over in the picture: nothing goes on.
    bool isFolded = false;
    glm::vec2 Middle() const { return (from + to) / 2.0f; }
    glm::vec2 OtherMiddle() const { return (otherFrom + otherTo) / 2.0f; }
  };

  /// An edge that only one triangle has, with the corner across from it.
  struct Edge {
    uint32_t from, to, across;
    int piece;
  };

  /// None beside it.
  std::optional<SurfacePoint> PointIn(int triangle, const glm::vec2& uv) const;
  /// What of a triangle is nearest to a point of the picture.
  glm::vec2 NearestIn(int triangle, const glm::vec2& uv) const;
  void FindPieces();
  std::vector<Edge> Border() const;
  /// Away from the cloth, one unit long.
  glm::vec2 OutOf(const Edge& edge) const;
  void Sew(float hem);
  /// The way up in the picture of a piece, one unit long.
  glm::vec2 UpOf(int piece) const;

  std::vector<Seam> seams;
};

}  // namespace Engine
