#pragma once
#include "account/CLocalUserInfo.h"

class CGearMeasure;
struct CTransportUserInfo;

// What a player owns, tried on as the game would send him out.
class CWardrobe {
public:
    // Everything as it is, or forged as far as his parts reach, whatever it costs.
    void Take(const CTransportUserInfo& record, bool isForged);
    void Dress(); // into what serves best

    // What he goes out with, beside what a chapter asks for. That one knows only health and the damage of a gun of its
    // own pace, so skills, companions, critical hits and resistance are turned into these.
    float Share(const CGearMeasure& measure);
    std::vector<EItemId> Worn() const;

    CLocalUserInfo account;

private:
    struct SWorth {
        float health, damage;
    };
    SWorth Weigh();
};
