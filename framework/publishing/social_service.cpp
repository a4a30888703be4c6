/*
 * Joins the game's social interface to the phone's account plugin. Signing in or out first makes
 * sure that the plugin's events are listened to, then checks the connection, then calls the phone;
 * the outcome comes back through those events and is raised again as the service's own. Scores and
 * progress are passed on without a check of the connection.
 */
#include "framework/publishing/social_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/phone.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/publishing/plugins/qvp_social.h"
#include "framework/publishing/social_not_connected_canvas.h"

namespace Quarvel {

LUMO_CLASS(SocialService);

namespace {
QVPlugins::QVPSocial& Account() { return QVPlugins::QVPCore::Plugin<QVPlugins::QVPSocial>(); }
}  // namespace

void SocialService::Listen() {
  // Init, Authenticate and SignOut all come through here; without the flag, each result would be
  // raised several times.
  if (std::exchange(isListening, true)) return;
  Account().SignInEvent.AddListener(this, [this](bool signedIn) {
    Engine::Log::Info("SocialService::OnAuthenticate: {}", signedIn ? "True" : "False");
    onAuthenticateEvent.Raise(signedIn);
  });
  Account().SignOutEvent.AddListener(this, [this] {
    Engine::Log::Info("SocialService::OnSignOut");
    onSignOutEvent.Raise();
  });
}

bool SocialService::IsOnline() const {
  if (QVPlugins::QVPCore::IsConnectedToTheInternet()) return true;
  // The check has an effect: offline, each call puts up another canvas. Init therefore asks
  // QVPCore itself.
  SocialNotConnectedCanvas::Show();
  return false;
}

void SocialService::Init() {
  Listen();
  // Unasked, she isn't told that it can't be done.
  if (QVPlugins::QVPCore::IsConnectedToTheInternet()) Account().SignIn(false);
}

void SocialService::Authenticate() {
  Listen();
  if (IsOnline()) Account().SignIn(true);
}

void SocialService::SignOut() {
  Engine::Log::Info("SocialService::SignOut");
  Listen();
  if (IsOnline()) Account().SignOut();
}

bool SocialService::IsAuthenticated() const { return Account().IsSignedIn(); }

std::string SocialService::SocialId() const { return IsAuthenticated() ? Engine::Phone::AccountId() : ""; }

void SocialService::ReportProgress(const std::string& achievementId, double progress) {
  // The phone takes whole numbers, and the cast cuts off the fraction: 99.9 is reported as 99.
  Account().ReportProgress(achievementId, static_cast<int>(progress));
}

void SocialService::ResetAllAchievements() {
  Engine::Log::Warning("QVPSocial::AndroidImpl: ResetAllAchievements not implemented.");
}

void SocialService::SetPlayerScore(const std::string& leaderboardId, int64_t score) {
  Engine::Log::Info("SocialService::SetPlayerScore:{},Leaderboard id:{}", score, leaderboardId);
  Account().SetPlayerScore(score, leaderboardId);
}

void SocialService::ShowLeaderboard() {
  // Signed in, she gets through without a look at the connection, and so without the canvas.
  if (IsAuthenticated() || IsOnline()) Account().ShowLeaderboard();
}

void SocialService::ShowAchievements() {
  if (IsAuthenticated() || IsOnline()) Account().ShowAchievements();
}

}  // namespace Quarvel
