/*
 * Draws a hair colour from a table of shades, or builds a hair id from a drawn number.
 */
#include "game/styling/salon/hair_salon_data.h"

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "framework/views/color_utils.h"

namespace Game {

namespace {

constexpr const char* shades[]{"FFFFFF", "222032", "FFC46C", "FDC718", "FF930B", "AE5600", "EE4F2B",
                               "723224", "90583A", "C6474A", "C32715", "F03434", "F03486", "F74EF9",
                               "9912E1", "672DE2", "2972EA", "26BEF0", "36EEC8", "45D746", "9FD745"};
constexpr int count = std::size(shades);

}  // namespace

// Index 1 is the first shade and 21 the last; 0 or 22 gives white instead of reading outside the
// table.
glm::vec4 HairSalonData::GetChangeColorByIndex(int index) {
  return index < 1 || index > count ? glm::vec4(1) : *Quarvel::ColorUtils::HexToColor(shades[index - 1]);
}

glm::vec4 HairSalonData::GetRandomHairColor() {
  // The upper bound is left out of the draw, hence `count + 1`.
  return GetChangeColorByIndex(Engine::Random::Shared().Int(1, count + 1));
}

std::string HairSalonData::GetRandomHairID() {
  return Engine::Format("hair_{0:D3}_001", Engine::Random::Shared().Int(1, 10));
}

}  // namespace Game
