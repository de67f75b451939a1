/*
 * Registers nine boosters, three for each of three effects, and implements the lookup by id that
 * the base class declares.
 */
#include "data/CConfigStaticBoosters.h"

// Boosters for an ad are stronger than the cheapest ones for gold.
CConfigStaticBoosters::CConfigStaticBoosters() {
    // Each effect repeats the same steps: 0.3 for a price of 0, 0.25 for 100 and 0.6 for 200.
    AddBoost({EBoosterId::SilverCoinsSmall, EBoosterEffectType::SoftCurrencyBonus, 1800, 0.3f, 0, true, false});
    AddBoost({EBoosterId::SilverCoinsNormal, EBoosterEffectType::SoftCurrencyBonus, 1800, 0.25f, 100, false, true});
    AddBoost({EBoosterId::SilverCoinsBig, EBoosterEffectType::SoftCurrencyBonus, 1800, 0.6f, 200, false, true});
    AddBoost({EBoosterId::XpSmall, EBoosterEffectType::XpBonus, 1800, 0.3f, 0, true, false});
    AddBoost({EBoosterId::XpNormal, EBoosterEffectType::XpBonus, 1800, 0.25f, 100, false, true});
    AddBoost({EBoosterId::XpBig, EBoosterEffectType::XpBonus, 1800, 0.6f, 200, false, true});
    AddBoost({EBoosterId::ScrapSmall, EBoosterEffectType::ScrapBonus, 1800, 0.3f, 0, true, false});
    AddBoost({EBoosterId::ScrapNormal, EBoosterEffectType::ScrapBonus, 1800, 0.25f, 100, false, true});
    AddBoost({EBoosterId::ScrapBig, EBoosterEffectType::ScrapBonus, 1800, 0.6f, 200, false, true});
}

// The result points into the vector, so a later AddBoost can invalidate it. An unknown id gives
// null.
const CBoosterItem* CConfigStaticBoostersBase::GetBooster(EBoosterId id) const {
    // Compares before it decrements, so the body sees size - 1 down to 0 and an empty list skips
    // it.
    for (size_t i = boosters.size(); i-- > 0;)
        if (boosters[i].Id == id)
            return &boosters[i];
    return nullptr;
}
