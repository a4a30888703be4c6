#include "game/feed/films/diy_video_likes.h"

#include <algorithm>

#include "framework/data/i_game_db.h"
#include "framework/events/application_signals.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"

namespace Game::DIY::Video {

void DIYVideoLikes::Init() {
  playerLeaves->AddListener(this, [this] { Count(); });
}

int DIYVideoLikes::Count() {
  const auto isCounted = [](auto& film) { return film->IsStatusShowed; };
  if (std::ranges::all_of(films->VideoDatas, isCounted)) return 0;
  // The game may have ended when they were counted, before the films said so. The films stay on this phone, and so does
  // what is known of them.
  constexpr const char* lastCounted = "lastCountedFilm";
  const auto counted = gameDB->LoadSyncInfo(lastCounted);
  int likes = 0;
  for (auto& film : films->VideoDatas) {
    if (!std::exchange(film->IsStatusShowed, true)) likes += film->LikeCount;
    if (film->ContentAssetPath == counted) likes = 0;
  }
  gameDB->ChangeTogether([&] {
    gameDB->SaveSyncInfo(lastCounted, films->VideoDatas.back()->ContentAssetPath);
    social->LeaderboardUnit().CommitMainRoleLikes(likes, true);
  });
  films->Save();
  return likes;
}

}  // namespace Game::DIY::Video
