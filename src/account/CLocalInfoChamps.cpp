/*
 * Keeps one level per champion and turns the sum of all levels into extra health for a battle.
 */
#include "account/CLocalInfoChamps.h"
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "net/records/STransportChampion.h"
#include "run/CInitialPlayerInfo.h"

CLocalInfoChamps::CLocalInfoChamps(const std::vector<STransportChampion>& champs) {
    for (const STransportChampion& champ : champs)
        AddOrReplace(champ);
}

int CLocalInfoChamps::operator[](EChampionId id) const {
    const int* level = champs.Find(id);
    return level ? *level : -1;
}

void CLocalInfoChamps::AddOrReplace(const STransportChampion& champ) { AddOrReplace(champ.id, champ.level); }

int CLocalInfoChamps::GetTotalLevels() const {
    int sum = 0;
    for (const auto& [id, level] : champs)
        sum += level + 1;
    return sum;
}

int CLocalInfoChamps::GetHealthBonusForLevels() const {
    return GetTotalLevels() * CAccountRules::GetHealthPerChampionLevel(Account().HasPerk(EPerkId::GoodShape));
}

void CLocalInfoChamps::ApplyHealthBonusToPlayerInfo(CInitialPlayerInfo& info) const {
    // Adds to the base value, so call it once per CInitialPlayerInfo; a second call would add the
    // bonus again.
    info.health.baseValue += static_cast<float>(GetHealthBonusForLevels());
}
