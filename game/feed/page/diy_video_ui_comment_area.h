/*
 * Declares the view of a single comment, which takes only ids from the comment and looks up its
 * text and emojis in the injected config.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/orders/diy_request_follower_avatar.h"

namespace Game::DIY::Video {

/// What one follower wrote.
class DIYVideoUICommentArea : public Quarvel::GameView {
 public:
  // Adds emojis without removing earlier ones, so it expects a fresh instance for each comment.
  void Init(const DIYVideoCommentData& comment);

 private:
  Ref<Request::DIYRequestFollowerAvatar> avatar;
  Ref<Engine::Text> _text;
  Ref<Engine::Object> _emojiParent;
  std::string _emojiTemplate = "video/emoji";

  Inject<DIYVideoUICommentConfigData> _configData;

  BOOST_DESCRIBE_CLASS(DIYVideoUICommentArea, (Quarvel::GameView), (), (),
                       (avatar, _text, _emojiParent, _emojiTemplate))
};

}  // namespace Game::DIY::Video
