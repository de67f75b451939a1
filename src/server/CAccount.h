#pragma once
#include "data/CBattleIncome.h"
#include "data/ids/ECurrencyType.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportUserInfo.h"

// A run that has begun and not ended. What it earns counts as it stood when the hero went out.
struct COpenBattle {
    DESCRIBED(COpenBattle)
    int id = 0;
    int seed = 0;
    EChapterId chapter = EChapterId::None;
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool isHero = false;
    EChampionId champion = EChampionId::None;
    float silverBoost = 1;   // of items and champions
    float silverBooster = 0; // shares that running boosters add
    float scrapBooster = 0;
    float xpBooster = 0;
};

// A reward that the player has not seen yet.
struct CUnseenReward {
    DESCRIBED(CUnseenReward)
    CTransportReward reward;
    EServerCurrencyModificationSource source = EServerCurrencyModificationSource::None;
};

// An account as the server keeps it: the record that the game reads, and what only the server knows.
struct CAccount {
    DESCRIBED(CAccount)

    CTransportUserInfo info; // without its rewards
    std::optional<COpenBattle> battle;
    int lastBattleId = 0;
    std::vector<CUnseenReward> unseenRewards; // the oldest first

    static CAccount New(std::string name, int64_t now);
    static std::string NewId(); // nobody can foresee it

    // Energy and all that ends by itself. Before anything else in each hit.
    void BringUpToDate(int64_t now);
    CTransportUserInfo Record(int64_t now) const;
    CTransportActualDynamicData Totals() const;
    // The oldest unseen one, with the guids of the others.
    std::optional<CTransportReward> NextReward() const;

    int GetMaxEnergy() const;
    bool HasPerk(EPerkId perk) const;
    int GetSkillLevel(ESkillId skill) const; // from 1; 0 without it
    const STransportItem* FindItem(EItemId id) const;
    bool HasChampion(EChampionId id) const;
    bool CanHold(EEquipmentSlotId slot, EItemId item) const; // an owned item of the slot's kind
    bool HasReached(EChapterId chapter) const;

    // Never below 0. What really changed is noted.
    void Change(ECurrencyType currency, int64_t amount, EServerCurrencyModificationSource source,
                CTransportAnalyticsData& changes);
    void AddXp(int64_t xp);             // and the levels that it reaches
    void Advance(ETutorialState state); // when it is further on

    static void Add(int& total, int64_t amount); // held between 0 and what fits
};
