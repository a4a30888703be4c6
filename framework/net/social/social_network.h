#pragma once

#include <boost/describe/enum.hpp>

#include <string>

/// Where the player may have an account. The server knows them by these names.
enum class SocialNetwork { NoNetwork, Facebook, GameCenter, PlayServices };
BOOST_DESCRIBE_ENUM(SocialNetwork, NoNetwork, Facebook, GameCenter, PlayServices)

namespace Quarvel {

/// An account that the player has just signed in to.
struct SocialConnectData {
  SocialNetwork network = SocialNetwork::NoNetwork;
  std::string userId{}, userName{}, email{}, photoUrl{}, userToken{};
  bool initiatedByUser = false;
  /// The player has no account there yet.
  bool firstTimeConnect = false;
};

/// Another player of the server's to whom the account already belongs.
struct NewSocialPlayerData {
  std::string id, name;
  int level = 0;
  SocialNetwork socialType = SocialNetwork::NoNetwork;
};

}  // namespace Quarvel
