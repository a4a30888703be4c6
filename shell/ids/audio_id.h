/*
 * Gives each sound a fixed number and describes the enum to Boost.Describe, so that names and
 * values can be listed at run time. The numbers are written out and have gaps, so a new entry
 * needs its own unused number and a place in the list below.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Game {

/// The game's sounds; a table says which clips stand behind each.
enum class LumoAudioID {
  // A value-initialised id is 0 and so equals this one.
  None = 0,
  Contest_Negative_Sound = 716,
  Button_Click_01 = 1001,
  Button_Click_02 = 1002,
  Button_Click_03 = 1003,
  Button_Click_04 = 1004,
  Button_Click_05 = 1005,
  Button_Click_06 = 1006,
  Button_Click_07 = 1007,
  // The step from 1007 to 1009 shows that adding 1 to an id need not give another sound.
  Box_Open = 1009,
  Coins_Drop = 1010,
  Contest_Cards_In = 1012,
  Contest_Cheering = 1013,
  Contest_Counting_Down = 1014,
  Contest_Lighting_Up_Stars = 1015,
  Contest_Miss = 1016,
  Contest_Not_Winning = 1017,
  Contest_Plosive = 1019,
  Contest_Score_Raising = 1020,
  Contest_VS_In = 1021,
  Fireworks = 1022,
  Hair_Salon_Blower = 1023,
  Hair_Salon_Shampoo = 1024,
  Hair_Salon_Shower_Head = 1025,
  Open_Coins = 1026,
  Open_Items = 1028,
  Bgm_Common = 3001,
  Bgm_DIY = 3002,
  Bgm_Map = 3003,
  Bgm_Contest = 3004,
  Bgm_Clip_01 = 3021,
  Bgm_Clip_02 = 3022,
  Bgm_Clip_03 = 3023,
  agegate_scroll = 4001,
};
// An enumerator left out here still compiles, but is missing when the described names are searched
// or listed.
BOOST_DESCRIBE_ENUM(LumoAudioID, None, Contest_Negative_Sound, Button_Click_01, Button_Click_02, Button_Click_03,
                    Button_Click_04, Button_Click_05, Button_Click_06, Button_Click_07, Box_Open, Coins_Drop,
                    Contest_Cards_In, Contest_Cheering, Contest_Counting_Down, Contest_Lighting_Up_Stars, Contest_Miss,
                    Contest_Not_Winning, Contest_Plosive, Contest_Score_Raising, Contest_VS_In, Fireworks,
                    Hair_Salon_Blower, Hair_Salon_Shampoo, Hair_Salon_Shower_Head, Open_Coins, Open_Items, Bgm_Common,
                    Bgm_DIY, Bgm_Map, Bgm_Contest, Bgm_Clip_01, Bgm_Clip_02, Bgm_Clip_03, agegate_scroll)

}  // namespace Game
