/*
 * Answers questions about upgrading and buying champions from the current account and the
 * configured prices, without changing either. CheckUpgrade returns the first obstacle it finds,
 * and TextKey turns that into a message key.
 */
#include "menus/champions/ChampionRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include <algorithm>

using ERefusal = ChampionRules::ERefusal;

int ChampionRules::LevelCap() { return std::min(Account().playerLevel, highestLevel); }

const SChampionUpgradeCost& ChampionRules::NextLevelCost(EChampionId id) {
    // Stored levels count from 0, so adding 1 gives the current level. The clamp keeps the lookup
    // within 1 to highestLevel, even for a champion who isn't owned or is at the top.
    const int level = std::clamp(Account().champs[id] + 1, 1, highestLevel);
    return CConfigGameValues::champions().GetUpgradeConst(id, level);
}

ERefusal ChampionRules::CheckUpgrade(EChampionId id) {
    const CLocalUserInfo& account = Account();
    const int level = account.champs[id] + 1;
    const SChampionUpgradeCost& cost = NextLevelCost(id);
    // The order decides which reason is given. With stored level 4 and player level 5, level is 5
    // and the result is PlayerLevelTooLow, even if silver is missing too; with player level 6 the
    // prices are checked next.
    return !account.champs.HasChamp(id)                ? ERefusal::NotOwned
           : level >= highestLevel                     ? ERefusal::MaxedOut
           : level >= account.playerLevel              ? ERefusal::PlayerLevelTooLow
           : account.HolyWater() < cost.holyWaterPrice ? ERefusal::NotEnoughHolyWater
           : account.Silver() < cost.softCurrencyPrice ? ERefusal::NotEnoughSilver
                                                       : ERefusal::None;
}

const char* ChampionRules::TextKey(ERefusal refusal) {
    switch (refusal) {
    case ERefusal::None:
    case ERefusal::NotOwned:
    case ERefusal::PlayerLevelTooLow: // has a tooltip of its own
        return "";
    case ERefusal::MaxedOut:
        return "Menu.ChampionDetail.Upgrade.MaxedOut";
    case ERefusal::NotEnoughHolyWater:
        return "Menu.ChampionDetail.Upgrade.NotEnoughHolyWater";
    case ERefusal::NotEnoughSilver:
        return "Menu.ChampionDetail.Upgrade.NotEnoughSilver";
    }
    return "";
}

bool ChampionRules::CanPay(const CChampionPrice& price) {
    // A premium price passes without a look at the balances. Otherwise gold and silver must both
    // suffice; an exact match is enough.
    return price.IsPremium() || (Account().Gold() >= price.hardCurrency && Account().Silver() >= price.softCurrency);
}
