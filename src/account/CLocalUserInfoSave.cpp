/*
 * Stores and restores the device's part of the account under one file name, and falls back to
 * default values if nothing usable can be read.
 */
#include "account/CLocalUserInfoSave.h"
#include "app/config/CConfigServer.h"
#include "platform/core/Log.h"
#include "run/CSaveGameHandler.h"

DESCRIBE(CLocalUserInfoSave::SRewards)
END
DESCRIBE(CLocalUserInfoSave::SQuests)
    FIELDS(areNew)
END
DESCRIBE(CLocalUserInfoSave)
    FIELDS(Gold, Silver, Energy, SkillPoints, PerkPoints, HolyWater, Scrap, ScrapBoost, LootCrateIndex, PlayerLevel,
           Exp, PlayerProgress, RewardsToClaim, RateUs, NextQuestsRefresh, Quests, CloudSave,
           OfferwallLastShowGameCount, IsFresh, CorruptFlag, EquipJustGun, LuckyWheelEventSeen, Id, LastSeenBattlePass,
           ArenaTrophies, LastSeenArenaSeason, LastUpgradeItemAdTime, UpgradeItemAdsToday)
END

static constexpr std::string_view fileName = "LocalUserInfoSave";

void CLocalUserInfoSave::Save() const { CSaveGameHandler::Save(*this, fileName); }
void CLocalUserInfoSave::Delete() { CSaveGameHandler::DeleteSave(fileName); }

CLocalUserInfoSave CLocalUserInfoSave::Load() {
    const CConfigServer* developer = CConfigServer::Instance();
    // Without a CConfigServer instance the deletePlayer check is skipped, and only the validity of
    // the file counts. The fresh save is written at once and replaces what was stored.
    if ((developer && developer->deletePlayer != EDeletePlayer::None) || !CSaveGameHandler::IsSaveValid(fileName)) {
        CLocalUserInfoSave fresh;
        fresh.Save();
        return fresh;
    }
    auto save = CSaveGameHandler::Load<CLocalUserInfoSave>(fileName);
    // A save that was read but carries CorruptFlag is treated like one that couldn't be read.
    if (save && !save->CorruptFlag)
        return *save;
    Log::Info("LocalUserInfo was deleted");
    return {};
}
