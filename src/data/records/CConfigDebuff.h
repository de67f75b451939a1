#pragma once
#include "data/ids/EDebuffType.h"
#include "data/ids/EFloatingTextPart.h"
#include "data/ids/EParticleId.h"
#include "platform/content/Record.h"

// Repeated damage for some time.
class CConfigDebuff final : public Record {
    DESCRIBED(CConfigDebuff)

public:
    EDebuffType type = EDebuffType::None;
    EParticleId particleId = EParticleId::None;
    EFloatingTextPart floatingTextType = EFloatingTextPart::None;
    float damage = 0; // per tick, as a share of the run's base damage
    float damageFrequency = 0;
    float duration = 0;
    bool singleInstanceOnly = false; // another one only prolongs the first
};
