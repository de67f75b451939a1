#pragma once
#include "data/CBattleIncome.h"
#include "data/ids/EAdType.h"
#include "data/ids/ERewardId.h"
#include "net/records/CTransportActualDynamicData.h"
#include "net/records/CTransportAnalyticsData.h"
#include "net/records/CTransportArenaEvent.h"
#include "net/records/CTransportBattlePass.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/CUnknownRecords.h"
#include "server/CDeadlines.h"

enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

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
    int scrapBoost = 1;
    int energy = 0;         // what it cost
    bool isUnheard = false; // the game hasn't thanked for it yet
    bool isUnpaid = false;  // the price was given back, since nobody seemed to hear that it had begun
};

// A reward that the player has not seen yet.
struct CUnseenReward {
    DESCRIBED(CUnseenReward)
    CTransportReward reward;
    EServerCurrencyModificationSource source = EServerCurrencyModificationSource::None;
    bool isHandedOut = false; // by an answer since the last whole record
};

// A season of the battle pass.
struct CPassSeason {
    DESCRIBED(CPassSeason)
    int number = 0;                                // of the account's seasons
    std::vector<STransportBattlePassReward> items; // of the premium tiers that name only a kind
    std::vector<int> claimedFree;                  // tiers from 0, and what comes after the last one
    std::vector<int> claimedPremium;
};

// A season of the pass that a wrong date led out of or into. It goes on when its time comes.
struct COtherPass {
    DESCRIBED(COtherPass)
    CPassSeason season;
    CTransportBattlePassData state;
};

// What the player collects stars for at the lucky wheel.
struct CWheelEvent {
    DESCRIBED(CWheelEvent)
    int index = -1; // in the table; none yet
    int stars = 0;
    int lastIndex = -1;     // of the event before, when its reward was reached and not taken
    std::string lastReward; // laid aside
};

// A season of the arena.
struct CArenaSeason {
    DESCRIBED(CArenaSeason)
    int64_t end = 0;
    int64_t eventsEnd = 0;
    std::vector<CTransportArenaEvent> events; // today's
    ERewardId lastReward = ERewardId::None;   // of the season before, while it wasn't taken
    int lastPlace = 0;
    int64_t lastEnd = 0;   // of that season
    bool isPaid = false;   // this season has had its reward: a wrong date ended it too early
    bool isClosed = false; // nobody may enter it for now
};

// The same for the arena.
struct COtherArena {
    DESCRIBED(COtherArena)
    int64_t end = 0;
    int trophies = 0;
    bool isPaid = false;
};

// An account as the server keeps it: the record that the game reads, and what only the server knows.
struct CAccount {
    DESCRIBED(CAccount)

    std::vector<std::string> changedQuests; // by this hit; not stored

    CTransportUserInfo info; // without its rewards
    CUnknownRecords unknown; // kept for a build that knows them
    std::optional<COpenBattle> battle;
    std::vector<COpenBattle> otherBattles; // begun before it: another phone of the player may still be out there
    int lastBattleId = 0;
    int64_t lastBattleEnd = 0;                // before the first one: when he came
    std::vector<CUnseenReward> unseenRewards; // the oldest first
    std::vector<EProductId> boughtProducts;   // those that are sold once
    int goldenSafe = 0;
    CPassSeason pass;
    CWheelEvent wheel;
    CArenaSeason arena;
    std::optional<COtherPass> otherPass;
    COtherArena otherArena;
    CDeadlines ends;
    int64_t adsEnd = 0;   // when all ads may be watched again
    int churnBattles = 0; // left of those that help a player who may leave
    int bonusPack = 0;    // the next offer with a time limit, and from when on
    int64_t bonusPackTime = 0;

    static constexpr int64_t freeCratePause = 4 * 3600;

    static CAccount New(std::string name, int64_t now);
    static std::string NewId(); // nobody can foresee it

    // After reading. Nothing else in the server meets a thing that this build doesn't know.
    void LeaveOutUnknown();
    // Energy, ads and pauses follow the clock. Before anything else in each hit.
    void BringUpToDate(int64_t now);
    // Takes one of the ads that may be watched today.
    bool UseAd(EAdType type, int64_t now);

    // The whole record. The oldest unseen reward goes with it.
    CTransportUserInfo Record(int64_t now);
    CTransportActualDynamicData Totals() const;
    std::vector<std::string> QueuedRewards() const; // those that no answer has handed out
    CTransportReward HandOut(CUnseenReward& unseen);
    CUnseenReward* FindUnseen(std::string_view guid);
    const COpenBattle* FindBattle(int id) const;

    int GetMaxEnergy() const;
    bool HasPerk(EPerkId perk) const;
    int GetSkillLevel(ESkillId skill) const; // from 1; 0 without it
    const STransportItem* FindItem(EItemId id) const;
    STransportItem* FindItem(EItemId id) { return const_cast<STransportItem*>(std::as_const(*this).FindItem(id)); }
    STransportItem& OwnItem(EItemId id); // new ones begin without a part
    STransportChampion* FindChampion(EChampionId id);
    bool HasChampion(EChampionId id) const;
    bool CanHold(EEquipmentSlotId slot, EItemId item) const; // an owned item of the slot's kind
    bool HasReached(EChapterId chapter) const;
    int GetHeroLevel(EChapterId chapter) const;

    // Never below 0. What really changed is noted.
    void Change(ECurrencyType currency, int64_t amount, EServerCurrencyModificationSource source,
                CTransportAnalyticsData& changes);
    // False, and nothing is taken, when there isn't enough.
    bool Pay(ECurrencyType currency, int64_t price, EServerCurrencyModificationSource source,
             CTransportAnalyticsData& changes);
    void AddXp(int64_t xp);             // and the levels that it reaches
    void Advance(ETutorialState state); // when it is further on

    static void Add(int& total, int64_t amount); // held between 0 and what fits

private:
    void FollowPauses(int64_t now);
    CTransportRemainingAd& AdOf(EAdType type);
};
