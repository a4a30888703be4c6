#pragma once

#include "framework/views/game_view.h"

namespace RezeZedi::Localization {

struct LumoLanguageUpdateSingal;

/// Gives the text, or the picture, on its object in the player's language.
class LumoLocalizeView : public Quarvel::GameView {
 public:
  void OnStart() override;
  void OnEnable() override;

  const std::string& Key() const { return key; }
  void SetKey(std::string value);

 protected:
  void AddListeners() override;

 private:
  void OnLocalize();

  /// Empty: the text that stands there is the key.
  std::string key;
  /// A picture takes its own size.
  bool resetImageSize = true;
  bool mStarted = false;

  Inject<LumoLanguageUpdateSingal> updateSignal;

  BOOST_DESCRIBE_CLASS(LumoLocalizeView, (Quarvel::GameView), (), (), (key, resetImageSize))
};

}  // namespace RezeZedi::Localization
