/*
 * Checks the arena pages: first the plain rules for prize bands, the pinned own row and shortened
 * names, then the pages themselves against a demo server. The fixture signs in, prepares the
 * account on the server and only then fetches it and opens the menu. Tests alter the server's
 * account through Change, so a fetch or request has to follow before the widgets are read. Days
 * and seasons pass by skipping time.
 */
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "menus/arena/ArenaRules.h"
#include "menus/arena/CArenaBattlesMenu.h"
#include "menus/arena/CArenaLeaderboardsMenu.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/arena/CArenaRewardItem.h"
#include "menus/arena/CArenaRewardsMenu.h"
#include "menus/arena/CLeaderboardItem.h"
#include "menus/arena/CLeagueInfoBubble.h"
#include "menus/map/CBattleStarter.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Graphemes.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"
#include "run/CSaveGameHandler.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"
#include "tests/menus/MainMenuFixture.h"
#include <set>

using namespace ArenaRules;

TEST(Arena, ListsThePlacementsOfEachPrize) {
    const auto league = EArenaLeague::League1;
    // The number is the last placement of a band, and each band begins after the one before: 5
    // after 2 gives #3-5. The row with the flag set has no end, so it starts at 6 and holds 5000,
    // too.
    const std::vector<SBand> bands = BandsOf({{league, ERewardId::None, 1, false},
                                              {league, ERewardId::None, 2, false},
                                              {league, ERewardId::None, 5, false},
                                              {league, ERewardId::None, 0, true}});
    std::vector<std::string> texts;
    for (const SBand& band : bands)
        texts.push_back(band.Text());
    EXPECT_THAT(texts, testing::ElementsAre("#1", "#2", "#3-5", "#6+"));
    // Pairs of a placement and the index of the one band that holds it; -1 means none, as for
    // placement 0.
    for (auto [placement, earns] : {std::pair{0, -1}, {1, 0}, {4, 2}, {5, 2}, {6, 3}, {5000, 3}})
        for (int i = 0; i < 4; i++)
            EXPECT_EQ(bands[static_cast<size_t>(i)].Holds(placement), i == earns) << placement;
}

TEST(Arena, PinsTheOwnRowToTheEdgeItScrolledPast) {
    // Row 7 is the last visible of 0 to 7 and is pinned anyway, unlike row 99 at the very end of
    // the list. An index of 150 lies past all 100 rows and stays at the bottom, and -1 goes to the
    // top.
    struct {
        int own, first, last;
        bool top, bottom;
        EEdge edge;
    } cases[] = {{0, 0, 7, true, false, EEdge::None},    {5, 0, 7, true, false, EEdge::None},
                 {7, 0, 7, true, false, EEdge::Bottom},  {3, 10, 17, false, false, EEdge::Top},
                 {99, 92, 99, false, true, EEdge::None}, {150, 92, 99, false, true, EEdge::Bottom},
                 {-1, 0, 7, true, false, EEdge::Top}};
    for (const auto& one : cases)
        EXPECT_EQ(EdgeFor(one.own, one.first, one.last, one.top, one.bottom, 100), one.edge) << one.own;
}

TEST(Arena, ShortensNamesBetweenGraphemes) {
    // A cut must not split what reads as one character: a letter with its combining accent, an
    // emoji with its skin tone or joiner, and a flag made of two code points each count as one. A
    // stray byte such as FF counts as one, too, and names within the limit stay whole.
    const std::pair<std::string_view, std::string_view> cases[] = {{"Žofie", "Žo"},
                                                                   {"漢字かな", "漢字"},
                                                                   {"e\u0301e\u0301e\u0301", "e\u0301e\u0301"},
                                                                   {"क्षत्रिय", "क्ष"},
                                                                   {"👩‍🚀👍🏽🦊", "👩‍🚀👍🏽"},
                                                                   {"🇨🇿🇯🇵🇧🇷", "🇨🇿🇯🇵"},
                                                                   {"\xC5\xBD\xFF\xFE", "Ž\xFF"},
                                                                   {"a", "a"},
                                                                   {"", ""}};
    for (const auto& [name, shown] : cases)
        EXPECT_EQ(FirstGraphemes(name, 2), shown) << name;
}

namespace {
// A player in chapter 5, in the first days of a season.
class ArenaSeason : public MainMenuFixture {
protected:
    ArenaSeason() {
        SignIn();
        Change([](CAccount& own) {
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 4};
            own.info.level = own.info.lastSeenlevel = 30;
            own.bonusPackTime = ServerNow() + 30 * 86400;
        });
        Fetch();
        Open();
        Show<CArenaRewardsMenu>();
    }
    CArenaMenu& Arena() { return *Menu().GetMenu<CArenaMenu>(); }
    template <class T> void Show() {
        Menu().GetMenu<T>()->SwitchToThis(false);
        world.Run(0.2f);
        WaitUntilIdle();
    }
    // Plays a run of this event and returns to the menu.
    void Fight(EArenaEvent event, bool isWon) {
        // Refilled each time so that a run can't fail for lack of energy, however many a test
        // plays.
        Change([](CAccount& own) { own.info.energy = 20; });
        CEndBattleRequest run;
        run.chapter = Arena().Chapter();
        run.completedRooms = isWon ? (*CConfigGameValues::chapters()[run.chapter])[event]->roomsCount : 0;
        CDemoServer::PlayRun(run, event, [] {});
        WaitUntilIdle();
        Skip(1200); // the duration of the run
        Fetch();
        WaitUntilIdle();
    }
    // Compares what the menu holds with the server's account after fresh requests. The placement
    // is noted on the rewards page and checked again on the ranking page, so both must agree on
    // it.
    void ExpectServerData() {
        Arena().RequestData();
        Menu().GetMenu<CArenaLeaderboardsMenu>()->ForceRequest();
        Show<CArenaRewardsMenu>();
        const int64_t placement = Arena().CurrentPlacement;
        Show<CArenaLeaderboardsMenu>();
        EXPECT_EQ(Arena().CurrentPlacement, placement) << "the ranking shows another placement";
        Change([&](const CAccount& own) { EXPECT_EQ(Arena().CurrentTrophies, own.info.trophies); });
        ExpectEqualBalances();
    }
};
} // namespace

TEST_F(ArenaSeason, CountsTrophiesAndPaysItsPrizeOnce) {
    int64_t trophies = 0;
    int popups = 0;
    // Ends when the trophies fall below the highest count so far, which is how the reset by a new
    // season shows, or after eight days. Days 1, 4 and 7 are lost, the others won.
    for (int day = 0; day < 8 && Arena().CurrentTrophies >= trophies; day++) {
        std::vector<CTransportArenaEvent> events;
        Change([&](const CAccount& own) { events = own.arena.events; });
        ASSERT_FALSE(events.empty());
        Fight(events.front().arenaEvent, day % 3 != 1);
        world.WaitFor([this] { return Menu().WhoseTurn() != ETurn::Gains; }); // until the trophies have landed
        world.Run(0.1f);
        popups += Menu().MainMenuManager()->IsMenuActive(EMenuMain::ArenaProgressPopup);
        world.Run(6);
        EXPECT_FALSE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::ArenaProgressPopup))
            << "the popup should close by itself";
        Change([&](const CAccount& own) { EXPECT_EQ(own.arena.events.front().attempts, events.front().attempts - 1); });
        ExpectServerData();
        trophies = std::max(trophies, Arena().CurrentTrophies);
        // Fight already skipped 1200 seconds, so each pass skips one day in total.
        Skip(86400 - 1200);
        Fetch();
        WaitUntilIdle();
        ExpectServerData();
    }
    EXPECT_GT(trophies, 0);
    EXPECT_GT(popups, 0);
    EXPECT_EQ(Arena().CurrentTrophies, 0) << "a new season";

    auto& prizes = *Menu().GetMenu<CArenaRewardsMenu>();
    std::set<std::string> texts;
    for (const CArenaRewardItem* row : prizes.AllInChildren<CArenaRewardItem>())
        texts.insert(TextOf(*row, "Place"));
    EXPECT_TRUE(texts.contains("#1") && texts.contains("#2"));
    EXPECT_TRUE(account.arena.RewardReady);
    const int before = account.Gold() + account.Silver();
    // The second claim follows without waiting for the first. The balances are then compared with
    // the server's, so a prize booked twice in the menu alone would show.
    prizes.button_Claim();
    prizes.button_Claim();
    ExpectServerData();
    const int after = account.Gold() + account.Silver();
    EXPECT_GT(after, before);
    prizes.button_Claim();
    ExpectServerData();
    EXPECT_EQ(account.Gold() + account.Silver(), after);
}

TEST_F(ArenaSeason, MarksOnlyTheOwnPrize) {
    Change([](CAccount& own) { own.info.trophies = 100000; });
    Arena().RequestData();
    Show<CArenaRewardsMenu>();
    // Joins the places of all rows whose image has a red part below 0.5, the sign of a marked row.
    // A second mark would give a longer text such as #1#2 and fail.
    std::string marked;
    for (auto* row : Menu().GetMenu<CArenaRewardsMenu>()->AllInChildren<CArenaRewardItem>())
        if (row->Get<Image>()->GetColor().r < 0.5f)
            marked += row->GetTransform().Find("Place")->GetObject().Get<Text>()->GetText();
    EXPECT_EQ(marked, "#1");
}

TEST_F(ArenaSeason, KeepsTheOwnRankVisible) {
    // Joins the names of the visible edges: empty if the own row isn't pinned, TopBottom if both
    // were, which no case expects.
    auto pinned = [&] {
        std::string edges;
        for (const char* edge : {"Top", "Bottom"})
            if (Arena().GetTransform().Find("SafeArea/Ranking")->Find(edge)->GetObject().Get<CanvasGroup>()->Alpha() >
                0)
                edges += edge;
        return edges;
    };
    Skip(2 * 86400); // until the other players have trophies
    auto& ranking = *Menu().GetMenu<CArenaLeaderboardsMenu>();
    // With 100000 trophies the own row leads the list, so it is pinned only once scrolled past.
    // With 1 it stays below the listed rows even at the end, and with 0 it is held at the top
    // throughout.
    const struct {
        int trophies;
        const char *above, *below; // pinned edge when the list is scrolled to its top and to its end
    } cases[] = {{100000, "", "Top"}, {1, "Bottom", "Bottom"}, {0, "Top", "Top"}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.trophies);
        Change([&](CAccount& own) { own.info.trophies = one.trophies; });
        Show<CArenaRewardsMenu>();
        Arena().RequestData();
        ranking.ForceRequest();
        Show<CArenaLeaderboardsMenu>();
        EXPECT_EQ(pinned(), one.above);
        ranking.ScrollToBottom(0.1f);
        world.Run(0.5f);
        EXPECT_EQ(pinned(), one.below);
        ranking.ScrollToTop();
        world.Run(0.5f);
    }
}

TEST_F(ArenaSeason, CoversExpiredAndLockedPages) {
    Transform& cover = *Arena().GetTransform().Find("SafeArea/Expired");
    auto isCovered = [&] { return cover.GetObject().Get<CanvasGroup>()->Alpha() > 0; };
    auto reload = [&] {
        PointerEvent click;
        cover.Find("Middle/Reload")->GetObject().Get<CUiSwitchableButton>()->OnClick(click);
        WaitUntilIdle();
        world.Run(1);
    };
    int64_t end = 0;
    Change([&](CAccount& own) {
        end = own.arena.end;
        own.info.trophies = 100000;
    });
    auto ownTrophies = [&] { return TextOf(Arena(), "SafeArea/Ranking/Top/Me/Row/Trophies"); };
    Show<CArenaLeaderboardsMenu>();
    EXPECT_EQ(ownTrophies(), "100 000");
    // About 25 seconds before the end the page is still open; 10 seconds later, with 15 left, it
    // is covered, and reloading doesn't lift the cover yet. The next 20 seconds lead about 5 past
    // the end, where a reload brings the new season.
    Skip(end - ServerNow() - 25);
    world.Run(1);
    EXPECT_FALSE(isCovered());
    Skip(10);
    world.Run(1);
    EXPECT_TRUE(isCovered());
    reload();
    EXPECT_TRUE(isCovered()) << "the new season hasn't begun yet";
    Skip(20);
    world.Run(1);
    EXPECT_EQ(Arena().GetTransform().Find("SafeArea/Events/Expired")->GetObject().Get<CanvasGroup>()->Alpha(), 0)
        << "the events have ended, too, but one overlay is enough";
    reload();
    EXPECT_FALSE(isCovered());
    EXPECT_EQ(ownTrophies(), "0") << "the ranking of the new season";

    // A closed arena is covered without a reload button. The open state comes second, so the cover
    // and the button have to change back.
    for (const bool isClosed : {true, false}) {
        Change([=](CAccount& own) { own.arena.isClosed = isClosed; });
        Arena().RequestData();
        WaitUntilIdle();
        EXPECT_EQ(isCovered(), isClosed);
        EXPECT_EQ(cover.Find("Middle/Reload")->GetObject().Get<CanvasGroup>()->Alpha() > 0, !isClosed);
    }
}

// Its events take place in chapters that this device doesn't know yet.
TEST_F(ArenaSeason, LoadsTheProgressIfTheLeagueWasReachedOnAnotherDevice) {
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter7, EChapterId::Chapter7, 4}; });
    Arena().RequestData();
    world.WaitFor([] { return Account().MaxReachedChapter() == EChapterId::Chapter7; });
    // Loading the progress takes the main menu down, so nothing after the wait may use Menu().
    EXPECT_TRUE(CMainMenu::IsNull());
}

TEST_F(ArenaSeason, DoesntInterruptTheStartOfABattle) {
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter7, EChapterId::Chapter7, 4}; });
    Arena().RequestData();
    // Started without running the world since the request, so the two overlap.
    Menu().BattleStarter().StartBattle(false, EArenaEvent::Standard, EArenaLeague::None);
    world.WaitFor([] { return CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName); }); // it is paid
}

TEST_F(ArenaSeason, HidesItsBubblesWithThePage) {
    const auto* bubble = Arena().InChildren<CLeagueInfoBubble>(true)->Get<CanvasGroup>();
    Arena().button_LeagueInfo();
    world.Run(0.5f);
    // Without this, the check for 0 at the end would also pass for a bubble that never opened.
    ASSERT_GT(bubble->Alpha(), 0);
    Pages().Open(CMainTabs::EPage::Shop);
    world.Run(0.5f);
    EXPECT_EQ(bubble->Alpha(), 0);
}

TEST_F(ArenaSeason, ASwipeOnABubbleOnlyClosesIt) {
    const auto* bubble = Arena().InChildren<CLeagueInfoBubble>(true)->Get<CanvasGroup>();
    Arena().button_LeagueInfo();
    world.Run(0.5f);
    // A swipe of 500 to the right, which must close the bubble without also turning the page.
    world.Touch({200, 900}, {700, 900}, 0.1f);
    world.Run(0.5f);
    EXPECT_EQ(bubble->Alpha(), 0);
    EXPECT_TRUE(Arena().IsOpened());
}

TEST_F(ArenaSeason, ShowsNamesWithoutInterpretingMarkup) {
    auto* row = static_cast<Component&>(Arena()).AllInChildren<CLeaderboardItem>(true).front();
    // Markup, several scripts and format placeholders must arrive unchanged. The same row is used
    // for all, so each name has to replace the one before.
    for (const std::string name : {"<color=red>Ann</color>", "Владислав", "محمد", "นักล่า", "狩人", "{0} %s"}) {
        row->Set(3, {.name = name});
        EXPECT_EQ(TextOf(*row, "Row/Name"), name);
    }
}
