#include "agents/explosions/CAbilityElectricDischarge.h"

DESCRIBE(CAbilityElectricDischarge, CAbilityElectricBase)
END

void CAbilityElectricDischarge::Init(Vec3 source, CAgent* target, std::function<void()> onHit) {
    CAbilityElectricBase::Init(source, target, std::move(onHit));
    SoundAgain(*target);
}
