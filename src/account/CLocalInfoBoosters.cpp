/*
 * Tracks how many boosters of each kind the player owns and until when they run, and turns the
 * running ones into bonus shares. Server records fill `boosters`, while AddBooster, UseOwned and
 * Activate change it locally. GetShare passes the running ids and the count of bought battle
 * passes to CAccountRules. Owning and running are separate values of one entry, and changing one
 * here leaves the other alone.
 */
#include "account/CLocalInfoBoosters.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBoosters.h"
#include "net/records/CTransportBoosters.h"
#include "run/CInitialPlayerInfo.h"

bool CLocalInfoBoosters::CLocalInfoBooster::IsActivated() const { return ServerNow() < ExpirationTime; }

float CLocalInfoBoosters::BattlePassTotalPercentage() const {
    return CAccountRules::GetBattlePassShare(Account().battlePass.PurchasedCount);
}

float CLocalInfoBoosters::GetShare(EBoosterEffectType effect) const {
    std::vector<EBoosterId> running;
    for (const auto& [id, own] : boosters)
        if (own.IsActivated())
            running.push_back(id);
    return CAccountRules::GetBoosterShare(effect, Account().battlePass.PurchasedCount, running);
}

void CLocalInfoBoosters::Replace(const std::optional<CTransportBoosters>& data) {
    boosters.Clear();
    if (!data)
        return;
    if (data->freeBooster)
        ReplaceFreeBooster(*data->freeBooster);
    for (const CTransportBooster& booster : data->boosters)
        Replace(booster);
}

void CLocalInfoBoosters::Replace(const CTransportBooster& data) {
    // Drops an entry with the same id first, so that the new record wins.
    boosters.Remove(data.boosterId);
    boosters.Add(data.boosterId, {data.boosterId, data.ownedCount, data.expirationTime});
}

void CLocalInfoBoosters::ReplaceFreeBooster(const CTransportFreeBooster& data) {
    FreeBooster = data.boosterId;
    FreeClaimed = data.isClaimed;
}

void CLocalInfoBoosters::AddBooster(EBoosterId booster, bool respectLimit) {
    CLocalInfoBooster* own = boosters.Find(booster);
    if (!own)
        boosters.Add(booster, {booster, 1});
    else if (respectLimit && own->OwnedCount > 1)
        Explain("General.Boosters.LimitReached");
    else
        own->OwnedCount++;
}

void CLocalInfoBoosters::UseOwned(EBoosterId id) {
    CLocalInfoBooster* own = boosters.Find(id);
    Require(own && own->OwnedCount > 0, "Attempting to use nonexistent booster");
    own->OwnedCount--;
}

// Doesn't lower OwnedCount; UseOwned does that.
void CLocalInfoBoosters::Activate(EBoosterId id) {
    const CBoosterItem* booster = CConfigGameValues::boosters().GetBooster(id);
    Require(booster, "There is no such booster");
    CLocalInfoBooster* own = boosters.Find(id);
    // A booster can run without being owned: the new entry has count 0 and expiration -1, so it
    // counts as not active.
    if (!own)
        own = &boosters.Add(id, {id});
    Require(!own->IsActivated(), "Attempting to activate already active booster");
    // At server time 1000 a Duration of 600 gives 1600: the booster runs through 1599 and is over
    // at 1600.
    own->ExpirationTime = ServerNow() + booster->Duration;
}

void CLocalInfoBoosters::ApplyBonusesToPlayerInfo(CInitialPlayerInfo& info) const {
    // Starting empty keeps a second call from listing the bonuses twice.
    info.boosters.clear();
    for (EBoosterEffectType effect :
         {EBoosterEffectType::SoftCurrencyBonus, EBoosterEffectType::ScrapBonus, EBoosterEffectType::XpBonus})
        if (const float share = GetShare(effect); share > 0)
            info.boosters.push_back({effect, share});
}
