/*
 * Checks the main menu as a whole: the Back key, paging by touch, badges, model cameras, and the
 * order in which new levels, crates and gains are shown. Tests of plain behaviour open the menu
 * with the fixture's local record; those about levels and rewards sign in first and change the
 * account on the server. Many end by checking that the click blocker is off, because a sequence
 * that forgets to release it leaves a menu that can't be used.
 */
#include "app/CSceneManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "data/ids/EItemId.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CStatsBar.h"
#include "menus/models/CMenuCamera.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuModelManager.h"
#include "platform/device/Device.h"
#include "platform/device/SimulatedInput.h"
#include "platform/device/Window.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

namespace {
class MainMenu : public MainMenuFixture {
protected:
    // Waits for the popup of a new level, and until it has closed again.
    void ClaimNewLevel() {
        // The popup is awaited before it is pressed, since it comes up some time after the level
        // has changed. On return it is closed, but gains may still be on their way, which callers
        // rely on.
        const auto* menus = Menu().MainMenuManager();
        world.WaitFor([&] { return menus->IsMenuActive(EMenuMain::NewUserLevel); });
        CMenuBase& popup = *Menu().MainMenuManager()->GetMenu(EMenuMain::NewUserLevel);
        popup.GetTransform().Find("SafeArea/Claim")->GetObject().Get<Button>()->Press();
        world.WaitFor([&] { return popup.MenuState() == EMenuState::Closed; });
    }
};
} // namespace

TEST_F(MainMenu, BackClosesTheTopMenuAndFinallyAsksToQuit) {
    Open();
    CMenuManagerBase& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    CMenuManagerBase& menus = *Menu().MainMenuManager();
    account.WasLeveledUp(3, 4, nullptr);
    world.Run(1);
    world.Press(Key::Escape); // doesn't close the popup
    world.Run(1);
    EXPECT_TRUE(menus.IsMenuActive(EMenuMain::NewUserLevel));
    // Closes the popup without its claim, so the input is released by hand. Otherwise the next
    // Back would be ignored, as the end of this test shows.
    menus.CloseAllMenus();
    world.Run(1.5f);
    Menu().ReleaseInput();

    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_TRUE(dialogs.IsMenuActive(EMenuPersistent::Dialog));
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(dialogs.IsActive());

    Menu().MainMenuManager()->ShowCrateInfo({540, 960, 0}, ERewardId::FreeCrate);
    world.Run(0.5f);
    world.Press(Key::Escape); // closes only the bubble
    world.Run(1);
    EXPECT_FALSE(dialogs.IsActive());
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_TRUE(dialogs.IsActive());
    // Closes the dialog again, so that the last check starts without one and can only fail through
    // the blocked Back.
    world.Press(Key::Escape);
    world.Run(1);

    // Stays at the end, because nothing in this test releases the input afterwards.
    Menu().BlockInput(); // Back is ignored too
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(dialogs.IsActive());
}

TEST_F(MainMenu, UnlocksChampionsAndArenaInTheThirdChapter) {
    // The record is put in before Open, so the menu is built for a player in chapter 2. The unseen
    // season would give the arena a badge if its page weren't locked.
    CTransportUserInfo newcomer = HuntersRecord();
    newcomer.identificationId = "newcomer";
    newcomer.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 4};
    newcomer.arenaInfo.seasonId = 7; // an arena season that he hasn't seen
    account.OnUserInfo(newcomer);
    Open();
    // A locked page refuses silently, so the result is read from the active tab. This works only
    // for a page that isn't active already.
    auto canOpen = [&](CMainTabs::EPage page) {
        Pages().Open(page, false);
        return Pages().ActiveTab() == static_cast<int>(page);
    };
    EXPECT_TRUE(Pages().Tabs()[2].Content->IsOpened());
    EXPECT_FALSE(canOpen(CMainTabs::EPage::Champions));
    EXPECT_FALSE(canOpen(CMainTabs::EPage::Arena));
    const auto& badge = *Menu().GetTransform().Find("Taskbar/Places/Arena/Badge")->GetObject().Get<CanvasGroup>();
    EXPECT_EQ(badge.Alpha(), 0) << "a locked page must have no badge";
    // Only the local progress is raised. OnResolved then makes the open menu look at it again, so
    // the badge appears without a reload.
    account.playerProgress.MaxChapter = EChapterId::Chapter3;
    Menu().OnResolved(0, 0);
    EXPECT_GT(badge.Alpha(), 0);
    EXPECT_TRUE(canOpen(CMainTabs::EPage::Champions));
}

TEST_F(MainMenu, SwipesThatBeginOnAButtonChangeThePage) {
    Open();
    const int energy = account.Energy();
    // The finger moves 200 to the left and is lifted on the same button: from x = 540 it would end
    // at 340. Down and up on one button could pass for a click, so the energy shows that no battle
    // was started, and the tab that the swipe was understood.
    const Vec2 start = Menu().GetMenu<CMapMenu>()->BattleButtonTransform().WorldRect().Center();
    world.Touch(start, start - Vec2{200, 0}, 0.3f); // ends on the button, too
    world.Run(1);
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Champions));
    EXPECT_EQ(account.Energy(), energy) << "a battle was started";
}

TEST_F(MainMenu, ScrollingAListUpAndDownAgainKeepsThePage) {
    Open();
    Pages().Open(CMainTabs::EPage::Gear, false);
    world.Run(0.5f);
    // The finger goes from (540, 700) up to (540, 1200) and back to (640, 720). From start to end
    // that is 100 sideways and only 20 upwards, which would look like a swipe to another page. The
    // long way up must have settled it as scrolling.
    SimulatedInput::Down(0, {540, 700});
    for (const Vec2 to : {Vec2{540, 1200}, Vec2{640, 720}}) {
        world.Run(0.1f);
        SimulatedInput::Move(0, to);
    }
    world.Run(0.1f);
    SimulatedInput::Up(0);
    world.Run(1);
    EXPECT_EQ(Pages().ActiveTab(), static_cast<int>(CMainTabs::EPage::Gear));
}

TEST_F(MainMenu, ParticlesFlyToAnIcon) {
    Open();
    constexpr float maxSize = 150; // the player's avatar
    for (const EParticlesModuleID id : EnumValues<EParticlesModuleID>())
        if (const auto* module = (*Menu().Particles())[id]) {
            // The longer side decides: a target of 100 by 150 passes, one of 100 by 151 doesn't.
            // Ids without a module are left out.
            const Rect icon = RectTransform::Of(module->End())->GetRect();
            EXPECT_LE(std::max(icon.width, icon.height), maxSize) << EnumName(id) << " fly to a whole page";
        }
}

TEST_F(MainMenu, ShowsABadgeForNeverEquippedItems) {
    Open();
    const auto* badge = Menu().MarkerController()->GetStaticMarker(EMarkerStaticId::InventoryEquipMainButton);
    for (EItemId first : {EItemId::Armor_ClothVest, EItemId::Minion_Drone}) {
        // Read anew in each round, so each item must add exactly one of its own: from 2 to 3 with
        // the vest, then from 3 to 4 with the drone. The items are added to the open menu, which
        // has to notice them without being opened again.
        const int before = badge->Value();
        account.items.AddItem(first, 1);
        world.Run(1);
        EXPECT_EQ(badge->Value(), before + 1) << EnumName(first);
    }
}

// A request left from the battle fails, and with it the one for the account data.
TEST_F(MainMenu, OpensThoughAnotherRequestFails) {
    SignIn();
    const auto refusal = static_cast<int64_t>(EErrorState::InternalServerError);
    CLocalServer::SetFaults({{.fault = EFault::error, .value = refusal, .handled = false}});
    CBaseGame& game = *CBaseGame::Instance();
    // The request is sent from the callback of LoadMainMenu and runs into the fault. Its own error
    // handler does nothing, so the menu has to come up without help from it.
    game.SceneManager().LoadMainMenu([&] { game.ServerHits().UserInfoHit(nullptr, [](EErrorState) {}); });
    world.WaitFor([] { return !CMainMenu::IsNull(); });
    CLocalServer::SetFaults({});
}

TEST_F(MainMenu, ResetsAnUnknownLastMenu) {
    // 77 stands for a stored value that the menu has no page for. The message has to be announced
    // before Open, during which it is logged. The menu must then forget the value and still
    // release the input.
    account.lastOpenMenu.LastMenu = static_cast<CLocalInfoLastOpenMenu::ELastOpenMenu>(77);
    world.Expect("Main menu not set up to start in this menu");
    Open();
    EXPECT_EQ(account.lastOpenMenu.LastMenu, CLocalInfoLastOpenMenu::ELastOpenMenu::None);
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
}

TEST_F(MainMenu, ModelsKeepMovingAfterAnAnimation) {
    Open();
    Pages().Open(CMainTabs::EPage::Gear, false);
    world.Run(0.5f);
    // The small screen is set before the window opens and keeps the drawing cheap.
    Device::Profile().screen = {108, 192};
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    const auto interface = Render::SetInterface({}); // saves time
    for (CMenuCamera* camera : Find::All<CMenuCamera>())
        camera->DrawEachFrame(0.1f);
    world.Run(0.1f);
    // Counted once the 0.1 seconds given to DrawEachFrame have passed. What is drawn in the 0.05
    // seconds after that must come from models that keep moving.
    const int drawn = RenderTexture::drawCount;
    world.Run(0.05f);
    EXPECT_GT(RenderTexture::drawCount, drawn);
    // The interface removed above is global, so it is put back before the window closes.
    Render::SetInterface(interface);
    Window::Close();
}

TEST_F(MainMenu, KeepsItsModelsAndReturnsItsCameras) {
    Open();
    // This reference is used again after the menu has been unloaded, which works only because the
    // manager outlives the menu. That is what the test is for.
    CMenuModelManager& models = *Menu().ModelManager();
    Pages().Open(CMainTabs::EPage::Gear, false);
    world.Run(0.1f);
    CMenu3DModel* gun = models.GetItem(EItemId::Weapon_Mp5, EMenuModelCategory::HeroRender);
    EXPECT_EQ(Menu().CameraPool()->ActiveCameras(), 1);
    Pages().Open(CMainTabs::EPage::Shop, false);
    world.Run(0.1f);
    EXPECT_EQ(Menu().CameraPool()->ActiveCameras(), 0);
    // Back to the gear page, so that the menu is unloaded while a model is on show and not from a
    // page without one.
    Pages().Open(CMainTabs::EPage::Gear, false);
    world.Run(0.1f);

    Menu().OnUnload();
    Scenes::Load("_Blank");
    world.Run(0.1f);
    EXPECT_TRUE(CMainMenu::IsNull());
    Open();
    // Compares addresses: the new menu must have taken over the same manager, and asking for the
    // gun must return the model made before instead of another one.
    EXPECT_EQ(Menu().ModelManager(), &models);
    EXPECT_EQ(models.GetItem(EItemId::Weapon_Mp5, EMenuModelCategory::HeroRender), gun);
}

TEST_F(MainMenu, ShowsAPopupForEachNewLevel) {
    SignIn();
    Open();
    // The server's copy is raised to match the local call below. Two levels lie between 4 and 6,
    // so two popups are due, for 5 and for 6.
    Change([](CAccount& own) {
        own.info.level = 6;
        own.info.lastSeenlevel = 4;
    });
    // Late answers about seen levels must neither hold up the second popup nor spoil the balances
    // at the end.
    CLocalServer::SetFaults({{.hit = EHit::LevelSeenRequest, .fault = EFault::delay, .value = 1}});
    bool isOver = false;
    account.WasLeveledUp(4, 6, [&] { isOver = true; });
    const auto* menus = Menu().MainMenuManager();
    const RectTransform& avatar = Menu().GetMenu<CMapMenu>()->Stats()->AvatarRect();
    std::string shown;
    for (int i = 0; i < 2; i++) {
        world.WaitFor([&] { return menus->IsMenuActive(EMenuMain::NewUserLevel); });
        EXPECT_NE(Menu().WhoseTurn(), ETurn::Gains) << "it covers the rewards of the last level";
        CMenuBase& popup = *Menu().MainMenuManager()->GetMenu(EMenuMain::NewUserLevel);
        const SceneObject& perk = popup.GetTransform().Find("SafeArea/Gains/Perk")->GetObject();
        // Collects what both popups show in one text. The first adds "5 with a perk, " and the
        // second "6, ", so a wrong number, order or perk is seen in a single comparison.
        shown += TextOf(popup, "SafeArea/Window/Medal/Number") + (perk.IsActive() ? " with a perk, " : ", ");
        popup.GetTransform().Find("SafeArea/Claim")->GetObject().Get<Button>()->Press(); // it is still opening
        const Transform& medal = *popup.GetTransform().Find("SafeArea/Window");
        float distance = 1000;
        world.WaitFor([&] {
            // Keeps the shortest distance of the whole flight, because the popup may have moved on
            // or been reset by the time it is closed.
            distance = std::min(distance, Distance(medal.Position(), avatar.Position()));
            return popup.MenuState() == EMenuState::Closed;
        });
        EXPECT_LT(distance, 30) << "it should fly to the player's avatar";
    }
    EXPECT_EQ(shown, "5 with a perk, 6, ");
    // The callback writes to a local variable, so it has to have run before the test ends.
    world.WaitFor([&] { return isOver; });
    ExpectEqualBalances();
    EXPECT_FALSE(Menu().ClickBlocker()->Active()) << "without a running resolution, no other step releases it";
}

TEST_F(MainMenu, ReleasesTheInputAfterTheLastNewLevel) {
    SignIn();
    Open();
    Change([](CAccount& own) {
        own.info.level++;
        own.info.actualSoftCurrency += 500;
    });
    // Brings level and silver into the game together, so both the popup and the flying coins are
    // due.
    Fetch();
    ClaimNewLevel();
    // Checked without any wait after the claim: the point is that the input is free while the
    // results are still being shown.
    EXPECT_TRUE(account.IsResolving()) << "the silver should still be flying";
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
}

// The next tutorial starts only when the player has a perk point.
TEST_F(MainMenu, ReleasesTheInputAfterANewLevelOfABeginner) {
    SignIn();
    Open();
    Change([](CAccount& own) { own.info.level++; });
    // SignIn has finished all tutorials, so the state is set back by hand. It is set only locally,
    // and a Fetch after it would bring the finished state back. No perk point is given, so no
    // lesson follows that could release the input in place of the popup.
    account.tutorialState = ETutorialState::MenuSkillPhaseCompleted;
    account.WasLeveledUp(1, 2, nullptr);
    ClaimNewLevel();
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
}

// The crate comes from the store, for example.
TEST_F(MainMenu, ShowsANewLevelAgainIfACrateHasClosedIt) {
    SignIn();
    Open();
    Change([](CAccount& own) { own.info.level++; });
    Fetch();
    const CMenuBase& popup = *Menu().MainMenuManager()->GetMenu(EMenuMain::NewUserLevel);
    // Waits for Opened and not just for an active popup, so that the crate interrupts one that is
    // fully shown.
    world.WaitFor([&] { return popup.MenuState() == EMenuState::Opened; });
    CTransportReward crate;
    crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
    Menu().ShowCrate(crate, ECurrencyModificationSource::None, [](bool) {});
    world.WaitFor([&] { return popup.MenuState() == EMenuState::Closed; });
    // The crate has to be skipped while waiting, so this loop does both. It gives up after 100
    // rounds of 0.2 seconds, or 20 seconds, and the checks below then fail.
    for (int i = 0; i < 100 && popup.MenuState() != EMenuState::Opened; i++) {
        SkipCrate();
        world.Run(0.2f);
    }
    // A touch on the screen instead of a direct press also shows that nothing lies over the
    // button.
    world.Touch(MiddleOf(*popup.GetTransform().Find("SafeArea/Claim")));
    ExpectEqualBalances();
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
    // The level may count as seen only on the server's word; otherwise the popup would come back
    // with the next record.
    Change([](const CAccount& own) { EXPECT_EQ(own.info.lastSeenlevel, own.info.level); });
}

TEST_F(MainMenu, ShowsGainsAfterTheLoadingScreen) {
    SignIn();
    Open();
    // The same 500 silver arrives in two ways: first as a higher balance, then as a reward that
    // the player hasn't seen yet. Both must be shown as gains.
    for (const bool isUnseenReward : {false, true}) {
        Change([&](CAccount& own) {
            if (!isUnseenReward) {
                own.info.actualSoftCurrency += 500;
                return;
            }
            CTransportReward reward;
            reward.guid = "silver";
            reward.reward.softCurrency = 500;
            own.unseenRewards.push_back({reward, EServerCurrencyModificationSource::None, false});
        });
        CBaseGame::Instance()->SceneManager().LoadMainMenu({});
        // Asks for the turn as well, because the menu of the round before may still exist when
        // loading begins. The loading screen is checked at this very moment, since gains shown
        // behind it would be missed.
        world.WaitFor([&] { return !CMainMenu::IsNull() && Menu().WhoseTurn() == ETurn::Gains; });
        EXPECT_FALSE(CBaseGame::Instance()->PersistentMenuManager().LoadingScreen()->IsActive());
        // Lets the gains of the first round finish, so that they can't be taken for those of the
        // second.
        WaitUntilIdle();
    }
}
