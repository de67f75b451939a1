#pragma once
#include "data/ids/EBoosterEffectType.h"
#include "data/ids/EBoosterId.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <optional>

class CInitialPlayerInfo;
struct CTransportBooster;
struct CTransportBoosters;
struct CTransportFreeBooster;

// Owned and active boosters.
class CLocalInfoBoosters {
public:
    struct CLocalInfoBooster {
        bool IsActivated() const;

        EBoosterId Id = EBoosterId::None;
        int OwnedCount = 0;
        int64_t ExpirationTime = -1; // -1: never activated
    };

    const CLocalInfoBooster* operator[](EBoosterId id) const { return boosters.Find(id); }
    float BattlePassTotalPercentage() const;         // bonus of bought battle passes to all income
    float GetShare(EBoosterEffectType effect) const; // bonus for the next battle

    void Replace(const std::optional<CTransportBoosters>& data); // without data: removes all except FreeBooster
    void Replace(const CTransportBooster& data);
    void ReplaceFreeBooster(const CTransportFreeBooster& data);

    void AddBooster(EBoosterId booster, bool respectLimit); // `respectLimit`: a third one is refused with a tooltip
    void UseOwned(EBoosterId id);
    void Activate(EBoosterId id); // before the server has confirmed it

    void ApplyBonusesToPlayerInfo(CInitialPlayerInfo& info) const;

    OrderedMap<EBoosterId, CLocalInfoBooster> boosters;
    EBoosterId FreeBooster = EBoosterId::None; // of the day
    bool FreeClaimed = false;
};
