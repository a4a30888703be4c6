/*
 * Small components that remove their object from the world, each on a different signal: a delay, a
 * tween's end, particles dying out, or a direct call.
 */
#include "shell/toolkit/effects/destroyers.h"

#include "engine/draw/flat/particle_system.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"

LUMO_CLASS(ParticleDestroy);
LUMO_CLASS(AutoDelayDestory);
LUMO_CLASS(ParticleAutoDestory);
LUMO_CLASS(DestroySelf);

void ParticleDestroy::OnStart() { GetWorld().Destroy(GetObject(), time); }

void AutoDelayDestory::OnStart() {
  // A tween waits on while its object is hidden.
  Tweens::Value(*this, 0, 1, delayTime, [](float) {}).OnEnd([this] { GetWorld().Destroy(GetObject()); });
}

// Passes the component and not its object, unlike the other calls here.
void AutoDelayDestory::Destory() { GetWorld().Destroy(*this); }

void ParticleAutoDestory::OnUpdate() {
  // Looked up each frame; an object without a particle system is left alone.
  auto* particles = Get<Engine::ParticleSystem>();
  if (particles && !particles->IsAlive()) GetWorld().Destroy(GetObject());
}

void DestroySelf::KillPopup() { GetWorld().Destroy(GetObject()); }
