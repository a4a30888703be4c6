/*
 * Keeps the player's social identity and saves it with each accepted change. Text fields are
 * written through one `Set`, and `IdOf` picks the field that belongs to a network. The mark for a
 * pending login lies in the preferences instead, apart from this state.
 */
#include "framework/net/social/social_state_model.h"

#include "engine/base/log.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

// Gives a pointer to a member, so that reading and writing share one mapping. Callers must check
// for null before they use it.
std::string SocialStateData::*SocialStateModel::IdOf(SocialNetwork network) {
  switch (network) {
    case SocialNetwork::Facebook: return &SocialStateData::facebookId;
    case SocialNetwork::GameCenter: return &SocialStateData::gameCenterId;
    case SocialNetwork::PlayServices: return &SocialStateData::googlePlayId;
    case SocialNetwork::NoNetwork: break;
  }
  return nullptr;
}

bool SocialStateModel::Set(std::string SocialStateData::*text, const std::string& value) {
  (*data).*text = value;
  return Save();
}

bool SocialStateModel::SetProfileImage(const AssetData& image) {
  // Checked before anything is written, so a refused picture leaves the old one in place.
  if (image.assetType != AssetType::Image) {
    Engine::Log::Error("ProfileImage needs to be of type Image.");
    return false;
  }
  data->profileImage = image;
  return Save();
}

bool SocialStateModel::WaitingForSocialLogin() { return QVPreferences::GetValue("WaitingForSocialLogin", false); }

void SocialStateModel::SetWaitingForSocialLogin(bool waiting) {
  QVPreferences::SetValue("WaitingForSocialLogin", waiting);
}

std::string SocialStateModel::GetNetworkUserId(SocialNetwork network) const {
  const auto id = IdOf(network);
  return id ? (*data).*id : "";
}

bool SocialStateModel::SetNetworkUserId(SocialNetwork network, const std::string& value) {
  const auto id = IdOf(network);
  // For `NoNetwork` this is false, and nothing is written or saved.
  return id && Set(id, value);
}

void SocialStateModel::PerformAfterSync() {
  // Dispatched after each sync that leaves an address, whether or not it changed.
  if (!data->profileImage.value.empty()) socialImageReadySignal->Dispatch(data->profileImage.value);
}

}  // namespace Quarvel
