/*
 * Dresses her for the salon and undresses her again. `InitCharacter` comes first, since the other
 * methods use the role and poses it stores: it hides her own hair and puts on work hair, which is
 * then wetted, dried and curled. `RemoveMoveHair` ends that part, and `SetHair` gives her a
 * haircut to be styled. What `PutOn` attaches is listed in `things`, and added colliders in
 * `colliders`, so that `ResetHair` can take them off when the scene ends.
 */
#include "game/styling/salon/hair_salon_role_control.h"

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/rays/mesh_collider.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "framework/util/qv_preferences.h"
#include "framework/views/color_utils.h"
#include "game/data/game_audio_data.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/look/hair_color_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/resources/resource_manager.h"
#include "shell/toolkit/capture/lm_shot.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game {

LUMO_CLASS(HairSalonRoleControl);

using Engine::Random;
using Engine::Renderer;
using RezeZedi::LumoLoad;
using RezeZedi::ResourceManagement::ResourceManager;

/// Mostly she sits still; in between she looks about or smiles, never twice the same way.
struct HairSalonRoleControl::HairSalonAnimationData : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override {
    struct Pose {
      const char *clip, *voice;
    };
    static constexpr Pose poses[]{{"salon_zhangwang", GameAudioData::player_salon_zhangwang},
                                  {"salon_smile", GameAudioData::player_salon_smile},
                                  {"salon_zhaojingzi", GameAudioData::player_salon_zhaojingzi}};
    // The count goes 2, 1, 0, so two rounds of sitting still lie between poses. While poses are
    // off it isn't touched, because the first test already decides.
    if (!m_PoseEnable || random_count-- > 0) return LMAnimationData{"salon_standby"};
    random_count = 2;
    // Draws again until the pose differs from the last one. At the start that is -1, so the first
    // draw stands.
    const int last = pose;
    while (pose == last) pose = Random::Shared().Int(0, static_cast<int>(std::size(poses)));
    return LMAnimationData{.AnimName = poses[pose].clip, .Audio = poses[pose].voice};
  }
  bool m_PoseEnable = true;
  int random_count = 0, pose = -1;
};

void HairSalonRoleControl::InitCharacter(RezeZedi::LumoRoleEntity& role) {
  m_Role = role;
  role.GetObject().SetActive(true);
  auto& moves = role.Animation();
  poses = std::make_shared<HairSalonAnimationData>();
  moves.BeginScene("hairsalon_animator", poses);
  moves.Play("salon_standby");

  const auto hair = role.Dress()->GetDressItemsByCategory("hair");
  // Remembered before the work hair is coloured, as `ColourWorkHair` builds the texture's name
  // from it.
  if (!hair.empty()) shape_id = hair.front()->ItemHolder->id;
  ShowOwnHair(false);
  role.Dress()->SetHatAndGlassesActive(false);
  auto& head = *role.Dress()->GetBone("Bip001 Head");
  m_MoveHair = PutOn("hairforsalon", head);
  m_HairParticle = PutOn("hairParticle", head);
  if (m_MoveHair && !hair.empty() && !hair.front()->ItemRenderers.empty())
    ColourWorkHair(*hair.front()->ItemRenderers.front());
  // Face and body keep the brush from the hair behind them.
  for (auto part : {LumoRoleRendererID::Head, LumoRoleRendererID::Body})
    if (auto* renderer = role.Body()->GetRenderer(part))
      colliders.emplace_back(renderer->GetObject().Add<Engine::MeshCollider>());
}

void HairSalonRoleControl::ColourWorkHair(const Renderer& hers) {
  // What the brush painted has its place on her own locks alone: these have her last colour all over.
  const auto look = hers.materials.front()->Copy();
  look->SetMainTexture(ResourceManager::Need<Engine::Texture>("role/hair/common/textures/" + shape_id));
  const auto* dye = HairColorData::GetPaintData(roles->curRoleInfos().hairColorIndex);
  const auto locks = m_MoveHair->GetAllInChildren<Engine::MeshRenderer>();
  for (auto* lock : locks) {
    // Each lock gets a copy of its own, so that one strand can later take another colour without
    // the rest.
    lock->materials = {look->Copy()};
    if (dye) HairColorData::SetHairMaterial(*lock, *dye);
  }
  // Read after the dye is on, so the strands differ from the colour she really has. A third
  // component of 0.5 rises to 0.8, while one of 0.9 falls to 0.74.
  auto colour = HairColorData::ColourOf(*locks.front());
  // Locks that are too long are bleached, and where hair is fair already they have a deeper tone.
  colour += colour.z < 0.7f ? glm::vec3(0, -0.15f, 0.3f) : glm::vec3(-5, 0.05f, -0.16f);
  for (auto* lock : m_MoveHair->Find("Strands")->GetAllInChildren<Engine::MeshRenderer>())
    HairColorData::SetHairMaterial(*lock, HairColorData::Dye(0, colour));
}

// Gives null when the thing can't be made, and callers check for that. It takes her layer, so the
// cameras treat it as they treat her.
Engine::Object* HairSalonRoleControl::PutOn(std::string_view thing, Engine::Object& where) {
  auto* object = LumoLoad::Instantiate(thing, &where, Engine::Keep::Local);
  if (!object) return nullptr;
  object->SetLayerOfAll(m_Role->GetObject().layer);
  things.emplace_back(*object);
  return object;
}

void HairSalonRoleControl::SetPoseEnable(bool value) {
  // Goes on only when poses change from on to off: then a pose under way is cut short by sitting
  // still. Switching them on merely lets the next choice be a pose.
  if (std::exchange(poses->m_PoseEnable, value) == value || value) return;
  m_Role->Animation().Play("salon_standby");
}

void HairSalonRoleControl::ShowOwnHair(bool show) {
  m_Role->Dress()->SetDressItemsActiveByCategory("hair", show);
  // Earrings hang where that hair ends.
  m_Role->Dress()->SetDressItemsActiveByCoverLayer(LumoDressCoverLayer::Head_Earring, show);
}

int HairSalonRoleControl::Shape() const {
  const auto hair = m_Role->Dress()->GetDressIdsByCategory("hair");
  // "girl_hair_007" gives 7; without hair the answer is 0.
  return hair.empty() ? 0 : std::stoi(hair.front().substr(hair.front().rfind('_') + 1));
}

void HairSalonRoleControl::SetHair(int index) {
  auto& dress = *m_Role->Dress();
  const auto id = Engine::Format("girl_hair_{0:D3}", index);
  dress.AddDressItem({id});
  const auto* item = dress.GetDressItem(id);
  // Null when the haircut brought no renderer. `HairRenderer` then gives null too, and the layer
  // and collider below are left out.
  m_HairRenderer = item && !item->ItemRenderers.empty() ? item->ItemRenderers.front() : nullptr;
  hair_updated = true;
  // She has it for good, should the game end here.
  gldControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::Hair);
  if (!m_HairRenderer) return;
  m_HairRenderer->GetObject().SetLayerOfAll(m_Role->GetObject().layer);
  // Hair that already has a collider keeps it instead of getting a second one.
  auto& collider = m_HairRenderer->GetObject().GetOrAdd<Engine::MeshCollider>();
  collider.parts = 1;  // A pencil in it has no place on the hair's picture.
  colliders.emplace_back(collider);
}

void HairSalonRoleControl::Wet(float share) {
  if (!m_MoveHair) return;
  // A share of 0 is plain white, which leaves the hair as it is, and 1 the full blue-grey; one
  // half gives (0.81, 0.83, 0.89). Renderers without that material property are passed over.
  const glm::vec4 colour(glm::mix(glm::vec3(1), glm::vec3(0.62f, 0.66f, 0.78f), share), 1);
  for (auto* renderer : m_MoveHair->GetAllInChildren<Engine::MeshRenderer>())
    if (renderer->OwnMaterial().Has("_Hue")) Tweens::Colour(*renderer, colour, 1);
}

void HairSalonRoleControl::AddMoveWater() {
  m_MoveWater = PutOn("moveDropWater", *m_Role->Dress()->GetBone("Bip001 Head"));
  Wet(1);
  // `DryWater` counts down from here, so it is to be called after this and once for each area.
  wetAreas = 8;
}

void HairSalonRoleControl::DryWater(int area) {
  // The first dried area leaves 7/8 of the wet tint, the eighth none.
  Wet(static_cast<float>(--wetAreas) / 8);
  // Two of the spots lie over more than one wet place.
  const auto isUnder = [area](int place) {
    // Area 7 takes places 7 to 9 and area 8 place 10; the others take the place of their own
    // number.
    return area == 7 ? place >= 7 && place <= 9 : area == 8 ? place == 10 : place == area;
  };
  if (!m_MoveWater) return;
  for (auto* renderer : m_MoveWater->GetAllInChildren<Renderer>()) {
    const auto& name = renderer->GetObject().name;
    // The number after the "s" begins at 16: "s16" is place 1, "s22" is place 7 and "s25" is place
    // 10. A name without a number becomes -15 and belongs to no area.
    if (name.starts_with("s") && isUnder(std::atoi(name.c_str() + 1) - 15)) Tweens::Scale(renderer->GetObject(), 0, 1);
  }
}

void HairSalonRoleControl::PlayBlowAnimation(bool begins) {
  // An earlier blow may still be waiting to go on to its loop, which would then fade in over the
  // new clip.
  blowing.Stop();
  blowing = StartRoutine(Blow(begins));
}

Routine HairSalonRoleControl::Blow(bool begins) {
  const auto clips = begins ? std::vector{"blow_start", "blow_loop"} : std::vector{"blow_end"};
  for (const char* clip : clips) {
    bool isPlaying = false;
    // Water and hair get the same clip, so that the drops move with the locks. The hair comes
    // last, so its answer counts when both have a player.
    for (auto& thing : {m_MoveWater, m_MoveHair})
      if (auto* player = thing ? thing->Get<Engine::ClipPlayer>() : nullptr) isPlaying = player->CrossFade(clip);
    if (isPlaying)
      co_yield Engine::Until([this] { return !m_MoveHair || !m_MoveHair->Get<Engine::ClipPlayer>()->IsPlaying(); });
  }
}

// The name and colour are taken by value because the routine outlives the call that starts it. The
// lock's name is also its clip's name; with "_strand" added it finds the part to colour, which is
// done before the clip shows it.
Routine HairSalonRoleControl::Curl(std::string lock, glm::vec4 colour) {
  auto* strand = m_MoveHair ? m_MoveHair->Find(lock + "_strand") : nullptr;
  if (strand)
    HairColorData::SetHairMaterial(*strand->Get<Renderer>(),
                                   HairColorData::Dye(0, Quarvel::ColorUtils::ColorToHSV(colour)));
  co_yield PlayWorkHair(std::move(lock));
}

Routine HairSalonRoleControl::PlayWorkHair(std::string clip) {
  auto* player = m_MoveHair ? m_MoveHair->Get<Engine::ClipPlayer>() : nullptr;
  // Without work hair or a player it ends at once, so whoever waits for it isn't held up.
  if (!player) co_return;
  player->Play(clip);
  co_yield Engine::Until([player] { return !player->IsPlaying(); });
}

void HairSalonRoleControl::RemoveMoveHair() {
  for (auto& thing : {m_MoveHair, m_MoveWater})
    if (thing) GetWorld().Destroy(*thing);
  ShowOwnHair(true);
}

void HairSalonRoleControl::PlayFinishedEffect(LumoAudioID sound) {
  if (m_HairParticle) m_HairParticle->Get<Engine::ParticleSystem>()->Restart();
  RezeZedi::LumoAudio::PlaySound(sound);
}

void HairSalonRoleControl::SaveHair() {
  const auto picture = hair_updated && m_HairRenderer ? m_HairRenderer->OwnMaterial().MainTexture() : nullptr;
  // The preference is written only when the picture could be stored, and there is no picture
  // unless her hair was changed and has a renderer.
  if (picture && LMShot::SaveTextureToPersistentDataPath(*picture, "hairsalon_hair"))
    Quarvel::QVPreferences::SetValue("hairsalon_hair_id", shape_id);
}

void HairSalonRoleControl::ResetHair() {
  if (!m_Role) return;
  // Has to come before anything is taken off, as the picture is read from the hair's material.
  SaveHair();
  // The lists are emptied before they are walked. Things that have gone already, such as work hair
  // after `RemoveMoveHair`, are skipped by the test.
  for (auto& thing : std::exchange(things, {}))
    if (thing) GetWorld().Destroy(*thing);
  for (auto& collider : std::exchange(colliders, {}))
    if (collider) GetWorld().Destroy(*collider);
  // Needed when she leaves while the tools are still at work, with her own hair hidden.
  ShowOwnHair(true);
  m_Role->Dress()->SetHatAndGlassesActive(true);
  Tweens::CancelAll(m_Role->GetObject());
  m_Role->Animation().EndScene();
}

}  // namespace Game
