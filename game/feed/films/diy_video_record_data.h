#pragma once

#include <map>
#include <memory>

#include "game/feed/films/diy_video_config_data.h"
#include "game/feed/films/diy_video_content_data.h"
#include "game/feed/films/diy_video_ui_comment_config_data.h"
#include "game/orders/diy_request_config_data.h"

namespace Engine {
class Texture;
}

namespace Quarvel {
struct GamePausedSignal;
struct GameQuitSignal;
}

namespace Game::GLD {
struct GLDLikeStatusData;
}

namespace Game::DIY::Video {

/// What a follower wrote.
struct DIYVideoCommentData {
  std::string FollowerId;
  DIYVideoUICommentLevel Level = DIYVideoUICommentLevel::Good;
  std::string TextId;
  std::vector<std::string> EmojiIds;

  BOOST_DESCRIBE_CLASS(DIYVideoCommentData, (), (FollowerId, Level, TextId, EmojiIds), (), ())
};

/// A film as its page shows it.
struct DIYVideoData {
  /// Names of files.
  std::string ContentAssetPath, CoverAssetPath, SmallCoverAssetPath;
  std::string TitleId;
  /// As it was when the film was made; see `ShownTitle`.
  std::string Title;
  /// Empty for the player's own.
  std::string OwnerId;
  int ViewCount = 0, LikeCount = 0, DislikeCount = 0;
  /// Seconds for which the counters have been climbing; -1 once they are at the top.
  float ViewTime = 0;
  bool IsPosted = false;
  /// Its likes are the player's.
  bool IsStatusShowed = false;
  std::vector<DIYVideoCommentData> CommentDatas;

  /// In the language that she reads now.
  std::string ShownTitle() const;

  BOOST_DESCRIBE_CLASS(DIYVideoData, (),
                       (ContentAssetPath, CoverAssetPath, SmallCoverAssetPath, TitleId, Title, OwnerId, ViewCount,
                        LikeCount, DislikeCount, ViewTime, IsPosted, IsStatusShowed, CommentDatas),
                       (), ())
};

/// What the disk keeps of them beside their own files.
struct DIYVideoList {
  int NextVideoId = 0;
  /// Oldest first.
  std::vector<std::shared_ptr<DIYVideoData>> VideoDatas;

  BOOST_DESCRIBE_CLASS(DIYVideoList, (), (NextVideoId, VideoDatas), (), ())
};

/// The player's films, the newest ten.
class DIYVideoRecordData : public Engine::Thing, public DIYVideoList {
 public:
  /// What the map is to show; forgotten when the game ends.
  std::shared_ptr<DIYVideoData> CurrVideoData;

  void Init();
  /// False while a film can't be written. Covers come when there is room.
  bool Save();
  /// A new film, which the map will show. False as above. Its covers are written a moment later, once all that belongs
  /// to it is.
  bool SaveVideoData(const DIYVideoContentData& content, const Engine::Texture* cover,
                     const Engine::Texture* smallCover, const GLD::GLDLikeStatusData& status);

  // None when the file is missing or broken.
  std::optional<DIYVideoContentData> LoadContentData(const std::string& file) const;
  std::shared_ptr<Engine::Texture> LoadCoverTexture(const std::string& file) const;

  /// By anybody when no follower is named; none when there is nothing to say.
  std::optional<DIYVideoCommentData> GenerateContentCommentData(DIYVideoUICommentLevel level,
                                                                std::string followerId = "") const;

 private:
  // Covers take far more room than films, and leave it to the list.
  bool SaveFilms();
  void SaveCovers();
  /// Of films whose covers never found room: from the garment's own picture.
  void MakeMissingCovers();
  /// Files of films that are not in the list: the oldest, and what a power cut has left.
  void DeleteForgotten();

  /// There may be room by now.
  void SaveWhatWaits() {
    if (!isListSaved || !unsaved.empty()) Save();
  }

  bool isListSaved = true;
  /// Files that found no room: they are used as if they were there, and written with the next change or when
  /// she leaves.
  std::map<std::string, std::string> unsaved;

  Inject<DIYVideoConfigData> config;
  Inject<DIYVideoUICommentConfigData> comments;
  Inject<Request::DIYRequestConfigData> requests;
  Inject<Quarvel::GamePausedSignal> gamePaused;
  Inject<Quarvel::GameQuitSignal> gameQuit;
};

}  // namespace Game::DIY::Video
