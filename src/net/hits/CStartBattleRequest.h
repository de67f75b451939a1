/*
 * Sends the chapter, the mode flags, the arena event and the used equipment for a new battle, and
 * receives the battle's id and its seed.
 */
#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EChurnPredictionState.h"
#include "net/records/CTransportUsedEquipment.h"
#include "net/wire/CHitBase.h"

// The fixed underlying type makes the enum complete here, so a field can hold it by value without
// the header that lists its enumerators.
enum class EChapterId : int32_t;

class CStartBattleRequest final : public CHitRequestTokenBased {
    DESCRIBED(CStartBattleRequest)

public:
    CStartBattleRequest() : CHitRequestTokenBased(EHit::StartBattleRequest) {}
    CStartBattleRequest(bool newDebugMode, EChapterId newChapter, std::vector<CTransportUsedEquipment> newUsedItems,
                        bool newIsHero, EArenaEvent newArenaEvent)
        : CStartBattleRequest() {
        debugMode = newDebugMode;
        chapter = newChapter;
        usedItems = std::move(newUsedItems);
        isHero = newIsHero;
        arenaEvent = newArenaEvent;
    }

    bool debugMode = false; // a battle started by a developer
    bool isHero = false;
    // Value-initialised to the number 0, because no enumerator's name is known in this header.
    EChapterId chapter = {};
    std::vector<CTransportUsedEquipment> usedItems;
    EArenaEvent arenaEvent = EArenaEvent::None;
};

class CStartBattleResponse final : public CHitResponseBase {
    DESCRIBED(CStartBattleResponse)

public:
    CStartBattleResponse() : CHitResponseBase(EHit::StartBattleResponse) {}

    int battleId = 0;
    int battleSeed = 0; // for random choices, such as rooms with traps
    EChurnPredictionState churnPredictionState = EChurnPredictionState::None;
};
