#include "app/config/CConfigServer.h"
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
#include "platform/content/Content.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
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

TEST(UpgradeAds, AreFewADayAndApart) {
    constexpr int64_t noon = 20000 * 86400 + 43200;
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
        {"6,300", noon - 50000, 6, true},       // the day before
        {"6,300", noon + 86400 * 365, 6, true}, // under a wrong date
        {"2,10", noon - 20, 2, false},
        {"nonsense", noon - 299, 0, false},
        {"6,", noon - 300, 5, true},
    };
    for (const auto& one : cases)
        EXPECT_EQ(SUpgradeAds::Parse(one.config).IsAvailable(noon, one.last, one.today), one.isAvailable)
            << one.config << " " << noon - one.last << " " << one.today;
}

namespace {
// A hunter on his hundredth evening, signed in at the server inside the game.
class Gear : public MainMenuFixture {
protected:
    Gear() {
        CConfigServer::Instance()->likeABossPlayer = true;
        SignIn();
        Open();
        Pages().Open(CMainTabs::EPage::Gear, false);
        WaitUntilIdle();
        world.Run(0.5f);
    }
    CInventoryMenu& Page() { return *Menu().GetMenu<CInventoryMenu>(); }
    CItemDetailMenu& Sheet() {
        return dynamic_cast<CItemDetailMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::ItemDetail));
    }
    void OpenSheet(EItemId item) {
        Sheet().SetItem(item);
        Menu().MainMenuManager()->OpenMenu(EMenuMain::ItemDetail, nullptr, nullptr, true);
        world.Run(0.5f);
    }
    EItemId Unworn(EItemType type, int place = 0) {
        for (const auto* own : account.items.GetAllItems())
            if (CConfigGameValues::items()[own->Id]->type == type && !account.loadout.IsItemEquipped(own->Id) &&
                place-- == 0)
                return own->Id;
        return EItemId::None;
    }
    void Equip(EItemId item) {
        Page().Equip(item);
        world.Run(1);
    }
};
} // namespace

TEST_F(Gear, GivesWayToTheShopWhenThePurseIsPressed) {
    CMainMenuManager& sheets = *Menu().MainMenuManager();
    auto pressPurse = [&] {
        StatusBar().GetTransform().Find("SafeArea/Row/Silver")->Get<Button>()->Press();
        world.Run(1);
        return Pages().ActiveTab() == static_cast<int>(CMainTabs::EPage::Shop);
    };
    OpenSheet(Unworn(EItemType::Weapon));
    CMenuBase& question = *sheets.GetMenu(EMenuMain::PurchaseConfirm);
    question.SetCanCloseByEscape(false);
    sheets.OpenMenu(EMenuMain::PurchaseConfirm);
    world.Run(1);
    EXPECT_FALSE(pressPurse()) << "it wants an answer first";
    EXPECT_EQ(sheets.OpenedMenus().size(), 2u);
    question.SetCanCloseByEscape(true);
    EXPECT_TRUE(pressPurse());
    EXPECT_FALSE(sheets.IsActive()) << "the shop opens behind the sheet";
}

TEST_F(Gear, MovesTogetherInTheBackpackWithoutALeap) {
    auto& backpack = *Page().InChildren<CVandBackpackSubmenu>(true);
    auto placesOf = [&] {
        std::map<const CRowMoveAnimation*, Vec3> places;
        for (const CRowMoveAnimation* row : backpack.AllInChildren<CRowMoveAnimation>())
            places[row] = backpack.GetTransform().ToLocal(row->GetTransform().Position());
        return places;
    };
    auto last = placesOf();
    float farthest = 0; // that one of them came
    for (int gun = 0; gun < 3; gun++) {
        const auto first = last;
        Page().Equip(Unworn(EItemType::Weapon, gun));
        for (int frame = 0; frame < 90; frame++) {
            world.Step(1 / 60.0f);
            auto now = placesOf();
            for (auto& [row, place] : now)
                EXPECT_LT(Distance(place, last.contains(row) ? last[row] : place), 150);
            last = std::move(now);
        }
        for (auto& [row, place] : first)
            farthest = std::max(farthest, Distance(place, last.contains(row) ? last[row] : place));
    }
    EXPECT_GT(farthest, 200);
}

TEST_F(Gear, IsForgedAsFastAsOneTapsAndTheServerAgrees) {
    const EItemId gun = Unworn(EItemType::Weapon);
    account.items.UpdateItem(gun, account.items[gun]->Level, 1000); // more than the server knows of
    const int level = account.items[gun]->Level;
    OpenSheet(gun);
    int silver = account.Silver(), gold = account.Gold();
    for (int tap = 0; tap < 3; tap++) {
        silver -= GearRules::FinalUpgradePrice(level + tap);
        gold += CConfigGameValues::items().GetLevelUpThreshold(level + tap).goldBonus;
        Sheet().button_Upgrade();
        EXPECT_EQ(account.items[gun]->Level, level + tap + 1);
        EXPECT_EQ(account.Silver(), silver);
        EXPECT_EQ(account.Gold(), gold);
    }
    EXPECT_TRUE(account.upgradeOrders.IsWaiting(gun));
    EXPECT_EQ(CBaseGame::Instance()->ServerHits().HitsInQueue(), 0); // no tap waits for the server
}

TEST_F(Gear, OffersAnAdForWhatIsMissing) {
    using enum CItemDetailUpgradeButton::ERequirementsState;
    const EItemId gun = Unworn(EItemType::Weapon);
    OpenSheet(gun);
    const int level = account.items[gun]->Level, price = GearRules::FinalUpgradePrice(level);
    const int wanted = CConfigGameValues::items().GetLevelUpThreshold(level).amount;
    const struct {
        int parts, silver, ads;
        CItemDetailUpgradeButton::ERequirementsState state;
    } cases[] = {
        {wanted, price, 0, HasAll},           {wanted - 1, price, 0, MissingParts},
        {wanted, price - 1, 0, MissingMoney}, {wanted - 1, price - 1, 0, MissingParts},
        {wanted - 1, price, 6, MissingAd},    {wanted, price, 6, HasAll},
    };
    auto* button = Sheet().InChildren<CItemDetailUpgradeButton>(true);
    for (const auto& one : cases) {
        account.items.UpdateItem(gun, level, one.parts);
        account.SetSilver(one.silver);
        account.UpgradeItemAdsToday = one.ads;
        account.LastUpgradeItemAdTime = one.ads > 0 ? ServerNow() : 0;
        Sheet().SetItem(gun);
        EXPECT_EQ(button->State(), one.state) << one.parts << " " << one.silver << " " << one.ads;
        if (one.state == HasAll)
            continue;
        Sheet().button_Upgrade();
        EXPECT_EQ(account.items[gun]->Level, level) << "nobody forges on credit";
    }
}

TEST_F(Gear, PlaysNoAdForAThumbThatTapsOn) {
    const EItemId gun = Unworn(EItemType::Weapon);
    const int level = account.items[gun]->Level;
    account.items.UpdateItem(gun, level, CConfigGameValues::items().GetLevelUpThreshold(level).amount);
    account.SetSilver(GearRules::FinalUpgradePrice(level));
    OpenSheet(gun);
    auto& button = *Sheet().InChildren<CItemDetailUpgradeButton>(true);
    for (int tap = 0; tap < 8; tap++) {
        button.Get<Button>()->Press();
        world.Run(0.3f);
    }
    EXPECT_EQ(account.items[gun]->Level, level + 1);
    EXPECT_EQ(button.State(), CItemDetailUpgradeButton::ERequirementsState::MissingParts);
    EXPECT_FALSE(ServicePanel::IsOpen());
}

TEST_F(Gear, IsForgedWithWhatAdsHaveAdded) {
    const EItemId gun = Unworn(EItemType::Weapon);
    auto& button = *Sheet().InChildren<CItemDetailUpgradeButton>(true);
    for (bool lacksSilver : {false, true}) {
        const int level = account.items[gun]->Level, price = GearRules::FinalUpgradePrice(level);
        const int wanted = CConfigGameValues::items().GetLevelUpThreshold(level).amount;
        Change([&](CAccount& own) {
            own.info.actualSoftCurrency = price - lacksSilver;
            own.FindItem(gun)->partsOnCurrentLevel = wanted - !lacksSilver;
        });
        Fetch();
        WaitUntilIdle();
        OpenSheet(gun);
        world.Run(1); // the offer is heard once it has stood there for a while
        ServicePanel::Answer("Watched");
        button.Get<Button>()->Press();
        ExpectEqualBalances();
        button.Get<Button>()->Press();
        account.upgradeOrders.Send();
        ExpectEqualBalances();
        EXPECT_EQ(account.items[gun]->Level, level + 1) << lacksSilver;
        Change([&](const CAccount& own) { EXPECT_EQ(own.FindItem(gun)->level, level + 1) << lacksSilver; });
        Skip(3600); // until the next ad
    }
}

TEST_F(Gear, GrowsUpToItsGreatestLevelAndNoFurther) {
    for (EItemType kind :
         {EItemType::Weapon, EItemType::Armor, EItemType::Attachment, EItemType::Minion, EItemType::SuperItem}) {
        const EItemId thing = Unworn(kind);
        const int greatest = CConfigGameValues::items().GetMaxLevelItem(thing);
        account.items.UpdateItem(thing, 0, 1000000);
        account.SetSilver(2000000000);
        if (!Sheet().IsActive())
            OpenSheet(thing);
        Sheet().SetItem(thing);
        for (int level = 0; level < greatest; level++) {
            ASSERT_EQ(account.items[thing]->Level, level);
            Sheet().button_Upgrade();
        }
        Sheet().button_Upgrade();
        EXPECT_EQ(account.items[thing]->Level, greatest) << EnumName(kind);
        EXPECT_FALSE(Sheet().UpgradeButtonTransform().GetObject().IsActive());
    }
}

TEST_F(Gear, LiesOnAShelfInEachFrameOfASwitch) {
    CVandBackpackSubmenu& backpack = Page().Backpack();
    for (int shelf : {1, 2, 0}) {
        backpack.SwitchTabs(shelf, true);
        for (int i = 0; i < 2; i++, world.Step())
            EXPECT_TRUE(backpack.Tabs()[static_cast<size_t>(shelf)].Content->IsOpened()) << shelf;
    }
}

// The backpack's cells are used again for other things.
TEST_F(Gear, IsFoundByScriptsUnderTheNameOfWhatACellShows) {
    CInventoryItem& cell = *Page().Backpack().FindCell(Unworn(EItemType::Weapon));
    const std::pair<EItemId, EAutomaticTestObject> cases[] = {
        {EItemId::Weapon_Mp5, EAutomaticTestObject::InventoryWeaponMp5Button},
        {EItemId::Weapon_Smg3000, EAutomaticTestObject::InventoryWeaponSmg3000Button},
        {EItemId::Weapon_Stg44, EAutomaticTestObject::EquipmentPlaceholderId}, // no script asks for it
    };
    for (const auto& [thing, name] : cases) {
        cell.Init(*CResources::GetItemConfig<CConfigItemBase>(thing), EItemType::Weapon, {thing, 0, 0});
        EXPECT_EQ(cell.Get<CAutomaticTestItem>()->ObjectId(), name);
    }
}

TEST_F(Gear, CountsItsLevelsFromOne) {
    constexpr EItemId thing = EItemId::Weapon_Mp5;
    CInventoryItem& cell = *Page().Backpack().FindCell(Unworn(EItemType::Weapon));
    cell.Init(*CResources::GetItemConfig<CConfigItemBase>(thing), EItemType::Weapon, {thing, 0, 4});
    EXPECT_TRUE(TextOf(cell, "Shown/Thing/Level").ends_with("5"));
}

TEST_F(Gear, FliesToItsPlaceAndIsWornInTheNextBattle) {
    const EItemId before = account.loadout[Gun], gun = Unworn(EItemType::Weapon);
    ASSERT_TRUE(Page().Backpack().FindCell(gun));
    Page().Equip(gun);
    EXPECT_EQ(account.loadout[Gun], gun);
    world.Run(0.2f);
    account.SetDirty();
    account.Cleanup(false, false); // a redraw meanwhile leaves what flies alone
    world.Run(0.1f);
    EXPECT_TRUE(Page().Backpack().FindCell(gun));
    world.Run(1);
    EXPECT_FALSE(Page().Backpack().FindCell(gun));
    EXPECT_TRUE(before == EItemId::None || Page().Backpack().FindCell(before));
    EXPECT_EQ(account.GetPlayerInfoForBattle()->weapons.at(0).WeaponId(), gun);

    Page().Unequip(gun);
    world.Run(0.2f);
    EXPECT_TRUE(Page().Backpack().FindCell(gun));
    Equip(gun);
    Pages().Open(CMainTabs::EPage::Map, false);
    WaitUntilIdle();
    EXPECT_EQ(account.loadout.GetLast(Gun), gun); // the server has heard of it
}

TEST_F(Gear, ShowsAtOnceWhatANewRecordMakesOfIt) {
    const EItemId gun = Unworn(EItemType::Weapon);
    Equip(gun);
    account.loadout.SendToServer();
    WaitUntilIdle();
    world.Run(2);
    const std::string damage = TextOf(Page(), "SafeArea/List/Rows/Totals/Damage/Number");
    Change([gun](CAccount& own) { own.FindItem(gun)->level += 3; });
    Fetch();
    WaitUntilIdle();
    world.Run(2);
    EXPECT_NE(TextOf(Page(), "SafeArea/List/Rows/Totals/Damage/Number"), damage);
}

TEST_F(Gear, IsPutOnAndTakenOffInItsSheet) {
    const EItemId gun = Unworn(EItemType::Weapon);
    for (bool isWorn : {true, false}) {
        OpenSheet(gun);
        Sheet().GetTransform().Find("SafeArea/Sheet/Lower/Row/Equip")->GetObject().Get<Button>()->Press();
        world.Run(1.5f);
        EXPECT_FALSE(Sheet().IsActive());
        EXPECT_EQ(account.loadout[Gun] == gun, isWorn);
        EXPECT_EQ(Page().Backpack().FindCell(gun) == nullptr, isWorn) << "it lies where it belongs";
    }
}

TEST_F(Gear, IsHeldAgainstWhatIsWornInItsPlace) {
    const EItemId worn = account.loadout[Gun], other = Unworn(EItemType::Weapon);
    account.items.UpdateItem(other, account.items[worn]->Level + 5, 0);
    OpenSheet(other);
    Sheet().GetTransform().Find("SafeArea/Sheet/Lower/Row/Compare")->GetObject().Get<Button>()->Press();
    world.Run(1);
    auto& page = *Menu().MainMenuManager()->GetMenu(EMenuMain::ItemComparison);
    ASSERT_TRUE(page.IsActive());
    const Color* grounds[2][9]{};
    for (int side = 0; side < 2; side++) {
        const EItemId thing = side == 0 ? other : worn;
        Transform& half = *page.GetTransform().Find(side == 0 ? "SafeArea/Sheet/Selected" : "SafeArea/Sheet/Equipped");
        const CConfigItemBase& config = *CResources::GetItemConfig<CConfigItemBase>(thing);
        EXPECT_EQ(TextOf(half, "Window/Title"), config.DisplayName());
        EXPECT_TRUE(half.Find("Window/Model")->GetObject().Get<TextureImage>()->GetTexture());
        const int level = account.items[thing]->Level;
        EXPECT_EQ(TextOf(half, "Table/Cell00/Number"), ToText(level + 1));
        EXPECT_EQ(TextOf(half, "Table/Cell20/Number"), GroupDigits(config.GetPower(level)));
        for (int cell = 0; cell < 9; cell++) {
            Transform& place = *half.Find("Table/Cell" + ToText(cell / 3) + ToText(cell % 3));
            EXPECT_NE(TextOf(place, "Number"), "");
            grounds[side][cell] = &place.Find("Ahead")->GetObject().Get<Image>()->GetColor();
        }
    }
    for (int cell = 0; cell < 9; cell++) // what is ahead on one side is behind on the other
        EXPECT_EQ(*grounds[0][cell] == *grounds[1][cell], grounds[0][cell]->a == 0) << cell;
    EXPECT_GT(grounds[0][0]->a, 0) << "five levels";

    const SceneObject& name = Sheet().GetTransform().Find("SafeArea/Sheet/Nameplate")->GetObject();
    EXPECT_FALSE(name.IsActiveInTree()) << "a long one would look out from behind this sheet's";
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ItemComparison);
    EXPECT_TRUE(name.IsActiveInTree());
    Menu().MainMenuManager()->CloseMenu(EMenuMain::ItemDetail);
    const CItemView& wornView = *page.GetTransform().Find("SafeArea/Sheet/Equipped/Window/Model")->Get<CItemView>();
    for (; Sheet().MenuState() != EMenuState::Closed; world.Step()) { // each thing fades with its sheet
        EXPECT_TRUE(Sheet().View().Picture());
        EXPECT_EQ(wornView.Picture() != nullptr, page.MenuState() != EMenuState::Closed);
    }
}

TEST_F(Gear, IsHeldAgainstEachOfTwoAndAfterThemAgainstASingleOne) {
    auto& page = *Menu().MainMenuManager()->GetMenu(EMenuMain::ItemComparison);
    auto compare = [&](EItemType type) {
        OpenSheet(Unworn(type));
        Sheet().GetTransform().Find("SafeArea/Sheet/Lower/Row/Compare")->GetObject().Get<Button>()->Press();
        world.Run(1);
    };
    auto expect = [&](EEquipmentSlotId place) {
        EXPECT_EQ(TextOf(page, "SafeArea/Sheet/Equipped/Window/Title"),
                  CResources::GetItemConfig<CConfigItemBase>(account.loadout[place])->DisplayName());
    };
    for (EEquipmentSlotId place : {Belt1, Belt2})
        account.loadout[place] = Unworn(EItemType::Attachment);
    compare(EItemType::Attachment);
    expect(Belt1);
    auto& second = *page.GetTransform().Find("SafeArea/Sheet/Equipped/Window/Toggles/Second")->Get<Toggle>();
    for (int touch = 0; touch < 2; touch++) {
        world.Touch(MiddleOf(second.GetTransform()));
        expect(Belt2);
        EXPECT_TRUE(second.IsOn()) << "it is the one that is shown";
    }
    Menu().MainMenuManager()->CloseAllMenus();
    world.Run(1);
    compare(EItemType::Weapon);
    expect(Gun);
}

// Each level adds to the next battle what its sheet promises.
TEST_F(Gear, AndItsHunterGrowStrongerWithEachLevel) {
    struct SStrength {
        float damage, health, companion;
    };
    auto strength = [&] {
        account.GenerateInitialPlayerInfo(EChampionId::None, EItemId::None);
        const CInitialPlayerInfo& battle = *account.GetPlayerInfoForBattle();
        return SStrength{battle.damage.baseValue, battle.health.baseValue,
                         battle.minions.empty() ? 0 : battle.minions[0].damage.baseValue};
    };
    const struct {
        EItemType kind;
        float SStrength::*what;
    } kinds[] = {{EItemType::Weapon, &SStrength::damage},
                 {EItemType::Armor, &SStrength::health},
                 {EItemType::Attachment, &SStrength::damage},
                 {EItemType::Minion, &SStrength::companion}};
    for (const auto& [kind, what] : kinds) {
        const EItemId thing = Unworn(kind);
        account.loadout[GearRules::SlotsFor(thing)[0]] = thing;
        account.items.UpdateItem(thing, 3, 0);
        const float promised = ValuesOf(*CResources::GetItemConfig<CConfigItemBase>(thing), 3).front().upgrade;
        const SStrength before = strength();
        account.items.UpdateItem(thing, 4, 0);
        const SStrength after = strength();
        EXPECT_GT(promised, 0);
        for (float SStrength::*value : {&SStrength::damage, &SStrength::health, &SStrength::companion})
            EXPECT_NEAR(after.*value - before.*value, value == what ? promised : 0, 0.01f) << EnumName(kind);
    }
    const CConfigChampion& hunter = *CResources::GetChampionConfig(account.loadout.Champ);
    account.champs.AddOrReplace(hunter.Id, 1);
    const SStrength before = strength();
    account.champs.AddOrReplace(hunter.Id, 2);
    const SStrength after = strength();
    EXPECT_NEAR(after.damage - before.damage, hunter.DamageIncreaseByLevel, 0.01f);
    constexpr float ofAnyHunter = 10;
    EXPECT_NEAR(after.health - before.health, hunter.HealthIncreaseByLevel + ofAnyHunter, 0.01f);
}

// However little a level adds, whoever pays for it reads of it.
TEST_F(Gear, PromisesAGainWithEachLevelOfEachThing) {
    auto& row = *Instantiate(Content::Load<SceneObject>("ui/menus/value-row"))->Get<CItemDetailRow>();
    const auto isGain = [&](const SItemValue& value) {
        if (std::isnan(value.upgrade))
            return false;
        row.Set(value.type, value.current, value.upgrade, value.max, false);
        return TextOf(row, "Gain").find_first_of("123456789") != std::string::npos;
    };
    for (const CConfigItemBase* thing : CResources::GetItems())
        for (int level = 0; level < CConfigGameValues::items().GetMaxLevelItem(thing->itemId); level++)
            EXPECT_TRUE(std::ranges::any_of(ValuesOf(*thing, level), isGain))
                << EnumName(thing->itemId) << " at level " << level + 1;
}

// The comparison and the shop write all their digits.
TEST_F(Gear, IsWorthWholeNumbersAtEachLevel) {
    account.skills = CLocalInfoSkills({{ESkillId::ArmorQuality, 6}});
    const CConfigStaticItem& items = CConfigGameValues::items();
    const auto expectWhole = [](EItemId thing, float value) {
        EXPECT_EQ(ToText(value).find('.'), std::string::npos) << EnumName(thing) << " " << value;
    };
    for (const CConfigItemBase* thing : CResources::GetItems()) {
        for (int level = 0; level <= items.GetMaxLevelItem(thing->itemId); level++)
            expectWhole(thing->itemId, MainValueOf(*thing, {level, level, level}).values[0]);
        const auto* gun = dynamic_cast<const CConfigItemWeapon*>(thing);
        if (gun && items.IsItemPremium(thing->itemId))
            expectWhole(thing->itemId, gun->GetDamageForMaxLevel());
    }
}

TEST_F(Gear, IsWhatARunGoesOnWithWhateverHeWears) {
    CResources::ForceInit();
    for (const auto* thing : account.items.GetAllItems()) {
        const EItemType type = CConfigGameValues::items()[thing->Id]->type;
        if (type == EItemType::Minion || type == EItemType::Attachment) // whose place is asked for
            account.loadout[type == EItemType::Minion ? Minion1 : Belt1] = thing->Id;
        else
            account.loadout.Equip(thing->Id);
        account.GenerateInitialPlayerInfo();
        CPlayerInfo run(*account.GetPlayerInfoForBattle(), nullptr);
        const EItemId gun = run.CurrentWeapon();
        for (int shots = 0; shots < 100; shots++) {
            if (!run.HaveAmmo(gun))
                run.ResetAmmo(gun);
            run.DecreaseAmmo(gun);
        }
        CSaveGameHandler::Save(run, CSaveGameHandler::runName);
        const auto kept = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
        EXPECT_TRUE(kept->RepairAfterLoad());
        EXPECT_EQ(Json::Write(*kept), Json::Write(run)) << EnumName(thing->Id);
    }
}

// A dialog may lead to the connecting screen, or the phone was forgotten.
TEST_F(Gear, IsStillWornWhenTheMenuClosesUnderIt) {
    const EItemId gun = Unworn(EItemType::Weapon);
    Equip(gun);
    Menu().OnUnload();
    WaitUntilIdle();
    Change([gun](const CAccount& own) {
        EXPECT_EQ(std::ranges::find(own.info.inventorySlots, Gun, &STransportSlotInfo::id)->itemId, gun);
    });
}

TEST_F(Gear, AsksForAPlaceOnlyWhenAllAreTaken) {
    for (EEquipmentSlotId slot : {Minion1, Minion2})
        account.loadout[slot] = EItemId::None;
    const EItemId first = Unworn(EItemType::Minion), second = Unworn(EItemType::Minion, 1),
                  third = Unworn(EItemType::Minion, 2);
    Equip(first);
    Equip(second);
    EXPECT_EQ(account.loadout[Minion1], first);
    EXPECT_EQ(account.loadout[Minion2], second);

    Equip(third);
    CVandEquipmentSubmenu& places = Page().Equipment();
    ASSERT_TRUE(places.IsSelecting());
    places.GetSlot(Torso).Press(); // can't be chosen
    EXPECT_TRUE(places.IsSelecting());
    places.GetSlot(Minion2).Press();
    world.Run(1);
    EXPECT_FALSE(places.IsSelecting());
    EXPECT_EQ(account.loadout[Minion1], first);
    EXPECT_EQ(account.loadout[Minion2], third);

    Equip(second);
    Pages().Open(CMainTabs::EPage::Map, false); // nobody chose
    world.Run(0.5f);
    EXPECT_FALSE(account.loadout.IsItemEquipped(second));
    EXPECT_FALSE(places.IsSelecting());
}

TEST_F(Gear, LeadsFromOneThingToTheNextOfItsKind) {
    const EItemId start = Unworn(EItemType::Armor);
    for (bool isRestricted : {false, true}) {
        std::set<EItemId> seen;
        EItemId id = start;
        do {
            EXPECT_TRUE(seen.insert(id).second);
            const EItemId next = Page().Backpack().GetNextOfSameType(id, {}, true, isRestricted);
            EXPECT_EQ(Page().Backpack().GetNextOfSameType(next, {}, false, isRestricted), id);
            id = next;
        } while (id != start && seen.size() < 100);
        for (const auto* own : account.items.GetAllItems()) {
            const bool isOfItsKind =
                CConfigGameValues::items()[own->Id]->type == EItemType::Armor &&
                !account.loadout.IsItemEquipped(own->Id) &&
                (!isRestricted || GearRules::SlotsFor(own->Id).data() == GearRules::SlotsFor(start).data());
            EXPECT_EQ(seen.contains(own->Id), isOfItsKind) << EnumName(own->Id);
        }
    }
}
