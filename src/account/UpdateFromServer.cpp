// Applies a full record of the server to the account.
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/IMainMenu.h"
#include "data/ids/EChapterId.h"
#include "net/records/CTransportUserInfo.h"
#include "net/records/Currencies.h"
#include "platform/core/Log.h"
#include "services/CAnalytics.h"
#include <utility>

// Brings the local account in line with a record from the server and then passes the record on for
// display. Fields that need no comparison are copied first. IsConsistent then decides between two
// ways: a matching record updates what the account owns, while a fresh, corrupt or contradicting
// account is overwritten by OnUserInfoFresh. Both ways end in ShowOrDefer, which resolves the
// record at once in the main menu or keeps it for later. UpdateAlways has to come first, because
// the overwriting way reads the custom flags it stores.
void CLocalUserInfo::OnUserInfo(const CTransportUserInfo& record) {
    records++;
    UpdateAlways(record);
    if (corruptFlag || isFresh || !IsConsistent(record)) {
        // Must be asked before OnUserInfoFresh, whose UpdateOwned overwrites identificationId and
        // so would hide a change of player.
        if (corruptFlag || identificationId != record.identificationId)
            OnNewPlayer.Invoke();
        return OnUserInfoFresh(record);
    }
    UpdateOwned(record);
    PrivacyPolicyStatus = record.privacyPolicyStatus;
    rewardsToClaim.Replace(record.rewards, false);
    ShowOrDefer(record);

    CAnalytics::SetUserPropertyLevel(record.level);
    CAnalytics::SetUserPropertyHardCurrency(record.actualHardCurrency);
    CAnalytics::SetUserPropertySoftCurrency(record.actualSoftCurrency);
    CAnalytics::SetUserPropertyMaxChapter(record.playerProgress.maxUnlockedChapter);
    CAnalytics::SetUserPropertyCompletedRoomsInChapter(record.playerProgress.completedRoomsInChapter);
    CAnalytics::SetUserId(record.identificationId);
}

void CLocalUserInfo::UpdateAlways(const CTransportUserInfo& record) {
    BoughtDoubleProducts = record.purchaseOffersWithDoubleReward;
    RealMoneySpendedForIaps = record.realMoneySpendedForIaps;
    // The exchange stores the new time and returns the old one. With 100 stored and 200 in the
    // record, the wheel event is dropped; the next record with 200 keeps it.
    if (std::exchange(luckyWheelEventExpirationTime, record.luckyWheelEventExpirationTime) !=
        record.luckyWheelEventExpirationTime)
        luckyWheelEvent = {};
    battlePass.Replace(record.battlePass);
    arena.Replace(record.arenaInfo);
    churnPredictionState = record.churnPredictionState;
    totalGamesPlayed = record.playedGamesCount;
    usedNameChanges = record.usedNameChanges;
    heroLevels.Replace(record.chapters);
    specialOffers.Replace(record.avalibleSpecialOffers);
    SetNextFreeChestTime(record.nextFreeChestTime);
    remainingAds.Replace(record.remainingAds);
    quests.Replace(record.quests);
    // Currencies in the status bar are skipped, so their totals don't jump here; OnUserInfoFresh
    // copies them all.
    for (const SCurrency& one : Currencies())
        if (!IsInStatusBar(one.id))
            held.*one.total = record.*one.account;
    dailyRewards.Replace(record.dailyRewards);
    if (playerName != record.name)
        SetUserName(record.name);
    boosters.Replace(record.boosters);
    customFlags.Replace(record.customPlayerData);
    offerwall.Replace(record.offerwall);
    treasureJourney.Replace(record.treasureJourney);
}

void CLocalUserInfo::UpdateOwned(const CTransportUserInfo& record) {
    held.freeSkillPoints = record.freeSkillPoints;
    held.freePerkPoints = record.freePerkPoints;
    freeEnergyUntil = record.energyIsFreeUntilTime;
    identificationId = record.identificationId;
    tutorialState = record.tutorialState;
    scrapBoost = record.scrapBoost;
    // Scrap only goes down here: with 120 held, a record of 20 is taken along with its crate
    // index, but one of 150 changes neither.
    if (record.scrap < scrap) { // a crate was paid, but its response got lost: the server would refuse another one
        scrap = record.scrap;
        lootCrateIndex = record.lootCrateIndex;
    }
    champs = CLocalInfoChamps(record.champions);
    dailyDeals = CLocalInfoDailyDeals(record.dailyDeals);
    items = CLocalInfoItems(record.items);
    skills = CLocalInfoSkills(record.skills);
    loadout.Replace(record.inventorySlots, record.selectedChampion);
    perks = {};
    for (const STransportPerk& perk : record.perks)
        perks.Add(perk.id);
    // Has to follow the rebuilding of the list, since the reset above would wipe whatever is added
    // for waiting orders.
    upgradeOrders.AddWaitingPerks(perks);
    lastEnergyTick = record.lastEnergyTickTime;
    held.lastSeenLevel = record.lastSeenlevel;
}

// The server may be ahead of what was shown to the player, but never behind.
bool CLocalUserInfo::IsConsistent(const CTransportUserInfo& record) const {
    // The first difference wins, and an empty local ID counts as one. XP is compared only at equal
    // levels: from level 5 with 40 XP, a record of level 6 with 0 XP passes, but level 5 with 30
    // XP fails.
    const char* difference = identificationId.empty() || identificationId != record.identificationId ? "Player ID"
                             : record.level < playerLevel                                            ? "Player level"
                             : record.level == playerLevel && record.xpOnCurrentLevel < exp          ? "XP"
                             : !playerProgress.IsConsistent(record.playerProgress)                   ? "Player progress"
                                                                                                     : nullptr;
    if (difference)
        Log::Warning(std::string("User info inconsistent with server: ") + difference);
    return !difference;
}

void CLocalUserInfo::OnUserInfoFresh(const CTransportUserInfo& record) {
    StopResolving(); // its currency changes refer to the old account
    corruptFlag = false;
    luckyWheelEvent = {}; // may belong to another player
    for (const SCurrency& one : Currencies())
        held.*one.total = record.*one.account;
    // Set directly, because the scrap step in UpdateOwned accepts only lower values and would
    // ignore a record of 50 when 0 is held.
    scrap = record.scrap;
    lootCrateIndex = record.lootCrateIndex;
    arena.Trophies = record.trophies;
    UpdateOwned(record);
    // The flag read below already comes from this record, as UpdateAlways replaced customFlags
    // earlier in the same call.
    if (record.playerProgress.maxUnlockedChapter == EChapterId::None)
        playerProgress = {};
    else
        playerProgress.Replace(record.playerProgress, customFlags[ECustomPlayerData::ChapterTootipSeen]);
    rewardsToClaim.Replace(record.rewards, true);
    // The next record's IsConsistent measures against this level and XP.
    playerLevel = record.level;
    exp = record.xpOnCurrentLevel;
    claimedLevelRewards = record.progressRewards.rewardsForLevel;
    claimedChapterRewards = record.progressRewards.rewardsForChapters;
    isFresh = false;
    ShowOrDefer(record);
}

void CLocalUserInfo::ShowOrDefer(const CTransportUserInfo& record) {
    ResetCleanup();
    hasUnansweredRequest = false;
    if (IMainMenu::Current())
        GenerateInitialPlayerInfo(); // open pages show its values when they refresh
    isDirty = true;
    Cleanup(true, false);
    isDirty = false;
    // Copied because the record is only borrowed from the caller, while a deferred one has to
    // outlive this call.
    auto copy = std::make_shared<CTransportUserInfo>(record);
    if (IMainMenu::Current() && !isResolving) {
        // Drops a record still waiting from before, so that older values aren't resolved after
        // this one. The other branch replaces it likewise: only the latest record ever waits.
        toResolve = nullptr;
        ResolveChanges(std::move(copy));
    } else {
        toResolve = std::move(copy);
    }
    upgradeOrders.OnRecord(record);
}
