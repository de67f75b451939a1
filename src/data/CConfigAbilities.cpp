/*
 * Maps an ability to the fraction by which one copy changes its value, so 0.15 stands for 15 %.
 * The function has no state and doesn't count copies; that is up to the caller.
 */
#include "data/CConfigAbilities.h"
#include "data/ids/EAbilityId.h"

float CConfigAbilities::Share(EAbilityId ability) {
    // Abilities are grouped by equal numbers only. To change one of them, give it a return of its
    // own, or the whole group changes.
    switch (ability) {
    case EAbilityId::HealthMax:
    case EAbilityId::SpeedPlayerBoost:
    case EAbilityId::ReloadSpeedBoostMinor:
    case EAbilityId::SlowProjectile:
        return 0.15f;
    case EAbilityId::DamageBoost:
    case EAbilityId::MinionDamageBoost:
        return 0.25f;
    case EAbilityId::DamageBoostMinor:
        return 0.125f;
    case EAbilityId::AttackSpeedBoost:
    case EAbilityId::MinionAttackSpeedBoost:
    case EAbilityId::MoreXp:
    case EAbilityId::TheDoctor:
    case EAbilityId::BikerLeader:
        return 0.1f;
    case EAbilityId::AttackSpeedBoostMinor:
        return 0.05f;
    case EAbilityId::CriticalBoost:
        return 0.06f;
    case EAbilityId::CriticalBoostMinor:
        return 0.03f;
    case EAbilityId::DodgeBoost:
        return 0.04f;
    case EAbilityId::DodgeBoostMinor:
    case EAbilityId::MinionCriticalBoost:
        return 0.02f;
    case EAbilityId::ReloadSpeedBoost:
        return 0.3f;
    case EAbilityId::ProjectileSpeed:
    case EAbilityId::FasterSuperItemCharging:
    case EAbilityId::GoldDigger:
        return 0.2f;
    case EAbilityId::Hunter:
        return 0.4f;
    // A new ability without a case ends up here and has no effect wherever its share is added.
    default:
        return 0;
    }
}
