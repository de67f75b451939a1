/*
 * Completes the room on entry, as there is nothing to fight, and chooses the encounters that wait
 * in it.
 */
#include "battle/rooms/CRoomControllerStart.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterAirDrop.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/ERoomEncounterId.h"
#include "data/ids/Flags.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"

DESCRIBE(CRoomControllerStart, CRoomControllerBase)
END

void CRoomControllerStart::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    if (!setRoomAlreadyComplete)
        SetCompleted(true, false);
}

std::optional<std::vector<ERoomEncounterId>> CRoomControllerStart::GetEncounters(bool) {
    CLevelController& level = LevelController();
    EEncounterSpawnMod mod = level.GameMode().encounterSpawnMod;
    EChapterId airDropFrom = static_cast<EChapterId>(CCloudServices::Value(ERemoteConfigKeys::AirDropChapter).IntValue);
    std::vector<ERoomEncounterId> ids;
    // The order of the tests decides whether a random value is used: a forced drop or a chapter
    // that is too low uses none. The debugging switch comes after the roll, so turning it on
    // doesn't change how many values are used.
    if (Has(mod, EEncounterSpawnMod::AirdropAlways) ||
        (CConfigStaticChapter::IsChapterBiggerOrEqual(level.ChapterId(), airDropFrom) &&
         (CRandom::Next(ERandomType::Mission) <= CRoomEncounterAirDrop::AIRDROP_SPAWN_CHANCE ||
          CConfigDebug::Switches().likeABoss)))
        ids.push_back(ERoomEncounterId::AirDrop);
    // Doesn't depend on the air drop, so both encounters can come together. With neither, the
    // result is an empty list, not a missing one.
    if (Has(mod, EEncounterSpawnMod::DeadPrepperAlways) || Run().IsHeroMode())
        ids.push_back(ERoomEncounterId::DeadPrepper);
    return ids;
}
