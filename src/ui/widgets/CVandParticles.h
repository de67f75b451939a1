#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/widgets/EParticlesModuleID.h"

class CVandParticlesModule;

// Everything that can fly through the main menu.
class CVandParticles final : public CExtendedBehaviour {
    DESCRIBED(CVandParticles)

public:
    void Init();
    CVandParticlesModule* operator[](EParticlesModuleID id) const; // null: nothing of this kind flies here
    // A few for a few, and never so many that they hide the screen.
    static int GetItemParticleAmount(int actualAmount);

private:
    std::vector<Ref<CVandParticlesModule>> modules; // authored
};
