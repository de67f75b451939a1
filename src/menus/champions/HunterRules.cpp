/*
 * Works out a champion's level cap, the cost of his next level, whether he can be upgraded and
 * whether a price can be paid, reading the account afresh on each call.
 */
#include "menus/champions/HunterRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include <algorithm>

int HunterRules::LevelCap() { return std::min(Account().playerLevel, highestLevel); }

const SChampionUpgradeCost& HunterRules::NextLevelCost(EChampionId id) {
    // Keeps the lookup within 1 to highestLevel, since CheckUpgrade asks for the cost before it
    // knows whether the champion is owned.
    const int level = std::clamp(Account().champs[id] + 1, 1, highestLevel);
    return CConfigGameValues::champions().GetUpgradeConst(id, level);
}

HunterRules::EUpgrade HunterRules::CheckUpgrade(EChampionId id) {
    const CLocalUserInfo& account = Account();
    const int level = account.champs[id] + 1;
    const SChampionUpgradeCost& cost = NextLevelCost(id);
    // The first match wins, so ownership and level limits come before prices. Possible is returned
    // only when no obstacle is left.
    return !account.champs.HasChamp(id)                ? EUpgrade::NotOwned
           : level >= highestLevel                     ? EUpgrade::MaxedOut
           : level >= account.playerLevel              ? EUpgrade::PlayerLevelTooLow
           : account.HolyWater() < cost.holyWaterPrice ? EUpgrade::NotEnoughHolyWater
           : account.Silver() < cost.softCurrencyPrice ? EUpgrade::NotEnoughSilver
                                                       : EUpgrade::Possible;
}

bool HunterRules::CanPay(const CChampionPrice& price) {
    return price.IsPremium() || (Account().Gold() >= price.hardCurrency && Account().Silver() >= price.softCurrency);
}
