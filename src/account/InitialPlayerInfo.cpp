// Creates the data for the hero of the next run.
#include "account/CLocalUserInfo.h"
#include "data/ids/EItemId.h"
#include "run/CInitialPlayerInfo.h"

// A null lookup result gives a default-constructed SSuperItem, so the caller can assign the result
// without a check.
static CInitialPlayerInfo::SSuperItem SuperItemOf(const CLocalUserInfo& account) {
    const auto* own = account.items[account.loadout[EEquipmentSlotId::SuperItem]];
    return own ? CInitialPlayerInfo::SSuperItem{own->Id, own->Level} : CInitialPlayerInfo::SSuperItem();
}

void CLocalUserInfo::GenerateInitialPlayerInfo(EChampionId overrideChamp, EItemId overrideGun) {
    auto info = std::make_shared<CInitialPlayerInfo>();
    info->championId = loadout.Champ;
    info->weapons = {CInventoryPlayerWeapon(10, EItemId::Weapon_Mp5, 3)}; // default weapon
    info->chapter = playerProgress.selectedChapter;
    info->moveSpeed = info->attackSpeed = info->health = info->damage = {0, 1};
    info->scrapBoost = scrapBoost;
    // Without a battle id the info gets 0, so code that reads it never sees an empty optional.
    info->battleId = battleId.value_or(0);
    info->superItem = SuperItemOf(*this);
    info->gamesPlayedInChapter = info->totalGamesPlayed = totalGamesPlayed;
    info->arenaEvent = EArenaEvent::Standard;
    info->hasBattlePass = battlePass.PremiumEnabled();

    // The assignments above must come first, or they would overwrite what these calls write into
    // the same object. The two overrides reach the loadout alone.
    loadout.ApplyStatsToPlayerInfo(*info, overrideChamp, overrideGun);
    skills.ApplyStatsToPlayerInfo(*info);
    champs.ApplyHealthBonusToPlayerInfo(*info);
    boosters.ApplyBonusesToPlayerInfo(*info);
    // Stored last, so initialPlayerInfo keeps its previous value until the new one is complete.
    initialPlayerInfo = std::move(info);
}
