/*
 * Sends equipment changes, the selected champion and the tutorial state in one request, so a
 * tutorial step can travel with the change that belongs to it. The two slot lists differ in scope:
 * the request names the changed slots, the reply the full set.
 */
#pragma once
#include "data/ids/EChampionId.h"
#include "data/ids/ETutorialState.h"
#include "net/records/STransportSlotInfo.h"
#include "net/wire/CHitBase.h"

// Changes the equipment or the selected champion.
class CUpdateInventorySlotsRequest final : public CHitRequestTokenBased {
    DESCRIBED(CUpdateInventorySlotsRequest)

public:
    CUpdateInventorySlotsRequest() : CHitRequestTokenBased(EHit::UpdateInventorySlotsRequest) {}
    CUpdateInventorySlotsRequest(std::vector<STransportSlotInfo> newSlots, EChampionId newSelectedChampion,
                                 ETutorialState newTutorialState)
        : CUpdateInventorySlotsRequest() {
        slots = std::move(newSlots);
        selectedChampion = newSelectedChampion;
        tutorialState = newTutorialState;
    }

    // Not to be read as the whole equipment: changing one slot takes one entry here, while the
    // reply still lists nine.
    std::vector<STransportSlotInfo> slots; // changed slots
    EChampionId selectedChampion = EChampionId::None;
    ETutorialState tutorialState = ETutorialState::None;
};

class CUpdateInventorySlotsResponse final : public CHitResponseBase {
    DESCRIBED(CUpdateInventorySlotsResponse)

public:
    CUpdateInventorySlotsResponse() : CHitResponseBase(EHit::UpdateInventorySlotsResponse) {}

    std::vector<STransportSlotInfo> slots; // all nine
    EChampionId selectedChampion = EChampionId::None;
};
