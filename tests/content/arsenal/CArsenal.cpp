/*
 * Equips a hero test battle from four shelves and keeps it going. `choice` holds an index for each
 * shelf: 0 weapon, 1 super item, 2 ability, 3 companion. ReadArgument may set it by name, OnStart
 * turns it into equipment before the battle starts, and Next raises one index and reloads the
 * scene, which `choice` survives because it is static. OnUpdate then refills the super item and
 * replaces enemies.
 */
#include "tests/content/arsenal/CArsenal.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/input/CInput.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/texts/CTranslation.h"
#include "platform/scene/DemoArgument.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include <map>

DESCRIBE(CArsenal::SShelf)
    FIELDS(icon, name)
END

DESCRIBE(CArsenal, CHeroTestBattle)
    FIELDS(shelves)
    HANDLERS(NextWeapon, NextSuperItem, NextAbility, NextCompanion, Use)
END

constexpr float rechargeSeconds = 3, respawnSeconds = 2;

// Keeps the order of GetItems. ReadArgument and OnStart both rely on it, since `choice` stores
// positions in this list.
template <class T> static std::vector<T*> Items() {
    std::vector<T*> found;
    for (CConfigItemBase* item : CResources::GetItems())
        if (auto* one = dynamic_cast<T*>(item))
            found.push_back(one);
    return found;
}

void CArsenal::ReadArgument() {
    std::map<std::string, decltype(choice)> choices; // by the name of the item or ability
    auto addItems = [&choices](size_t shelf, const auto& items) {
        // A new map entry starts with four zeros and gets just its own shelf set. The third super
        // item becomes {0, 2, 0, 0}, so asking for it by name puts the other shelves back to their
        // first entry.
        for (size_t i = 0; i < items.size(); i++)
            choices[EnumName(items[i]->itemId)][shelf] = i;
    };
    addItems(0, Items<CConfigItemWeapon>());
    addItems(1, Items<CConfigItemSuper>());
    addItems(3, Items<CConfigItemMinion>());
    const std::vector<EAbilityId> abilityIds = CResources::GetAllAbilities();
    for (size_t i = 0; i < abilityIds.size(); i++)
        choices[EnumName(abilityIds[i])][2] = i;
    std::vector<std::string> names;
    for (const auto& [name, one] : choices)
        names.push_back(name);
    // If no name matches, the previous choice stays.
    if (auto found = choices.find(DemoArgument::ChooseFrom(names)); found != choices.end())
        choice = found->second;
}

void CArsenal::OnStart() {
    // Must come first: ReadArgument already goes through the items and abilities.
    CResources::ForceInit();
    ReadArgument();
    std::vector<CConfigItemWeapon*> weapons = Items<CConfigItemWeapon>();
    // Next raises the index without limit, and the remainder wraps it round: with 5 weapons, 7
    // selects index 2. The list must not be empty.
    const CConfigItemWeapon& gun = *weapons[choice[0] % weapons.size()];
    weapon = gun.itemId;
    Show(0, gun.icon.Get(), gun.DisplayName());
    std::vector<CConfigItemSuper*> supers = Items<CConfigItemSuper>();
    const CConfigItemSuper& super = *supers[choice[1] % supers.size()];
    superItem = super.itemId;
    Show(1, super.icon.Get(), super.DisplayName());
    std::vector<EAbilityId> abilityIds = CResources::GetAllAbilities();
    // An ability without a configuration leaves `abilities` and its shelf as they are.
    if (CConfigAbility* ability = CResources::GetAbilityConfig(abilityIds[choice[2] % abilityIds.size()])) {
        abilities = {abilityIds[choice[2] % abilityIds.size()]};
        Show(2, ability->GetSprite(1), CTranslation::Instance()->GetText(ability->titleLangKey()));
    }
    std::vector<CConfigItemMinion*> minions = Items<CConfigItemMinion>();
    const CConfigItemMinion& companion = *minions[choice[3] % minions.size()];
    companions = {companion.aiId};
    Show(3, companion.icon.Get(), companion.DisplayName());
    // Comes last, so that the battle starts with the equipment chosen above.
    CHeroTestBattle::OnStart();
}

// `shelves` needs four authored entries in the order of `choice`; the index isn't checked.
void CArsenal::Show(size_t shelf, Sprite* icon, std::string_view name) {
    shelves[shelf].icon->SetSprite(icon);
    shelves[shelf].name->SetText(name);
}

// Simulates the key, so the item is used in the same way as from the keyboard.
void CArsenal::Use() { CInput::SetKeyDown(EInputKey::UseSuperItem); }

void CArsenal::Next(size_t shelf) {
    DemoArgument::Set(""); // from now on, the buttons select
    choice[shelf]++;
    Scenes::Load("arsenal");
}

// Recharges the super item quickly and revives dead enemies where they stood.
void CArsenal::OnUpdate() {
    if (!IsOpen())
        return;
    float now = Time::SinceLevelLoad();
    // While the item is charged, emptySince follows the clock, so it ends up at the moment of use.
    // Used at 10 s, the item is full again just after 13 s.
    if (PlayerInfo->SuperItemCooldown() >= 1)
        emptySince = now;
    else if (now > emptySince + rechargeSeconds)
        PlayerInfo->SetSuperItemCooldown(1);
    // Works likewise: killedSince stops at the first loss, and further deaths don't extend the
    // wait of two seconds.
    if (EnemyManager->enemies.size() >= enemies.size())
        killedSince = now;
    if (now < killedSince + respawnSeconds)
        return;
    killedSince = now; // in a fire they die again at once
    for (const SEnemyPosition& missing : enemies)
        if (std::ranges::none_of(EnemyManager->enemies, [&](auto& enemy) {
                // A place counts as taken if some enemy is less than 3 units away, whatever its
                // kind; at exactly 3 it is free.
                return enemy && Distance(enemy->Position(), missing.position) < 3;
            }))
            Spawn(missing.kind, missing.position);
}
