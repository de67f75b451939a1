#pragma once
#include "data/ids/EChampionId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

class CInitialPlayerInfo;
struct STransportChampion;

// The player's champions and their levels.
class CLocalInfoChamps {
public:
    CLocalInfoChamps() = default;
    explicit CLocalInfoChamps(const std::vector<STransportChampion>& champs);

    int operator[](EChampionId id) const; // level from 0; -1: not owned
    bool HasChamp(EChampionId id) const { return champs.Has(id); }
    void AddOrReplace(EChampionId id, int level) { champs.Set(id, level); }
    void AddOrReplace(const STransportChampion& champ);

    // Each level of each champion increases the health of all champions.
    int GetTotalLevels() const;
    int GetHealthBonusForLevels() const;
    void ApplyHealthBonusToPlayerInfo(CInitialPlayerInfo& info) const;

    OrderedMap<EChampionId, int> champs;
};
