#include "framework/net/social/social_state_model.h"

namespace Quarvel {

std::string SocialStateData::* SocialStateModel::IdOf(SocialNetwork network) {
  switch (network) {
    case SocialNetwork::Facebook: return &SocialStateData::facebookId;
    case SocialNetwork::GameCenter: return &SocialStateData::gameCenterId;
    case SocialNetwork::PlayServices: return &SocialStateData::googlePlayId;
    case SocialNetwork::NoNetwork: break;
  }
  return nullptr;
}

bool SocialStateModel::SetPlayerName(const std::string& name) {
  data->playerName = name;
  return Save();
}

bool SocialStateModel::SetEmail(const std::string& email) {
  data->email = email;
  return Save();
}

std::string SocialStateModel::GetNetworkUserId(SocialNetwork network) const {
  const auto id = IdOf(network);
  return id ? (*data).*id : "";
}

bool SocialStateModel::SetNetworkUserId(SocialNetwork network, const std::string& value) {
  const auto id = IdOf(network);
  if (!id) return false;
  (*data).*id = value;
  return Save();
}

void SocialStateModel::PerformAfterSync() {
  if (!data->profileImage.value.empty()) socialImageReadySignal->Dispatch(data->profileImage.value);
}

}  // namespace Quarvel
