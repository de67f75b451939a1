/*
 * Derives a loadout from one number, the last random seed, and writes it into the authored preset.
 * The number selects a weapon, a super item, a companion and a champion; the list of abilities
 * then follows from the companion and the champion. The result is printed as one line.
 */
#include "tests/content/bot/CRandomLoadout.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include <cstdio>

DESCRIBE(CRandomLoadout, CExtendedBehaviour)
    FIELDS(loadout)
END

template <class T> static const T& Item(size_t number) {
    // Needs at least one item of type T, because the modulo divides by their number.
    std::vector<const T*> found;
    for (const CConfigItemBase* item : CResources::GetItems())
        if (auto* one = dynamic_cast<const T*>(item))
            found.push_back(one);
    return *found[number % found.size()];
}

void CRandomLoadout::OnCreate() {
    constexpr size_t kinds = 5; // number of weapons in a row that are of the same kind
    CResources::ForceInit();
    size_t number = Random::LastSeed();
    CInitialPlayerInfo& info = loadout->overridePlayerInfo;

    // Steps five weapons per seed: seeds 0, 1 and 2 ask for 0, 5 and 10, wrapped by the number of
    // weapons.
    const auto& gun = Item<CConfigItemWeapon>(number * kinds);
    float pace = gun.attackSpeed / info.attackSpeed.baseValue;
    // The attack speed becomes the gun's own, and damage changes by the same ratio: with a base of
    // 2, a gun with 3 gives a pace of 1.5, and damage 10 becomes 15.
    info.attackSpeed.baseValue *= pace;
    info.damage.baseValue *= pace;
    info.weapons = {{gun.maxAmmo, gun.itemId, gun.reloadDuration}};

    info.superItem = {Item<CConfigItemSuper>(number).itemId, 1};

    const auto& friendly = Item<CConfigItemMinion>(number);
    info.minions = {{friendly.aiId,
                     {friendly.moveSpeed, 1},
                     {friendly.attackSpeedInSecs, 1},
                     {friendly.GetDamageByLevel(5), 1},
                     0}};
    info.abilities = {EAbilityId::MinionMultishot};
    if (friendly.ability != EAbilityId::None)
        info.abilities.push_back(friendly.ability);

    auto champions = EnumValues<EChampionId>();
    // Counts back from the last champion: seed 0 takes the last, seed 13 the fourth from the end.
    // The enum needs at least ten values.
    info.championId = champions[champions.size() - 1 - number % 10];
    if (auto* champion = CConfigGameValues::champions()[info.championId];
        champion && champion->Ability != EAbilityId::None)
        info.abilities.push_back(champion->Ability);
    std::puts(Format("{0} with {1}, {2} and {3}", EnumName(info.championId), EnumName(gun.itemId),
                     EnumName(info.superItem.id), EnumName(friendly.aiId))
                  .c_str());
}
