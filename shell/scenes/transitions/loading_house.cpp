/*
 * Looks up the name of the scene being entered: a hit shows this object with the picture found and
 * hides the logo, a miss does the opposite. EnterSceneID must be set before OnStart.
 */
#include "shell/scenes/transitions/loading_house.h"

#include "engine/classes/enum_names.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_sprite.h"
#include "shell/state/lumo_global_data.h"

LUMO_CLASS(LoadingHouse);

void LoadingHouse::OnStart() {
  const auto found = pictures.find(Engine::NameOf(RezeZedi::LumoGlobalData::EnterSceneID));
  GetObject().SetActive(found != pictures.end());
  logo->SetActive(found == pictures.end());
  if (found != pictures.end()) RezeZedi::LumoSprite::SetSprite(*GetInChildren<Engine::Image>(), found->second);
}
