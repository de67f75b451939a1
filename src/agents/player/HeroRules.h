#pragma once

// What the hero's abilities make of his health, his blows and his healing. `health` is the share that he has left,
// `copies` how often he holds the ability.
namespace HeroRules {
float DodgeRage(float health, int copies);       // more chance to dodge
float DamageRage(float health, int copies);      // times his damage
float AttackSpeedRage(float health, int copies); // times the pause between his shots

struct SHealing {
    float health = 0;         // what he gets back
    float maxHealthBoost = 0; // by how much his maximum grows first
};
SHealing Heal(int amount, float health, float maxHealth, int doctors, int maxHealthBoosters);

struct SBlow {
    float base = 0;
    float rage = 1;
    float factor = 1; // bosses, charged shots
    bool isCritical = false;
    float criticalBonus = 0; // on top of twice
};
float Damage(const SBlow& blow);
} // namespace HeroRules
