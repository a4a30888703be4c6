#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game::DIY::Video {

/// Whether somebody liked it.
enum class DIYVideoUICommentLevel { Good = 0, Bad = 1 };
BOOST_DESCRIBE_ENUM(DIYVideoUICommentLevel, Good, Bad)

struct DIYVideoUICommentContentData {
  std::string Id;
  DIYVideoUICommentLevel Level = DIYVideoUICommentLevel::Good;

  BOOST_DESCRIBE_CLASS(DIYVideoUICommentContentData, (), (Id, Level), (), ())
};

struct DIYVideoUICommentTextData : DIYVideoUICommentContentData {
  /// Its text's key.
  std::string Text;
  /// These faces always go with it; if there are none, some are drawn, fewer than the upper number.
  std::vector<std::string> EmojiSpecifiedIds;
  int EmojiRandomMin = 0, EmojiRandomMax = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoUICommentTextData, (DIYVideoUICommentContentData),
                       (Text, EmojiSpecifiedIds, EmojiRandomMin, EmojiRandomMax), (), ())
};

struct DIYVideoUICommentEmojiData : DIYVideoUICommentContentData {
  std::string IconAssetPath;

  BOOST_DESCRIBE_CLASS(DIYVideoUICommentEmojiData, (DIYVideoUICommentContentData), (IconAssetPath), (), ())
};

/// What people write below films.
struct DIYVideoUICommentConfigData {
  std::vector<DIYVideoUICommentTextData> TextDatas;
  std::vector<DIYVideoUICommentEmojiData> EmojiDatas;

  void Init();

  // None when there is none; the first of an id counts.
  const DIYVideoUICommentTextData* GetTextData(const std::string& id) const;
  const DIYVideoUICommentEmojiData* GetEmojiData(const std::string& id) const;
  const DIYVideoUICommentTextData* GetRandomTextData(DIYVideoUICommentLevel level) const;
  const DIYVideoUICommentEmojiData* GetRandomEmojiData(DIYVideoUICommentLevel level) const;

  BOOST_DESCRIBE_CLASS(DIYVideoUICommentConfigData, (), (TextDatas, EmojiDatas), (), ())
};

}  // namespace Game::DIY::Video
