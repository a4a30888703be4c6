/*
 * Hands each request to the phone's game service by method name and keeps no state. The names are
 * plain strings, so the compiler won't notice a wrong one. SignIn returns nothing: its outcome
 * comes in through the handlers that raise SignInEvent.
 */
#include "framework/publishing/plugins/qvp_social.h"

#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPSocial);

namespace {
constexpr const char* accountService = "getSocial";
}

void QVPSocial::SignIn(bool force) { QVPCore::Call(accountService, "signIn", force); }
void QVPSocial::SignOut() { QVPCore::Call(accountService, "signOut"); }
bool QVPSocial::IsSignedIn() const { return QVPCore::Call(accountService, "isSignedIn").Bool(); }

// The phone's method takes the score first and the board second; reportProgress has its id first.
void QVPSocial::SetPlayerScore(int64_t score, const std::string& leaderboardId) {
  QVPCore::Call(accountService, "setPlayerScore", score, leaderboardId);
}
void QVPSocial::ReportProgress(const std::string& achievementId, int progress) {
  QVPCore::Call(accountService, "reportProgress", achievementId, progress);
}
void QVPSocial::ShowLeaderboard(const std::string& leaderboardId) {
  QVPCore::Call(accountService, "showLeaderboard", leaderboardId);
}
void QVPSocial::ShowAchievements() { QVPCore::Call(accountService, "showAchievements"); }

}  // namespace Quarvel::QVPlugins
