#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/widgets/EParticlesModuleID.h"

class CVandParticlesModule;

// The particle modules of the main menu.
class CVandParticles final : public CExtendedBehaviour {
    DESCRIBED(CVandParticles)

public:
    void Init();
    CVandParticlesModule* operator[](EParticlesModuleID id) const; // null if there is none
    bool IsAnyFlying() const;
    // Limits the number of particles for large amounts.
    static int GetItemParticleAmount(int actualAmount);

private:
    std::vector<Ref<CVandParticlesModule>> modules; // authored
};
