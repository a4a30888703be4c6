/*
 * Shows a country's flag and localised name by its code; an empty code hides the flag and gives a
 * general title.
 */
#include "game/profile/country_item.h"

#include "shell/load/lumo_sprite.h"

namespace Game {

LUMO_CLASS(CountryItem);

void CountryItem::Show(const std::string& country) {
  m_FlagImage->GetObject().SetActive(!country.empty());
  if (country.empty()) return m_CountryText->SetKey("txt_title_country");
  RezeZedi::LumoSprite::SetSprite(*m_FlagImage, "flag/" + country);
  m_CountryText->SetKey("txt_country_" + country);
}

}  // namespace Game
