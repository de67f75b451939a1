/*
 * Drives the list of champions and the page of a single champion as a player would: upgrading,
 * buying, selecting, trying and going back. Most tests open the tab, then a champion, call the
 * handler of a button and let the world run until menus and server have settled. The results are
 * compared in up to three places: the text on the page, the local account, and the server's record
 * from Fetch(). Runs of half a second between steps let the pages finish sliding, which matters
 * because a champion's page doesn't open during a slide.
 */
#include "data/CChampionData.h"
#include "data/ids/EQuestId.h"
#include "menus/CAutomaticTestItem.h"
#include "menus/champions/CChampSelectButton.h"
#include "menus/champions/CChampionBonus.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/champions/CChampionSelectMenu.h"
#include "menus/champions/ChampionRules.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/guidance/CGoToController.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "menus/models/CMenu3DModel.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "platform/scene/Scenes.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "run/CInitialPlayerInfo.h"
#include "run/CPersistentPlayerInfo.h"
#include "server/CAccount.h"
#include "services/CPurchasing.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include <set>

using enum EChampionId;
using EBack = CChampionsMenu::EBackButtonBehaviour;

namespace {
class ChampionsPage : public MainMenuFixture {
protected:
    // Writes the server's record before the menu opens: one champion at level 0, player level 30
    // and exactly the given silver, so a test can predict what remains after a purchase.
    void SignInWithOneChampion(int silver) {
        SignIn([silver](CAccount& own) {
            own.MakeAdvanced();
            own.info.champions = {{Champ1YoungPriest, 0}};
            own.info.level = own.info.lastSeenlevel = 30;
            own.info.actualSoftCurrency = silver;
        });
    }
    void OpenChampions() {
        Open();
        Pages().Open(CMainTabs::EPage::Champions, false);
        world.Run(0.5f);
    }
    // A failed ASSERT leaves just this helper; the test that called it goes on.
    void OpenDetail(EChampionId champion, EBack back = EBack::Default) {
        Page().SetAndSwitchToThis(champion, back);
        world.Run(0.5f);
        ASSERT_TRUE(Page().IsOpened());
    }
    CChampionDetailMenu& Page() { return *Menu().GetMenu<CChampionDetailMenu>(); }
    CChampionSelectMenu& Selection() { return *Menu().GetMenu<CChampionSelectMenu>(); }
};
} // namespace

TEST_F(ChampionsPage, TellsWhyAChampionCannotBeUpgraded) {
    using enum ChampionRules::ERefusal;
    // The first three rows enclose the price of the first upgrade: 1 water and 500 silver suffice,
    // while 0 water or 499 silver don't. Rows with plenty of both isolate the other reasons: at
    // player level 5 a champion of level 4 has to wait, and level 79 is the last, as 78 can still
    // be upgraded.
    const struct {
        int playerLevel, level, water, silver; // the champion's level counts from 0
        ChampionRules::ERefusal expected;
    } cases[] = {
        {5, 0, 1, 500, None},
        {5, 0, 0, 500, NotEnoughHolyWater},
        {5, 0, 1, 499, NotEnoughSilver},
        {5, 4, 1000, 1000000, PlayerLevelTooLow},
        {5, -1, 1000, 1000000, NotOwned},
        {100, 78, 1000, 1000000, None},
        {100, 79, 1000, 1000000, MaxedOut},
        {5, 3, 4, 2000, None},
    };
    for (const auto& one : cases) {
        account.playerLevel = one.playerLevel;
        // Removes the champion of the previous row, so that a level of -1 leaves him not owned.
        account.champs = {};
        if (one.level >= 0)
            account.champs.AddOrReplace(Champ3Policeman, one.level);
        account.SetHolyWater(one.water);
        account.SetSilver(one.silver);
        EXPECT_EQ(ChampionRules::CheckUpgrade(Champ3Policeman), one.expected) << one.level << " " << one.water;
    }
}

TEST_F(ChampionsPage, QuickUpgradesCountImmediatelyAndReachTheServer) {
    SignInAsAdvanced();
    OpenChampions();
    EChampionId champion = EChampionId::None;
    // The loop goes on after a match, so the last button that can be upgraded decides.
    for (const auto& button : Selection().ChampButtons())
        if (CChampionDetailMenu::CanUpgrade(button->ChampionId()))
            champion = button->ChampionId();
    ASSERT_NE(champion, EChampionId::None);
    OpenDetail(champion);
    const int level = account.champs[champion];
    int taps = 0;
    // Stops earlier if water, silver or the player's level runs out, so the checks below count
    // with taps instead of a fixed 3.
    for (; taps < 3 && Page().CanUpgrade(); taps++) {
        // Read before the tap, because afterwards it would be the price of the following level.
        const SChampionUpgradeCost cost = ChampionRules::NextLevelCost(champion);
        const int water = account.HolyWater(), silver = account.Silver();
        EXPECT_EQ(TextOf(Page(), "SafeArea/Paper/Footer/Upgrade/Next/Cost/Water"),
                  ToText(water) + "/" + ToText(cost.holyWaterPrice));
        Page().OnUpgrade();
        EXPECT_EQ(account.HolyWater(), water - cost.holyWaterPrice);
        EXPECT_EQ(account.Silver(), silver - cost.softCurrencyPrice);
    }
    EXPECT_EQ(account.champs[champion], level + taps);
    EXPECT_EQ(CBaseGame::Instance()->ServerHits().HitsInQueue(), 0); // upgrades are sent later, together

    // Leaving starts to close the page. A tenth of a second later a tap must still count, and the
    // totals of the list must include it.
    Selection().SwitchToThis();
    world.Run(0.1f);
    ASSERT_TRUE(Page().CanUpgrade());
    Page().OnUpgrade(); // the button is still sliding out
    taps++;
    world.Run(2); // the totals count up
    EXPECT_EQ(TextOf(Selection(), "SafeArea/Totals/Levels/Number"), GroupDigits(account.champs.GetTotalLevels()));
    EXPECT_EQ(TextOf(Selection(), "SafeArea/Totals/Health/Number"),
              "+" + GroupDigits(account.champs.GetHealthBonusForLevels()));

    // Leaving the tab and waiting until idle lets the collected upgrades arrive before Fetch()
    // reads the record.
    Pages().Open(CMainTabs::EPage::Map);
    world.Run(0.5f);
    WaitUntilIdle();
    const CTransportUserInfo record = Fetch();
    const auto* own = FindIn(record.champions, champion, &STransportChampion::id);
    ASSERT_TRUE(own);
    EXPECT_EQ(own->level, level + taps);
    EXPECT_EQ(record.actualSoftCurrency, account.Silver());
    EXPECT_EQ(record.holyWater, account.HolyWater());
}

TEST_F(ChampionsPage, PortraitsAndNamesForTestScriptsAreDistinct) {
    OpenChampions();
    // A set keeps each sprite once, so two champions with the same portrait would make it smaller
    // than the list of buttons.
    std::set<const Sprite*> faces;
    for (const auto& button : Selection().ChampButtons())
        faces.insert(button->GetTransform().Find("Character")->GetObject().Get<Image>()->GetSprite());
    EXPECT_EQ(faces.size(), Selection().ChampButtons().size());

    CChampSelectButton& button = *Selection().ChampButtons().front();
    for (const auto& [champion, name] : {std::pair{Champ1YoungPriest, EAutomaticTestObject::ChampionYoungPriest},
                                         std::pair{Champ13Exorcist, EAutomaticTestObject::ChampionExorcist},
                                         std::pair{Champ14Samurai, EAutomaticTestObject::ChampionPlaceholderId}}) {
        button.Set(champion);
        EXPECT_EQ(button.Get<CAutomaticTestItem>()->ObjectId(), name);
    }
}

TEST_F(ChampionsPage, HasNoBadgeWhileLocked) {
    SignInAsAdvanced();
    OpenChampions();
    // Selects a champion who can be upgraded, so the badge has something to count. With a value of
    // 0 a hidden badge would prove nothing about the lock.
    for (const auto& button : Selection().ChampButtons())
        if (CChampionDetailMenu::CanUpgrade(button->ChampionId()))
            account.loadout.SelectChamp(button->ChampionId());
    Selection().Refresh();
    const auto* badge = Menu().MarkerController()->GetStaticMarker(EMarkerStaticId::ChampionUpgrade);
    ASSERT_GT(badge->Value(), 0);
    // Locked comes first, so the second round also proves that the badge returns.
    for (bool isLocked : {true, false}) {
        Pages().LockTab(isLocked, static_cast<int>(CMainTabs::EPage::Champions), false);
        EXPECT_EQ(badge->Get<CanvasGroup>()->Alpha() > 0, !isLocked);
    }
}

TEST_F(ChampionsPage, BackLeadsToTheSelectionOrTheShop) {
    OpenChampions();
    // False means there was nothing to go back to: the list is the first page of its tab. From a
    // champion's page the same call returns true and shows the list.
    EXPECT_FALSE(Selection().ParentMenu()->OnEscape());
    OpenDetail(Champ2Artemis);
    EXPECT_TRUE(Selection().ParentMenu()->OnEscape());
    world.Run(0.5f);
    EXPECT_TRUE(Selection().IsOpened());

    Pages().Open(CMainTabs::EPage::Shop);
    world.Run(0.5f);
    Page().ShowFromShop(Champ11Tony);
    world.Run(0.5f);
    ASSERT_TRUE(Page().IsOpened());
    EXPECT_FALSE(Selection().IsOpened());
    // The page was opened by ShowFromShop(), so going back changes the tab instead of showing the
    // list.
    static_cast<CChampionsMenu*>(Selection().ParentMenu())->Back();
    world.Run(0.5f);
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Shop));
    Pages().Open(CMainTabs::EPage::Champions);
    world.Run(0.5f);
    EXPECT_TRUE(Selection().IsOpened()); // not the page that was left
}

TEST_F(ChampionsPage, DetailDoesntOpenWhilePagesSlide) {
    Open();
    Pages().Open(CMainTabs::EPage::Shop);
    world.Run(0.1f);
    // The request is dropped, not postponed: when the champions' tab opens later, it shows the
    // list.
    Page().ShowFromShop(Champ11Tony); // while the pages slide
    world.Run(0.5f);
    Pages().Open(CMainTabs::EPage::Champions);
    world.Run(0.5f);
    EXPECT_TRUE(Selection().IsOpened());
}

// The shop and quests lead to champions as soon as their chapter is reached, the tab unlocks when the map has shown it.
TEST_F(ChampionsPage, LeavesTheModelToTheGearPageWhileLocked) {
    Open();
    // Both ways to a champion are then tried on the locked tab. Neither may take the model away
    // from the gear page.
    Pages().LockTab(true, static_cast<int>(CMainTabs::EPage::Champions), false);
    Page().ShowFromShop(Champ11Tony);
    Menu().GoToController()->GoToQuest(static_cast<int>(EQuestId::UpgradeHeroes));
    Pages().Open(CMainTabs::EPage::Gear, false);
    world.Run(0.1f);
    EXPECT_TRUE(Menu().GetMenu<CInventoryMenu>()->HeroRender().CharacterBuilder().InChildren<CMenu3DModel>())
        << "only the player's champion has a gun";
}

TEST_F(ChampionsPage, SelectedChampionAppearsOnTheGearPageImmediately) {
    OpenChampions();
    OpenDetail(Champ2Artemis);
    Page().OnSelect();
    // Looks at each of 40 frames, since a single frame without a picture would be a visible
    // flicker that a check at the end would miss.
    for (int frame = 0; frame < 40; frame++) {
        world.Step();
        EXPECT_TRUE(Menu().GetMenu<CInventoryMenu>()->HeroRender().OutTexture()) << frame; // never empty
    }
    EXPECT_EQ(account.loadout.Champ, Champ2Artemis);
    EXPECT_TRUE(Menu().GetMenu<CInventoryMenu>()->IsOpened());
    EXPECT_FALSE(Page().IsOpened());
    for (const auto& button : Selection().ChampButtons()) {
        button->Refresh();
        EXPECT_EQ(button->IsSelected(), button->ChampionId() == Champ2Artemis);
    }
}

TEST_F(ChampionsPage, BuyingForSilverIsChargedOnce) {
    // The price is 25000, so one charge leaves 5000 of the 30000.
    SignInWithOneChampion(30000);
    OpenChampions();
    OpenDetail(Champ3Policeman);
    Page().OnUpgrade(); // doesn't buy him for the price of a level
    EXPECT_FALSE(account.champs.HasChamp(Champ3Policeman));
    Page().button_Buy();
    world.Run(0.5f);
    CPurchaseConfirmMenu::Current().Confirm();
    // A second tap on the same confirmation must neither charge again nor change his level.
    CPurchaseConfirmMenu::Current().Confirm();
    WaitUntilIdle();
    world.Run(1);
    EXPECT_EQ(account.champs[Champ3Policeman], 0);
    EXPECT_EQ(account.Silver(), 5000);
    EXPECT_EQ(account.loadout.Champ, Champ1YoungPriest); // buying doesn't select him
    EXPECT_EQ(Fetch().actualSoftCurrency, 5000);

    OpenDetail(Champ4Press);
    EXPECT_FALSE(Page().CanBuy());
}

TEST_F(ChampionsPage, BuyingForRealMoneySelectsTheChampion) {
    SignInWithOneChampion(0);
    OpenChampions();
    world.WaitFor([] { return CBaseGame::Instance()->Purchasing().IsInited(); });
    OpenDetail(Champ11Tony);
    // Cancel comes first: it must leave him unowned and must not prevent the second attempt. The
    // answer is set before the button is pressed, so the panel finds it waiting.
    for (const char* answer : {"Cancel", "Buy"}) {
        ServicePanel::Answer(answer);
        Page().button_Buy();
        world.Run(1);
        WaitUntilIdle();
        EXPECT_EQ(account.champs.HasChamp(Champ11Tony), answer == std::string_view("Buy"));
    }
    EXPECT_EQ(account.loadout.Champ, Champ11Tony);
    EXPECT_EQ(Fetch().selectedChampion, Champ11Tony);
}

TEST_F(ChampionsPage, TryingAChampionReturnsToHisPage) {
    SignInAsAdvanced();
    OpenChampions();
    OpenDetail(Champ2Artemis);
    Page().OnTry();
    CPersistentPlayerInfo& run = CBaseGame::Instance()->PersistentPlayerInfo();
    // The data of the run appears some time after the tap, so the test has to wait for it before
    // reading it.
    world.WaitFor([&] { return run.InitialPlayerInfo() != nullptr; });
    EXPECT_EQ(run.InitialPlayerInfo()->championId, Champ2Artemis);
    // Trying lends the champion to the run; the player's own choice stays as it was.
    EXPECT_EQ(account.loadout.Champ, Champ1YoungPriest);

    Scenes::Load("_Blank");
    world.Run(0.1f);
    Fetch();
    Open(); // back from the run
    world.Run(1);
    // Nothing here opens the page after the restart of the menu, so the trial itself must lead
    // back to it.
    EXPECT_TRUE(Page().IsOpened());
    EXPECT_EQ(Page().CurrentChamp(), Champ2Artemis);
}
