#pragma once
#include "account/CLocalInfoArena.h"
#include "account/CLocalInfoBattlePass.h"
#include "account/CLocalInfoBoosters.h"
#include "account/CLocalInfoChamps.h"
#include "account/CLocalInfoCloudSaveMenu.h"
#include "account/CLocalInfoCustomFlags.h"
#include "account/CLocalInfoDailyDeals.h"
#include "account/CLocalInfoDailyRewards.h"
#include "account/CLocalInfoHeroLevels.h"
#include "account/CLocalInfoItems.h"
#include "account/CLocalInfoLastOpenMenu.h"
#include "account/CLocalInfoOfferwall.h"
#include "account/CLocalInfoPerks.h"
#include "account/CLocalInfoPlayerProgress.h"
#include "account/CLocalInfoQuests.h"
#include "account/CLocalInfoRateMenu.h"
#include "account/CLocalInfoRemainingAds.h"
#include "account/CLocalInfoRewards.h"
#include "account/CLocalInfoSkills.h"
#include "account/CLocalInfoSpecialOffers.h"
#include "account/CLocalInfoTreasureJourney.h"
#include "account/CPendingUpgrades.h"
#include "account/CPlayerLoadout.h"
#include "data/ids/EChurnPredictionState.h"
#include "data/ids/EErrorState.h"
#include "data/ids/EPrivacyConsentStatus.h"
#include "data/ids/ERewardForLevel.h"
#include "data/ids/ERewardForRoom.h"
#include "data/ids/ETutorialState.h"
#include "engine/CEvent.h"
#include "net/client/CPendingRequest.h"
#include "net/records/CTransportActualDynamicData.h"
#include "platform/scene/Routine.h"
#include <memory>
#include <optional>

class CInitialPlayerInfo;
class CProcessIngamePurchasesResponse;
struct CLocalUserInfoSave;
struct CTransportUserInfo;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// What the player owns, as he has last seen it. The server's totals are the truth: whoever shows a gain writes it here
// in the same call. The next whole record shows him what is still missing, step by step.
//
// What changes here ahead of its answer is held by a CPendingRequest. An answer's totals are taken over as soon as
// nothing else is under way:
//     account.SetFinalGold(answer.hardCurrency);
class CLocalUserInfo {
public:
    CLocalUserInfo();
    ~CLocalUserInfo();
    CLocalUserInfo(const CLocalUserInfo&) = delete;

    static std::unique_ptr<CLocalUserInfo> Load(); // as this phone has kept it
    void Init();                                   // once the game's root can reach the server
    void Save() const;
    static void DeleteSaved();

    // From the server
    void OnUserInfo(const CTransportUserInfo& record);
    void OnError(EErrorState state);
    void SetToResolve(const CProcessIngamePurchasesResponse& response);
    void ReplaceRewardsToClaim(const std::optional<CTransportReward>& reward, bool resetCompletely) {
        rewardsToClaim.Replace(reward, resetCompletely);
    }

    // What changes here tells the menus to draw themselves anew, with the next Cleanup.
    int Gold() const { return held.hardCurrency; }
    int Silver() const { return held.softCurrency; }
    int Energy() const { return held.energy; }
    int HolyWater() const { return held.holyWater; }
    int LuckyWheelRemainingSpins() const { return held.luckyWheelSpins; }
    int FreeSkillPoints() const { return held.freeSkillPoints; }
    int FreePerkPoints() const { return held.freePerkPoints; }
    int LastSeenLevel() const { return held.lastSeenLevel; } // up to here he was congratulated
    void SetGold(int amount) { Change(held.hardCurrency, amount); }
    void SetSilver(int amount) { Change(held.softCurrency, amount); }
    void SetEnergy(int amount);
    void SetHolyWater(int amount) { Change(held.holyWater, amount); }
    void SetLuckyWheelRemainingSpins(int amount) { Change(held.luckyWheelSpins, amount); }
    void SetFreeSkillPoints(int amount) { Change(held.freeSkillPoints, amount); }
    void SetFreePerkPoints(int amount) { Change(held.freePerkPoints, amount); }
    int Amount(ECurrencyType currency) const;
    void Add(ECurrencyType currency, int change);
    void SetLastSeenLevel(int level);
    void SetDirty() { isDirty = true; }
    void AddGold(int amount, ECurrencyModificationSource source); // in a run

    // Totals of an answer. They wait for a quiet moment; -1: none.
    void SetFinalGold(int total);
    void SetFinalSilver(int total);
    void SetFinalEnergy(int total);
    void SetFinalHolyWater(int total);
    void SetFinalLuckyWheelSpins(int total);
    void SetFinals(const CTransportActualDynamicData& totals);
    void SetFinalScrap(int total, int nextCrate); // at once
    void ResetCleanup();
    // (true, false) from an answer, (false, false) after a change here, (false, true) right after sending a hit.
    void Cleanup(bool fromHitResponse, bool hitJustSent);
    void SetCurrencyOutOfSync(bool isOutOfSync); // one mark more, or one less; CPendingRequest does it
    static int Visit() { return visit; }         // of the main menu: marks of an older one have ended with it
    // Nobody knows what the server has made of a request. What it had said before may lack that, or undo it.
    void OnUnanswered();

    // Smaller changes
    void BuyDoubleProduct(EProductId product); // its doubled first purchase is used up
    void SetBattleId(int id) { battleId = id; }
    void SetChurnPredictState(EChurnPredictionState state) { churnPredictionState = state; }
    void SetUsedNameChanges(int count) { usedNameChanges = count; }
    void ResetEnergyTimer(int64_t lastTick) { lastEnergyTick = lastTick; }
    void SetUserName(std::string name);
    void SetTutorialState(ETutorialState state, bool sendToServer);
    void SetNextFreeChestTime(int64_t time);

    // Questions
    bool HasPerk(EPerkId perk) const { return perks.HasPerk(perk); }
    int GetSkill(ESkillId skill) const { return skills.GetSkillLevel(skill); } // -1: none
    bool HasAnySkill() const;
    bool HasAnyPerk() const { return !perks.perks.empty(); }
    bool HasClaimedReward(ERewardForLevel reward) const;
    bool HasClaimedReward(ERewardForRoom reward) const;
    bool EnergyIsFree() const;
    int GetMaxEnergy() const;
    EChapterId MaxReachedChapter() const; // a record that waits to be shown counts
    bool HasReachedChapter(EChapterId chapter) const { return MaxReachedChapter() >= chapter; }
    int GetRealLevel() const;
    int64_t NextFreeChestTime() const { return nextFreeChestTime; }
    bool IsResolving() const { return isResolving; }

    // With what the hero goes out: InitialPlayerInfo.cpp. None: as he is equipped. A new record each time.
    void GenerateInitialPlayerInfo(EChampionId overrideChamp = EChampionId::None, EItemId overrideGun = {});
    const std::shared_ptr<CInitialPlayerInfo>& GetPlayerInfoForBattle() const { return initialPlayerInfo; }

    // Called by the main menu
    void OnMainMenuLoadEnd();
    void OnMainMenuUnload(); // ends all that is under way in it
    void OnMainMenuDestroy();
    // One level at a time: whoever has shown one calls it again for the next.
    void WasLeveledUp(int lastSeenLevel, int newLevel, std::function<void()> newOnFinish);

    CEvent<> OnServerRefresh; // the menus should redraw
    CEvent<> OnNewPlayer;     // a record was taken as a whole
    CEvent<> OnNameChanged;
    Listeners<int64_t> OnNextFreeChestTimeChanged;

    int scrap = 0; // toward the next crate
    int scrapBoost = 0;
    int lootCrateIndex = 0;
    std::string playerName = "<name unknown>";
    std::string identificationId; // empty: nobody yet
    int playerLevel = 1;
    int exp = 0; // on this level
    ETutorialState tutorialState = ETutorialState::None;
    EPrivacyConsentStatus PrivacyPolicyStatus = EPrivacyConsentStatus::NotDetermined;
    EChurnPredictionState churnPredictionState = EChurnPredictionState::None;
    std::optional<int> battleId; // of the battle that was started last
    int totalGamesPlayed = 0;
    int usedNameChanges = 0;
    float RealMoneySpendedForIaps = 0;
    bool EquipJustGun = false;

    // Times of the server, in Unix seconds
    int64_t lastEnergyTick = 0;
    int64_t freeEnergyUntil = 0;
    int64_t LastUpgradeItemAdTime = 0;
    int UpgradeItemAdsToday = 0;
    int64_t nextQuestsRefresh = 0;
    int64_t luckyWheelEventExpirationTime = 0;
    int64_t luckyWheelEventSeen = 0;
    struct {
        int index = -1;
        int64_t end = 0, stars = 0;
    } luckyWheelEvent; // as the wheel has told it in this run of the app

    std::vector<ERewardForLevel> claimedLevelRewards;
    std::vector<ERewardForRoom> claimedChapterRewards;
    std::vector<EProductId> BoughtDoubleProducts;

    // Filled anew by each record: keep ids, and ask again.
    CLocalInfoChamps champs;
    CLocalInfoItems items;
    CLocalInfoSkills skills;
    CLocalInfoPerks perks;
    CLocalInfoDailyDeals dailyDeals;

    CLocalInfoPlayerProgress playerProgress;
    CPlayerLoadout loadout;
    CPendingUpgrades upgradeOrders;
    CLocalInfoRewards rewardsToClaim;
    CLocalInfoDailyRewards dailyRewards;
    CLocalInfoSpecialOffers specialOffers;
    CLocalInfoRemainingAds remainingAds;
    CLocalInfoQuests quests;
    CLocalInfoHeroLevels heroLevels;
    CLocalInfoCustomFlags customFlags;
    CLocalInfoRateMenu rateUs;
    CLocalInfoCloudSaveMenu cloudSaveMenu;
    CLocalInfoOfferwall offerwall;
    CLocalInfoBattlePass battlePass;
    CLocalInfoArena arena;
    CLocalInfoLastOpenMenu lastOpenMenu;
    CLocalInfoBoosters boosters;
    CLocalInfoTreasureJourney treasureJourney;

private:
    friend CLocalUserInfo& Account();

    void Change(int& value, int to);
    void SetFinal(ECurrencyType currency, int total);
    bool IsConsistent(const CTransportUserInfo& record) const;
    void TakeAlways(const CTransportUserInfo& record);
    void TakeOwned(const CTransportUserInfo& record);
    void OnUserInfoFresh(const CTransportUserInfo& record);
    void ShowOrDefer(const CTransportUserInfo& record);
    bool IsQuiet(bool fromHitResponse, bool hitJustSent) const;
    void CopyFinals();
    void ScheduleRefresh();
    CLocalUserInfoSave ToSave() const;

    // Shows what a record brings, in seven steps: ResolveChanges.cpp
    struct SResolveSteps;
    void ResolveChanges(std::shared_ptr<CTransportUserInfo> record);
    void StopResolving();

    static inline CLocalUserInfo* current = nullptr;

    CTransportActualDynamicData held, finals; // currencies by their rows
    int64_t nextFreeChestTime = 0;

    bool isFresh = true;      // never filled by the server
    bool corruptFlag = false; // not to be trusted
    int records = 0;          // since the app started; only the first one may lead to the shop
    bool isDirty = false;
    float lastCleanup = 0; // game time
    int currencyOutOfSync = 0;
    bool isUnsure = false; // since a request got no answer: the next record tells
    static inline int visit = 0;
    bool isResolving = false;
    std::optional<CPendingRequest> differences; // of currencies, waiting to be shown
    RoutineHandle steps;
    std::shared_ptr<CTransportUserInfo> toResolve; // waits until the menu can show it
    std::weak_ptr<CTransportUserInfo> resolved;    // is shown at this moment
    std::shared_ptr<CInitialPlayerInfo> initialPlayerInfo;
};

CLocalUserInfo& Account(); // the game's one
int64_t ServerNow();       // Unix seconds by the server's clock
