// CAccount: what changes with time. Energy refills, ad limits are reset, cooldowns end, and new chapters are unlocked.
#include "data/CAccountRules.h"
#include "data/CAdsController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "data/CConfigStaticDailyRewards.h"
#include "server/CAccount.h"
#include "server/Periods.h"
#include <algorithm>

void CAccount::BringUpToDate(int64_t now) {
    const int64_t energyInterval = CAccountRules::GetTimeToNextEnergy(HasPerk(EPerkId::EnergySpeedBoost));
    int64_t& tick = info.lastEnergyTickTime;
    tick = std::min(tick, now); // the clock may have been set back
    const int limit = GetMaxEnergy();
    if (info.energy < limit) {
        // Whole intervals become energy and the rest stays in the tick. With an interval of 600, a
        // tick at 1000 and now 2500, two energy are added and the tick moves to 2200, so 300
        // seconds already count towards the next one.
        int64_t ticks = (now - tick) / energyInterval;
        info.energy = static_cast<int>(std::min<int64_t>(limit, info.energy + ticks));
        tick += ticks * energyInterval;
    }
    // At the limit no time is saved up. Otherwise, energy spent after a long pause would refill at
    // once.
    if (info.energy >= limit)
        tick = now;

    // Decided once before the loop, so that each ad type is reset by the same answer; adsEnd moves
    // on only afterwards.
    const bool isNewDay = ends.Correct(EEndTime::Ads, adsEnd, now, Server::NextDay(now)) <= now;
    for (const auto& [type, ad] : CConfigGameValues::ads().db) {
        CTransportRemainingAd& own = AdOf(type);
        ends.CorrectCooldown(EEndTime::AdPause, own.nextUseTime, now, std::max(ad.delayBetweenAdsInSecs, 0),
                             static_cast<int>(type));
        if (isNewDay)
            own.remainingUsesCount = ad.maxDailyCount;
    }
    if (isNewDay)
        adsEnd = Server::NextDay(now);
    UpdateCooldowns(now);
    UnlockNextChapter();
}

void CAccount::UpdateCooldowns(int64_t now) {
    // A battle can't have ended in the future, so a clock that was set back pulls this time along.
    lastBattleEnd = std::min(lastBattleEnd, now);
    ends.CorrectCooldown(EEndTime::FreeCrate, info.nextFreeChestTime, now, freeCrateCooldown);
    CTransportDailyRewards& days = *info.dailyRewards;
    // If tomorrow's reward was collected while the clock was ahead, the next one is due a day later.
    if (const int64_t tomorrow = Server::NextDay(now); days.nextClaimTime != Server::NextDay(tomorrow))
        ends.Correct(EEndTime::DailyReward, days.nextClaimTime, now, tomorrow);
    // Looks up the reward after the last one claimed. Without such an entry, the claim time stays
    // as it is.
    if (const auto* entry = CConfigGameValues::dailyRewards().GetEntryReward(days.entryRewardClamedId + 1))
        ends.CorrectCooldown(EEndTime::EntryReward, days.nextEntryRewardClaimTime, now, entry->cooldownInSecs);
    for (CTransportBooster& own : info.boosters->boosters)
        if (const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(own.boosterId))
            ends.Correct(EEndTime::Booster, own.expirationTime, now, now + booster->Duration,
                         static_cast<int>(own.boosterId));
}

// Adds an entry without uses for a type not met before; UseAd refuses it until a daily reset gives
// it some. Adding can move the entries, so don't keep the reference across a call for another
// type.
CTransportRemainingAd& CAccount::AdOf(EAdType type) {
    auto& ads = info.remainingAds;
    auto* ad = FindIn(ads, type, &CTransportRemainingAd::adType);
    return ad ? *ad : ads.emplace_back(CTransportRemainingAd{type, 0, 0});
}

// Takes one use and starts the pause before the next. A refusal leaves the count and the pause as
// they were.
bool CAccount::UseAd(EAdType type, int64_t now) {
    CTransportRemainingAd& ad = AdOf(type);
    if (ad.remainingUsesCount == 0 || ad.nextUseTime > now)
        return false;
    if (ad.remainingUsesCount > 0) // negative: unlimited
        ad.remainingUsesCount--;
    ad.nextUseTime = now + std::max(CConfigGameValues::ads()[type]->delayBetweenAdsInSecs, 0);
    return true;
}
