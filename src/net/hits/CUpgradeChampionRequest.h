/*
 * Asks for a number of levels for one champion and gets back the champion's record, the changed
 * quests and two currency values. The currency changes come separately in analyticsData, which may
 * be absent.
 */
#pragma once
#include "data/ids/EChampionId.h"
#include "net/records/CTransportActiveQuestsComplement.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/STransportChampion.h"
#include "net/wire/CHitBase.h"

// Raises a champion by one or more levels.
class CUpgradeChampionRequest final : public CHitRequestTokenBased {
    DESCRIBED(CUpgradeChampionRequest)

public:
    CUpgradeChampionRequest() : CHitRequestTokenBased(EHit::UpgradeChampionRequest) {}
    CUpgradeChampionRequest(EChampionId newId, int newLevelsCount) : CUpgradeChampionRequest() {
        id = newId;
        levelsCount = newLevelsCount;
    }

    EChampionId id = EChampionId::None;
    // Counts the levels to add, not the level to reach: 2 takes a champion from level 5 to level
    // 7.
    int levelsCount = 0;
};

class CUpgradeChampionResponse final : public CHitResponseBase {
    DESCRIBED(CUpgradeChampionResponse)

public:
    CUpgradeChampionResponse() : CHitResponseBase(EHit::UpgradeChampionResponse) {}

    STransportChampion newData;
    std::optional<CTransportAnalyticsData> analyticsData;
    CTransportActiveQuestsComplement quests;
    int softCurrency = 0;
    int holyWater = 0;
};
