#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"

// Shields that circle the hero and block projectiles from their side.
class CPlayerShieldAbility final : public CExtendedBehaviour {
    DESCRIBED(CPlayerShieldAbility)

public:
    void Init() { activeShileds.reserve(3); }
    void AddShield();
    bool TryReflectProjectile(Vec3 direction); // takes the flight direction; true if a shield blocks it

protected:
    void OnLateUpdate() override;

private:
    SBundleLink shieldTemplate; // authored

    Quat rotation;
    std::vector<Ref<Transform>> activeShileds;
};
