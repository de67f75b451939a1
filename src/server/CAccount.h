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
#include "server/CEndTimes.h"
#include "server/CSessions.h"

enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// A battle that was started and hasn't ended. Boosts and boosters count as they were at its start.
struct COpenBattle {
    DESCRIBED(COpenBattle)
    int id = 0;
    int seed = 0;
    EChapterId chapter = {};
    EArenaEvent arenaEvent = EArenaEvent::None;
    bool isHero = false;
    EChampionId champion = EChampionId::None;
    float silverBoost = 1;   // factor, from items and champions
    float silverBooster = 0; // bonuses of active boosters; 0.1: 10 % more
    float scrapBooster = 0;
    float xpBooster = 0;
    int scrapBoost = 1;
    int energy = 0;         // paid at the start
    bool isUnheard = false; // the game hasn't confirmed the start yet
    bool isUnpaid = false;  // the price was refunded, because the game didn't confirm the start
};

// A reward that the player has not seen yet.
struct CUnseenReward {
    DESCRIBED(CUnseenReward)
    CTransportReward reward;
    EServerCurrencyModificationSource source = EServerCurrencyModificationSource::None;
    bool isHandedOut = false; // in a response since the last full record
};

// A season of the battle pass.
struct CPassSeason {
    DESCRIBED(CPassSeason)
    int number = 0;                                // counts the account's seasons
    std::vector<STransportBattlePassReward> items; // rewards of the premium tiers that specify only a category
    std::vector<int> claimedFree;                  // zero-based tiers, then the extra rewards behind the last tier
    std::vector<int> claimedPremium;
};

// The previous season of the battle pass. It continues if it ended because of a wrong clock.
struct COtherPass {
    DESCRIBED(COtherPass)
    CPassSeason season;
    CTransportBattlePassData state;
};

// An event of the lucky wheel: the player collects stars for its reward.
struct CWheelEvent {
    DESCRIBED(CWheelEvent)
    int index = -1; // in the table of events; -1: none yet
    int stars = 0;
    int lastIndex = -1;     // of the previous event, if its reward was earned but not collected; otherwise -1
    std::string lastReward; // guid of that reward
};

// A season of the arena.
struct CArenaSeason {
    DESCRIBED(CArenaSeason)
    int64_t end = 0;
    int64_t eventsEnd = 0;
    std::vector<CTransportArenaEvent> events; // today's
    ERewardId lastReward = ERewardId::None;   // of the previous season, if not collected yet
    int lastPlace = 0;
    int64_t lastEnd = 0;   // end of the previous season
    bool isPaid = false;   // this season was already rewarded, because a wrong clock ended it too early
    bool isClosed = false; // the arena is closed for now
};

// The previous season of the arena. It continues if it ended because of a wrong clock.
struct COtherArena {
    DESCRIBED(COtherArena)
    int64_t end = 0;
    int trophies = 0;
    bool isPaid = false;
};

// An account as the server stores it: the record that the game receives, and data for the server only.
struct CAccount {
    DESCRIBED(CAccount)

    std::vector<std::string> changedQuests; // guids; changed by this request, not stored

    CTransportUserInfo info;           // its `rewards` are empty here, Record() adds them
    CUnknownRecords unknown;           // set aside for a build that knows them
    std::optional<CSessions> sessions; // older servers stored none
    std::optional<COpenBattle> battle;
    std::vector<COpenBattle> otherBattles; // started earlier, perhaps still running on another device
    int lastBattleId = 0;
    int64_t lastBattleEnd = 0;                // before the first battle: when the account was created
    std::vector<CUnseenReward> unseenRewards; // oldest first
    std::vector<EProductId> boughtProducts;   // products that can be bought only once
    int goldenSafe = 0;
    CPassSeason pass;
    CWheelEvent wheel;
    CArenaSeason arena;
    std::optional<COtherPass> otherPass;
    COtherArena otherArena;
    CEndTimes ends;
    int64_t adsEnd = 0;   // when the daily limits of ads are reset
    int churnBattles = 0; // battles left that are easier for a player who is likely to quit
    int bonusPack = 0;    // index of the next timed offer, and its earliest time
    int64_t bonusPackTime = 0;

    static constexpr int64_t freeCrateCooldown = 4 * 3600;

    static CAccount New(std::string name, int64_t now);
    static std::string NewId(); // unpredictable
    // For development and tests: all champions, the items of its chapters (or all), plenty of every currency. Without a
    // known chapter, all are unlocked.
    void MakeAdvanced(EChapterId highestChapter = {}, bool hasAllItems = false);

    // Call after loading. Sets aside all ids that this build doesn't know, so that no other code has to check for them.
    void SetUnknownAside();
    // Updates energy, ads and cooldowns, and unlocks a chapter that is new in this build. Called before each request is
    // handled.
    void BringUpToDate(int64_t now);
    // Uses one of today's ads. False if none is available.
    bool UseAd(EAdType type, int64_t now);

    // The full record, with the oldest unseen reward.
    CTransportUserInfo Record(int64_t now);
    CTransportActualDynamicData Totals() const;
    std::vector<std::string> QueuedRewards() const; // guids of those not yet sent in a response
    CTransportReward HandOut(CUnseenReward& unseen);
    CUnseenReward* FindUnseen(std::string_view guid);
    const COpenBattle* FindBattle(int id) const;

    int GetMaxEnergy() const;
    bool HasPerk(EPerkId perk) const;
    int GetSkillLevel(ESkillId skill) const; // from 1; 0: not learned
    const STransportItem* FindItem(EItemId id) const;
    STransportItem* FindItem(EItemId id) { return const_cast<STransportItem*>(std::as_const(*this).FindItem(id)); }
    STransportItem& OwnItem(EItemId id); // adds the item if it is missing
    STransportChampion* FindChampion(EChampionId id);
    bool HasChampion(EChampionId id) const;
    bool CanHold(EEquipmentSlotId slot, EItemId item) const; // true for an owned item of the slot's type
    bool HasReached(EChapterId chapter) const;
    bool UnlockNextChapter(); // false unless the highest one is completed
    int GetHeroLevel(EChapterId chapter) const;

    // The total never gets negative. `changes` receives the actual difference.
    void Change(ECurrencyType currency, int64_t amount, EServerCurrencyModificationSource source,
                CTransportAnalyticsData& changes);
    // False if the account hasn't enough. Then nothing is paid.
    bool Pay(ECurrencyType currency, int64_t price, EServerCurrencyModificationSource source,
             CTransportAnalyticsData& changes);
    void AddXp(int64_t xp);             // raises the level when it has enough
    void Advance(ETutorialState state); // never goes back

    static void Add(int& total, int64_t amount); // clamps the total to 0 .. INT_MAX

private:
    void UpdateCooldowns(int64_t now);
    CTransportRemainingAd& AdOf(EAdType type); // adds it if it is missing
};
