/*
 * Asks the world at start to destroy its object after `time`.
 */
#include "shell/toolkit/effects/particle_destroy.h"

#include "engine/world/world.h"

LUMO_CLASS(ParticleDestroy);

void ParticleDestroy::OnStart() { GetWorld().Destroy(GetObject(), time); }
