/*
 * Lets lights be loaded from JSON files in lights/ and checked by loading them; a file that yields
 * no Light gives null.
 */
#include "engine/draw/light.h"

#include "engine/content/content_check.h"
#include "engine/content/data_reader.h"
#include "engine/content/resources.h"

namespace Engine {

LUMO_CLASS(Light);

namespace {

const bool loadsLights = Resources::AddLoader<Light>("lights/", {".json"}, [](const std::string& file) {
  return std::dynamic_pointer_cast<Light>(LoadData(ClassOf<Light>(), file));
});
const bool checksLights = AddContentCheck("lights/", Resources::Load<Light>);

}  // namespace

}  // namespace Engine
