#pragma once

#include "engine/ui/image.h"
#include "framework/views/game_view.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// Shows a country: its flag and its name.
class CountryItem : public Quarvel::GameView {
 public:
  /// Under which the player's own is kept.
  static constexpr const char* key = "country";

  /// By its two letters; empty is none.
  void Show(const std::string& country);

 private:
  Ref<Engine::Image> m_FlagImage;
  Ref<RezeZedi::Localization::LumoLocalizeView> m_CountryText;

  BOOST_DESCRIBE_CLASS(CountryItem, (Quarvel::GameView), (), (), (m_FlagImage, m_CountryText))
};

}  // namespace Game
