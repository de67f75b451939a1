#include "menus/champions/ChampionRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include <algorithm>

int ChampionRules::LevelCap() { return std::min(Account().playerLevel, highestLevel); }

const SChampionUpgradeCost& ChampionRules::NextLevelCost(EChampionId id) {
    const int level = std::clamp(Account().champs[id] + 1, 1, highestLevel);
    return CConfigGameValues::champions().GetUpgradeConst(id, level);
}

ChampionRules::EUpgrade ChampionRules::CheckUpgrade(EChampionId id) {
    const CLocalUserInfo& account = Account();
    const int level = account.champs[id] + 1;
    const SChampionUpgradeCost& cost = NextLevelCost(id);
    return !account.champs.HasChamp(id)                ? EUpgrade::NotOwned
           : level >= highestLevel                     ? EUpgrade::MaxedOut
           : level >= account.playerLevel              ? EUpgrade::PlayerLevelTooLow
           : account.HolyWater() < cost.holyWaterPrice ? EUpgrade::NotEnoughHolyWater
           : account.Silver() < cost.softCurrencyPrice ? EUpgrade::NotEnoughSilver
                                                       : EUpgrade::Possible;
}

bool ChampionRules::CanPay(const CChampionPrice& price) {
    return price.IsPremium() || (Account().Gold() >= price.hardCurrency && Account().Silver() >= price.softCurrency);
}
