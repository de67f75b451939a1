#pragma once
#include "agents/summons/EBoomerangType.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EExplosionId.h"
#include "pools/EPoolOthers.h"
#include <array>

struct SBoomerangKind {
    EBoomerangType type;
    EAbilityId ability;     // gives the hero a pair of them
    EExplosionId explosion; // damages the enemies around it
    EPoolOthers pool;
};

namespace BoomerangKinds {
constexpr std::array all{
    SBoomerangKind{EBoomerangType::Boomerang, EAbilityId::Boomerang, EExplosionId::Boomerang, EPoolOthers::Boomerang},
    SBoomerangKind{EBoomerangType::BlazingBoomerang, EAbilityId::BlazingBoomerang, EExplosionId::BlazingBoomerang,
                   EPoolOthers::BlazingBoomerang},
    SBoomerangKind{EBoomerangType::FreezingBoomerang, EAbilityId::FreezingBoomerang, EExplosionId::FreezingBoomerang,
                   EPoolOthers::FreezingBoomerang},
    SBoomerangKind{EBoomerangType::ElectrifyingBoomerang, EAbilityId::ElectrifyingBoomerang,
                   EExplosionId::ElectrifyingBoomerang, EPoolOthers::ElectrifyingBoomerang},
};

// The kind with this value in one of its fields; null if there is none.
template <class Id> const SBoomerangKind* Find(Id SBoomerangKind::*field, Id id) { return FindIn(all, id, field); }
} // namespace BoomerangKinds
