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
struct CTransportRewardsProgress;
struct CTransportUserInfo;
enum class ECurrencyType : int32_t;
enum class EItemId : int32_t;

// The account as it was last shown to the player. The server has the authoritative values: code that shows a gain also
// writes it here, and the next full record (CTransportUserInfo) shows whatever is still missing, step by step.
//
// A CPendingRequest marks changes made here before the server has responded. The totals in a response are applied as
// soon as nothing else is pending:
//     account.SetFinalGold(response.hardCurrency);
class CLocalUserInfo {
public:
    CLocalUserInfo();
    ~CLocalUserInfo();
    CLocalUserInfo(const CLocalUserInfo&) = delete;

    static std::unique_ptr<CLocalUserInfo> Load(); // from this device
    void Init();                                   // call when the game's root is connected to CServerHits
    void Save() const;
    static void DeleteSaved();

    // From the server
    void OnUserInfo(const CTransportUserInfo& record);
    void OnError(EErrorState state); // after some errors, the next record replaces the local copy
    void SetToResolve(const CProcessIngamePurchasesResponse& response);
    void ReplaceRewardsToClaim(const std::optional<CTransportReward>& reward, bool resetCompletely) {
        rewardsToClaim.Replace(reward, resetCompletely);
    }

    // Changes to these values refresh the menus at the next Cleanup.
    int Gold() const { return held.hardCurrency; }
    int Silver() const { return held.softCurrency; }
    int Energy() const { return held.energy; }
    int HolyWater() const { return held.holyWater; }
    int LuckyWheelRemainingSpins() const { return held.luckyWheelSpins; }
    int FreeSkillPoints() const { return held.freeSkillPoints; }
    int FreePerkPoints() const { return held.freePerkPoints; }
    int LastSeenLevel() const { return held.lastSeenLevel; } // the last level whose level-up was shown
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
    void AddGold(int amount, ECurrencyModificationSource source); // during a run

    // Totals from a response. Applied when nothing is pending; -1: none.
    void SetFinalGold(int total);
    void SetFinalSilver(int total);
    void SetFinalEnergy(int total);
    void SetFinalHolyWater(int total);
    void SetFinalLuckyWheelSpins(int total);
    void SetFinals(const CTransportActualDynamicData& totals);
    void SetFinalScrap(int total, int nextCrate); // applied immediately
    void SetClaimedRewards(const CTransportRewardsProgress& claimed);
    void ResetCleanup();
    // Applies the totals and refreshes the menus. The totals wait while a request is pending, while the main menu is
    // animating a currency, and outside of the main menu. Call it with (true, false) in a response, (false, false)
    // after a local change, (false, true) right after sending a request.
    void Cleanup(bool fromHitResponse, bool hitJustSent);
    void SetCurrencyOutOfSync(bool isOutOfSync); // increments or decrements a counter; called by CPendingRequest
    // number of visits to the main menu; requests of an earlier visit no longer count
    static int Visit() { return visit; }
    // A request got no response, so the server may have executed it or not. Drops the known totals.
    void OnUnanswered();
    void OnMissingRecord(); // the known totals stay, because the request for a record changes nothing

    // Simple setters
    void BuyDoubleProduct(EProductId product); // its double reward is used up
    void SetBattleId(int id) { battleId = id; }
    void SetChurnPredictState(EChurnPredictionState state) { churnPredictionState = state; }
    void SetUsedNameChanges(int count) { usedNameChanges = count; }
    void ResetEnergyTimer(int64_t lastTick) { lastEnergyTick = lastTick; }
    void SetUserName(std::string name);
    void SetTutorialState(ETutorialState state, bool sendToServer);
    void SetNextFreeChestTime(int64_t time);

    // Queries
    bool HasPerk(EPerkId perk) const { return perks.HasPerk(perk); }
    int GetSkill(ESkillId skill) const { return skills.GetSkillLevel(skill); } // -1: none
    bool HasAnySkill() const;
    bool HasAnyPerk() const { return !perks.perks.empty(); }
    bool HasClaimedReward(ERewardForLevel reward) const;
    bool HasClaimedReward(ERewardForRoom reward) const;
    bool EnergyIsFree() const;
    int GetMaxEnergy() const;
    EChapterId MaxReachedChapter() const; // including a record that hasn't been shown yet
    bool HasReachedChapter(EChapterId chapter) const { return MaxReachedChapter() >= chapter; }
    int GetRealLevel() const;
    int64_t NextFreeChestTime() const { return nextFreeChestTime; }
    bool IsResolving() const { return isResolving; }

    // Creates the data for the hero of the next run (InitialPlayerInfo.cpp). None: the equipped champion or weapon.
    void GenerateInitialPlayerInfo(EChampionId overrideChamp = EChampionId::None, EItemId overrideGun = {});
    const std::shared_ptr<CInitialPlayerInfo>& GetPlayerInfoForBattle() const { return initialPlayerInfo; }

    // Called by the main menu
    void OnMainMenuLoadEnd();
    void OnMainMenuUnload(); // sends waiting upgrades and equipment, and stops what was running in it
    void OnMainMenuDestroy();
    // Shows one level-up. The level-up menu calls it again for the next level.
    void WasLeveledUp(int lastSeenLevel, int newLevel, std::function<void()> newOnFinish);

    CEvent<> OnServerRefresh; // the menus must refresh
    CEvent<> OnNewPlayer;     // another account has replaced this one, or its local copy was damaged
    CEvent<> OnNameChanged;
    Listeners<int64_t> OnNextFreeChestTimeChanged;

    int scrap = 0; // collected for the next crate
    int scrapBoost = 0;
    int lootCrateIndex = 0;
    std::string playerName = "<name unknown>";
    std::string identificationId; // empty: no account yet
    int playerLevel = 1;
    int exp = 0; // on the current level
    ETutorialState tutorialState = ETutorialState::None;
    EPrivacyConsentStatus PrivacyPolicyStatus = EPrivacyConsentStatus::NotDetermined;
    EChurnPredictionState churnPredictionState = EChurnPredictionState::None;
    std::optional<int> battleId; // of the last started battle
    int totalGamesPlayed = 0;
    int usedNameChanges = 0;
    float RealMoneySpendedForIaps = 0;
    bool EquipJustGun = false;

    // Server times in Unix seconds
    int64_t lastEnergyTick = 0;
    int64_t freeEnergyUntil = 0;
    int64_t LastUpgradeItemAdTime = 0;
    int UpgradeItemAdsToday = 0;
    int64_t nextQuestsRefresh = 0;
    int64_t luckyWheelEventExpirationTime = 0;
    int64_t luckyWheelEventSeen = 0;
    struct {
        int index = -1;
        int64_t stars = 0;
    } luckyWheelEvent; // as the wheel last reported it in this session; index -1: not yet

    std::vector<ERewardForLevel> claimedLevelRewards;
    std::vector<ERewardForRoom> claimedChapterRewards;
    std::vector<EProductId> BoughtDoubleProducts;

    // Replaced with each record: store ids, not pointers.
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
    bool CanApplyFinals(bool fromHitResponse, bool hitJustSent) const;
    void ApplyFinals();
    void ScheduleRefresh();
    CLocalUserInfoSave ToSave() const;

    // Applies a record: UpdateFromServer.cpp
    bool IsConsistent(const CTransportUserInfo& record) const;
    void UpdateAlways(const CTransportUserInfo& record);
    void UpdateOwned(const CTransportUserInfo& record);
    void OnUserInfoFresh(const CTransportUserInfo& record);
    void ShowOrDefer(const CTransportUserInfo& record);

    // Shows the differences to a record in seven steps: ShowChanges.cpp
    struct SResolveSteps;
    void ResolveChanges(std::shared_ptr<CTransportUserInfo> record);
    void StopResolving();

    static inline CLocalUserInfo* current = nullptr;

    CTransportActualDynamicData held, finals; // currencies, see Currencies.h
    int64_t nextFreeChestTime = 0;

    bool isFresh = true;      // never received a record
    bool corruptFlag = false; // the stored data must not be trusted
    int records = 0;          // since the app started; only the first one may open the shop
    bool isDirty = false;
    double lastCleanup = 0; // game time
    int currencyOutOfSync = 0;
    bool hasUnansweredRequest = false; // until the next record
    static inline int visit = 0;
    bool isResolving = false;
    std::optional<CPendingRequest> differences; // marks currency changes that haven't been shown yet
    RoutineHandle steps;
    std::shared_ptr<CTransportUserInfo> toResolve; // a record that waits for the main menu
    std::weak_ptr<CTransportUserInfo> shownRecord; // the record that is being shown
    std::shared_ptr<CInitialPlayerInfo> initialPlayerInfo;
};

CLocalUserInfo& Account(); // the current account
int64_t ServerNow();       // the server's clock in Unix seconds
