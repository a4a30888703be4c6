#pragma once

#include <boost/describe/enum.hpp>

namespace Game {

/// The game's scenes. Only those in the scene table can be entered; the others are names in the statistics.
enum class LumoSceneID {
  None = 0,
  CoverPage = 1,
  Map = 2,
  Makeup = 3,
  NailSalon = 4,
  Spa = 5,
  Hairsalon = 6,
  Contest = 7,
  Dressup = 8,
  MakeupFace = 11,
  MakeupEyes = 12,
  DressupCasual = 13,
  DressupDesigner = 14,
  DressupDesigner2 = 15,
  DressupParty = 16,
  DressupSummer = 17,
  DressupUrban = 18,
  PersonalStylist = 19,
  CoverShoot = 20,
  DIY = 30,
  Intro = 31,
  Video = 32,
};
BOOST_DESCRIBE_ENUM(LumoSceneID, None, CoverPage, Map, Makeup, NailSalon, Spa, Hairsalon, Contest, Dressup, MakeupFace,
                    MakeupEyes, DressupCasual, DressupDesigner, DressupDesigner2, DressupParty, DressupSummer,
                    DressupUrban, PersonalStylist, CoverShoot, DIY, Intro, Video)

}  // namespace Game
