#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/draw/gpu/painter.h"

namespace Engine {

class RenderTarget;

/// Remembers from what the last picture was drawn, and finds the parts in which the next one differs. Most of what a
/// player looks at rests, and need not be drawn sixty times a second.
class PictureMemory {
 public:
  /// A part of a texture, from 0 to 1, in which two of its versions differ.
  struct TextureChange {
    unsigned from, to;
    glm::vec2 low, high;
  };
  /// For who draws a texture and knows where: what shows the rest of it then counts as unchanged.
  static void Tell(const TextureChange& change);

  /// Begins to compare what is to come with what the picture shows.
  void Begin(const RenderTarget& picture);
  /// What a camera is about to draw, in order.
  void Note(const DrawList& list, const View& view, const glm::vec4& part, Clear clear, const glm::vec4& background);
  /// Where something has changed since the last picture that was compared. No two parts overlap.
  const std::vector<PixelBox>& Changes();
  /// Around all that is drawn with edges that want to be smoothed; words beside it would only blur.
  PixelBox Edges() const;
  /// The changes have been drawn.
  void End(const RenderTarget& picture);

 private:
  /// A triangle of a flat sheet, of which often only a corner changes.
  struct Mark {
    uint64_t look;
    PixelBox box;
  };
  struct Piece {
    uint64_t look = 0;
    unsigned mesh = 0, texture = 0;
    bool hasEdges = false;
    size_t triangles = 0;
    PixelBox box;
    std::vector<Mark> marks;
    /// All that differs from the piece that was here before.
    std::optional<PixelBox> changed;
  };
  static bool IsSame(const Piece& a, const Piece& b) {
    return a.look == b.look && a.mesh == b.mesh && a.texture == b.texture;
  }
  static bool IsSame(const Mark& a, const Mark& b) { return a.look == b.look; }
  static std::vector<Mark> MarksOf(const DrawCall& call, const glm::mat4& toScreen, const PixelBox& within);
  void Compare(const Piece& old, const Piece& now);
  template <class T>
  void CompareAll(const std::vector<T>& old, const std::vector<T>& now);
  void Compare(const Mark& old, const Mark& now);
  void Add(const PixelBox& box);
  /// Joins parts where what lies in both takes longer to prepare twice than the room between them takes to paint.
  void JoinAcrossFigures();

  PixelBox whole;
  /// How the picture was left; whoever draws into it meanwhile spoils it.
  unsigned version = 0;
  bool isKnown = false;
  uint64_t cameras = 0, camerasBefore = 0;
  std::vector<Piece> pieces, before;
  std::vector<PixelBox> parts;
};

}  // namespace Engine
