/*
 * Gathers the particle systems among the object's children in Init, then forwards Play and Stop to
 * those that still exist.
 */
#include "battle/CParticleSystem.h"
#include "platform/render/Particles.h"

DESCRIBE(CParticleSystem, CExtendedBehaviour)
END

void CParticleSystem::Init() {
    // Emptying the list first keeps a repeated Init from holding a system twice.
    particleSystems.clear();
    for (Particles* system : AllInChildren<Particles>(true))
        particleSystems.emplace_back(system);
}
void CParticleSystem::Play() {
    for (auto& system : particleSystems)
        if (system)
            system->Play(false);
}
void CParticleSystem::Stop() {
    for (auto& system : particleSystems)
        if (system)
            system->Stop(false);
}
