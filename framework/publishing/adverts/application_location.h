#pragma once

#include <string>

namespace Quarvel {

/// A named place in the game at which an advert may be shown.
struct ApplicationLocation {
  std::string Name;

  bool operator==(const ApplicationLocation&) const = default;

  static const ApplicationLocation AppLoaded, MoreApps, SceneTransitions;
};

inline const ApplicationLocation ApplicationLocation::AppLoaded{"sessionStart"};
inline const ApplicationLocation ApplicationLocation::MoreApps{"moreApps"};
inline const ApplicationLocation ApplicationLocation::SceneTransitions{"sceneTransitions"};

namespace Publishing {

/// What became of an advert at a location.
struct LocationResult {
  ApplicationLocation location;
  bool sourceAssigned = false;
  bool success = false;
  /// The advert has a sound of its own.
  bool playsMusic = false;
  /// Why it failed.
  std::string message;
};

}  // namespace Publishing
}  // namespace Quarvel
