#pragma once

#include <boost/describe/enum.hpp>

#include "engine/ui/text.h"
#include "engine/world/component.h"

namespace RezeZedi::VCSInfo {

/// What a build step leaves in "lumo_vcsinfo.json".
struct LumoVCSInfo {
  std::string CommitId;
  /// In UTC, as "dd-MM-yyyy HH:mm".
  std::string LoadTime;

  BOOST_DESCRIBE_CLASS(LumoVCSInfo, (), (CommitId, LoadTime), (), ())
};

/// Tells testers which build is running. Four taps into the screen's corners show it, and hide it again.
class LumoVCSInfoDisplayer : public Engine::Component {
 public:
  /// A region of the screen: its column, and its row times 16.
  enum class LumoVCSAnchor {
    None = 0,
    UpperLeft = 17,
    UpperCenter = 18,
    UpperRight = 20,
    MiddleLeft = 33,
    MiddleCenter = 34,
    MiddleRight = 36,
    LowerLeft = 65,
    LowerCenter = 66,
    LowerRight = 68
  };
  BOOST_DESCRIBE_NESTED_ENUM(LumoVCSAnchor, None, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter,
                             MiddleRight, LowerLeft, LowerCenter, LowerRight)

  void OnStart() override;
  void OnUpdate() override;
  void DisplayVCSInfo(bool show);

 private:
  LumoVCSAnchor AnchorAt(const glm::vec2& pixel) const;
  void OnTap(LumoVCSAnchor anchor);
  /// Empty when nobody knows.
  static std::string Load();

  bool _showOnStart = false;
  std::vector<LumoVCSAnchor> _detectSequence{LumoVCSAnchor::LowerRight, LumoVCSAnchor::UpperLeft,
                                             LumoVCSAnchor::UpperRight, LumoVCSAnchor::LowerLeft};
  /// How wide the edges are, as a part of the screen.
  glm::vec2 _detectBounds{0.15f};
  /// Seconds between two taps.
  float _detectTimeout = 2;
  Ref<Engine::Text> label;

  /// The taps that begin the sequence.
  std::vector<LumoVCSAnchor> matched;
  double lastMatchTime = 0;

  BOOST_DESCRIBE_CLASS(LumoVCSInfoDisplayer, (Engine::Component), (), (),
                       (_showOnStart, _detectSequence, _detectBounds, _detectTimeout, label))
};

}  // namespace RezeZedi::VCSInfo
