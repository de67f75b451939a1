#pragma once
#include "account/CLocalUserInfo.h"

class CGearRequirement;
struct CTransportUserInfo;

// What a player owns, tried on as the game would send him out.
class CGearEvaluator {
public:
    // Everything as it is, or forged as far as his parts reach, whatever it costs.
    void Take(const CTransportUserInfo& record, bool isForged);
    void Dress(); // into what serves best

    // What he goes out with. A chapter asks only for health and the damage of a newcomer's gun, so skills, companions,
    // critical hits and resistance are turned into these.
    struct SWorth {
        float health, damage;
    };
    SWorth Weigh();
    float Share(const CGearRequirement& measure); // of what a chapter asks for
    std::vector<EItemId> Worn() const;

    CLocalUserInfo account;
};
