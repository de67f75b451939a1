/*
 * Checks when bonus packs open by themselves, how their map icons and badges follow, and what a
 * purchase or an expiry does to them. The fixture offers two packs and leaves Open to the tests,
 * because some prepare the device or the server first. From then on the tests let the world run
 * and look in two places: the main menu manager for the pack itself and the tray icon bar for its
 * icon. Times are in seconds.
 */
#include "data/ids/EChapterId.h"
#include "engine/CPlayerPrefsX.h"
#include "menus/map/CMapMenu.h"
#include "menus/packs/CBonusPackMenuBase.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "platform/services/ServicePanel.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"

namespace {
// A player with two packs on offer for an hour.
class Packs : public MainMenuFixture {
protected:
    Packs() {
        SignIn();
        Change([](CAccount& own) {
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4};
            // A day ahead, and so beyond the hour for which the two packs are offered.
            own.bonusPackTime = ServerNow() + 86400;
        });
        Offer(3600);
    }
    // Replaces the whole list of offers and fetches it. The expiry is an absolute server time, so
    // both packs end together, and a test gets past it by skipping the same number of seconds.
    void Offer(int seconds) {
        Change([=](CAccount& own) {
            own.info.avalibleSpecialOffers = {{EProductId::HolyWaterBonusPack, ServerNow() + seconds},
                                              {EProductId::StarterBonusPack, ServerNow() + seconds}};
        });
        Fetch();
    }
    bool IsShown(EMenuMain pack) { return Menu().MainMenuManager()->IsMenuActive(pack); }
    bool IsOnMap(ETrayIconId icon) { return Menu().TrayIconBar()->GetIcon(icon)->IsActive(); }
    // The two seconds give the next pack time to open. The tests use this both ways: to find the
    // second pack after the first, and to see that nothing follows the last.
    void Close(EMenuMain pack) {
        Menu().MainMenuManager()->CloseMenu(pack);
        world.Run(2);
    }
};
} // namespace

// One after another, and then not again for hours.
TEST_F(Packs, OpenByThemselvesOnceAndOnlyOverAnIdleMap) {
    // With a last opening a year ahead, the time passed since then is negative. The pack must
    // still open below.
    CPlayerPrefsX::SetLong("LastPopUpTimeStarterBonusPack", ServerNow() + 365 * 86400); // the device had a wrong date
    // Has to be set before Open, which then starts in the shop instead of on the map.
    account.lastOpenMenu.SetLastMenu(CLocalInfoLastOpenMenu::ELastOpenMenu::Shop);
    Open();
    world.Run(2);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack)) << "over the shop";
    // The dialog is opened before the page changes to the map, so that there is no moment with an
    // idle map in between.
    CPurchaseConfirmMenu::Current().SetWheelSpins(1, 0, nullptr, 1);
    Pages().Open(CMainTabs::EPage::Map, false);
    world.Run(2);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack)) << "over a dialog";
    CPurchaseConfirmMenu::Current().Exit();
    StatusBar().IncreaseSilver(5, true, ECurrencyModificationSource::None);
    world.Run(1);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack)) << "over flying coins";
    account.rewardsToClaim.WaitForCrate(true);
    // Longer than the 2.3 seconds within which the pack opens once the crate is out of the way. So
    // it's the crate that holds the pack back, not the usual delay.
    world.Run(3);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack)) << "the crate would close it";
    account.rewardsToClaim.WaitForCrate(false);
    // The pack must still be absent 0.3 seconds after the last obstacle is gone, and present after
    // 2.3.
    world.Run(0.3f);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack)) << "the player hasn't seen the map yet";
    world.Run(2);
    ASSERT_TRUE(IsShown(EMenuMain::StarterPack));
    Close(EMenuMain::StarterPack);
    ASSERT_TRUE(IsShown(EMenuMain::HolyWaterPack));
    const Transform& holy = Menu().MainMenuManager()->GetMenu(EMenuMain::HolyWaterPack)->GetTransform();
    EXPECT_FALSE(holy.Find("Frame/Content/Row 2")->GetObject().IsActive()) << "it contains two rewards";
    Close(EMenuMain::HolyWaterPack);
    // Close has let two more seconds pass, so neither pack has come back, although the offers
    // still run.
    EXPECT_FALSE(Menu().MainMenuManager()->IsActive());
    EXPECT_TRUE(IsOnMap(ETrayIconId::StarterPack));
}

// Packs and new levels open by themselves, so a tap meant for "Battle" must not buy anything, and a second tap on
// "Close" must not start a battle.
TEST_F(Packs, ButtonsDontOverlapTheBattleButton) {
    Open();
    world.Run(2);
    CMainMenuManager& menus = *Menu().MainMenuManager();
    // Corner 0 is at the bottom and corner 2 at the top, so a button's height range goes from
    // [0].y to [2].y.
    const auto battle =
        RectTransform::Of(Menu().GetMenu<CMapMenu>()->GetTransform().Find("SafeArea/Battle"))->Corners();
    const std::pair<EMenuMain, const char*> buttons[] = {{EMenuMain::StarterPack, "Frame/Buy"},
                                                         {EMenuMain::StarterPack, "Frame/Close"},
                                                         {EMenuMain::NewUserLevel, "SafeArea/Claim"}};
    for (const auto& [menu, path] : buttons) {
        const auto button = RectTransform::Of(menus.GetMenu(menu)->GetTransform().Find(path))->Corners();
        // Only heights are compared. With "Battle" from 100 to 200, a button from 250 to 300
        // passes, while one from 150 to 300 fails even if it were beside it.
        EXPECT_TRUE(button[2].y < battle[0].y || button[0].y > battle[2].y) << path;
    }
}

TEST_F(Packs, HaveABadgeUntilTheyWereOpened) {
    // The answer is delayed so that a badge which waited for it would still show 1 after the pack
    // was opened.
    CLocalServer::SetFaults({{.hit = EHit::SetCustomPlayerDataRequest, .fault = EFault::delay, .value = 1}});
    Open();
    world.Run(2);
    ASSERT_TRUE(IsShown(EMenuMain::StarterPack));
    const auto badge = [this](ETrayIconId icon) {
        return Menu().TrayIconBar()->GetIcon(icon)->InChildren<CMenuSourceMarker>(true)->Value();
    };
    EXPECT_EQ(badge(ETrayIconId::StarterPack), 0);
    // The second pack waits behind the first and so still counts as unopened.
    EXPECT_EQ(badge(ETrayIconId::HolyWaterPack), 1);
    Close(EMenuMain::StarterPack);
    EXPECT_EQ(badge(ETrayIconId::StarterPack), 0) << "before the response";
}

TEST_F(Packs, AreCreditedAndDisappearAfterPurchase) {
    Open();
    world.Run(2);
    ASSERT_TRUE(IsShown(EMenuMain::StarterPack));
    const int gold = account.Gold(), silver = account.Silver();
    // The answer is given in advance, as it's the purchase below that asks for it.
    ServicePanel::Answer("Buy");
    auto& pack = static_cast<CBonusPackMenuBase&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::StarterPack));
    EXPECT_EQ(TextOf(pack, "Frame/Content/Row 1/Plate/Words/Title"), "400");
    // Like a double tap: the second call comes before the world has run and must not make the
    // balances differ.
    pack.button_Buy();
    pack.button_Buy();
    world.Run(1);
    ExpectEqualBalances();
    // The 400 from the first row is a lower bound for gold, while silver only has to grow.
    EXPECT_GE(account.Gold(), gold + 400);
    EXPECT_GT(account.Silver(), silver);
    EXPECT_FALSE(IsShown(EMenuMain::StarterPack));
    EXPECT_FALSE(IsOnMap(ETrayIconId::StarterPack));
}

// Paid in an earlier session that was closed before the response.
TEST_F(Packs, LeaveTheMapWhenBoughtByAnOldReceipt) {
    Open();
    world.Run(2);
    Close(EMenuMain::StarterPack);
    EXPECT_TRUE(IsOnMap(ETrayIconId::StarterPack));
    // Takes the starter pack off the list without a purchase in the menu. The icon bar has to
    // notice this by itself within half a second and keep the other pack's icon.
    account.specialOffers.Replace({{EProductId::HolyWaterBonusPack, ServerNow() + 3600}});
    world.Run(0.5f);
    EXPECT_FALSE(IsOnMap(ETrayIconId::StarterPack));
    EXPECT_TRUE(IsOnMap(ETrayIconId::HolyWaterPack));
}

TEST_F(Packs, LeaveTheMapWhenTheyExpire) {
    Open();
    world.Run(2);
    ASSERT_TRUE(IsShown(EMenuMain::StarterPack));
    EXPECT_TRUE(IsOnMap(ETrayIconId::StarterPack));
    // Exactly the duration given to Offer, so both packs are over and the second must not follow
    // when the first is closed.
    Skip(3600);
    world.Run(1);
    EXPECT_FALSE(IsOnMap(ETrayIconId::StarterPack));
    Close(EMenuMain::StarterPack);
    EXPECT_FALSE(Menu().MainMenuManager()->IsActive()) << "the other pack has expired, too";
}
