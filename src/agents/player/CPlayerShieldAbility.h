#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"

// Shields that circle round the hero and catch what flies at him from their side.
class CPlayerShieldAbility final : public CExtendedBehaviour {
    DESCRIBED(CPlayerShieldAbility)

public:
    void Init() { activeShileds.reserve(3); }
    void AddShield();
    bool TryReflectProjectile(Vec3 direction); // the way it flies; the shield that caught it throws a spark

protected:
    void OnLateUpdate() override;

private:
    SBundleLink shieldTemplate; // authored

    Quat rotation;
    std::vector<Ref<Transform>> activeShileds;
};
