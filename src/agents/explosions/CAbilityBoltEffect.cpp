#include "agents/explosions/CAbilityBoltEffect.h"

DESCRIBE(CAbilityBoltEffect, CAbilityElectricBase)
END

void CAbilityBoltEffect::Init(Vec3 source, CAgent* target, std::function<void()> onHit) {
    CAbilityElectricBase::Init(source, target, std::move(onHit));
    SoundAgain(*target);
}
