#pragma once

#include <functional>
#include <limits>
#include <optional>

#include "game/workshop/cut/diy_mesh_cut_part_line.h"

namespace Game::DIY {

/// A cut under way.
struct DIYMeshCutInfo {
  DIYMeshCutPartLine* PartLine = nullptr;
  bool IsForward = true;
  /// Seconds of game time, and what was cut from that end before.
  double StartTime = 0;
  float StartLength = 0;
};

/// All lines that take one piece off, and the finger that cuts along them. Places on the screen are pixels; how the
/// piece lies there is told by whoever shows it.
class DIYMeshCutLine {
 public:
  using Projection = std::function<glm::vec2(const glm::vec3& place)>;

  static constexpr float nothingNear = std::numeric_limits<float>::infinity();

  DIYMeshCutLine(const DIYMeshCutData& data, const Engine::Mesh& mesh, Projection toScreen, float reach);
  /// How far from a cut's end a finger may be.
  void SetReach(float pixels) {
    reach = pixels;
    asGoodAsThere = 0.175f * pixels;
  }

  /// From a finger to what is still to be cut; when it is over, `nothingNear`.
  float DistanceTo(const glm::vec2& touch) const;
  /// Is there an end to cut on from near the finger?
  bool PrepareCutParts(const glm::vec2& touch);
  /// Takes the end along whose line the finger has set out, and tells how far off that is. Without one: `nothingNear`.
  float DecideCutPart(const glm::vec2& touch, double now);
  /// For a finger that goes along a line and has set out in its middle: all from the nearer end to there is cut at once.
  /// False when it goes elsewhere.
  bool CutFromMiddle(const glm::vec2& from, const glm::vec2& touch, double now);
  /// Follows the finger along the line, through all bends and on into the next line. False once it has left.
  bool Cut(const glm::vec2& touch, double now);
  void CutEnd(double now);
  void CancelCut();

  bool IsCutOver() const;
  /// None while nothing is being cut.
  const DIYMeshCutInfo* CurrCutInfo() const { return current ? &*current : nullptr; }
  std::vector<DIYMeshCutPartLine>& PartLines() { return parts; }
  float CutOffsetDistance() const { return offsetDistance; }

  /// Told of each stretch that was cut, with its length and the seconds that it took.
  std::function<void(const DIYMeshCutInfo& cut, float length, float seconds)> OnCutEnd;

 private:
  /// The place on what is left of a line that lies nearest to a finger, and the way there from the line's beginning.
  struct Foot {
    float way = 0, distance = nothingNear;
    glm::vec2 place{0};
  };
  Foot FootOf(const glm::vec2& touch, const DIYMeshCutPartLine& part) const;

  glm::vec2 ScreenPosition(const DIYMeshCutPartLine& part, bool forward, float ahead = 0) const {
    return toScreen(part.PositionAfter(forward, ahead));
  }
  /// How much further along the line the blades come nearest to the finger.
  float WayTo(const glm::vec2& touch, const DIYMeshCutPartLine& part, bool forward) const;
  /// The finger leaves the line for another that begins here.
  bool TurnOff(double now);
  /// The finger is on its way along the next line and has cut off the corner before it: the blades haven't.
  bool RoundCorner(double now);
  void SwitchNextPartLine(double now);
  /// The line that goes on where the current one ends.
  std::optional<DIYMeshCutInfo> Next(double now);
  static DIYMeshCutInfo Begin(DIYMeshCutPartLine& part, bool forward, double now) {
    return {&part, forward, now, part.CutPoint(forward).TotalLength()};
  }

  std::vector<DIYMeshCutPartLine> parts;
  float offsetDistance;
  Projection toScreen;
  float reach, asGoodAsThere;

  std::vector<std::pair<DIYMeshCutPartLine*, bool>> prepared;
  std::optional<DIYMeshCutInfo> current;
  glm::vec2 lastTouch{0};
};

}  // namespace Game::DIY
