/*
 * Looks up friends and their level scores in the synced rows, and picks the friend to beat next.
 */
#include "framework/net/social/relationship_state_model.h"

#include <algorithm>

namespace Quarvel {

const RelationshipStateData& RelationshipStateModel::Friend(const std::string& id) const {
  static const RelationshipStateData nobody;
  const auto found = Find(sharedStateItems, id);
  return found ? *found : nobody;
}

// Empty without an account; CreateAppRequest then leaves that friend out of the notification.
std::string RelationshipStateModel::GetFriendFBNetworkId(const std::string& id) const {
  const auto& networks = Friend(id).socialNetworks;
  return networks.empty() ? "" : networks.front()->id;
}

std::shared_ptr<RelationshipStateData> RelationshipStateModel::GetNextFriendByScore() const {
  const int own = progressStateModel->GetTopScore();
  auto friends = GetAllSharedState();
  std::ranges::stable_sort(friends, std::greater(), [](const auto& one) { return one->progress.topScore; });
  // Strongest first: with 90, 60, 40 and an own score of 50, this finds 40 and the one before it,
  // 60, is returned. An own score of 95 finds 90, which has none before it.
  const auto weaker = std::ranges::find_if(friends, [&](const auto& one) { return one->progress.topScore < own; });
  if (weaker != friends.begin()) return *std::prev(weaker);
  return friends.empty() ? nullptr : friends.front();
}

bool RelationshipStateModel::ValidateAfterSync() {
  relationshipsUpdateSignal->Dispatch();
  return true;
}

std::optional<std::vector<std::shared_ptr<ScoreData>>> RelationshipScoreStateModel::GetScores(
    const std::string& levelConfigId) const {
  const auto row = GetSharedStateItem(levelConfigId);
  return row ? std::optional(row->scores) : std::nullopt;
}

}  // namespace Quarvel
