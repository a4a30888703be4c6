#pragma once

#include "game/feed/films/diy_video_record_data.h"

namespace Game::DIY::Video {

/// The followers who look at her page: which of them writes what below a film, and when.
class CommentWriters {
 public:
  /// They take their time with each film. None when there is nothing to look at.
  void LookAt(std::shared_ptr<DIYVideoData> shown);
  /// What was written in these seconds, mostly nothing.
  std::optional<DIYVideoCommentData> Wait(double seconds);
  /// Somebody writes at once. None when the film has enough comments, or nobody has anything to say.
  std::optional<DIYVideoCommentData> AddRandomComment();

 private:
  std::optional<DIYVideoCommentData> GenerateCommentData() const;
  std::string PickWriter() const;
  DIYVideoUICommentLevel OpinionOf(const std::string& follower) const;

  std::shared_ptr<DIYVideoData> film;
  double untilComment = 0;

  Inject<DIYVideoRecordData> films;
  Inject<Request::DIYRequestConfigData> requests;
};

}  // namespace Game::DIY::Video
