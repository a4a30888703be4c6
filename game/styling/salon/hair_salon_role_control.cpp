#include "game/styling/salon/hair_salon_role_control.h"

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/roles/look/hair_color_data.h"
#include "game/roles/look/game_role_state_model.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_root.h"
#include "shell/load/lumo_load.h"

namespace Game {

LUMO_CLASS(HairSalonRoleControl);

using Engine::Random;
using Engine::Renderer;
using RezeZedi::LumoLoad;

namespace {

/// Mostly she sits still; in between she looks about or smiles, never twice the same way.
struct HairSalonAnimationData : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override {
    static constexpr const char* poses[]{"salon_zhangwang", "salon_smile", "salon_zhaojingzi"};
    if (rests-- > 0) return LMAnimationData{"salon_standby"};
    rests = 2;
    const int last = pose;
    while (pose == last) pose = Random::Shared().Int(0, static_cast<int>(std::size(poses)));
    return LMAnimationData{.AnimName = poses[pose], .Audio = std::string("voice/player@") + poses[pose]};
  }
  int rests = 0, pose = -1;
};

}  // namespace

void HairSalonRoleControl::InitCharacter(RezeZedi::LumoRoleEntity& role) {
  m_Role = role;
  role.GetObject().SetActive(true);
  auto& moves = role.Animation();
  moves.m_AniData = std::make_shared<HairSalonAnimationData>();
  moves.SetAnimatorController("hairsalon_animator");
  moves.m_AutoSwitchEanble = moves.m_CrossEnable = true;
  moves.Play("salon_standby");

  ShowOwnHair(false);
  auto* head = role.Dress()->GetBone("Bip001 Head");
  m_MoveHair = LumoLoad::Instantiate("hairforsalon", head, Engine::Keep::Local);
  m_HairParticle = LumoLoad::Instantiate("hairParticle", head);
  const auto* dye = HairColorData::GetPaintData(RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos().hairColorIndex);
  for (auto& thing : {m_MoveHair, m_HairParticle})
    if (thing) thing->SetLayerOfAll(role.GetObject().layer);
  if (m_MoveHair && dye)
    for (auto* renderer : m_MoveHair->GetAllInChildren<Engine::MeshRenderer>())
      if (renderer->GetObject().name.find("hair_stick_0") == std::string::npos) HairColorData::SetHairMaterial(*renderer, *dye);
  // Face and body keep the brush from the hair behind them.
  for (auto part : {LumoRoleRendererID::Head, LumoRoleRendererID::Body})
    if (auto* renderer = role.Body()->GetRenderer(part)) colliders.emplace_back(renderer->GetObject().Add<Engine::MeshCollider>());
}

void HairSalonRoleControl::ShowOwnHair(bool show) {
  for (auto* hair : m_Role->Dress()->GetDressItemsByCategory("hair")) hair->SetIsActive(show);
}

void HairSalonRoleControl::SetHair(int index, bool changes) {
  auto& dress = *m_Role->Dress();
  const auto id = Engine::Format("girl_hair_{0:D3}", index);
  ShowOwnHair(true);
  // The same shape again comes without what was painted on it.
  if (dress.ItemIsDressed(id)) dress.ResetDressItem({id});
  else dress.AddDressItem({id});
  const auto* item = dress.GetDressItem(id);
  m_HairRenderer = item && !item->ItemRenderers.empty() ? item->ItemRenderers.front() : nullptr;
  hair_updated = hair_updated || changes;
  if (!m_HairRenderer) return;
  m_HairRenderer->GetObject().SetLayerOfAll(m_Role->GetObject().layer);
  auto& look = m_HairRenderer->OwnMaterial();
  look.Set("_Hue", glm::vec4(glm::vec3(look.Vector("_Hue")), 0));
  colliders.emplace_back(m_HairRenderer->GetObject().GetOrAdd<Engine::MeshCollider>());
}

void HairSalonRoleControl::AddMoveWater() {
  m_MoveWater = LumoLoad::Instantiate("moveDropWater", m_Role->Dress()->GetBone("Bip001 Head"), Engine::Keep::Local);
  if (m_MoveWater) m_MoveWater->SetLayerOfAll(m_Role->GetObject().layer);
}

void HairSalonRoleControl::DryWater(int area) {
  // Two of the spots lie over more than one wet place.
  const auto isUnder = [area](int place) { return area == 7 ? place >= 7 && place <= 9 : area == 8 ? place == 10 : place == area; };
  if (!m_MoveWater) return;
  for (auto* renderer : m_MoveWater->GetAllInChildren<Renderer>()) {
    const auto& name = renderer->GetObject().name;
    if (name.starts_with("s") && isUnder(std::atoi(name.c_str() + 1) - 15)) Tweens::Alpha(*renderer, 0, 1);
  }
}

void HairSalonRoleControl::PlayBlowAnimation(bool begins) {
  for (auto& thing : {m_MoveWater, m_MoveHair}) {
    auto* player = thing ? thing->GetInChildren<Engine::ClipPlayer>() : nullptr;
    if (!player) continue;
    player->Play(begins ? "blow_loop" : "blow_end");
  }
}

Routine HairSalonRoleControl::PlayWorkHair(std::string clip) {
  auto* player = m_MoveHair ? m_MoveHair->GetInChildren<Engine::ClipPlayer>() : nullptr;
  if (!player) co_return;
  player->Play(clip);
  co_yield Engine::Until([player] { return !player->IsPlaying(); });
}

void HairSalonRoleControl::RemoveMoveHair() {
  for (auto* thing : {&m_MoveHair, &m_MoveWater})
    if (auto gone = std::exchange(*thing, nullptr)) GetWorld().Destroy(*gone);
  ShowOwnHair(true);
}

void HairSalonRoleControl::PlayFinishedEffect() {
  if (m_HairParticle)
    if (auto* particles = m_HairParticle->Get<Engine::ParticleSystem>()) particles->Restart();
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_07);
}

void HairSalonRoleControl::ResetHair() {
  if (!m_Role) return;
  RemoveMoveHair();
  if (m_HairParticle) GetWorld().Destroy(*m_HairParticle);
  for (auto& collider : std::exchange(colliders, {}))
    if (collider) GetWorld().Destroy(*collider);
  m_Role->Animation().m_AniData = nullptr;
  m_Role->Animation().Stop();
}

}  // namespace Game
