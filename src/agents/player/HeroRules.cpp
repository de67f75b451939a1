/*
 * Stateless formulas that turn health, ability copies and hit data into factors and amounts.
 */
#include "agents/player/HeroRules.h"
#include "data/CConfigAbilities.h"
#include "data/ids/EAbilityId.h"
#include <algorithm>

float HeroRules::DodgeRage(float health, int copies) { return copies > 0 ? (1 - health) * 100 * 0.0016f : 0; }

float HeroRules::DamageRage(float health, int copies) {
    return copies > 0 ? 1 + (1 - health) * 100 * 0.005f * static_cast<float>(copies) : 1;
}

// Falls as health falls: 1 at full health, 0.85 at half, 0.7 at none. More copies don't lower it
// further.
float HeroRules::AttackSpeedRage(float health, int copies) { return copies > 0 ? 1 + (1 - health) * -100 * 0.003f : 1; }

HeroRules::SHealing HeroRules::Heal(int amount, float health, float maxHealth, int healingAbilities,
                                    int maxHealthBoosters) {
    float plain = static_cast<float>(amount);
    SHealing healing{.health = plain};
    if (healingAbilities > 0)
        healing.health =
            plain * (1 + CConfigAbilities::Share(EAbilityId::TheDoctor) * static_cast<float>(healingAbilities));
    if (maxHealthBoosters > 0 && health + plain > maxHealth) {
        float grown = maxHealth + 0.1f * static_cast<float>(maxHealthBoosters) * plain;
        // Only healing beyond the old maximum raises it, a tenth per booster: at health 95 of 100,
        // healing 10 with one booster adds 1, since 101 is less than 105.
        healing.maxHealthBoost = std::min(grown, health + plain) - maxHealth;
    }
    return healing;
}

float HeroRules::Damage(const SHeroHit& hit) {
    return (hit.isCritical ? hit.criticalBonus + 2 : 1) * hit.rage * hit.factor * hit.base;
}
