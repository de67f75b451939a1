/*
 * Lets callers start and stop a group of particle systems together once Init has collected them.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include <vector>

class Particles;

// Plays several particle systems as one.
class CParticleSystem final : public CExtendedBehaviour {
    DESCRIBED(CParticleSystem)

public:
    void Init();
    void Play();
    void Stop();

private:
    std::vector<Ref<Particles>> particleSystems;
};
