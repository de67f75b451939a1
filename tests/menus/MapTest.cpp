/*
 * Drives the map page of the main menu in a simulated world with a local server, then checks what
 * is on screen and what the account holds. The first two tests call the map's rules directly; the
 * rest use a fixture that signs in and loads a record before the test body runs. New data arrives
 * by two routes: a record handed straight to account.OnUserInfo, or a Change to the server's
 * account followed by a Fetch or a reload of the menu. The second route is for tests in which
 * client and server must agree afterwards. Animations advance as the test runs the world, so the
 * place of Run, WaitFor and WaitUntilIdle decides which moment is checked.
 */
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/ResumeRun.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiScreenTooltip.h"
#include "app/menus/CUiSimpleTooltip.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "hud/effects/CMenuEndTransition.h"
#include "menus/guidance/CGoToController.h"
#include "menus/main/CHeroModeHintBubble.h"
#include "menus/main/CHeroModeInfoButton.h"
#include "menus/map/CBattleStarter.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "menus/map/CProgressDisplayPoint.h"
#include "menus/map/CScrapCrate.h"
#include "menus/map/MapRules.h"
#include "menus/progress/CChapterProgressSubmenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/content/Content.h"
#include "platform/render/Figure.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/Slider.h"
#include "run/CPersistentPlayerInfo.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "tests/run/SavedRun.h"
#include "ui/widgets/CClickBlocker.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

TEST(MapRules, NeighboursEndAtTheFirstAndLastChapter) {
    using enum EChapterId;
    const auto& chapters = CConfigGameValues::chapters();
    // Both ids come from the configuration, so the table below stays right when chapters are
    // added. ComingSoon follows the last configured chapter without being the maximum itself.
    const EChapterId last = chapters.GetMaxChapter()->id, before = chapters.GetPreviousChapter(last)->id;
    struct {
        EChapterId shown;
        // An empty value means that there is no neighbour in that direction. Chapter1 has Chapter2
        // above it and nothing below.
        std::optional<EChapterId> up, down;
    } cases[] = {{Chapter1, Chapter2, {}}, {last, ComingSoon, before}, {ComingSoon, {}, last}};
    for (const auto& one : cases) {
        EXPECT_EQ(MapRules::Neighbour(one.shown, true), one.up);
        EXPECT_EQ(MapRules::Neighbour(one.shown, false), one.down);
    }
    // The two checks mark the limit: with Chapter5 reached, a chapter two behind it offers the
    // hero battle, and one directly behind it doesn't.
    EXPECT_TRUE(MapRules::OffersHeroBattle(Chapter3, Chapter5));
    EXPECT_FALSE(MapRules::OffersHeroBattle(Chapter4, Chapter5));
}

TEST(MapRules, ProgressIsNeverTooSmallToSee) {
    const MapRules::SRooms rooms{.all = 50};
    // Between the two ends the share is kept within 0.06 and 0.94. Room 1 of 50 would be 0.02 and
    // is raised to 0.06, room 49 would be 0.98 and is lowered to 0.94, while room 23 keeps its
    // exact 0.46. Just an untouched chapter gives 0 and just a finished one gives 1, so the player
    // can tell both from a chapter in progress.
    for (auto [room, part] : {std::pair{0, 0.0f}, {1, 0.06f}, {23, 0.46f}, {49, 0.94f}, {50, 1.0f}})
        EXPECT_FLOAT_EQ(rooms.FillAt(room), part);
}

namespace {
// The record is in the account before the menu exists, so a test can still alter account or server
// and then call Open to see the map start from that state. With the unaltered record the map opens
// on the third chapter.
class Map : public MainMenuFixture {
protected:
    Map() {
        SignIn();
        account.OnUserInfo(HuntersRecord());
    }
    // The account now contains a chapter that the map hasn't shown yet.
    void ReachAChapterInTheShop() {
        Open();
        // The shop must be in front before the record arrives. With the map open, the new chapter
        // would be unlocked at once and nothing would be left waiting.
        Pages().Open(CMainTabs::EPage::Shop, false);
        world.Run(0.5f);
        CTransportUserInfo record = HuntersRecord();
        // The first value is the highest unlocked chapter and the second the highest one the
        // player has seen. The gap between them is what makes the map play its unlocking.
        record.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter3, 0};
        account.OnUserInfo(record);
        WaitUntilIdle();
    }
    // The page is looked up at each call instead of being kept, because some tests replace the
    // menu halfway. A menu has to be open, since the result is dereferenced.
    CMapMenu& Page() { return *Menu().GetMenu<CMapMenu>(); }
    std::string Title() { return TextOf(Page(), "SafeArea/Title"); }
    // Judges by the group's own alpha and ignores its parents. A group that is still fading counts
    // as seen, which lets tests catch the start of an animation. The path must lead to an object
    // with a CanvasGroup.
    bool IsSeen(std::string_view path) {
        return Page().GetTransform().Find(path)->GetObject().Get<CanvasGroup>()->Alpha() > 0;
    }
};
} // namespace

TEST_F(Map, ShowsBossesInTheColoursOfTheirFights) {
    // Islands are loaded by number, so this relies on the chapter orders running from 1 to that of
    // the last chapter without gaps.
    for (int chapter = 1; chapter <= CConfigGameValues::chapters().GetMaxChapter()->chapterOrder; chapter++) {
        auto* island = Content::Load<SceneObject>(Format("MainMenuCore:DioramaChapter{0}", chapter));
        const Figure& boss = *island->InChildren<ClipPlayer>(true)->Get<Figure>();
        // The island's figure is compared with one built afresh from the same recipe name, so
        // colours stored with the island can't drift from those the recipe gives. The recipe is
        // printed to tell which boss differs.
        EXPECT_EQ(boss.Model().mesh.colors, Recipes::Figure({boss.Recipe(), "", {}, {}})->mesh.colors) << boss.Recipe();
    }
}

TEST_F(Map, ShowsScrapAndANewChapterAfterARun) {
    Open();
    EXPECT_EQ(Title(), "3. FLOODED CRYPT");
    CTransportUserInfo record = HuntersRecord();
    // Scrap and chapter come in one record, to check their order: the scrap is animated first and
    // the chapter follows.
    record.scrap = 30;
    record.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter3, 0};
    account.OnUserInfo(record);
    world.Run(0.3f);
    EXPECT_FALSE(Page().ProgressDisplay()->CurrentChapter() == EChapterId::Chapter4); // still animating the scrap
    // The display changes its current chapter before the new island appears. That is why the lock
    // isn't visible yet at this moment and needs a wait of its own.
    world.WaitFor([&] { return Page().ProgressDisplay()->CurrentChapter() == EChapterId::Chapter4; });
    EXPECT_FALSE(IsSeen("SafeArea/Lock")); // the old island is still there
    world.WaitFor([&] { return IsSeen("SafeArea/Lock"); });
    WaitUntilIdle();
    EXPECT_EQ(Page().ProgressDisplay()->CurrentChapter(), EChapterId::Chapter4);
    EXPECT_EQ(account.playerProgress.MaxSeenChapter, EChapterId::Chapter4);
    // The price of a crate follows the chapter. It is 120 here with Chapter4 reached, whereas the
    // same 30 scrap reads 30/100 in a test below that stays in Chapter3.
    EXPECT_EQ(TextOf(Page(), "SafeArea/Gauges/Scrap/Bar/Label"), "30/120");
    EXPECT_FALSE(IsSeen("SafeArea/Lock"));
    EXPECT_EQ(Page().GetTransform().Find("SafeArea/Lock/Padlock")->LocalPosition(), Vec3{}); // reset
}

TEST_F(Map, IsLockedWhileARunIsRequested) {
    // The pass without a request comes first as a control: it proves that a touch at this spot
    // does open the settings. Otherwise the second pass could succeed with a touch that simply
    // missed.
    for (const bool isRequested : {false, true}) {
        Open();
        if (isRequested) {
            // The delay outlasts the half second below, so the touch falls into the time in which
            // the answer is still awaited. It has to be set before the button sends the request.
            CLocalServer::SetFaults({{.hit = EHit::StartBattleRequest, .fault = EFault::delay, .value = 5}});
            Account().playerProgress.selectedChapter = EChapterId::Chapter1;
            Page().button_Battle();
        }
        EXPECT_EQ(Menu().ClickBlocker()->Active(), isRequested);
        world.Touch(MiddleOf(*Page().GetTransform().Find("SafeArea/Settings")));
        world.Run(0.5f);
        EXPECT_EQ(CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Settings), !isRequested);
        // Closes the settings that the first pass has opened, so they can't be mistaken for a
        // result of the second.
        CBaseGame::Instance()->PersistentMenuManager().CloseAllMenus();
    }
}

// The transition to the run already covers the map.
TEST_F(Map, ARefusedRunLeavesAWayOut) {
    constexpr int refused = static_cast<int>(EErrorState::TooLongData);
    CLocalServer::SetFaults(
        {{.hit = EHit::StartBattleRequest, .fault = EFault::error, .value = refused, .handled = false}});
    Open();
    Account().playerProgress.selectedChapter = EChapterId::Chapter1;
    Page().button_Battle();
    auto& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    world.WaitFor([&] { return dialogs.IsMenuActive(EMenuPersistent::Dialog); });
    // Gives the transition time to finish, so that the check below sees the final stack of layers.
    world.Run(2);
    const CMenuBase& dialog = *dialogs.GetMenu(EMenuPersistent::Dialog);
    // The number of the error must be in the text, not just some general message.
    EXPECT_THAT(TextOf(dialog, "Sheet/Text"), testing::HasSubstr(ToText(refused)));
    Transform& restart = *dialog.GetTransform().Find("Sheet/Buttons/Ok");
    // An active dialog isn't enough, as something above it could swallow the touch. This asks
    // which object would really receive a pointer at the middle of the button.
    EXPECT_EQ(PointerTracker::ReceiverAt(MiddleOf(restart)), &restart.GetObject());
}

TEST_F(Map, NoCrateOpensWhileARunIsRequested) {
    Open();
    CLocalServer::SetFaults({{.hit = EHit::StartBattleRequest, .fault = EFault::delay, .value = 5}});
    CTransportUserInfo record = HuntersRecord();
    record.rewards.emplace().rewardVisualVisual = ERewardVisualId::ChurchCrate;
    account.OnUserInfo(record);
    // The world doesn't advance between the record and this press, so the crate from the record
    // and the run compete for the same moment.
    Page().button_Battle();
    EXPECT_TRUE(Menu().ClickBlocker()->Active());
    // Twice as long as the delay of 5, so the crate must stay closed after the answer as well as
    // before it.
    world.Run(10);
    EXPECT_FALSE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::ChestOpening));
}

TEST_F(Map, AnInterruptedChapterSwitchStillCallsBack) {
    Open();
    int finished = 0;
    // The second selection starts 0.2 seconds into the first, while that one is still moving.
    // Neither callback may have run by then, and both must have run in the end, because a caller
    // that waits for its callback would otherwise hang.
    for (const EChapterId chapter : {EChapterId::Chapter1, EChapterId::Chapter2}) {
        Page().ProgressDisplay()->SelectChapter(chapter, [&] { finished++; });
        world.Run(0.2f);
        EXPECT_EQ(finished, 0);
    }
    world.Run(1);
    EXPECT_EQ(finished, 2);
}

// Even while the selection page is still sliding out. The rewards depend on the champion.
TEST_F(Map, StartsARunWithTheChampionJustSelected) {
    // The champion is added on the server and fetched, so that client and server agree on who owns
    // it before it is selected.
    Change([](CAccount& own) { own.info.champions.push_back({EChampionId::Champ8Tanja, 0}); });
    Fetch();
    Open();
    account.loadout.SelectChamp(EChampionId::Champ8Tanja);
    // Follows the selection without a step of the world, so the request can't rely on a later
    // moment to pick up the new champion.
    Page().button_Battle();
    world.WaitFor([] { return CBaseGame::Instance()->PersistentPlayerInfo().InitialPlayerInfo() != nullptr; });
    // Change also serves to read the server's account. The battle stored there shows which
    // champion the request really carried.
    Change([](const CAccount& own) { EXPECT_EQ(own.battle->champion, EChampionId::Champ8Tanja); });
}

TEST_F(Map, CountsUpToTheReachedRoomAndLeadsToItsRewards) {
    Open();
    const auto& bar = *Page().GetTransform().Find("SafeArea/Rooms")->GetObject().Get<Slider>();
    CTransportUserInfo record = HuntersRecord();
    record.playerProgress.completedRoomsInChapter = 20; // of 50
    account.OnUserInfo(record);
    float last = 0;
    // The bar is checked after each frame instead of just at the end, since a short jump back
    // would be gone by then. It has to climb from 0 to 20 / 50 = 0.4, with 0.001 allowed for
    // rounding.
    for (int frame = 0; frame < 300; frame++) {
        world.Step();
        EXPECT_GE(bar.Value(), last - 0.001f) << "the bar must not go back";
        last = bar.Value();
    }
    EXPECT_FLOAT_EQ(last, 0.4f);
    // Counts the reward points whose fill has any opacity. The word template is required before
    // Get because the type of point is deduced, and the compiler would otherwise read the angle
    // bracket as a comparison.
    const auto reached = [this] {
        return std::ranges::count_if(
            static_cast<Component&>(Page()).AllInChildren<CProgressDisplayPoint>(),
            [](auto* point) { return point->GetTransform().Find("Fill")->template Get<Image>()->GetColor().a > 0; });
    };
    // The finished Chapter2 has its four points filled, and 20 of 50 rooms in Chapter3 fill two.
    // The order matters: the checks after the loop expect Chapter3 to be the one left on display.
    for (const auto& [chapter, points] : {std::pair{EChapterId::Chapter2, 4}, {EChapterId::Chapter3, 2}}) {
        // The last argument leaves out the animation, which is why the points can be counted
        // straight away.
        Page().ProgressDisplay()->SelectChapter(chapter, nullptr, false);
        EXPECT_EQ(reached(), points) << EnumName(chapter);
        world.Run(1);
    }
    EXPECT_EQ(TextOf(Page(), "SafeArea/Rooms/FillArea/Handle/Number"), "20");
    EXPECT_EQ(Title().substr(0, 2), "3.");

    const Vec2 handle = MiddleOf(*Page().GetTransform().Find("SafeArea/Rooms/FillArea/Handle"));
    world.Touch(handle, handle + Vec2{0, 25}, 0.1f); // no thumb taps without moving
    world.Run(0.5f);
    // The drag of 25 units must still count as a tap on the handle and open the rewards, not be
    // taken for a swipe to another chapter.
    EXPECT_TRUE(Menu().GetMenu<CChapterProgressSubmenu>()->IsOpened());
}

TEST_F(Map, SubtractsTheScrapOfACrateOpenedDuringTheAnimation) {
    Open();
    CTransportUserInfo record = HuntersRecord();
    record.scrap = 150;
    account.OnUserInfo(record); // its animation starts
    account.OnUserInfo(record); // queued
    // Sets the total that remains after the crate while one gain is being animated and another
    // waits. The label must end at 30: the gains still under way may not be added on top of a
    // total that already accounts for them.
    account.SetFinalScrap(30, 1);
    WaitUntilIdle();
    EXPECT_EQ(account.scrap, 30);
    EXPECT_EQ(TextOf(Page(), "SafeArea/Gauges/Scrap/Bar/Label"), "30/100");
}

TEST_F(Map, OpensACratePressedWhileItFills) {
    Open();
    Change([](CAccount& own) { own.info.scrap += 500; });
    Fetch();
    // Waits for the number in the account and not for the map to become idle. The bar is still
    // filling at this point, which is the moment the press is meant for.
    world.WaitFor([this] { return account.scrap >= 500; });
    Page().InChildren<CScrapCrate>(true)->Claim();
    world.WaitFor([this] { return Menu().MainMenuManager()->IsMenuActive(EMenuMain::ChestOpening); });
}

TEST_F(Map, CratesDontCoverANewChapter) {
    Open();
    // Enough for several crates, so that both passes can buy one.
    Change([](CAccount& own) { own.info.scrap += 5000; });
    Fetch();
    WaitUntilIdle();
    auto& crate = *Page().InChildren<CScrapCrate>(true);
    const auto* menus = Menu().MainMenuManager();
    // The passes differ in order. For Chapter4 the crate is claimed before the record with the
    // chapter arrives; for Chapter5 the claim comes once the lock of the new chapter is already
    // visible.
    for (const EChapterId next : {EChapterId::Chapter4, EChapterId::Chapter5}) {
        Change([next](CAccount& own) { own.info.playerProgress.maxUnlockedChapter = next; });
        const bool isOpenBefore = next == EChapterId::Chapter4;
        if (isOpenBefore)
            crate.Claim();
        Fetch();
        if (!isOpenBefore) {
            world.WaitFor([this] { return IsSeen("SafeArea/Lock"); });
            crate.Claim();
        }
        world.WaitFor([menus] { return menus->IsMenuActive(EMenuMain::ChestOpening); });
        world.Run(3);
        // Compares two conditions. If the crate came first, the chapter must still be unseen while
        // the crate is open, because its unlocking would play behind the crate. If the unlocking
        // came first, it must have been completed.
        EXPECT_EQ(account.playerProgress.MaxSeenChapter == next, !isOpenBefore);
        WaitUntilIdle();
        // Whichever came first, the chapter must not be forgotten.
        EXPECT_EQ(account.playerProgress.MaxSeenChapter, next);
    }
}

TEST_F(Map, StartsNoRunInAFinishedChapterBeforeTheNextOneIsShown) {
    const auto reach = [this](EChapterId chapter) {
        Change([chapter](CAccount& own) {
            own.info.playerProgress = {chapter, EChapterId::Chapter4, 0};
            // The additional silver gives the map a gain to animate, so there is a stretch of time
            // in which the battle button could be pressed before the chapter is shown.
            own.info.actualSoftCurrency += 500;
            own.info.avalibleSpecialOffers.clear(); // one of them would cover the page
        });
    };
    // Chapter4 is both unlocked and seen here, so the first menu has nothing to unlock.
    reach(EChapterId::Chapter4);
    Fetch();
    Open();
    // Changes the server without a Fetch. The client learns of it through the reload of the menu,
    // as after a run.
    reach(EChapterId::Chapter5);
    CBaseGame::Instance()->SceneManager().LoadMainMenu({});
    // The old menu must be gone before the new one is awaited. A single wait for an existing menu
    // would be met by the old one at once.
    world.WaitFor([] { return CMainMenu::IsNull(); });
    world.WaitFor([] { return !CMainMenu::IsNull(); });
    // Runs the world and presses the button within the condition itself, so it is tried about
    // twice a second until a run begins. Presses that come too early must have no effect, which
    // the chapter checked below proves.
    world.WaitFor([this] {
        world.Run(0.5f);
        world.Touch(MiddleOf(Page().BattleButtonTransform()));
        return Menu().BattleStarter().IsLeaving();
    });
    EXPECT_EQ(account.playerProgress.selectedChapter, EChapterId::Chapter5);
}

// The server already asks the price of the new chapter, and would refuse the request.
TEST_F(Map, CratesCostMoreBeforeANewChapterIsShown) {
    const auto reach = [this](EChapterId chapter, int scrap) {
        Change([=](CAccount& own) {
            own.info.playerProgress = {chapter, EChapterId::Chapter4, 4};
            own.info.scrap = scrap;
        });
    };
    reach(EChapterId::Chapter4, 0);
    Fetch();
    Open();
    // 130 scrap lies between the two prices: enough for a crate in Chapter4, too little in
    // Chapter5.
    reach(EChapterId::Chapter5, 130); // of 140, before 120
    CBaseGame::Instance()->SceneManager().LoadMainMenu({});
    // Waits just for the scrap. The next check confirms that the client still counts Chapter4 as
    // the highest chapter, so this is the gap in which it might go by the old price.
    world.WaitFor([this] { return account.scrap == 130; });
    EXPECT_EQ(account.playerProgress.MaxChapter, EChapterId::Chapter4);
    Page().InChildren<CScrapCrate>(true)->Claim();
    EXPECT_FALSE(CRewardClaims::IsCrateComing());
    WaitUntilIdle();
}

// The response with the last crate was lost, and the bar is still full.
TEST_F(Map, ScrapOfALostResponseBuysNoSecondCrate) {
    CTransportUserInfo record = HuntersRecord();
    // More than the price of 100 and given before the map opens, so the bar is full from the
    // start.
    record.scrap = 150;
    account.OnUserInfo(record);
    Open();
    record.scrap = 30;
    account.OnUserInfo(record);
    // No step of the world lies between the smaller total and this press. The bar still looks
    // full, so the claim must be decided by the account and not by the bar.
    Page().InChildren<CScrapCrate>(true)->Claim();
    EXPECT_FALSE(CRewardClaims::IsCrateComing());
    WaitUntilIdle();
}

TEST_F(Map, ShowsAnUnseenCrateAfterOneForScrap) {
    Open();
    Change([](CAccount& own) { own.info.scrap += 5000; });
    Fetch();
    WaitUntilIdle();
    Change([](CAccount& own) {
        // The silver keeps the map busy after the Fetch, so the claim below lands before the
        // unseen crate has had its turn.
        own.info.actualSoftCurrency += 500;
        CTransportReward crate;
        crate.guid = "unseen";
        crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
        own.unseenRewards.push_back({crate, EServerCurrencyModificationSource::None, false});
    });
    Fetch();
    Page().InChildren<CScrapCrate>(true)->Claim(); // while the silver flies
    WaitUntilIdle();
    // The server drops a reward from this list once it has been reported as seen, so an empty list
    // means that the crate was not skipped.
    Change([](const CAccount& own) { EXPECT_TRUE(own.unseenRewards.empty()); });
}

// The record is older than the crate, and shown after it.
TEST_F(Map, KeepsTheScrapThatACrateHasLeft) {
    Open();
    Change([](CAccount& own) { own.info.scrap += 5000; });
    Fetch();
    WaitUntilIdle();
    // The request for the record is sent before the claim, so its answer still contains the scrap
    // that the crate is about to cost.
    Hits().UserInfoHit(nullptr, &CServerHits::ShowError);
    Page().InChildren<CScrapCrate>(true)->Claim();
    EXPECT_TRUE(CRewardClaims::IsCrateComing()) << "it would close an offer that opens before the response";
    WaitUntilIdle();
    // If the older record had the last word, the client would show more scrap than the server
    // holds, by the price of the crate.
    Change([this](const CAccount& own) { EXPECT_EQ(account.scrap, own.info.scrap); });
}

// Otherwise the client is ahead of the server, mistakes the next account data for another player's, and deletes the
// interrupted run.
TEST_F(Map, ReportsASeenChapterThoughAnotherRequestFails) {
    Open();
    // The chapter is unlocked but unseen, so the map will show it and then has to report it.
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter3, 0}; });
    constexpr auto hit = EHit::SetTutorialStateRequest;
    constexpr int refused = static_cast<int>(EErrorState::InternalServerError);
    // Both entries name the same request, and the loop below sends it twice. The delay keeps the
    // queue occupied while the chapter is shown, and the error then fails a request that has
    // nothing to do with the chapter.
    CLocalServer::SetFaults(
        {{.hit = hit, .fault = EFault::delay, .value = 1}, {.hit = hit, .fault = EFault::error, .value = refused}});
    Hits().UserInfoHit(nullptr, nullptr);
    for (int i = 0; i < 2; i++)
        Account().SetTutorialState(Account().tutorialState, true);
    WaitUntilIdle();
    // Checked on the server, as the client would believe in its own progress even if the report
    // had been dropped.
    Change([](const CAccount& own) { EXPECT_EQ(own.info.playerProgress.maxSeenChapter, EChapterId::Chapter4); });
}

TEST_F(Map, UnlocksANewChapterWhenTheMapOpens) {
    ReachAChapterInTheShop();
    // With the shop in front the chapter has to stay unseen. Marking it now would mean that the
    // player misses the unlocking.
    EXPECT_EQ(account.playerProgress.MaxSeenChapter, EChapterId::Chapter3);
    Pages().Open(CMainTabs::EPage::Map, false);
    world.WaitFor([this] { return IsSeen("SafeArea/Lock"); });
    EXPECT_FALSE(IsSeen("SafeArea/Back")); // the button leads to this chapter
    world.Run(3);
    EXPECT_EQ(account.playerProgress.MaxSeenChapter, EChapterId::Chapter4);
}

TEST_F(Map, SelectsANewChapterThatWasUnlockedOnAnotherDevice) {
    Open();
    // The record arrives once with the map in front and once with the progress page, because both
    // show a chapter and must end on the same one.
    for (const auto page : {CMainTabs::EPage::Map, CMainTabs::EPage::Progress}) {
        Pages().Open(page, false);
        world.Run(0.5f);
        CTransportUserInfo record = HuntersRecord();
        // Goes back to the old progress first. Without it the second pass would begin in Chapter4
        // and prove nothing.
        account.OnUserInfo(record);
        WaitUntilIdle();
        // Unlocked and seen are equal, so there is nothing to unlock here. The map must move to
        // the chapter all the same.
        record.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 2};
        account.OnUserInfo(record);
        WaitUntilIdle();
        world.Run(0.1f); // until the pages have refreshed
        EXPECT_EQ(Page().ProgressDisplay()->CurrentChapter(), EChapterId::Chapter4);
        EXPECT_EQ(TextOf(Menu(), "Pages/Progress/SafeArea/Chapter/Title"), "Sewers");
    }
}

TEST_F(Map, SelectsTheNewestChapterThoughAnOlderOneWaitedToBeUnlocked) {
    for (const bool isReloaded : {false, true}) {
        // Undoes the progress of the first pass, so that Chapter4 is new again for the second.
        account.OnUserInfo(HuntersRecord());
        ReachAChapterInTheShop();
        Page().ProgressDisplay()->SelectForReward(EChapterId::Chapter1, nullptr); // returns only from there
        // In one pass the waiting chapter is remembered by the same menu, in the other the menu is
        // opened again in between. The result must be the same.
        if (isReloaded)
            Open();
        CTransportUserInfo record = HuntersRecord();
        record.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 2}; // reached on another device
        account.OnUserInfo(record);
        WaitUntilIdle();
        Pages().Open(CMainTabs::EPage::Map, false);
        world.Run(3);
        // Chapter4 was still waiting when Chapter5 arrived as already seen. Opening the map must
        // not fall back to the older one.
        EXPECT_EQ(Page().ProgressDisplay()->CurrentChapter(), EChapterId::Chapter5);
        EXPECT_EQ(account.playerProgress.MaxSeenChapter, EChapterId::Chapter5);
    }
}

TEST_F(Map, ReceivesScrapAtItsTaskbarIconWhileClosed) {
    Open();
    const CVandParticlesModule& scrap = *Menu().Particles(EParticlesModuleID::Scrap);
    for (const auto page : {CMainTabs::EPage::Shop, CMainTabs::EPage::Map}) {
        Pages().Open(page, false);
        CTransportUserInfo record = HuntersRecord();
        // Based on the current scrap, so that each pass brings a gain of 5. A fixed amount would
        // be no gain in the second pass, and nothing would fly.
        record.scrap = account.scrap + 5;
        account.OnUserInfo(record);
        world.WaitFor([&scrap] { return scrap.IsAnyFlying(); });
        // The particles must end within the map while it is open, and outside it while the shop
        // hides it. One comparison covers both passes.
        EXPECT_EQ(scrap.End()->IsBelow(Page().GetTransform()), page == CMainTabs::EPage::Map);
        // The gain must be resolved before the page changes, or the next pass could catch
        // particles of this one.
        world.WaitFor([this] { return !account.IsResolving(); });
    }
}

TEST_F(Map, KeepsAFilledBarUntilItsSparksAreGone) {
    Open();
    CTransportUserInfo record = HuntersRecord();
    record.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter3, 0};
    account.OnUserInfo(record);
    const CVandParticlesModule& sparks = *Menu().Particles(EParticlesModuleID::ProgressBar);
    // Proves that sparks flew at all. Without this wait the last check would also pass if none had
    // been started.
    world.WaitFor([&sparks] { return sparks.IsAnyFlying(); });
    world.WaitFor([this] { return !IsSeen("SafeArea/Rooms"); });
    EXPECT_FALSE(sparks.IsAnyFlying());
}

TEST_F(Map, StaysLockedWhileItUnlocksAChapterDuringASwipe) {
    ReachAChapterInTheShop();
    CProgressDisplay& map = *Page().ProgressDisplay();
    // Starts the switch before the map is activated, so that the unlocking begins while the swipe
    // is still in motion.
    map.SwitchChapter(false, false);
    map.SetActive(true);
    bool wasReleased = false;
    world.WaitFor([&] {
        const bool isUnlocked = account.playerProgress.MaxSeenChapter == EChapterId::Chapter4;
        // Remembers a moment in which the map was free too early. Such a gap may last a single
        // step and would be gone when the wait ends.
        wasReleased = wasReleased || (!isUnlocked && !map.IsBusy());
        return isUnlocked;
    });
    EXPECT_FALSE(wasReleased);
}

// Otherwise the guide would select the old chapter and leave the map locked.
TEST_F(Map, UnlocksANewChapterBeforeAQuestsGuideContinues) {
    ReachAChapterInTheShop();
    Menu().GoToController()->GoToQuest(static_cast<int>(EQuestId::KillEnemies));
    // The guide may finish only after the chapter has been unlocked, so its end is the right
    // moment for all three checks.
    world.WaitFor([this] { return !Menu().GoToController()->IsRunning(); });
    EXPECT_EQ(Page().ProgressDisplay()->CurrentChapter(), EChapterId::Chapter4);
    EXPECT_EQ(account.playerProgress.MaxSeenChapter, EChapterId::Chapter4);
    EXPECT_FALSE(Page().ProgressDisplay()->IsBusy());
}

TEST_F(Map, TooltipsDisappearWithTheirSubject) {
    Open();
    const SceneObject& bubble = CBaseGame::Instance()->InChildren<CUiScreenTooltip>(true)->GetObject();
    // There are two simple tooltips: this one belongs to the game and outlives the menu, the one
    // below belongs to the main menu. They are hidden by different owners, so both are checked.
    const Canvas& message = *CBaseGame::Instance()->InChildren<CUiSimpleTooltip>(true)->Get<Canvas>();
    CMainMenuManager& menus = *Menu().MainMenuManager();
    const Canvas& level = *Menu().InChildren<CUiSimpleTooltip>(true)->Get<Canvas>();
    // Ways to take the player's view away from the place a tooltip points at: a menu, a question,
    // two inner pages and the closing transition.
    const std::function<void()> ways[] = {
        [&] { menus.OpenMenu(EMenuMain::RateUs); },
        [] { CBaseGame::Instance()->PersistentMenuManager().Ask([](CUiMenuDialog&) {}); },
        [this] { Pages().Inner(CMainTabs::EPage::Quests, 0)->SwitchToThis(false); },
        [this] { Pages().Inner(CMainTabs::EPage::Quests, 1)->SwitchToThis(false); },
        [this] { Menu().MenuEndTransition()->Run([] {}, false); }};
    // The ways follow each other without being undone, so later ones start with the earlier menus
    // still open.
    for (const auto& leave : ways) {
        CBaseGame::Instance()->PersistentMenuManager().ShowTooltipAt({100, 100, 0}, "here", 10, 300);
        CBaseGame::Instance()->PersistentMenuManager().ShowSimpleTooltip("not yet");
        menus.ShowCustomTooltip(CMainMenuManager::ECustomTooltipId::HeroMaxedOut, "5");
        world.Run(0.5f);
        // All three must be visible first. Otherwise their absence after leaving would say
        // nothing.
        ASSERT_TRUE(bubble.IsActiveInTree() && message.IsEnabled() && level.IsEnabled());
        leave();
        world.Run(0.5f);
        EXPECT_FALSE(bubble.IsActiveInTree() || message.IsEnabled() || level.IsEnabled());
    }
}

TEST_F(Map, StartsABattleOnlyWithAWeaponAndEnoughEnergy) {
    Open();
    const int energy = account.Energy();
    // Takes the weapon away for one press and keeps it for the next. The first press then fails
    // for want of a weapon, the second for want of energy, as a run costs 5 and just 4 are left.
    const EItemId gun = std::exchange(account.loadout[EEquipmentSlotId::Gun], EItemId::None);
    Page().button_Battle();
    account.loadout[EEquipmentSlotId::Gun] = gun;
    account.SetEnergy(4);
    Page().button_Battle();
    world.Run(1);
    EXPECT_EQ(account.Energy(), 4);
    // An empty queue shows that neither press got as far as the server.
    EXPECT_EQ(CBaseGame::Instance()->ServerHits().HitsInQueue(), 0);

    account.SetEnergy(energy);
    account.playerProgress.selectedChapter = EChapterId::Chapter1; // the only one unlocked on the server
    account.SetFinalEnergy(energy);                                // a total that is applied later
    Page().button_Battle();
    Menu().ReleaseInput(); // as at the end of another animation
    Page().button_Battle();
    // Two presses cost 5 and not 10, although the input was released between them. The click
    // blocker alone therefore can't be what prevents a second start.
    EXPECT_EQ(account.Energy(), energy - 5);
    const Transform& particles = (*Menu().Particles())[EParticlesModuleID::EnergyExplode]->Start();
    EXPECT_TRUE(particles.IsBelow(Page().BattleButtonTransform()))
        << "the particles should start at the pressed button";
    CPersistentPlayerInfo& run = CBaseGame::Instance()->PersistentPlayerInfo();
    world.WaitFor([&] { return run.InitialPlayerInfo() != nullptr; });
    EXPECT_EQ(run.InitialPlayerInfo()->chapter, account.playerProgress.selectedChapter);
    EXPECT_GT(account.battleId.value_or(0), 0);
    account.Cleanup(false, false);
    // The total set before the press still contained the 5. It must not give them back after the
    // cleanup.
    EXPECT_EQ(account.Energy(), energy - 5);
}

TEST_F(Map, ShowsTheDownloadProgressOfAChapter) {
    Open();
    CChapterDownloader& chapters = *Menu().ChapterDownloader();
    // The state is set by hand, so the display can be tested without a real download.
    chapters.State = CChapterDownloader::EChapterDownloadState::Downloading;
    account.playerProgress.MaxSeenChapter = EChapterId::Chapter12;
    Page().ProgressDisplay()->SelectChapter(EChapterId::Chapter12, nullptr, false);
    EXPECT_TRUE(IsSeen("SafeArea/Download/Coming"));
    const auto& bar = *Page().GetTransform().Find("SafeArea/Download/Coming/Bar")->GetObject().Get<Slider>();
    for (const float share : {0.25f, 0.75f}) {
        chapters.DownloadProgress = share;
        chapters.FinishedSizeInMB = 40 * share;
        // The new values are plain fields. The display learns of them through this event.
        chapters.DownloadProgressChanged.Invoke();
        EXPECT_FLOAT_EQ(bar.Value(), share);
        // The size is cut to whole megabytes: 40 * 0.25 gives "10MB" and 40 * 0.75 gives "30MB".
        EXPECT_EQ(TextOf(bar, "Label"), Format("{0}MB", Truncate(40 * share)));
    }
}

TEST_F(Map, ExplainsHeroBattles) {
    Open();
    // Raises the progress so that Chapter1 lies far enough behind to offer a hero battle, which
    // brings the info button with it.
    account.playerProgress.MaxSeenChapter = account.playerProgress.MaxChapter = EChapterId::Chapter5;
    Page().ProgressDisplay()->SelectChapter(EChapterId::Chapter1, nullptr, false);
    world.Run(1);
    const auto& hint = *Menu().InChildren<CHeroModeHintBubble>(true)->Get<CanvasGroup>();
    EXPECT_EQ(hint.Alpha(), 0);
    world.Touch(MiddleOf(Page().InChildren<CHeroModeInfoButton>()->GetTransform()));
    world.Run(0.5f);
    EXPECT_EQ(hint.Alpha(), 1);
}

TEST_F(Map, PointsAtUnclaimedRewardsAndTeachesTheSwipe) {
    Open();
    const auto elsewhere = [&] { return IsSeen("SafeArea/RewardElsewhere"); };
    const auto here = [&] { return IsSeen("SafeArea/Rooms/RewardHint/Active"); };
    EXPECT_TRUE(elsewhere()); // in both finished chapters
    EXPECT_FALSE(here());
    // Makes the hint open the swipe tutorial instead of going to the chapter directly.
    account.playerProgress.SwipeSeen = false;
    Page().GetTransform().Find("SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
    world.Touch({540, 700}, {540, 1300}, 0.02f); // too early, the tutorial is still opening
    world.Run(1);
    EXPECT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::ChapterSwipeHelp));
    Menu().ReleaseInput(); // as when the results of a run have been shown
    world.Run(0.1f);
    // The tutorial must take the input back after another part of the menu has released it, or the
    // player could press past it.
    ASSERT_TRUE(Menu().ClickBlocker()->Active());

    // The thumb moves 230 units sideways and 1020 upwards. The larger part decides, so this is an
    // upward swipe, which leads from the third chapter to the second.
    world.Touch({930, 480}, {700, 1500}, 0.2f); // as a right thumb swipes across the whole island
    WaitUntilIdle();
    world.Run(1.5f);
    EXPECT_EQ(Title().substr(0, 2), "2.");
    EXPECT_TRUE(here());
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
    EXPECT_FALSE(Menu().MainMenuManager()->IsActive());

    // The hint now names the next chapter with a reward, since the one on display shows its own.
    EXPECT_EQ(TextOf(Page(), "SafeArea/RewardElsewhere/Tag/Label"), "Chapter 1");
    Page().GetTransform().Find("SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
    world.Run(1);
    EXPECT_EQ(Title().substr(0, 2), "1."); // without the tutorial

    world.Run(1.5f);
    const Vec2 button = MiddleOf(Page().BattleButtonTransform());
    // Goes 200 units down and so back up to the second chapter. The touch starts on the battle
    // button, which must not start a run.
    world.Touch(button, button - Vec2{0, 200}, 0.2f);
    world.Run(1.5f);
    EXPECT_EQ(Title().substr(0, 2), "2.") << "a swipe may begin on a button";
}

// Earnings from the offerwall, for example, appear when the results of a run have been shown.
TEST_F(Map, SwipeTutorialDoesntBlockAMenuThatOpensAboveIt) {
    Open();
    account.playerProgress.SwipeSeen = false;
    account.offerwall.Replace({{{.reward = 20, .rewardMultiplicator = 1, .eventId = "offer"}}});
    Page().GetTransform().Find("SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
    world.Run(1);
    // Opens the earnings while the swipe tutorial is still on screen and holds the input.
    Menu().ClaimOfferwall([] {});
    world.Run(1.5f);
    const CMenuBase& earnings = *Menu().MainMenuManager()->GetMenu(EMenuMain::OfferwallClaim);
    ASSERT_TRUE(earnings.IsActive());
    world.Touch(MiddleOf(earnings.InChildren<Button>()->GetTransform()));
    world.Run(2);
    // Closing the earnings must leave nothing behind: no tutorial waiting beneath them and no
    // blocker without a menu.
    EXPECT_FALSE(Menu().MainMenuManager()->IsActive());
    EXPECT_FALSE(Menu().ClickBlocker()->Active());
}

// Both pressed at the same time: the reward hint and another page.
TEST_F(Map, SwipeTutorialDoesntOpenOverAnotherPage) {
    Open();
    account.playerProgress.SwipeSeen = false;
    Pages().Open(CMainTabs::EPage::Shop);
    // Pressed right after the page change was started, before the world has moved on.
    Page().GetTransform().Find("SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
    world.Run(1);
    EXPECT_FALSE(Menu().MainMenuManager()->IsActive());
}

// The report failed three times at the start of the game. Its rewards must not be lost with the next run.
TEST_F(Map, ReportsASavedRunEndBeforeTheNextRun) {
    constexpr int refused = static_cast<int>(EErrorState::InternalServerError);
    const struct {
        const char* name;
        bool isTraining;
        int refusals, won;
    } cases[] = {
        {"accepted", false, 0, 1000}, {"accepted before a training", true, 0, 1000}, {"always refused", false, 3, 0}};
    // Counted up before use, so the cases get the battles 8, 9 and 10 and a report can't be taken
    // for that of an earlier case.
    int battle = 7;
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        Restart();
        SetBattleHost(std::make_unique<CBattleHost>()); // it reports to the server
        Open();
        Account().playerProgress.selectedChapter = EChapterId::Chapter1;
        int before = 0, now = 0;
        Change([&](CAccount& own) {
            // The server needs this open battle to accept the report. The id must match the one in
            // the saved end below.
            own.battle =
                COpenBattle{.id = ++battle, .chapter = EChapterId::Chapter1, .arenaEvent = EArenaEvent::Standard};
            before = own.info.actualSoftCurrency;
        });
        CEndBattleRequest end;
        end.battleId = battle;
        end.softCurrency = 1000;
        SaveRun(EChapterId::Chapter1, end);
        // Refuses the report as often as the case says. With 0 it goes through at once.
        CLocalServer::SetFaults({{.hit = EHit::EndBattleRequest,
                                  .times = one.refusals,
                                  .fault = EFault::error,
                                  .value = refused,
                                  .handled = false}});
        // A training starts by another path than a run, and it too must wait for the report.
        if (one.isTraining)
            Menu().BattleStarter().TryChamp(EChampionId::Champ2Artemis);
        else
            Page().button_Battle();
        auto& menus = CBaseGame::Instance()->PersistentMenuManager();
        // Three refusals bring two questions, both answered with yes. After the third the player
        // isn't asked again and the run starts. The accepted cases skip the loop.
        for (int question = 1; question < one.refusals; question++) { // whether to try again
            world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
            world.Run(0.5f);
            world.Touch(MiddleOf(*menus.GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Yes")));
            // The dialog must be closed before the next round, which would otherwise take it for
            // the next question.
            world.WaitFor([&] { return !menus.IsMenuActive(EMenuPersistent::Dialog); });
        }
        world.WaitFor([] { return CBaseGame::Instance()->PersistentPlayerInfo().InitialPlayerInfo() != nullptr; });
        Change([&](const CAccount& own) { now = own.info.actualSoftCurrency; });
        EXPECT_EQ(now - before, one.won);
        // The saved end has to be gone in all three cases, even when it was refused, or it would
        // be reported again later.
        EXPECT_FALSE(FindSavedRun().end);
        EXPECT_EQ(FindSavedRun().scene.has_value(), !one.isTraining) << "the next run must be saved";
    }
    // Takes away the host of this test, so that it doesn't stay in place for the next one.
    SetBattleHost(nullptr);
}
