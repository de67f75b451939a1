/*
 * Opens the arena page on a prepared account and lets buttons play, pass time and close the arena.
 * The buttons act on the server's account or clock; after a win or a closing, the page requests
 * its data again to show the outcome. Open needs a current CDemoServer, and Page() is null until
 * the main menu and its arena page exist.
 */
#include "tests/content/arena/CArenaDemo.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/main/CMainMenu.h"
#include "net/hits/CEndBattleRequest.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"
#include <algorithm>

DESCRIBE(CArenaDemo, CExtendedBehaviour)
    HANDLERS(Open, button_Win, button_Day, button_Season, button_Close)
END

static CArenaMenu* Page() { return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->GetMenu<CArenaMenu>(); }

void CArenaDemo::Open() {
    CDemoServer::Current()->OpenMenu([](CAccount& own) {
        own.info.trophies = 31;
        own.info.arenaInfo.reward = true;
        own.arena.lastReward = ERewardId::ArenaLeague2Reward4;
        own.arena.lastPlace = 8;
    });
    // OpenMenu returns before there is a menu, so a routine waits for the page.
    StartRoutine(OpenPage());
}

Routine CArenaDemo::OpenPage() {
    co_await Until([] { return IMainMenu::Current() && !Account().IsResolving() && Page(); });
    co_await Seconds(1);
    Page()->SwitchToThis();
}

void CArenaDemo::button_Win() {
    if (!Page())
        return;
    EArenaEvent event = EArenaEvent::None;
    // Energy is set so that the server doesn't refuse the run. The same change picks the first
    // event with attempts left; `event` stays None if there is none.
    CDemoServer::Current()->Change([&event](CAccount& own) {
        own.info.energy = 20;
        const auto next = std::ranges::find_if(own.arena.events, [](const auto& one) { return one.attempts > 0; });
        if (next != own.arena.events.end())
            event = next->arenaEvent;
    });
    const EChapterId chapter = Page()->Chapter();
    const auto* data = CConfigGameValues::chapters()[chapter];
    const auto* rules = data ? (*data)[event] : nullptr;
    // Without rules for this chapter and event, the number of rooms is unknown and nothing is
    // played.
    if (!rules)
        return;
    CEndBattleRequest run;
    run.chapter = chapter;
    // Completing as many rooms as the event has makes the run a win.
    run.completedRooms = rules->roomsCount;
    CDemoServer::PlayRun(run, event, [] {
        CDemoServer::Fetch();
        // Two requests have passed since the click, so the page may be gone.
        if (Page())
            Page()->RequestData();
    });
}

void CArenaDemo::button_Day() { CDemoServer::Current()->Skip(24 * 60 * 60); }

void CArenaDemo::button_Season() {
    int64_t end = 0;
    // Changes nothing; it is a way to read the end of the season from the server's account.
    CDemoServer::Current()->Change([&end](CAccount& own) { end = own.arena.end; });
    // With the end at 10000 and now at 4000, this skips 5940 seconds and leaves 60. Within the
    // last minute nothing is skipped, as `left` is no longer positive.
    if (const int64_t left = end - ServerNow() - 60; left > 0)
        CDemoServer::Current()->Skip(left);
}

void CArenaDemo::button_Close() {
    CDemoServer::Current()->Change([](CAccount& own) { own.arena.isClosed = !own.arena.isClosed; });
    if (Page())
        Page()->RequestData();
}
