/*
 * Keeps the amounts shown to the player (`held`) apart from the totals reported by the server
 * (`finals`), and copies the second over the first once nothing is pending. Local changes go
 * through Change, which marks the account dirty; responses go through SetFinal; Cleanup then
 * applies what it may and schedules one refresh of the menus. A full record can wait in
 * `toResolve` until the main menu has loaded. Responses that arrive meanwhile are written into
 * that record too, so showing it later doesn't bring back older values.
 */
#include "account/CLocalUserInfo.h"
#include "account/CLocalUserInfoSave.h"
#include "app/CBaseGame.h"
#include "app/IMainMenu.h"
#include "data/CAccountRules.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/TutorialSteps.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECurrencyType.h"
#include "data/records/CConfigItemArmor.h"
#include "net/client/CServerHits.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/Currencies.h"
#include "platform/core/Log.h"
#include "platform/scene/Component.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "run/CInitialPlayerInfo.h"
#include "services/CAnalytics.h"
#include <algorithm>

CLocalUserInfo& Account() {
    Require(CLocalUserInfo::current, "There is no account yet");
    return *CLocalUserInfo::current;
}

int64_t ServerNow() { return Hits().ServerTime.EpochTime(); }

CLocalUserInfo::CLocalUserInfo() : initialPlayerInfo(std::make_shared<CInitialPlayerInfo>()) {
    // The newest account becomes the current one at once, even while an older one still exists.
    current = this;
    ResetCleanup();
    // Looks the account up on each call instead of capturing `this`, so it follows a replacement.
    CConfigItemArmor::armorQualityLevel = [] { return Account().GetSkill(ESkillId::ArmorQuality); };
}

CLocalUserInfo::~CLocalUserInfo() {
    StopResolving();
    // If a newer account has already taken over, the visit counter and the armor callback belong
    // to it and must stay untouched.
    if (current != this)
        return;
    visit++; // invalidates pending requests
    current = nullptr;
    CConfigItemArmor::armorQualityLevel = nullptr;
}

void CLocalUserInfo::Init() {
    Hits().OnCommunicationError.Add(Bind(CBaseGame::Instance(), [this](EErrorState state) { OnError(state); }));
}

// --- Storage ---------------------------------------------------------------------------------------------------------

std::unique_ptr<CLocalUserInfo> CLocalUserInfo::Load() {
    const CLocalUserInfoSave save = CLocalUserInfoSave::Load();
    auto account = std::make_unique<CLocalUserInfo>();
    // Written directly instead of through the setters: loading is not a change, so it must not
    // mark the account dirty or restart the energy timer.
    account->held.hardCurrency = save.Gold;
    account->held.softCurrency = save.Silver;
    account->held.energy = save.Energy;
    account->held.freeSkillPoints = save.SkillPoints;
    account->held.freePerkPoints = save.PerkPoints;
    account->held.holyWater = save.HolyWater;
    account->scrap = save.Scrap;
    account->scrapBoost = save.ScrapBoost;
    account->lootCrateIndex = save.LootCrateIndex;
    account->playerLevel = save.PlayerLevel;
    account->exp = save.Exp;
    account->playerProgress = save.PlayerProgress;
    account->rateUs = save.RateUs;
    account->nextQuestsRefresh = save.NextQuestsRefresh;
    account->quests.areNew = save.Quests.areNew;
    account->cloudSaveMenu = save.CloudSave;
    account->offerwall.LastShowGameCount = save.OfferwallLastShowGameCount;
    account->isFresh = save.IsFresh;
    account->corruptFlag = save.CorruptFlag;
    account->EquipJustGun = save.EquipJustGun;
    account->luckyWheelEventSeen = save.LuckyWheelEventSeen;
    account->identificationId = save.Id;
    account->battlePass.LastSeenTime = save.LastSeenBattlePass;
    account->arena.Trophies = save.ArenaTrophies;
    account->arena.LastSeenSeason = save.LastSeenArenaSeason;
    account->LastUpgradeItemAdTime = save.LastUpgradeItemAdTime;
    account->UpgradeItemAdsToday = save.UpgradeItemAdsToday;
    // Waiting upgrades load themselves; the save record above has no field for them.
    account->upgradeOrders.Load();
    return account;
}

// Designated initializers must follow the declaration order of CLocalUserInfoSave. A value that
// Load restores must also be listed here, otherwise it is lost at the next start.
CLocalUserInfoSave CLocalUserInfo::ToSave() const {
    return {
        .Gold = held.hardCurrency,
        .Silver = held.softCurrency,
        .Energy = held.energy,
        .SkillPoints = held.freeSkillPoints,
        .PerkPoints = held.freePerkPoints,
        .HolyWater = held.holyWater,
        .Scrap = scrap,
        .ScrapBoost = scrapBoost,
        .LootCrateIndex = lootCrateIndex,
        .PlayerLevel = playerLevel,
        .Exp = exp,
        .PlayerProgress = playerProgress,
        .RewardsToClaim = {},
        .RateUs = rateUs,
        .NextQuestsRefresh = nextQuestsRefresh,
        .Quests = {quests.areNew},
        .CloudSave = cloudSaveMenu,
        .OfferwallLastShowGameCount = offerwall.LastShowGameCount,
        .IsFresh = isFresh,
        .CorruptFlag = corruptFlag,
        .EquipJustGun = EquipJustGun,
        .LuckyWheelEventSeen = luckyWheelEventSeen,
        .Id = identificationId,
        .LastSeenBattlePass = battlePass.LastSeenTime,
        .ArenaTrophies = arena.Trophies,
        .LastSeenArenaSeason = arena.LastSeenSeason,
        .LastUpgradeItemAdTime = LastUpgradeItemAdTime,
        .UpgradeItemAdsToday = UpgradeItemAdsToday,
    };
}

void CLocalUserInfo::Save() const { ToSave().Save(); }
void CLocalUserInfo::DeleteSaved() { CLocalUserInfoSave::Delete(); }

// --- Local changes ---------------------------------------------------------------------------------------------------

void CLocalUserInfo::Change(int& value, int to) {
    // Uses |= so that writing an equal value doesn't clear the mark of an earlier change.
    isDirty |= value != to;
    value = to;
}

void CLocalUserInfo::AddGold(int amount, ECurrencyModificationSource source) {
    // With None as the source, the gold is still added but not reported to analytics.
    if (source != ECurrencyModificationSource::None)
        CAnalytics::CurrencyChange(source, ECurrencyType::Gold, amount);
    SetGold(Gold() + amount);
}

// The energy timer only runs below the maximum.
void CLocalUserInfo::SetEnergy(int amount) {
    // Must run before Change, because it compares the old amount with the new one. With a maximum
    // of 20, going from 20 to 15 starts the timer now; going from 15 to 10 keeps the running tick,
    // so the time already waited isn't lost.
    if (Energy() >= GetMaxEnergy() && amount < GetMaxEnergy())
        ResetEnergyTimer(ServerNow());
    Change(held.energy, amount);
}

int CLocalUserInfo::Amount(ECurrencyType currency) const { return held.*CurrencyOf(currency).total; }

void CLocalUserInfo::Add(ECurrencyType currency, int change) {
    // Energy takes the detour through SetEnergy, because spending from a full bar must also
    // restart the timer.
    if (currency == ECurrencyType::Energy)
        return SetEnergy(Energy() + change);
    int& amount = held.*CurrencyOf(currency).total;
    Change(amount, amount + change);
}

void CLocalUserInfo::BuyDoubleProduct(EProductId product) {
    if (!Contains(BoughtDoubleProducts, product))
        BoughtDoubleProducts.push_back(product);
}

void CLocalUserInfo::SetUserName(std::string name) {
    playerName = std::move(name);
    OnNameChanged.Invoke();
}

void CLocalUserInfo::SetTutorialState(ETutorialState state, bool sendToServer) {
    tutorialState = state;
    if (sendToServer)
        Hits().SetTutorialState(state, nullptr, nullptr);
}

void CLocalUserInfo::SetNextFreeChestTime(int64_t time) {
    if (time == nextFreeChestTime)
        return;
    nextFreeChestTime = time;
    OnNextFreeChestTimeChanged(time);
}

// --- Queries ---------------------------------------------------------------------------------------------------------

bool CLocalUserInfo::HasAnySkill() const {
    // The map also holds configured skills that aren't learned, with level -1, so a check for an
    // empty map wouldn't do.
    return std::ranges::any_of(skills.skills, [](const auto& skill) { return skill.value != -1; });
}

bool CLocalUserInfo::HasClaimedReward(ERewardForLevel reward) const { return Contains(claimedLevelRewards, reward); }

bool CLocalUserInfo::HasClaimedReward(ERewardForRoom reward) const { return Contains(claimedChapterRewards, reward); }

bool CLocalUserInfo::EnergyIsFree() const { return ServerNow() < freeEnergyUntil; }

int CLocalUserInfo::GetMaxEnergy() const {
    return CAccountRules::GetMaxEnergy(HasPerk(EPerkId::MoreEnergy1), HasPerk(EPerkId::MoreEnergy2),
                                       battlePass.PremiumEnabled());
}

EChapterId CLocalUserInfo::MaxReachedChapter() const {
    // A waiting record already counts here, although its progress hasn't been shown.
    return toResolve ? std::max(playerProgress.MaxChapter, toResolve->playerProgress.maxUnlockedChapter)
                     : playerProgress.MaxChapter;
}

int CLocalUserInfo::GetRealLevel() const { return toResolve ? std::max(playerLevel, toResolve->level) : playerLevel; }

// --- Other messages of the server ------------------------------------------------------------------------------------

// The response to purchases in a run that was interrupted and not resumed.
void CLocalUserInfo::SetToResolve(const CProcessIngamePurchasesResponse& response) {
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    // While a record waits, the new total goes into it and the shown gold stays, so the difference
    // is still there to be shown with the record.
    if (toResolve)
        toResolve->actualHardCurrency = response.hardCurrency;
    else
        SetGold(response.hardCurrency);
}

void CLocalUserInfo::OnError(EErrorState state) {
    if (!Contains(CConfigStaticBasicValues::whenToDeleteLocalData, state))
        return;
    // Saved immediately, so the mark survives if the app is closed before the next record arrives.
    corruptFlag = true;
    Save();
}

// A record that wasn't shown yet may be older than this level: add the level's rewards.
void CLocalUserInfo::SetLastSeenLevel(int level) {
    Change(held.lastSeenLevel, level);
    // A record that has reached this level already includes its rewards; adding them again would
    // count them twice.
    if (!toResolve || toResolve->lastSeenlevel >= level)
        return;
    constexpr const auto& rewards = CConfigStaticBasicValues::levelUpRewards;
    // The exchange returns the record's old level and stores the new one. From level 4 to 6 this
    // gives 2, so the rewards are added twice, and a repeated call with 6 adds nothing.
    const int levels = level - std::exchange(toResolve->lastSeenlevel, level);
    toResolve->actualHardCurrency += levels * rewards.goldCoinsPerLevelUp;
    toResolve->energy += levels * rewards.energyPerLevelUp;
}

// --- Totals from responses -------------------------------------------------------------------------------------------

void CLocalUserInfo::SetFinalGold(int total) { SetFinal(ECurrencyType::Gold, total); }
void CLocalUserInfo::SetFinalSilver(int total) { SetFinal(ECurrencyType::Silver, total); }
void CLocalUserInfo::SetFinalEnergy(int total) { SetFinal(ECurrencyType::Energy, total); }
void CLocalUserInfo::SetFinalHolyWater(int total) { SetFinal(ECurrencyType::HolyWater, total); }
void CLocalUserInfo::SetFinalLuckyWheelSpins(int total) { SetFinal(ECurrencyType::WheelSpins, total); }

void CLocalUserInfo::SetFinals(const CTransportActualDynamicData& totals) {
    for (const SCurrency& one : Currencies())
        SetFinal(one.id, totals.*one.total);
}

// A record that wasn't shown yet is older than this response.
void CLocalUserInfo::SetFinal(ECurrencyType currency, int total) {
    // Holds pointers to members: `total` selects the field in `held` and `finals`, `account` the
    // matching field in a full record.
    const SCurrency one = CurrencyOf(currency);
    finals.*one.total = total;
    if (toResolve)
        (*toResolve).*one.account = total;
}

void CLocalUserInfo::SetFinalScrap(int total, int nextCrate) {
    scrap = total;
    lootCrateIndex = nextCrate;
    // Scrap doesn't wait in `finals`, so both the waiting record and the one being shown are
    // corrected, otherwise they could set it back. Either may be null. The list holds shared
    // pointers, which keep the records alive during the loop.
    for (const auto& record : {toResolve, shownRecord.lock()})
        if (record) {
            record->scrap = total;
            record->lootCrateIndex = nextCrate;
        }
}

void CLocalUserInfo::SetClaimedRewards(const CTransportRewardsProgress& claimed) {
    claimedLevelRewards = claimed.rewardsForLevel;
    claimedChapterRewards = claimed.rewardsForChapters;
    for (const auto& record : {toResolve, shownRecord.lock()})
        if (record)
            record->progressRewards = claimed;
}

void CLocalUserInfo::ResetCleanup() {
    // The mark is -1 because 0 is a valid total.
    for (const SCurrency& one : Currencies())
        finals.*one.total = -1;
}

void CLocalUserInfo::Cleanup(bool fromHitResponse, bool hitJustSent) {
    if (CanApplyFinals(fromHitResponse, hitJustSent))
        ApplyFinals();
    // Runs even if the totals have to wait: a local change alone can need a refresh.
    ScheduleRefresh();
}

// The response that is being handled still counts as pending.
bool CLocalUserInfo::CanApplyFinals(bool fromHitResponse, bool hitJustSent) const {
    const IMainMenu* menu = IMainMenu::Current();
    // While a request is open, the known totals may lack its effect, and applying them would undo
    // what the player has just seen. In a response, one processing request is allowed, namely this
    // one; after a local change there must be none. A nonzero `currencyOutOfSync` means that
    // `held` contains changes that are still marked as unsettled.
    return !hitJustSent && Hits().HitsInQueue() == 0 && Hits().ProcessingHits() <= (fromHitResponse ? 1 : 0) &&
           currencyOutOfSync == 0 && menu && menu->AnimationsLeft() == 0;
}

void CLocalUserInfo::ApplyFinals() {
    // A total of -1 never differs. Gold and silver must match exactly, while energy may be off by
    // one: 19 against 20 passes, 18 against 20 is reported.
    auto differs = [](int held, int total, int by) { return total >= 0 && std::abs(total - held) >= by; };
    // A record that waits to be shown has newer totals, one that is being shown may have older ones.
    const bool isExpected = hasUnansweredRequest || toResolve || isResolving;
    if (!isExpected && (differs(Gold(), finals.hardCurrency, 1) || differs(Silver(), finals.softCurrency, 1) ||
                        differs(Energy(), finals.energy, 2)))
        Log::Error(Format("Nekonzistentné data - prosím zadaj tiket\nGold: {0}/{1}\nSilver: {2}/{3}\nEnergy: {4}/{5}",
                          Gold(), finals.hardCurrency, Silver(), finals.softCurrency, Energy(), finals.energy));
    // The server's totals win even after a reported mismatch. Currencies without a total keep
    // their amount.
    for (const SCurrency& one : Currencies())
        if (const int total = finals.*one.total; total >= 0)
            Change(held.*one.total, total);
    // Each total is applied once; if it stayed, a later Cleanup would overwrite newer local
    // changes with it.
    ResetCleanup();
}

void CLocalUserInfo::OnUnanswered() {
    // The request may have changed the amounts after these totals were made. The flag below keeps
    // the next difference from being logged as an error.
    ResetCleanup();
    hasUnansweredRequest = true;
}

void CLocalUserInfo::OnMissingRecord() {
    hasUnansweredRequest = true;
    // Passing true tolerates one request that still counts as processing.
    Cleanup(true, false);
}

void CLocalUserInfo::SetCurrencyOutOfSync(bool isOutOfSync) {
    // A counter rather than a flag, because requests overlap: after two marks and one release, the
    // totals must still wait.
    currencyOutOfSync += isOutOfSync ? 1 : -1;
    if (currencyOutOfSync >= 0)
        return;
    Log::Warning("Currency out of sync: " + ToText(currencyOutOfSync));
    // CanApplyFinals needs exactly 0, so a negative count would hold back the totals until enough
    // new marks came in.
    currencyOutOfSync = 0;
}

// Combines several changes into one refresh.
void CLocalUserInfo::ScheduleRefresh() {
    constexpr float delay = 0.02f;
    IMainMenu* menu = IMainMenu::Current();
    // A change within the delay needs no routine of its own. If one starts at 10.00, a call at
    // 10.01 returns here, and the refresh at about 10.02 covers both.
    if (!isDirty || !menu || rewardsToClaim.claimingInProgress() || Time::SinceStart() <= lastCleanup + delay)
        return;
    lastCleanup = Time::SinceStart();
    // The account is passed as a parameter, not captured: a coroutine copies its parameters into
    // its own frame, while captures would die with this temporary lambda at the end of the
    // statement.
    menu->Root().StartRoutine([](CLocalUserInfo* account) -> Routine {
        co_await Seconds(delay);
        // The account may have been replaced or destroyed during the wait, so the pointer is
        // compared before it is used.
        if (current == account)
            account->OnServerRefresh.Invoke();
    }(this));
}

// --- Main menu -------------------------------------------------------------------------------------------------------

void CLocalUserInfo::OnMainMenuLoadEnd() {
    IMainMenu* menu = IMainMenu::Current();
    if (!menu)
        return;
    menu->PreloadModels(playerProgress.MaxChapter);
    // A record is already being shown, and a second run must not start beside it.
    if (isResolving)
        return;
    // Input is released here only if there is nothing to show.
    if (!toResolve)
        return menu->ReleaseInput();
    if (!HasCompleted(tutorialState, ETutorialState::MenuEquipPhaseCompleted))
        menu->BlockInput(); // the player can't leave before the first crate is shown
    ResolveChanges(toResolve);
}

void CLocalUserInfo::OnMainMenuUnload() {
    // Upgrades and equipment are sent first, while this visit is still the current one.
    upgradeOrders.Send();
    loadout.SendToServer(); // he may leave while he is changing his equipment
    StopResolving();
    rewardsToClaim.OnMainMenuUnload();
    // Open requests belong to the visit that ends here and no longer count, so the next visit
    // starts from zero instead of waiting for their release.
    currencyOutOfSync = 0;
    visit++;
}

void CLocalUserInfo::OnMainMenuDestroy() {
    OnMainMenuUnload();
    // Unloading alone keeps these listeners; they are removed only when the menu is destroyed.
    OnServerRefresh.RemoveAllListeners();
}
