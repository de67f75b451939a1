/*
 * Drives the gear page, the item details and the comparison through a simulated world, and checks
 * that screen, local account and server agree. The Gear fixture signs in an advanced player and
 * opens the page; the tests then act through presses, touches or direct calls and run the world
 * for as long as an animation or a reply needs. Two copies of the account matter: `account` is the
 * local one that the menus read, while Change works on the server's record, which reaches the
 * local one only after Fetch and WaitUntilIdle. Upgrades and equipment count locally at once and
 * are sent later, so a check of the server has to trigger the sending first. Some tests need no
 * page and check the numbers of items, the saved run or the limits of ads.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigItemWeapon.h"
#include "menus/CAutomaticTestItem.h"
#include "menus/gear/CEquipmentSlot.h"
#include "menus/gear/CInventoryItem.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CItemDetailMenu.h"
#include "menus/gear/CItemDetailUpgradeButton.h"
#include "menus/gear/CItemView.h"
#include "menus/gear/CVandBackpackSubmenu.h"
#include "menus/gear/CVandEquipmentSubmenu.h"
#include "menus/gear/GearRules.h"
#include "menus/gear/ItemValues.h"
#include "net/records/CTransportUsedEquipment.h"
#include "platform/content/Content.h"
#include "platform/scene/App.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/TextureImage.h"
#include "platform/ui/Toggle.h"
#include "run/CInitialPlayerInfo.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "server/CAccount.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/widgets/CRowMoveAnimation.h"
#include <map>
#include <set>

using enum EEquipmentSlotId;

TEST(UpgradeAds, AreLimitedPerDayAndSpacedApart) {
    // Midday of day 20000, in seconds. With 43200 seconds since midnight, an ad 9000 seconds ago
    // is still from today, while one 50000 seconds ago falls 6800 seconds into the day before.
    constexpr int64_t noon = 20000 * 86400 + 43200;
    // The config text holds the ads per day and the seconds between two of them. With "6,300" the
    // sixth ad is available after 300 seconds but not after 299, and a seventh is refused even
    // after 9000 seconds because the count is used up. The count only matters if the last ad was
    // today.
    struct {
        const char* config;
        int64_t last;
        int today;
        bool isAvailable;
    } cases[] = {
        {"6,300", 0, 0, true},
        {"6,300", noon - 300, 5, true},
        {"6,300", noon - 299, 1, false},
        {"6,300", noon - 9000, 6, false},
        {"6,300", noon - 50000, 6, true},       // on the day before
        {"6,300", noon + 86400 * 365, 6, true}, // the device had a wrong date
        {"2,10", noon - 20, 2, false},
        {"nonsense", noon - 299, 0, false},
        {"6,", noon - 300, 5, true},
    };
    // The config, the seconds since the last ad and the count are printed on failure, since all
    // rows share this one check.
    for (const auto& one : cases)
        EXPECT_EQ(SUpgradeAds::Parse(one.config).IsAvailable(noon, one.last, one.today), one.isAvailable)
            << one.config << " " << noon - one.last << " " << one.today;
}

namespace {
// An advanced player, signed in at the local server.
class Gear : public MainMenuFixture {
protected:
    // The account is signed in before the menus open. The idle wait and the half second let
    // loading and opening animations end, so each test starts with a page at rest.
    Gear() {
        SignInAsAdvanced();
        Open();
        Pages().Open(CMainTabs::EPage::Gear, false);
        WaitUntilIdle();
        world.Run(0.5f);
    }
    // The menu must exist, as the pointer is dereferenced without a check.
    CInventoryMenu& Page() { return *Menu().GetMenu<CInventoryMenu>(); }
    // A cast to a reference throws if the menu has another type, so a wrong menu ends the test
    // here instead of giving a null pointer.
    CItemDetailMenu& Detail() {
        return dynamic_cast<CItemDetailMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::ItemDetail));
    }
    // The item is set before the menu is shown, so the details open with it. Half a second later
    // the menu can be pressed.
    void OpenDetail(EItemId item) {
        Detail().SetItem(item);
        Menu().MainMenuManager()->ReplaceMenu(EMenuMain::ItemDetail);
        world.Run(0.5f);
    }
    // The index is only lowered for an item that has the type and isn't worn, because && stops at
    // the first false condition. Index 1 therefore skips one match and returns the second. With
    // too few matches the result is None. Equipping changes the matches, so the same index may
    // name another item afterwards; fetch several items before equipping the first.
    EItemId Unequipped(EItemType type, int index = 0) {
        for (const auto* own : account.items.GetAllItems())
            if (CConfigGameValues::items()[own->Id]->type == type && !account.loadout.IsItemEquipped(own->Id) &&
                index-- == 0)
                return own->Id;
        return EItemId::None;
    }
    // The second of world time lets the item finish its flight to the slot. Tests that look at the
    // flight itself call Page().Equip and step the world on their own.
    void Equip(EItemId item) {
        Page().Equip(item);
        world.Run(1);
    }
};
} // namespace

// The same press is tried twice: first with a dialog on top that refuses to be closed, then with
// one that allows it. Only the second may reach the shop, and it has to close the details as well
// as the dialog.
TEST_F(Gear, DetailMenuClosesWhenACurrencyOfTheStatusBarIsPressed) {
    CMainMenuManager& menus = *Menu().MainMenuManager();
    // Returns whether the press led to the shop, so the same steps serve for both the refused and
    // the accepted case.
    auto pressSilver = [&] {
        StatusBar().GetTransform().Find("SafeArea/Row/Silver")->Get<Button>()->Press();
        world.Run(1);
        return Pages().ActiveTab() == static_cast<int>(CMainTabs::EPage::Shop);
    };
    OpenDetail(Unequipped(EItemType::Weapon));
    CMenuBase& dialog = *menus.GetMenu(EMenuMain::PurchaseConfirm);
    dialog.SetCanCloseByEscape(false);
    menus.OpenMenu(EMenuMain::PurchaseConfirm);
    world.Run(1);
    EXPECT_FALSE(pressSilver()) << "the dialog must be answered first";
    // The refused press must leave both the details and the dialog open, not close one of them on
    // the way.
    EXPECT_EQ(menus.OpenedMenus().size(), 2u);
    dialog.SetCanCloseByEscape(true);
    EXPECT_TRUE(pressSilver());
    EXPECT_FALSE(menus.IsActive()) << "an open menu would hide the shop";
}

TEST_F(Gear, BackpackCellsCloseGapsSmoothly) {
    auto& backpack = *Page().InChildren<CVandBackpackSubmenu>(true);
    // Positions are taken in the space of the backpack, so a movement of the whole backpack
    // doesn't count as one of its cells. The address of the row identifies a cell from frame to
    // frame.
    auto positions = [&] {
        std::map<const CRowMoveAnimation*, Vec3> found;
        for (const CRowMoveAnimation* row : backpack.AllInChildren<CRowMoveAnimation>())
            found[row] = backpack.GetTransform().ToLocal(row->GetTransform().Position());
        return found;
    };
    auto last = positions();
    float farthest = 0; // distance that a cell has moved
    for (int gun = 0; gun < 3; gun++) {
        const auto first = last;
        Page().Equip(Unequipped(EItemType::Weapon, gun));
        // 90 frames of a sixtieth are 1.5 seconds, time for the flight and for the cells that
        // close up behind it.
        for (int frame = 0; frame < 90; frame++) {
            world.Step(1 / 60.0f);
            auto now = positions();
            // No cell may jump 150 or more within one frame. A cell that has just appeared has no
            // earlier position and is compared with itself, which gives 0.
            for (auto& [row, position] : now)
                EXPECT_LT(Distance(position, last.contains(row) ? last[row] : position), 150);
            last = std::move(now);
        }
        // Compares the positions before the gun was equipped with those at the end, for cells that
        // still exist.
        for (auto& [row, position] : first)
            farthest = std::max(farthest, Distance(position, last.contains(row) ? last[row] : position));
    }
    // Without this, cells that don't move at all would pass. 200 is more than a single frame may
    // cover, so the move must have been spread over several frames.
    EXPECT_GT(farthest, 200);
}

TEST_F(Gear, QuickUpgradesCountImmediatelyWithoutWaitingForTheServer) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    // Only the local record gets the parts, so three upgrades in a row can't fail for lack of
    // them.
    account.items.UpdateItem(gun, account.items[gun]->Level, 1000); // more than on the server
    const int level = account.items[gun]->Level;
    OpenDetail(gun);
    int silver = account.Silver(), gold = account.Gold();
    // No frame runs between the taps, so the new level and balances must come from the local
    // account. Each tap is priced by the level before it: the second one, with tap 1, costs the
    // price of level + 1 and leads to level + 2.
    for (int tap = 0; tap < 3; tap++) {
        silver -= GearRules::FinalUpgradePrice(level + tap);
        gold += CConfigGameValues::items().GetLevelUpThreshold(level + tap).goldBonus;
        Detail().button_Upgrade();
        EXPECT_EQ(account.items[gun]->Level, level + tap + 1);
        EXPECT_EQ(account.Silver(), silver);
        EXPECT_EQ(account.Gold(), gold);
    }
    // The order is kept for the item, and the next check shows that nothing has been queued for
    // the server yet.
    EXPECT_TRUE(account.upgradeOrders.IsWaiting(gun));
    EXPECT_EQ(CBaseGame::Instance()->ServerHits().HitsInQueue(), 0); // upgrades are sent later, together
}

TEST_F(Gear, LightOfAnUpgradeDoesNotShineBehindTheNextItem) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    // Plenty of local parts, as the gun is upgraded once for each way of leaving.
    account.items.UpdateItem(gun, account.items[gun]->Level, 1000);
    const auto& light =
        *Detail().GetTransform().Find("SafeArea/Sheet/Window/Glass/Burst")->GetObject().Get<CanvasGroup>();
    // The two ways to reach another item: stepping on within the open menu, or closing it and
    // opening the details of another gun.
    const std::function<void()> ways[] = {
        [&] { Detail().GetTransform().Find("SafeArea/Sheet/Window/Next")->GetObject().Get<Button>()->Press(); },
        [&] {
            Menu().MainMenuManager()->CloseMenu(EMenuMain::ItemDetail);
            world.Run(1);
            OpenDetail(Unequipped(EItemType::Weapon, 1));
        }};
    for (const auto& leave : ways) {
        OpenDetail(gun);
        Detail().button_Upgrade();
        // A tenth of a second is enough for the light to appear but not to fade, so the item is
        // left while it still shines.
        world.Run(0.1f);
        EXPECT_GT(light.Alpha(), 0);
        leave();
        // After pressing Next no frame has run, so the light must be put out at the change of the
        // item and can't just fade away.
        EXPECT_EQ(light.Alpha(), 0);
    }
}

// Checks the state of the button for each mix of parts, silver and ads. If both parts and silver
// are missing, MissingParts wins. MissingAd means that something is missing and no ad can help,
// either because six were seen today or because none remain. An item with enough of both is HasAll
// whatever the ads say.
TEST_F(Gear, UpgradeButtonOffersAnAdForMissingPartsOrSilver) {
    using enum CItemDetailUpgradeButton::ERequirementsState;
    const EItemId gun = Unequipped(EItemType::Weapon);
    OpenDetail(gun);
    const int level = account.items[gun]->Level, price = GearRules::FinalUpgradePrice(level);
    // The parts and the price belong to the level the gun has now, so the loop sets this level
    // again for each row.
    const int wanted = CConfigGameValues::items().GetLevelUpThreshold(level).amount;
    const struct {
        int parts, silver, ads;
        CItemDetailUpgradeButton::ERequirementsState state;
        int remaining = 10; // on all phones together
    } cases[] = {
        {wanted, price, 0, HasAll},           {wanted - 1, price, 0, MissingParts},
        {wanted, price - 1, 0, MissingMoney}, {wanted - 1, price - 1, 0, MissingParts},
        {wanted - 1, price, 6, MissingAd},    {wanted, price, 6, HasAll},
        {wanted - 1, price, 0, MissingAd, 0},
    };
    auto* button = Detail().InChildren<CItemDetailUpgradeButton>(true);
    for (const auto& one : cases) {
        account.items.UpdateItem(gun, level, one.parts);
        account.SetSilver(one.silver);
        account.UpgradeItemAdsToday = one.ads;
        // Rows with ads have seen the last one just now; the others have a time of 0, so no
        // waiting time gets in their way.
        account.LastUpgradeItemAdTime = one.ads > 0 ? ServerNow() : 0;
        account.remainingAds.ads.Set(EAdType::ItemUpgrade, {EAdType::ItemUpgrade, ServerNow(), one.remaining});
        // The account was changed directly, so the item is set again to bring the button up to
        // date before its state is read.
        Detail().SetItem(gun);
        EXPECT_EQ(button->State(), one.state) << one.parts << " " << one.silver << " " << one.ads;
        if (one.state == HasAll)
            continue;
        // A press in any state but HasAll must not raise the level. HasAll is skipped because
        // there the press would upgrade.
        Detail().button_Upgrade();
        EXPECT_EQ(account.items[gun]->Level, level) << "parts or silver are missing";
    }
}

TEST_F(Gear, QuickRepeatedTapsDontStartAnAd) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    const int level = account.items[gun]->Level;
    // The server's record gets exactly the silver and parts of one upgrade. After it both are
    // missing, and the button would offer an ad in the place where the player is still tapping.
    Change([&](CAccount& own) {
        own.info.actualSoftCurrency = GearRules::FinalUpgradePrice(level);
        own.FindItem(gun)->partsOnCurrentLevel = CConfigGameValues::items().GetLevelUpThreshold(level).amount;
    });
    Fetch();
    WaitUntilIdle();
    OpenDetail(gun);
    auto& button = *Detail().InChildren<CItemDetailUpgradeButton>(true);
    // Real touches 0.3 seconds apart. The first one upgrades, the other seven hit the new offer
    // and must be ignored.
    for (int tap = 0; tap < 8; tap++) {
        world.Touch(MiddleOf(button.GetTransform()));
        world.Run(0.3f);
    }
    EXPECT_EQ(account.items[gun]->Level, level + 1);
    EXPECT_EQ(button.State(), CItemDetailUpgradeButton::ERequirementsState::MissingParts);
    EXPECT_FALSE(ServicePanel::IsOpen());
    world.Touch(MiddleOf(button.GetTransform()));
    world.Run(0.3f);
    EXPECT_TRUE(ServicePanel::IsOpen()) << "further taps are meant for the ad";
}

TEST_F(Gear, PartsAndSilverFromAdsCountForTheUpgrade) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    auto& button = *Detail().InChildren<CItemDetailUpgradeButton>(true);
    // The ad has to fill either gap. The flag counts as 0 or 1 in the subtractions: with false the
    // silver equals the price and one part is missing, with true one silver is missing and the
    // parts are complete.
    for (bool lacksSilver : {false, true}) {
        // Read again in each pass, because the first pass has raised the level and with it the
        // price and parts to use.
        const int level = account.items[gun]->Level, price = GearRules::FinalUpgradePrice(level);
        const int wanted = CConfigGameValues::items().GetLevelUpThreshold(level).amount;
        Change([&](CAccount& own) {
            own.info.actualSoftCurrency = price - lacksSilver;
            own.FindItem(gun)->partsOnCurrentLevel = wanted - !lacksSilver;
        });
        Fetch();
        WaitUntilIdle();
        OpenDetail(gun);
        world.Run(1); // a new ad offer ignores taps at first
        // The answer is given before the press that opens the ad. This first press only earns what
        // is missing; the second press does the upgrade.
        ServicePanel::Answer("Watched");
        button.Get<Button>()->Press();
        ExpectEqualBalances();
        button.Get<Button>()->Press();
        // Orders are otherwise held back for a while. Sending them now lets the balances and the
        // level be compared with the server's record after the upgrade.
        account.upgradeOrders.Send();
        ExpectEqualBalances();
        EXPECT_EQ(account.items[gun]->Level, level + 1) << lacksSilver;
        Change([&](const CAccount& own) { EXPECT_EQ(own.FindItem(gun)->level, level + 1) << lacksSilver; });
        Skip(3600); // until the next ad
    }
}

// Upgrades one item of each kind from the first to the last level, then presses once more. The
// extra press must change nothing, and the button must be hidden by then.
TEST_F(Gear, UpgradesEndAtTheMaximumLevel) {
    for (EItemType kind :
         {EItemType::Weapon, EItemType::Armor, EItemType::Attachment, EItemType::Minion, EItemType::SuperItem}) {
        const EItemId item = Unequipped(kind);
        const int maxLevel = CConfigGameValues::items().GetMaxLevelItem(item);
        account.items.UpdateItem(item, 0, 1000000);
        // Enough for all levels, yet still below 2147483647, the largest 32-bit int.
        account.SetSilver(2000000000);
        // The menu is opened for the first kind only; later kinds replace the item in the open
        // menu.
        if (!Detail().IsActive())
            OpenDetail(item);
        Detail().SetItem(item);
        for (int level = 0; level < maxLevel; level++) {
            // Stops at the first press that didn't add exactly one level, since all later checks
            // would fail with it.
            ASSERT_EQ(account.items[item]->Level, level);
            Detail().button_Upgrade();
        }
        Detail().button_Upgrade();
        EXPECT_EQ(account.items[item]->Level, maxLevel) << EnumName(kind);
        EXPECT_FALSE(Detail().UpgradeButtonTransform().GetObject().IsActive());
    }
}

TEST_F(Gear, BackpackIsNeverEmptyWhileItsTabsSwitch) {
    CVandBackpackSubmenu& backpack = Page().Backpack();
    // Starts with a tab other than the first and returns to it at the end, so each of the three is
    // switched to once.
    for (int tab : {1, 2, 0}) {
        backpack.SwitchTabs(tab, true);
        // The world steps after each check, so the content is tested right after the switch and
        // again one frame later.
        for (int i = 0; i < 2; i++, world.Step())
            EXPECT_TRUE(backpack.Tabs()[static_cast<size_t>(tab)].Content->IsOpened()) << tab;
    }
}

// Cells of the backpack are reused for other items.
TEST_F(Gear, CellsTellTestScriptsWhichItemTheyShow) {
    // The cell of one gun is filled with other items in turn, so a name left over from the
    // previous item would show. The last item has none of its own and must fall back to the
    // placeholder.
    CInventoryItem& cell = *Page().Backpack().FindCell(Unequipped(EItemType::Weapon));
    const std::pair<EItemId, EAutomaticTestObject> cases[] = {
        {EItemId::Weapon_Mp5, EAutomaticTestObject::InventoryWeaponMp5Button},
        {EItemId::Weapon_Smg3000, EAutomaticTestObject::InventoryWeaponSmg3000Button},
        {EItemId::Weapon_Stg44, EAutomaticTestObject::EquipmentPlaceholderId}, // has no name for scripts
    };
    for (const auto& [item, name] : cases) {
        cell.Init(*CResources::GetItemConfig<CConfigItemBase>(item), EItemType::Weapon, {item, 0, 0});
        EXPECT_EQ(cell.Get<CAutomaticTestItem>()->ObjectId(), name);
    }
}

TEST_F(Gear, ShownLevelsCountFromOne) {
    constexpr EItemId item = EItemId::Weapon_Mp5;
    CInventoryItem& cell = *Page().Backpack().FindCell(Unequipped(EItemType::Weapon));
    // Levels are stored from 0, so the 4 given here has to appear as 5.
    cell.Init(*CResources::GetItemConfig<CConfigItemBase>(item), EItemType::Weapon, {item, 0, 4});
    EXPECT_TRUE(TextOf(cell, "Content/Item/Level").ends_with("5"));
}

// Follows one gun from the backpack to the slot, into battle, back again and to the server. The
// loadout changes at once, while the cell stays in the backpack until the flight is over.
TEST_F(Gear, EquippedItemFliesToItsSlotAndCountsInTheNextBattle) {
    const EItemId before = account.loadout[Gun], gun = Unequipped(EItemType::Weapon);
    ASSERT_TRUE(Page().Backpack().FindCell(gun));
    Page().Equip(gun);
    EXPECT_EQ(account.loadout[Gun], gun);
    world.Run(0.2f);
    // Forces a redraw 0.2 seconds into the flight. A tenth later the cell must still be there, and
    // only after another second may it be gone.
    account.SetDirty();
    account.Cleanup(false, false); // a redraw doesn't touch a flying item
    world.Run(0.1f);
    EXPECT_TRUE(Page().Backpack().FindCell(gun));
    world.Run(1);
    EXPECT_FALSE(Page().Backpack().FindCell(gun));
    // The gun worn before returns to the backpack, unless the slot was empty.
    EXPECT_TRUE(before == EItemId::None || Page().Backpack().FindCell(before));
    EXPECT_EQ(account.GetPlayerInfoForBattle()->weapons.at(0).WeaponId(), gun);
    // Level 0 without parts is the lowest an item can have, and it must still be listed for the
    // battle exactly once.
    account.items.UpdateItem(gun, 0, 0);
    EXPECT_EQ(std::ranges::count(account.loadout.GetEquipmentForBattle(), gun, &CTransportUsedEquipment::item), 1)
        << "the server pays the silver bonuses of the items used, from their first level on";

    Page().Unequip(gun);
    world.Run(0.2f);
    EXPECT_TRUE(Page().Backpack().FindCell(gun));
    Equip(gun);
    // Leaving the gear page is what sends the equipment.
    Pages().Open(CMainTabs::EPage::Map, false);
    WaitUntilIdle();
    EXPECT_EQ(account.loadout.GetLast(Gun), gun); // was sent to the server
}

TEST_F(Gear, SlotShowsAnItemInTheFrameInWhichItArrives) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    const CanvasGroup& shown = *Page().Equipment().GetSlot(Gun).GetTransform().Find("Item")->Get<CanvasGroup>();
    const Transform& icon = *Page().Backpack().FindCell(gun)->GetTransform().Find("Content/Item/Picture");
    // During the flight the picture hangs under another parent. Its return to this one marks the
    // landing.
    const Transform* cell = icon.Parent();
    Page().Equip(gun);
    world.Step(1 / 60.0f);
    ASSERT_NE(icon.Parent(), cell);
    EXPECT_EQ(shown.Alpha(), 0);
    // Stops in the very frame in which the picture is back, or after a second at most. No step
    // follows before the checks, so the slot must be visible in this same frame and not one later.
    for (int frame = 0; frame < 60 && icon.Parent() != cell; frame++)
        world.Step(1 / 60.0f);
    EXPECT_EQ(icon.Parent(), cell);
    EXPECT_EQ(shown.Alpha(), 1);
}

TEST_F(Gear, TotalsFollowANewAccountRecord) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    Equip(gun);
    // The server has to know the gun before its record is fetched; otherwise the new record could
    // bring back the old equipment and change the totals for the wrong reason.
    account.loadout.SendToServer();
    WaitUntilIdle();
    world.Run(2);
    const std::string damage = TextOf(Page(), "SafeArea/List/Rows/Totals/Damage/Number");
    // Only the server's record is raised, so the shown damage can change only through the fetched
    // record.
    Change([gun](CAccount& own) { own.FindItem(gun)->level += 3; });
    Fetch();
    WaitUntilIdle();
    world.Run(2);
    EXPECT_NE(TextOf(Page(), "SafeArea/List/Rows/Totals/Damage/Number"), damage);
}

TEST_F(Gear, DetailMenuEquipsAndUnequips) {
    const EItemId gun = Unequipped(EItemType::Weapon);
    // The same button does both. The flag is the state expected after the press: worn after the
    // first pass, back in the backpack after the second.
    for (bool isWorn : {true, false}) {
        OpenDetail(gun);
        Detail().GetTransform().Find("SafeArea/Sheet/Lower/Row/Equip")->GetObject().Get<Button>()->Press();
        world.Run(1.5f);
        EXPECT_FALSE(Detail().IsActive());
        EXPECT_EQ(account.loadout[Gun] == gun, isWorn);
        EXPECT_EQ(Page().Backpack().FindCell(gun) == nullptr, isWorn) << "only unequipped items are in the backpack";
    }
}

TEST_F(Gear, ComparisonShowsBothItemsAndWhichIsBetter) {
    const EItemId equipped = account.loadout[Gun], other = Unequipped(EItemType::Weapon);
    // Five levels of difference make sure that at least the level cells have a better side. The
    // Gun slot must be filled, as the level of its item is read.
    account.items.UpdateItem(other, account.items[equipped]->Level + 5, 0);
    OpenDetail(other);
    Detail().GetTransform().Find("SafeArea/Sheet/Lower/Row/Compare")->GetObject().Get<Button>()->Press();
    world.Run(1);
    auto& page = *Menu().MainMenuManager()->GetMenu(EMenuMain::ItemComparison);
    ASSERT_TRUE(page.IsActive());
    // Pointers to the colors of the marks in the 3 by 3 table of each side. They refer to the
    // images themselves, so they are only valid while the page exists.
    const Color* colors[2][9]{};
    for (int side = 0; side < 2; side++) {
        const EItemId item = side == 0 ? other : equipped;
        Transform& half = *page.GetTransform().Find(side == 0 ? "SafeArea/Sheet/Selected" : "SafeArea/Sheet/Equipped");
        const CConfigItemBase& config = *CResources::GetItemConfig<CConfigItemBase>(item);
        EXPECT_EQ(TextOf(half, "Window/Title"), config.DisplayName());
        EXPECT_TRUE(half.Find("Window/Model")->GetObject().Get<TextureImage>()->GetTexture());
        const int level = account.items[item]->Level;
        EXPECT_EQ(TextOf(half, "Table/Cell00/Number"), ToText(level + 1));
        EXPECT_EQ(TextOf(half, "Table/Cell20/Number"), GroupDigits(config.GetPower(level)));
        for (int cell = 0; cell < 9; cell++) {
            // The name holds row and column: cell 5 is row 1, column 2, so "Cell12".
            Transform& entry = *half.Find("Table/Cell" + ToText(cell / 3) + ToText(cell % 3));
            EXPECT_NE(TextOf(entry, "Number"), "");
            colors[side][cell] = &entry.Find("Ahead")->GetObject().Get<Image>()->GetColor();
        }
    }
    // The marks have the same color only if both are invisible, which means equal values.
    // Otherwise one side has to look different from the other.
    for (int cell = 0; cell < 9; cell++) // better on one side is worse on the other
        EXPECT_EQ(*colors[0][cell] == *colors[1][cell], colors[0][cell]->a == 0) << cell;
    EXPECT_GT(colors[0][0]->a, 0) << "it is five levels higher";

    const SceneObject& name = Detail().GetTransform().Find("SafeArea/Sheet/Nameplate")->GetObject();
    EXPECT_FALSE(name.IsActiveInTree()) << "a long name would stick out behind the comparison";
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ItemComparison);
    EXPECT_TRUE(name.IsActiveInTree());
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ItemDetail);
    const CItemView& equippedView = *page.GetTransform().Find("SafeArea/Sheet/Equipped/Window/Model")->Get<CItemView>();
    // Steps until the details are closed. Their model must keep its texture all that time, and the
    // model of the comparison must lose its own exactly when its menu is closed.
    for (; Detail().MenuState() != EMenuState::Closed; world.Step()) { // each model fades out with its menu
        EXPECT_TRUE(Detail().View().Texture());
        EXPECT_EQ(equippedView.Texture() != nullptr, page.MenuState() != EMenuState::Closed);
    }
}

// Their buttons are at the same position, above the task bar.
TEST_F(Gear, QuickTapsCloseAComparisonAndTheDetailsButNotThePage) {
    CMainMenuManager& menus = *Menu().MainMenuManager();
    OpenDetail(Unequipped(EItemType::Weapon));
    // Taken once from the details and used for all three touches, so the test also fails if the
    // button of the comparison moves elsewhere.
    const Vec2 close = MiddleOf(*Detail().GetTransform().Find("SafeArea/Sheet/Close"));
    world.Touch(MiddleOf(*Detail().GetTransform().Find("SafeArea/Sheet/Lower/Row/Compare")));
    world.Run(1);
    // The comparison lies on top, so it must close first. One touch may close only one menu.
    for (EMenuMain menu : {EMenuMain::ItemComparison, EMenuMain::ItemDetail}) {
        ASSERT_TRUE(menus.IsMenuActive(menu));
        world.Touch(close);
        world.Run(0.3f);
        EXPECT_FALSE(menus.IsMenuActive(menu));
    }
    // With both menus gone the same spot belongs to the page and must not lead to another tab.
    world.Touch(close);
    world.Run(0.3f);
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Gear));
}

TEST_F(Gear, ComparisonSwitchesBetweenTwoEquippedItems) {
    auto& page = *Menu().MainMenuManager()->GetMenu(EMenuMain::ItemComparison);
    auto compare = [&](EItemType type) {
        OpenDetail(Unequipped(type));
        Detail().GetTransform().Find("SafeArea/Sheet/Lower/Row/Compare")->GetObject().Get<Button>()->Press();
        world.Run(1);
    };
    auto expect = [&](EEquipmentSlotId slot) {
        EXPECT_EQ(TextOf(page, "SafeArea/Sheet/Equipped/Window/Title"),
                  CResources::GetItemConfig<CConfigItemBase>(account.loadout[slot])->DisplayName());
    };
    // The second item is looked up after the first is in its slot, so the two differ. Writing to
    // the loadout directly avoids the question for a slot.
    for (EEquipmentSlotId slot : {Belt1, Belt2})
        account.loadout[slot] = Unequipped(EItemType::Attachment);
    compare(EItemType::Attachment);
    expect(Belt1);
    auto& second = *page.GetTransform().Find("SafeArea/Sheet/Equipped/Window/Toggles/Second")->Get<Toggle>();
    // The second touch hits a toggle that is already on, and neither the toggle nor the shown item
    // may change.
    for (int touch = 0; touch < 2; touch++) {
        world.Touch(MiddleOf(second.GetTransform()));
        expect(Belt2);
        EXPECT_TRUE(second.IsOn()) << "touching the active toggle leaves it on";
    }
    world.Touch(MiddleOf(*page.GetTransform().Find("SafeArea/Sheet/Equipped/Window/Toggles/First")));
    expect(Belt1);
    EXPECT_FALSE(second.IsOn());
    Menu().MainMenuManager()->CloseAllMenus();
    world.Run(1);
    // After a type with two slots, a weapon must be compared with the one gun and not with a slot
    // chosen earlier.
    compare(EItemType::Weapon);
    expect(Gun);
}

// Each level adds the shown gain to the next battle.
TEST_F(Gear, LevelsOfItemsAndChampionsAddTheShownGain) {
    struct SStrength {
        float damage, health, companion;
    };
    // Builds the battle anew from the account each time, so a changed level shows up in it.
    // Without a minion the companion's damage counts as 0.
    auto strength = [&] {
        account.GenerateInitialPlayerInfo(EChampionId::None, EItemId::None);
        const CInitialPlayerInfo& battle = *account.GetPlayerInfoForBattle();
        return SStrength{battle.damage.baseValue, battle.health.baseValue,
                         battle.minions.empty() ? 0 : battle.minions[0].damage.baseValue};
    };
    // Pairs each kind with the one value that its level should raise; attachments add to the
    // damage like weapons.
    const struct {
        EItemType kind;
        float SStrength::*what;
    } kinds[] = {{EItemType::Weapon, &SStrength::damage},
                 {EItemType::Armor, &SStrength::health},
                 {EItemType::Attachment, &SStrength::damage},
                 {EItemType::Minion, &SStrength::companion}};
    for (const auto& [kind, what] : kinds) {
        const EItemId item = Unequipped(kind);
        account.loadout[GearRules::SlotsFor(item)[0]] = item;
        account.items.UpdateItem(item, 3, 0);
        // The gain shown at level 3 is what the step to level 4 promises. It is read before the
        // item is raised.
        const float shownGain = ValuesOf(*CResources::GetItemConfig<CConfigItemBase>(item), 3).front().upgrade;
        const SStrength before = strength();
        account.items.UpdateItem(item, 4, 0);
        const SStrength after = strength();
        EXPECT_GT(shownGain, 0);
        // All three values are compared, so a level must add its gain to the right one and leave
        // the other two alone. Items of earlier passes stay equipped but cancel out in the
        // difference.
        for (float SStrength::*value : {&SStrength::damage, &SStrength::health, &SStrength::companion})
            EXPECT_NEAR(after.*value - before.*value, value == what ? shownGain : 0, 0.01f) << EnumName(kind);
    }
    const CConfigChampion& champion = *CResources::GetChampionConfig(account.loadout.Champ);
    account.champs.AddOrReplace(champion.Id, 1);
    const SStrength before = strength();
    account.champs.AddOrReplace(champion.Id, 2);
    const SStrength after = strength();
    EXPECT_NEAR(after.damage - before.damage, champion.DamageIncreaseByLevel, 0.01f);
    // Health grows by this amount on top of the champion's own increase, while damage grows by the
    // champion's increase alone.
    constexpr float healthPerChampionLevel = 10;
    EXPECT_NEAR(after.health - before.health, champion.HealthIncreaseByLevel + healthPerChampionLevel, 0.01f);
}

// Even a small gain must not be rounded to nothing.
TEST_F(Gear, EveryLevelOfEveryItemShowsAGain) {
    auto& row = *Instantiate(Content::Load<SceneObject>("ui/menus/value-row"))->Get<CItemDetailRow>();
    // Values whose upgrade isn't a number have no gain. For the others the shown text decides: it
    // needs a digit from 1 to 9, so a gain rounded to "0" or "0.0" fails.
    const auto isGain = [&](const SItemValue& value) {
        if (std::isnan(value.upgrade))
            return false;
        row.Set(value.type, value.current, value.upgrade, value.max, false);
        return TextOf(row, "Gain").find_first_of("123456789") != std::string::npos;
    };
    // Stops one below the maximum, as the last level has no next one to gain from. One value with
    // a visible gain is enough for each level.
    for (const CConfigItemBase* item : CResources::GetItems())
        for (int level = 0; level < CConfigGameValues::items().GetMaxLevelItem(item->itemId); level++)
            EXPECT_TRUE(std::ranges::any_of(ValuesOf(*item, level), isGain))
                << EnumName(item->itemId) << " at level " << level + 1;
}

// The comparison and the shop show all digits.
TEST_F(Gear, MainValuesAreWholeNumbers) {
    account.skills = CLocalInfoSkills({{ESkillId::ArmorQuality, 6}});
    const CConfigStaticItem& items = CConfigGameValues::items();
    // A value such as 12.5 is written with a point and fails, while 12 passes.
    const auto expectWhole = [](EItemId item, float value) {
        EXPECT_EQ(ToText(value).find('.'), std::string::npos) << EnumName(item) << " " << value;
    };
    for (const CConfigItemBase* item : CResources::GetItems()) {
        // Includes the maximum level, unlike the test of the gains, because that level has a value
        // to show too.
        for (int level = 0; level <= items.GetMaxLevelItem(item->itemId); level++)
            expectWhole(item->itemId, MainValueOf(*item, {level, level, level}).values[0]);
        // The cast gives null for items that aren't weapons. Premium weapons also have a damage
        // for the maximum level, which must be whole as well.
        const auto* gun = dynamic_cast<const CConfigItemWeapon*>(item);
        if (gun && items.IsItemPremium(item->itemId))
            expectWhole(item->itemId, gun->GetDamageForMaxLevel());
    }
}

// Wears each owned item in turn, starts a run with it, fires, saves and loads. The two runs are
// compared as JSON, so a difference in any written field is found.
TEST_F(Gear, SavedRunKeepsEveryItemAndItsAmmo) {
    CResources::ForceInit();
    for (const auto* item : account.items.GetAllItems()) {
        const EItemType type = CConfigGameValues::items()[item->Id]->type;
        if (type == EItemType::Minion || type == EItemType::Attachment) // Equip would ask for the slot
            account.loadout[type == EItemType::Minion ? Minion1 : Belt1] = item->Id;
        else
            account.loadout.Equip(item->Id);
        // Must follow the change of the loadout, since the run is built from this information.
        account.GenerateInitialPlayerInfo();
        CPlayerInfo run(*account.GetPlayerInfoForBattle(), nullptr);
        const EItemId gun = run.CurrentWeapon();
        for (int shots = 0; shots < 100; shots++) {
            // Refills an empty gun first, so no shot is taken without ammo however small the
            // magazine is.
            if (!run.HaveAmmo(gun))
                run.ResetAmmo(gun);
            run.DecreaseAmmo(gun);
        }
        CSaveGameHandler::Save(run, CSaveGameHandler::runName);
        const auto kept = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
        // The repair has to succeed on the loaded run before it is compared; it must not change
        // anything in it.
        EXPECT_TRUE(kept->RepairAfterLoad());
        EXPECT_EQ(Json::Write(*kept), Json::Write(run)) << EnumName(item->Id);
    }
}

// Until the page closes, the server doesn't know what the player has equipped.
TEST_F(Gear, IsSentWhenTheWindowLosesTheFocusOrTheMenuUnloads) {
    // Equips a gun, leaves in the given way and reads the slot from the server's record. The
    // second call gets another gun, as the first is worn by then, so the earlier record can't
    // satisfy the check.
    auto equipAndLeave = [this](const std::function<void()>& leave) {
        const EItemId gun = Unequipped(EItemType::Weapon);
        Equip(gun);
        leave();
        WaitUntilIdle();
        Change([gun](const CAccount& own) {
            EXPECT_EQ(std::ranges::find(own.info.inventorySlots, Gun, &STransportSlotInfo::id)->itemId, gun);
        });
    };
    equipAndLeave([] { App::SetFocus(false); });
    equipAndLeave([this] { Menu().OnUnload(); }); // a dialog or a long pause may lead to the connecting screen
}

TEST_F(Gear, AsksForASlotOnlyIfAllAreTaken) {
    for (EEquipmentSlotId slot : {Minion1, Minion2})
        account.loadout[slot] = EItemId::None;
    // All three are chosen before the first is equipped, since equipping would shift the indexes.
    const EItemId first = Unequipped(EItemType::Minion), second = Unequipped(EItemType::Minion, 1),
                  third = Unequipped(EItemType::Minion, 2);
    Equip(first);
    Equip(second);
    EXPECT_EQ(account.loadout[Minion1], first);
    EXPECT_EQ(account.loadout[Minion2], second);

    // Both slots are taken now, so the page waits for a choice instead of replacing a minion.
    Equip(third);
    CVandEquipmentSubmenu& slots = Page().Equipment();
    ASSERT_TRUE(slots.IsSelecting());
    slots.GetSlot(Torso).Press(); // can't be chosen
    EXPECT_TRUE(slots.IsSelecting());
    // Replaces only the chosen slot: the first minion stays and the second is free again.
    slots.GetSlot(Minion2).Press();
    world.Run(1);
    EXPECT_FALSE(slots.IsSelecting());
    EXPECT_EQ(account.loadout[Minion1], first);
    EXPECT_EQ(account.loadout[Minion2], third);

    // Asks once more, but the page is left during the question. That must end the selection and
    // leave the item unequipped.
    Equip(second);
    Pages().Open(CMainTabs::EPage::Map, false); // without a choice
    world.Run(0.5f);
    EXPECT_FALSE(account.loadout.IsItemEquipped(second));
    EXPECT_FALSE(slots.IsSelecting());
}

TEST_F(Gear, NextItemCyclesThroughItsType) {
    const EItemId start = Unequipped(EItemType::Armor);
    // Unrestricted, the cycle covers all unequipped armor; restricted, only the items that fit the
    // same slots as the first one.
    for (bool isRestricted : {false, true}) {
        std::set<EItemId> seen;
        EItemId id = start;
        // Each step must reach an item not seen before, and stepping back from it must return to
        // where it came from. The limit of 100 ends the loop if the cycle never gets back to its
        // start.
        do {
            EXPECT_TRUE(seen.insert(id).second);
            const EItemId next = Page().Backpack().GetNextOfSameType(id, {}, true, isRestricted);
            EXPECT_EQ(Page().Backpack().GetNextOfSameType(next, {}, false, isRestricted), id);
            id = next;
        } while (id != start && seen.size() < 100);
        for (const auto* own : account.items.GetAllItems()) {
            // The cycle must hold exactly these items, none missing and none extra. The slot lists
            // are compared by address, so items count as alike only if they share the same list.
            const bool isExpected =
                CConfigGameValues::items()[own->Id]->type == EItemType::Armor &&
                !account.loadout.IsItemEquipped(own->Id) &&
                (!isRestricted || GearRules::SlotsFor(own->Id).data() == GearRules::SlotsFor(start).data());
            EXPECT_EQ(seen.contains(own->Id), isExpected) << EnumName(own->Id);
        }
    }
}
