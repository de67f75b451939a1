/*
 * Gives the main menu buttons for money, levels, outfits, menus, particles and finished runs. The
 * object survives scene changes, so actions that need the main menu first check that it exists.
 * Money, levels and runs go through the demo server's account, and the menu is then updated by
 * hand or by a fetch. Outfits are set directly in the local loadout.
 */
#include "tests/content/menu/CMenuCheats.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigStaticProfile.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/maths/Random.h"
#include "platform/scene/Scenes.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"
#include "ui/screens/CTrayIconBar.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CMenuCheats, CExtendedBehaviour)
    HANDLERS(Open, button_Gain, button_Level, button_Equip, button_Run, button_Open, button_ShowItems)
END

void CMenuCheats::OnStart() { Scenes::Keep(GetObject()); }

void CMenuCheats::Open() {
    // The callback may adjust the account; here it leaves it as it is.
    CDemoServer::Current()->OpenMenu([](CAccount&) {});
}

void CMenuCheats::button_Gain(int times) {
    if (CMainMenu::IsNull())
        return;
    // Limits a loss to what the account holds, so no balance falls below zero. With 120 gold and
    // times at -3, the larger of -150 and -120 is -120, which leaves 0.
    const int gold = std::max(50 * times, -Account().Gold()), silver = std::max(1234 * times, -Account().Silver()),
              energy = std::max(3 * times, -Account().Energy());
    CDemoServer::Change([=](CAccount& own) { // otherwise the server refuses whatever they pay for
        own.info.actualHardCurrency += gold;
        own.info.actualSoftCurrency += silver;
        own.info.energy += energy;
    });
    CStatusBar& statusBar = *CMainMenu::Instance()->StatusBar();
    // Shows the same limited amounts that the server's account received, so the two stay in step.
    statusBar.IncreaseGold(gold, times > 0, ECurrencyModificationSource::None);
    statusBar.IncreaseSilver(silver, times > 0, ECurrencyModificationSource::None);
    statusBar.IncreaseEnergy(energy, times > 0);
}

void CMenuCheats::button_Level() {
    if (CMainMenu::IsNull())
        return;
    // Asks for the amount at the account's present level inside the change, so repeated presses
    // follow the rising need.
    CDemoServer::Change(
        [](CAccount& own) { own.AddXp(CConfigStaticProfile::GetXpNeededForNextLevel(own.info.level)); });
    // The change was made on the server's side only, so the client has to fetch it.
    CDemoServer::Fetch();
}

void CMenuCheats::button_Equip() {
    using enum EItemId;
    using Slot = EEquipmentSlotId;
    // Both outfits name the same six slots, so one fully replaces the other. None in the first one
    // clears the second minion that the other outfit sets.
    constexpr std::array<std::pair<Slot, EItemId>, 6> outfits[] = {{{{Slot::Gun, Weapon_Stg44},
                                                                     {Slot::Torso, Armor_KevlarVest},
                                                                     {Slot::Legs, Armor_KevlarPants},
                                                                     {Slot::Boots, Armor_KevlarBoots},
                                                                     {Slot::Minion1, Minion_Drone},
                                                                     {Slot::Minion2, None}}},
                                                                   {{{Slot::Gun, Weapon_Kar98},
                                                                     {Slot::Torso, Armor_SwatVest},
                                                                     {Slot::Legs, Armor_SwatPants},
                                                                     {Slot::Boots, Armor_LeatherBoots},
                                                                     {Slot::Minion1, Minion_Drone},
                                                                     {Slot::Minion2, Minion_Sherif}}}};
    // The counter goes on rising and the remainder picks the outfit, so presses alternate between
    // the two.
    for (const auto& [slot, item] : outfits[outfit++ % std::size(outfits)])
        Account().loadout[slot] = item;
    // The loadout changes even without a main menu; only the hero's model needs the inventory
    // menu, which may be absent.
    if (auto* gear = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->GetMenu<CInventoryMenu>()) {
        gear->HeroRender().SetChamp();
        gear->HeroRender().CharacterBuilder().PlayBuyAnimation();
    }
}

void CMenuCheats::button_Open(int menu) {
    if (CMainMenu::IsNull())
        return;
    CMainMenu::Instance()->TrayIconBar()->SetIconActive(ETrayIconId::RateUs, true);
    CMainMenu::Instance()->MainMenuManager()->OpenMenu(menu);
}

void CMenuCheats::button_ShowItems() {
    if (CMainMenu::IsNull())
        return;
    using enum EItemId;
    // The bounds given to Random::Range below follow the number of guns here and have to change
    // with it.
    constexpr std::array guns{Weapon_AlienLaserRifle, Weapon_Ak47, Weapon_M24Sniper};
    CVandParticlesModule& items = *(*CMainMenu::Instance()->Particles())[EParticlesModuleID::Items];
    // The sprite is set before Emit, so that the ten new particles show the gun just picked.
    items.SetSprite(
        CResources::GetItemConfig<CConfigItemBase>(guns[static_cast<size_t>(Random::Range(0, 3))])->icon.Get(), false,
        false);
    items.Emit(10);
}

void CMenuCheats::button_Run(int rooms) {
    CEndBattleRequest run;
    run.chapter = Account().MaxReachedChapter();
    // Only the number of rooms comes from the button; kills and scrap stay the same for short and
    // long runs.
    run.completedRooms = rooms;
    run.killedEnemies = 90;
    run.scrap = 20;
    // Fetch is handed over as the callback, so the client can pick up what the run has changed in
    // the account.
    CDemoServer::PlayRun(run, EArenaEvent::Standard, &CDemoServer::Fetch);
}
