/*
 * Gives each area of the body one bit, so that a single number can hold everything a piece covers
 * and a clash is found with one bitwise AND.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Game {

/// Areas of the body that a piece covers. Two pieces that share one can't be worn together.
enum class LumoDressCoverLayer {
  None = 0,
  Head_Skin = 1 << 0,
  Head_Eyeball = 1 << 1,
  Head_Eyebrow = 1 << 2,
  Head_Eyelash = 1 << 3,
  Head_Hair = 1 << 4,
  Head_Hat = 1 << 5,
  Head_Glasses = 1 << 6,
  Head_Earring = 1 << 7,
  Top_Skin = 1 << 8,
  Top_Underwear = 1 << 9,
  Top_Coat = 1 << 10,
  Top_Necklace = 1 << 11,
  Top_Bracelet = 1 << 12,
  Top_Gloves = 1 << 13,
  Bottom_Skin = 1 << 14,
  Bottom_Underwear = 1 << 15,
  Bottom_Stocking = 1 << 16,
  Bottom_Pants = 1 << 17,
  Bottom_Shoes = 1 << 18,
  Top_Backpack = 1 << 19,
  Other_Prop = 1 << 20,
  // Combinations have no bit of their own. `Dress` is 1024 + 131072 = 132096, so it clashes with a
  // coat and with pants alike.
  Body = Top_Skin | Bottom_Skin,
  Dress = Top_Coat | Bottom_Pants,
  Spa_Hat = Head_Hair | Head_Hat,
  Other_Prop_Glasses = Other_Prop | Head_Glasses,
};
// Reflection knows only the names listed here, so a new area has to be added in both places.
BOOST_DESCRIBE_ENUM(LumoDressCoverLayer, None, Head_Skin, Head_Eyeball, Head_Eyebrow, Head_Eyelash, Head_Hair, Head_Hat,
                    Head_Glasses, Head_Earring, Top_Skin, Top_Underwear, Top_Coat, Top_Necklace, Top_Bracelet,
                    Top_Gloves, Bottom_Skin, Bottom_Underwear, Bottom_Stocking, Bottom_Pants, Bottom_Shoes,
                    Top_Backpack, Other_Prop, Body, Dress, Spa_Hat, Other_Prop_Glasses)

/// They share an area.
constexpr bool Overlap(LumoDressCoverLayer one, LumoDressCoverLayer other) {
  // `None` overlaps with nothing, not even itself, as 0 & 0 is 0.
  return (static_cast<int>(one) & static_cast<int>(other)) != 0;
}

}  // namespace Game
