#pragma once
#include "data/ids/EChampionId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

class CInitialPlayerInfo;
struct STransportChampion;

// The hunters who came along, and how far each is trained.
class CLocalInfoChamps {
public:
    CLocalInfoChamps() = default;
    explicit CLocalInfoChamps(const std::vector<STransportChampion>& champs);

    int operator[](EChampionId id) const; // his level from 0; -1: not owned
    bool HasChamp(EChampionId id) const { return champs.Has(id); }
    void AddOrReplace(EChampionId id, int level) { champs.Set(id, level); }
    void AddOrReplace(const STransportChampion& champ);

    // Every level of every hunter makes all of them healthier.
    int GetTotalLevels() const;
    int GetHealthBonusForLevels() const;
    void ApplyHealthBonusToPlayerInfo(CInitialPlayerInfo& info) const;

    OrderedMap<EChampionId, int> champs;
};
