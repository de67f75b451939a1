/*
 * Completes the camp at once when it has no encounters, and marks the room as completed for the
 * save in either case. The encounter list has the wanderer and sometimes the coach.
 */
#include "battle/rooms/CRoomControllerWanderer.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterBase.h"
#include "data/ids/Flags.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"

DESCRIBE(CRoomControllerWanderer, CRoomControllerBase)
END

void CRoomControllerWanderer::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    if (!HasEncounters()) // no encounter that would open the door
        SetCompleted(true, setRoomAlreadyComplete);
    Run().SetCurrentRoomCompletedForSave();
}

std::optional<std::vector<ERoomEncounterId>> CRoomControllerWanderer::GetEncounters(bool) {
    std::vector ids{ERoomEncounterId::Wanderer};
    // The roll comes second, so with CoachAlways no Mission random value is used. Otherwise 0.4 or
    // less adds the coach, and the debug switch adds him even after a higher roll.
    if (Has(LevelController().GameMode().encounterSpawnMod, EEncounterSpawnMod::CoachAlways) ||
        CRandom::Next(ERandomType::Mission) <= COACH_SPAWN_CHANCE || CConfigDebug::Switches().likeABoss)
        ids.push_back(ERoomEncounterId::Coach);
    return ids;
}

void CRoomControllerWanderer::OnRoomCheatSkip() { CompleteEncounters(); }
