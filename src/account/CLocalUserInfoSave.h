#pragma once
#include "account/CLocalInfoCloudSaveMenu.h"
#include "account/CLocalInfoPlayerProgress.h"
#include "account/CLocalInfoRateMenu.h"
#include <string>

// The part of the account that is stored on this device: what the player has already been shown.
struct CLocalUserInfoSave {
    DESCRIBED(CLocalUserInfoSave)

    struct SRewards { // pending rewards aren't stored, the server sends them again
        DESCRIBED(SRewards)
    };
    struct SQuests { // the quests themselves aren't stored either
        DESCRIBED(SQuests)
        bool areNew = false;
    };

    void Save() const;
    static CLocalUserInfoSave Load(); // a new one if the file is missing or damaged
    static void Delete();

    int Gold = 0;
    int Silver = 0;
    int Energy = 0;
    int SkillPoints = 0;
    int PerkPoints = 0;
    int HolyWater = 0;
    int Scrap = 0;
    int ScrapBoost = 0;
    int LootCrateIndex = 0;
    int PlayerLevel = 0;
    int Exp = 0;
    CLocalInfoPlayerProgress PlayerProgress;
    SRewards RewardsToClaim;
    CLocalInfoRateMenu RateUs;
    int64_t NextQuestsRefresh = 0;
    SQuests Quests;
    CLocalInfoCloudSaveMenu CloudSave;
    int OfferwallLastShowGameCount = 0;
    bool IsFresh = true;
    bool CorruptFlag = false;
    bool EquipJustGun = false;
    int64_t LuckyWheelEventSeen = 0;
    std::string Id;
    int64_t LastSeenBattlePass = 0;
    int ArenaTrophies = 0;
    int64_t LastSeenArenaSeason = 0;
    int64_t LastUpgradeItemAdTime = 0;
    int UpgradeItemAdsToday = 0;
};
