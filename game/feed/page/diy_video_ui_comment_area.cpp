/*
 * Fills one entry of the comment list from its data: the writer's face, the localized text and a
 * small picture for each emoji.
 */
#include "game/feed/page/diy_video_ui_comment_area.h"

#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoUICommentArea);

void DIYVideoUICommentArea::Init(const DIYVideoCommentData& comment) {
  avatar->Show(comment.FollowerId);
  if (const auto* text = _configData->GetTextData(comment.TextId))
    _text->words = RezeZedi::Localization::LumoLocalization::Get(text->Text);
  for (auto& id : comment.EmojiIds) {
    const auto* emoji = _configData->GetEmojiData(id);
    // An unknown id or a template that gives nothing leaves out this one emoji, and the others
    // still appear.
    auto* image =
        emoji ? RezeZedi::LumoLoad::Instantiate<Engine::Image>(_emojiTemplate, _emojiParent.Get(), Engine::Keep::Local)
              : nullptr;
    if (image) RezeZedi::LumoSprite::SetSprite(*image, emoji->IconAssetPath);
  }
}

}  // namespace Game::DIY::Video
