/*
 * Decides when a follower writes below the film being looked at, who it is and whether she likes
 * it. Wait runs down a random countdown and then takes the same way as AddRandomComment: a writer
 * is picked, her opinion settled, and the comment appended to the film itself, so that later picks
 * count it.
 */
#include "game/feed/page/comment_writers.h"

#include <algorithm>
#include <map>

#include "engine/base/random.h"

namespace Game::DIY::Video {

using Engine::Random;

void CommentWriters::LookAt(std::shared_ptr<DIYVideoData> shown) {
  film = std::move(shown);
  untilComment = Random::Shared().Real(5, 20);
}

std::optional<DIYVideoCommentData> CommentWriters::Wait(double seconds) {
  untilComment -= seconds;
  if (untilComment > 0) return std::nullopt;
  // Starts again even if nothing gets written, so a full film is asked only once per countdown.
  untilComment = Random::Shared().Real(5, 20);
  return AddRandomComment();
}

std::optional<DIYVideoCommentData> CommentWriters::AddRandomComment() {
  auto comment = GenerateCommentData();
  if (comment) film->CommentDatas.push_back(*comment);
  return comment;
}

std::optional<DIYVideoCommentData> CommentWriters::GenerateCommentData() const {
  if (!film || requests->FollowerDatas.empty() ||
      std::ssize(film->CommentDatas) >= DIYVideoConfigData::VIDEO_COMMENT_MAX_COUNT)
    return std::nullopt;
  const auto writer = PickWriter();
  return films->GenerateContentCommentData(OpinionOf(writer), writer);
}

std::string CommentWriters::PickWriter() const {
  // Who has written least: all have had their say before somebody comes back, and nobody writes twice in a row.
  const auto& comments = film->CommentDatas;
  // The key sorts by wasLast first and by the count second. If A and B wrote once, C twice, and A
  // was last, the keys are {true, 1}, {false, 1} and {false, 2}: B is picked. A lone follower
  // stands under true and may write again. GenerateCommentData has made sure that there is
  // somebody, so begin() is valid.
  std::map<std::pair<bool, long>, std::vector<std::string>> turns;
  for (auto& follower : requests->FollowerDatas) {
    const bool wasLast = !comments.empty() && comments.back().FollowerId == follower.Id;
    const long written = std::ranges::count(comments, follower.Id, &DIYVideoCommentData::FollowerId);
    turns[{wasLast, written}].push_back(follower.Id);
  }
  return Random::Shared().Pick(turns.begin()->second);
}

DIYVideoUICommentLevel CommentWriters::OpinionOf(const std::string& follower) const {
  // Nobody changes her mind about a film.
  const auto before = std::ranges::find(film->CommentDatas, follower, &DIYVideoCommentData::FollowerId);
  if (before != film->CommentDatas.end()) return before->Level;
  return Random::Shared().Int(0, 10) == 0 ? DIYVideoUICommentLevel::Bad : DIYVideoUICommentLevel::Good;
}

}  // namespace Game::DIY::Video
