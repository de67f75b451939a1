#pragma once
#include "engine/CExtendedBehaviour.h"
#include <vector>

class Particles;

// Several particle systems that are played as one.
class CParticleSystem final : public CExtendedBehaviour {
    DESCRIBED(CParticleSystem)

public:
    void Init();
    void Play();
    void Stop();

private:
    std::vector<Ref<Particles>> particleSystems;
};
