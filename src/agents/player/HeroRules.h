#pragma once

// Effects of the hero's abilities on damage and healing. `health` is his remaining share from 0 to 1, `copies` how many
// times he has the ability.
namespace HeroRules {
float DodgeRage(float health, int copies);       // added to the dodge chance
float DamageRage(float health, int copies);      // factor of his damage
float AttackSpeedRage(float health, int copies); // factor of the time between two shots

struct SHealing {
    float health = 0;         // health restored
    float maxHealthBoost = 0; // added to the maximum first
};
SHealing Heal(int amount, float health, float maxHealth, int healingAbilities, int maxHealthBoosters);

struct SHeroHit {
    float base = 0;
    float rage = 1;
    float factor = 1; // for bosses and charged shots
    bool isCritical = false;
    float criticalBonus = 0; // added to the factor 2
};
float Damage(const SHeroHit& hit);
} // namespace HeroRules
