/*
 * Drives the levels page, the chapter's rooms page and the map through a real menu, and checks how
 * progress, claims and badges appear in them. The first two tests call pure functions; the others
 * share a fixture that signs in at a server. Test data goes in by one of two ways: Change edits
 * the server's account and needs a Fetch or Restart before the game sees it, while
 * account.OnUserInfo hands a record straight to the game. After that, world.Run lets time pass,
 * and the test reads what the pages show.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticRewards.h"
#include "menus/map/CMapMenu.h"
#include "menus/map/CProgressDisplay.h"
#include "menus/map/MapRules.h"
#include "menus/progress/CChapterHeroProgressSubmenu.h"
#include "menus/progress/CChapterProgressSubmenu.h"
#include "menus/progress/CPlayerProgressSubmenu.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/ScrollView.h"
#include "server/CAccount.h"
#include "tests/menus/MainMenuFixture.h"

// The wanted counts fit the largest of 1, 2, 5 and 10 that doesn't exceed the gap: 7 gives 5, 4
// gives 2, and 50 stays at 10.
TEST(Progress, MarksEverySegmentBetweenRewards) {
    for (auto [gap, levels] : {std::pair{50, 10}, {10, 10}, {7, 5}, {4, 2}, {2, 2}, {1, 1}})
        EXPECT_EQ(CChapterProgressSubmenu::LevelsInSegment(gap), levels) << gap;
}

// Each entry holds where a range starts and the factor for its length. With a limit of 5, the 17
// levels from 3 to 20 shrink to the length of 5, so their factor is 5 / 17. The gaps of 3 keep the
// factor 1, and so does everything after 23.
TEST(Progress, CompressesLongRangesWithoutRewards) {
    const auto map = CChapterHeroProgressSubmenu::MapFor({3, 20, 23}, 5);
    const std::pair<float, float> wanted[] = {{0, 1}, {3, 5 / 17.0f}, {20, 1}, {23, 1}};
    ASSERT_EQ(map.size(), std::size(wanted));
    // Compares the floats exactly, so the wanted factor has to be computed in single precision, as
    // 17.0f ensures.
    for (size_t i = 0; i < map.size(); i++)
        EXPECT_EQ(std::pair(map[i].start, map[i].multiplier), wanted[i]);
}

namespace {
class ProgressPage : public MainMenuFixture {
protected:
    ProgressPage() { SignIn(); }
    CPlayerProgressSubmenu& Levels() { return *Menu().GetMenu<CPlayerProgressSubmenu>(); }
    // Runs only a tenth of a second, so a progress animation that starts with the page is still
    // under way when the test looks.
    void Show(CMainTabs::EPage page) {
        Pages().Open(page, false);
        world.Run(0.1f);
    }
    // Leaves the map in chapter 1, reached through the button that leads to rewards elsewhere,
    // while the player's newest chapter is 2. The tests of the way back start from here.
    void GoFromChapter2ToRewardsOfChapter1() {
        Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 0}; });
        Fetch();
        // Set after the fetch and before Open, so the new menu starts in chapter 2.
        account.playerProgress.selectedChapter = EChapterId::Chapter2;
        account.playerProgress.SwipeSeen = true;
        Open();
        Menu().GetTransform().Find("Pages/Map/SafeArea/RewardElsewhere")->GetObject().Get<Button>()->Press();
    }
    // Collects the ids of all rewards in the chapter. Assigned to a list of claimed rewards, on
    // either side, it marks the whole chapter as claimed.
    static std::vector<ERewardForRoom> RewardsOf(EChapterId chapter) {
        std::vector<ERewardForRoom> all;
        for (const auto& [id, reward] : *CConfigGameValues::rewards().GetAllRewardsForChapter(chapter))
            all.push_back(id);
        return all;
    }
    // Sends the request, and returns the record from before.
    CTransportUserInfo ClaimALevelReward() {
        Change([](CAccount& own) {
            own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 0};
            own.info.level = own.info.lastSeenlevel = 20;
        });
        // Fetched before the button is pressed, so the returned record doesn't contain the claim.
        CTransportUserInfo record = Fetch();
        Open();
        Levels().SwitchToThis(false);
        world.Run(1);
        // Level 18 lies below the player's level of 20, so its reward can be claimed. The function
        // returns without waiting for the answer, which lets callers act in between.
        for (CProgressReward* row : static_cast<Component&>(Levels()).AllInChildren<CProgressReward>())
            if (row->Level() == 18)
                row->GetTransform().Find("Card/Claim")->GetObject().Get<Button>()->Press();
        return record;
    }
};
} // namespace

// Level 9 arrives while the map is shown, so the page has to rise from the level it showed last.
// Level 6 lies on the way: it isn't reached right after opening, but level 9 is after five
// seconds, and level 10 never.
TEST_F(ProgressPage, AnimatesFromTheLastSeenLevel) {
    account.OnUserInfo(HuntersRecord());
    Open();
    Show(CMainTabs::EPage::Progress);
    EXPECT_TRUE(Levels().IsReached(3));
    Show(CMainTabs::EPage::Map);
    CTransportUserInfo record = HuntersRecord();
    record.level = record.lastSeenlevel = 9;
    account.OnUserInfo(record);
    // The new level must have settled in the account before the page opens, or there would be
    // nothing to animate.
    WaitUntilIdle();
    Show(CMainTabs::EPage::Progress);
    EXPECT_FALSE(Levels().IsReached(6)); // still animating
    RectTransform* card = nullptr;
    Vec2 shown;
    // The callback may get null instead of a row. Then card stays null, and the assertion below
    // stops the test before the pointer is used.
    Levels().ScrollToReward(3, [&](RectTransform* row) {
        card = row;
        shown = row ? MiddleOf(*row) : Vec2{};
    });
    // Long enough for the animation to end. The row's middle may differ by at most 1 from where it
    // was when the callback ran.
    world.Run(5);
    ASSERT_TRUE(card);
    EXPECT_NEAR(MiddleOf(*card).y, shown.y, 1) << "the row should stay where the arrow points";
    EXPECT_TRUE(Levels().IsReached(9));
    EXPECT_FALSE(Levels().IsReached(10));
    const auto parts = Levels().AllInChildren<RectTransform>(true);
    EXPECT_GT((*std::ranges::find(parts, "Handle", &RectTransform::Name))->AnchoredPosition().y, 0)
        << "the handle should have moved too";
}

// The rooms page is already open when the record with 20 completed rooms comes in, so it has to
// update itself without being opened again.
TEST_F(ProgressPage, ShowsTheRoomsOfTheLastRunThoughItWasOpenedBeforeTheyArrived) {
    account.OnUserInfo(HuntersRecord());
    Open();
    auto& rooms = *Menu().GetMenu<CChapterProgressSubmenu>();
    rooms.SwitchToThis(false);
    CTransportUserInfo record = HuntersRecord();
    record.playerProgress.completedRoomsInChapter = 20;
    account.OnUserInfo(record);
    WaitUntilIdle();
    world.Run(5);
    EXPECT_TRUE(rooms.IsReached(20));
}

TEST_F(ProgressPage, TellsWhichChapterUnlocksHeroLevels) {
    const int last = CConfigGameValues::chapters().GetMaxChapter()->chapterOrder;
    // The cast relies on chapter ids having the same numbers as the chapters' order.
    const auto highest = static_cast<EChapterId>(last);
    Change([=](CAccount& own) { own.info.playerProgress = {highest, highest, 0}; });
    Fetch();
    Open();
    // The player stands in the last chapter. The text is empty two chapters before it, and "Soon"
    // for the last two.
    for (auto [chapter, text] : {std::pair{last - 2, ""}, {last - 1, "Soon"}, {last, "Soon"}}) {
        Menu().GetMenu<CMapMenu>()->ProgressDisplay()->SelectChapter(static_cast<EChapterId>(chapter), nullptr, false);
        EXPECT_EQ(TextOf(Menu(), "Pages/Progress/SafeArea/Chapter/Tabs/Hero/UnlockText"), text);
    }
}

// The record was fetched before the claim, so taking over its list of claimed rewards as it stands
// would make the claim disappear. It is applied twice to cover both a record handled at once and
// one that has to wait.
TEST_F(ProgressPage, ShowsAClaimAlsoAfterTheChangesOfAnOlderRecord) {
    const CTransportUserInfo record = ClaimALevelReward();
    account.OnUserInfo(record); // its changes are being shown
    account.OnUserInfo(record); // queued
    WaitUntilIdle();
    EXPECT_FALSE(account.claimedLevelRewards.empty());
}

TEST_F(ProgressPage, ShowsBadgesUntilTheChaptersRewardsAreClaimed) {
    Change([](CAccount& own) {
        own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 10}; // one reward
        own.info.level = own.info.lastSeenlevel = 3;
    });
    Fetch();
    Open();
    // A badge counts as seen as soon as its alpha is above zero, so one that is still fading also
    // counts.
    const auto isSeen = [&](std::string_view path) {
        return Menu().GetTransform().Find(path)->GetObject().Get<CanvasGroup>()->Alpha() > 0;
    };
    constexpr std::string_view ofLevel = "Pages/Map/SafeArea/Card/Rewards/Badge",
                               ofChapter = "Pages/Map/SafeArea/Rooms/RewardHint/Active",
                               rooms = "Pages/Progress/SafeArea/Chapter/Tabs/Rooms/Badge";
    EXPECT_TRUE(isSeen(ofLevel));
    EXPECT_TRUE(isSeen(ofChapter));
    // The element type is written out because the two pointers have different types, from which
    // the compiler couldn't deduce a common one.
    for (CProgressTrack* track : std::initializer_list<CProgressTrack*>{Menu().GetMenu<CPlayerProgressSubmenu>(),
                                                                        Menu().GetMenu<CChapterProgressSubmenu>()}) {
        track->SwitchToThis(false);
        world.Run(1);
        // Presses the button of each row, including rows whose reward can't be claimed yet.
        for (CProgressReward* row : static_cast<Component*>(track)->AllInChildren<CProgressReward>())
            row->GetTransform().Find("Card/Claim")->GetObject().Get<Button>()->Press();
        WaitUntilIdle();
    }
    Show(CMainTabs::EPage::Map);
    EXPECT_FALSE(isSeen(ofLevel));
    EXPECT_FALSE(isSeen(ofChapter));
    EXPECT_FALSE(isSeen(rooms));

    // Chapter 1 lies behind the player and none of its rewards were claimed, so selecting it must
    // bring the badge back.
    Menu().GetMenu<CMapMenu>()->ProgressDisplay()->SelectChapter(EChapterId::Chapter1, nullptr, false);
    EXPECT_TRUE(isSeen(ofChapter));
    Menu().GetTransform().Find("Pages/Map/SafeArea/Card")->GetObject().Get<Button>()->Press();
    world.Run(1);
    EXPECT_TRUE(Levels().IsOpened()) << "the player's card should open the levels";
    EXPECT_TRUE(isSeen(rooms)) << "its rewards are unclaimed";
}

// The player has moved on to chapter 3, so all rewards of chapter 2 can be claimed. The test never
// scrolls: the page itself has to bring the next one into view after each claim.
TEST_F(ProgressPage, LeadsToAllRewardsThatCanBeClaimed) {
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 0}; });
    Fetch();
    Open();
    Menu().GetMenu<CMapMenu>()->ProgressDisplay()->SelectChapter(EChapterId::Chapter2, nullptr, false);
    auto& rooms = *Menu().GetMenu<CChapterProgressSubmenu>();
    rooms.SwitchToThis(false);
    for (int claimed = 0; MapRules::HasUnclaimedReward(EChapterId::Chapter2); claimed++) {
        // Gives the page time to scroll before the buttons are looked up.
        world.Run(2);
        Button* visible = nullptr;
        for (CProgressReward* row : static_cast<Component&>(rooms).AllInChildren<CProgressReward>()) {
            Transform& claim = *row->GetTransform().Find("Card/Claim");
            // Asks which object a touch at the button's middle would hit. A button that is
            // scrolled out or covered fails this, although it exists and could be pressed by code.
            if (PointerTracker::ReceiverAt(MiddleOf(claim)) == &claim.GetObject())
                visible = claim.GetObject().Get<Button>();
        }
        // Also ends the loop, which would otherwise go on forever if a reward could never be
        // reached.
        ASSERT_TRUE(visible) << "the next one is hidden, after " << claimed;
        visible->Press();
        WaitUntilIdle();
    }
}

TEST_F(ProgressPage, StaysWhereThePlayerScrolledWhenAClaimIsAnswered) {
    ClaimALevelReward();
    // Scrolls between the press and the answer, the moment in which the page could move the list
    // by itself.
    Levels().ScrollArea()->SetVertical(1); // beyond all rewards that can be claimed
    WaitUntilIdle();
    world.Run(1);
    // Without a recorded claim, the unchanged position below would prove nothing.
    EXPECT_FALSE(account.claimedLevelRewards.empty());
    EXPECT_EQ(Levels().ScrollArea()->Vertical(), 1);
}

// The first round leaves the map and comes back with the rewards unclaimed, and chapter 1 has to
// stay. In the second they are claimed meanwhile, and the map goes back to chapter 2.
TEST_F(ProgressPage, TheMapReturnsFromAnOldChapterOnceItsRewardsAreClaimed) {
    GoFromChapter2ToRewardsOfChapter1();
    const CProgressDisplay& map = *Menu().GetMenu<CMapMenu>()->ProgressDisplay();
    for (const EChapterId shown : {EChapterId::Chapter1, EChapterId::Chapter2}) {
        Show(CMainTabs::EPage::Progress);
        if (shown == EChapterId::Chapter2)
            account.claimedChapterRewards = RewardsOf(EChapterId::Chapter1);
        Show(CMainTabs::EPage::Map);
        EXPECT_EQ(map.CurrentChapter(), shown);
    }
}

// The claims are entered at the server here, because the game starts anew. Both the visit to
// chapter 1 and the chapter to return to have to survive the restart.
TEST_F(ProgressPage, TheMapAlsoReturnsIfTheGameWasClosedMeanwhile) {
    GoFromChapter2ToRewardsOfChapter1();
    for (const EChapterId shown : {EChapterId::Chapter1, EChapterId::Chapter2}) {
        if (shown == EChapterId::Chapter2)
            Change(
                [](CAccount& own) { own.info.progressRewards.rewardsForChapters = RewardsOf(EChapterId::Chapter1); });
        Restart();
        Open();
        EXPECT_EQ(Menu().GetMenu<CMapMenu>()->ProgressDisplay()->CurrentChapter(), shown);
    }
}

// The map goes from chapter 1 to the newer chapter 2 for a reward. Once all is claimed, the rule
// of the two tests above would lead back to chapter 1, which would be wrong after a run in chapter
// 2.
TEST_F(ProgressPage, TheMapStaysInANewerChapterAfterARunThere) {
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 20}; });
    Fetch();
    Open();
    CProgressDisplay& map = *Menu().GetMenu<CMapMenu>()->ProgressDisplay();
    map.SelectChapter(EChapterId::Chapter1, nullptr, false);
    map.SelectForReward(EChapterId::Chapter2, nullptr);
    Change([](CAccount& own) { own.info.progressRewards.rewardsForChapters = RewardsOf(EChapterId::Chapter2); });
    Restart(); // a run also opens a new menu
    Open();
    EXPECT_EQ(Menu().GetMenu<CMapMenu>()->ProgressDisplay()->CurrentChapter(), EChapterId::Chapter2);
}
