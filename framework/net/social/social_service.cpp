/*
 * Serves the game's sign-in, achievements and leaderboard through the phone it runs on. Sign-in is
 * asked of the phone, and its answer goes out as an event. Progress and scores are kept in two
 * maps of this object, and the pages show what those hold.
 */
#include "framework/net/social/social_service.h"

#include <algorithm>

#include "engine/classes/class_info.h"
#include "engine/device/phone.h"
#include "engine/inject/owner.h"

namespace Quarvel {

LUMO_CLASS(SocialService);

namespace {

// Works for both maps, whose values differ in type. An entry "a" with 5 becomes the line "a: 5";
// an empty map gives a card without text.
template <class Values>
void ShowPage(const char* subject, const char* title, const Values& values) {
  std::string text;
  for (const auto& [name, value] : values) text += fmt::format("{}: {}\n", name, value);
  Engine::Phone::Get().ShowCard({subject, title, text, {"OK"}}, [](int) {});
}

}  // namespace

void SocialService::SignIn() {
  // The answer may come after this service is gone, so the owner is asked before `this` is used. A
  // failed sign-in is raised too.
  Engine::Phone::Get().SignIn([this, owner = Engine::Owner(this)](bool signedIn) {
    if (owner.IsThere()) onAuthenticateEvent.Raise(signedIn);
  });
}

void SocialService::SignOut() {
  Engine::Phone::Get().SignOut();
  onSignOutEvent.Raise();
}

bool SocialService::IsAuthenticated() const { return Engine::Phone::Get().IsSignedIn(); }

std::string SocialService::SocialId() const { return IsAuthenticated() ? Engine::Phone::AccountId() : ""; }

void SocialService::ReportProgress(const std::string& achievementId, double progress) {
  auto& reached = achievements[achievementId];
  // Progress never falls: 40 and then 25 leaves 40. A new entry starts at 0.
  reached = std::max(reached, progress);
}

void SocialService::SetPlayerScore(const std::string& leaderboardId, int64_t score) {
  // The first score is stored as it is, so -5 stands and isn't raised to 0. After that only a
  // higher one replaces it.
  auto& best = scores.try_emplace(leaderboardId, score).first->second;
  best = std::max(best, score);
}

void SocialService::ShowLeaderboard() { ShowPage("leaderboard", "Leaderboard", scores); }

void SocialService::ShowAchievements() { ShowPage("achievements", "Achievements", achievements); }

}  // namespace Quarvel
