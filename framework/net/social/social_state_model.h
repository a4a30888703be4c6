#pragma once

#include "framework/data/asset_data.h"
#include "framework/data/models/generic_property_data.h"
#include "framework/data/state_model.h"
#include "framework/net/social/social_network.h"

namespace Quarvel {

/// Who the player is to others.
struct SocialStateData : IStateData {
  std::string playerId, playerName;
  std::string facebookId, facebookName, gameCenterId, googlePlayId;
  std::string email;
  AssetData profileImage{"", AssetType::String, ""};
  GenericPropertyList properties;

  std::string GetStateName() const override { return "socialState"; }
  std::string ToLogString() const override { return "SocialStateData: " + Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(SocialStateData, (IStateData),
                       (playerId, playerName, facebookId, facebookName, gameCenterId, googlePlayId, email, profileImage,
                        properties),
                       (), ())
};

/// The address of the player's picture, once it is known.
struct SocialImageReadySignal : Signal<std::string> {};

class SocialStateModel : public StateModel<SocialStateData> {
 public:
  /// As the game's server knows her.
  std::string GetPlayerId() const { return data->playerId; }
  bool SetPlayerId(const std::string& id) { return Set(&SocialStateData::playerId, id); }
  std::string GetPlayerName() const { return data->playerName; }
  bool SetPlayerName(const std::string& name) { return Set(&SocialStateData::playerName, name); }
  bool SetFacebookName(const std::string& name) { return Set(&SocialStateData::facebookName, name); }
  bool SetEmail(const std::string& email) { return Set(&SocialStateData::email, email); }
  /// The address of her picture.
  std::string GetProfileImage() const { return data->profileImage.value; }
  /// False for what is no picture.
  bool SetProfileImage(const AssetData& image);
  /// She was sent to the social network to sign in, and hasn't come back yet; the game may have ended meanwhile.
  static bool WaitingForSocialLogin();
  static void SetWaitingForSocialLogin(bool waiting);
  /// The player's account there; empty when there is none.
  std::string GetNetworkUserId(SocialNetwork network) const;
  bool SetNetworkUserId(SocialNetwork network, const std::string& id);

 protected:
  void PerformAfterSync() override;

 private:
  /// None for `NoNetwork`.
  static std::string SocialStateData::*IdOf(SocialNetwork network);
  bool Set(std::string SocialStateData::*text, const std::string& value);

  Inject<SocialImageReadySignal> socialImageReadySignal;
};

}  // namespace Quarvel
