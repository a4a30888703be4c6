/*
 * Builds one row per country, the device's own first and the others by name, and saves the chosen
 * one to the role data. A row's button key is its country code, so that key is both compared with
 * the saved value and written back. Selecting goes through Select alone, for the saved country
 * while the list is built as for a tap later.
 */
#include "game/profile/select_country_popup.h"

#include <algorithm>
#include <cctype>

#include "engine/device/device.h"
#include "engine/ui/layout.h"
#include "game/profile/country_item.h"
#include "shell/load/lumo_load.h"
#include "shell/localization/lumo_localization.h"

namespace Game {

LUMO_CLASS(SelectCountryPopup);

namespace {

constexpr const char* countries[] = {"ar", "at", "be", "br", "ca", "ch", "cn", "co", "de", "dk", "ee", "es",
                                     "fr", "gb", "hu", "id", "ie", "in", "it", "jp", "kr", "mx", "ng", "nl",
                                     "no", "pe", "pl", "pt", "ro", "ru", "se", "th", "tr", "ua", "us", "vn"};

/// Whether the device stands there: "de_AT" is at home in "at".
bool IsHome(std::string_view country) {
  std::string locale = Engine::Device::Facts().language;
  std::ranges::transform(locale, locale.begin(), [](unsigned char letter) { return std::tolower(letter); });
  // The underscore makes only the region count: "de_at" is at home in "at", while a bare "de" is
  // at home nowhere.
  return locale.ends_with("_" + std::string(country));
}

/// Its name without accents, so that it stands where one looks for it.
std::string SortName(const char* country) {
  // Indexed by the low six bits of the byte after C3: É is C3 89, 0x89 & 63 is 9, and that place
  // holds E.
  constexpr std::string_view plain = "AAAAAAACEEEEIIIIDNOOOOOxOUUUUYTsaaaaaaaceeeeiiiidnooooo/ouuuuyty";
  const auto name = RezeZedi::Localization::LumoLocalization::Get(std::string("txt_country_") + country);
  std::string sorted;
  // Behind this byte come the accented letters of the west, in that order.
  for (size_t i = 0; i < name.size(); ++i) sorted += name[i] == '\xC3' ? plain[name[++i] & 63] : name[i];
  return sorted;
}

}  // namespace

void SelectCountryPopup::Init() {
  const auto own = roles->RoleData(CountryItem::key);
  std::vector<std::pair<std::string, const char*>> sorted;
  // Most will look for the one where they are: it comes first.
  for (auto* country : countries) sorted.emplace_back(IsHome(country) ? "" : SortName(country), country);
  std::ranges::sort(sorted);
  for (auto& [name, country] : sorted) {
    auto& row = *RezeZedi::LumoLoad::Instantiate<RezeZedi::LumoUISelectableButton>("profile/Country",
                                                                                   &list->content->GetObject());
    row.SetButtonKey(country);
    row.Get<CountryItem>()->Show(country);
    buttons.On(row.ButtonKey(), [this, &row] { Select(row); });
    if (country == own) Select(row);
  }
  // Only after the loop, since the scroll position depends on where the last row lies.
  if (selected) ShowSelected();
  buttons.On(LumoUIButtonID::Popup_Save, [this] {
    roles->UpdateRoleData(CountryItem::key, selected->ButtonKey());
    CloseBtnClick();
  });
}

void SelectCountryPopup::ShowSelected() {
  // The row positions read below come from the layout, so it has to be settled first.
  Engine::Layout::SettleAll();
  const auto& all = selected->GetObject().Parent()->Children();
  const float first = all.front()->LocalPosition().y, last = all.back()->LocalPosition().y;
  // Gives 1 at the first row and 0 at the last: with rows from -50 down to -3550, one at -1800
  // gives 1750 / 3500 = 0.5.
  list->SetPosition({0, (selected->GetObject().LocalPosition().y - last) / (first - last)});
}

void SelectCountryPopup::Select(RezeZedi::LumoUISelectableButton& row) {
  // The old row is cleared before the new one is marked, so tapping the same row again leaves it
  // selected.
  if (selected) selected->SetSelected(false);
  selected = &row;
  row.SetSelected(true);
  save->SetActive(true);
  nothingChosen->SetActive(false);
}

}  // namespace Game
