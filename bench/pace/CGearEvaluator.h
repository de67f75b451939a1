#pragma once
#include "account/CLocalUserInfo.h"

class CGearRequirement;
struct CTransportUserInfo;

// Calculates the strength of a player's equipment from his account.
class CGearEvaluator {
public:
    // With `isForged`, items count at the highest level that their parts allow, whatever that costs.
    void Take(const CTransportUserInfo& record, bool isForged);
    void Equip(); // equips the strongest combination

    // Strength in a battle. Chapters only define a required health and weapon damage, so skills, companions, critical
    // hits and resistance are converted into these.
    struct SWorth {
        float health, damage;
    };
    SWorth Weigh();
    float Share(const CGearRequirement& measure); // relative to the chapter's requirement; 1: met exactly
    std::vector<EItemId> Equipped() const;

    CLocalUserInfo account;
};
