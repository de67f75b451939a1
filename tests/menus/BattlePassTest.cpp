/*
 * Plays the menu up to and past the end of a battle pass season and checks what has to happen
 * then: the kills return to zero and the dialogs that sell the season close. The tests put the
 * season's end near, or move the server's time, and then let the world run so that the menu can
 * notice it.
 */
#include "menus/pass/CBattlePassMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
using BattlePassPage = MainMenuFixture;
}

TEST_F(BattlePassPage, ResetsTheKillsAtTheEndOfTheSeasonThoughThePageIsRedrawn) {
    Open();
    const std::pair<const char*, std::function<void()>> redraws[] = {
        {"after a claim", [] { CRewardClaims::Current()->Changed.Invoke(); }},
        {"after an answer of the server", [this] { account.OnServerRefresh.Invoke(); }},
    };
    for (const auto& [reason, redraw] : redraws) {
        SCOPED_TRACE(reason);
        // The end lies 1000 ahead and the clock later jumps by the same 1000, so the season ends
        // right before the redraw.
        account.battlePass.SetSeasonEnd(ServerNow() + 1000);
        account.battlePass.Kills = 50;
        account.OnServerRefresh.Invoke();
        world.Run(0.5f);
        auto& time = CBaseGame::Instance()->ServerHits().ServerTime;
        time.OnTimestampRecieved(time.EpochTime() + 1000);
        redraw();
        // The redraw alone keeps the 50 kills; the half second that follows has to reset them.
        EXPECT_EQ(account.battlePass.Kills, 50);
        world.Run(0.5f);
        EXPECT_EQ(account.battlePass.Kills, 0);
    }
}

// Otherwise the next season would begin with them, and the server would refuse its rewards.
TEST_F(BattlePassPage, ResetsTheKillsOfASeasonThatEndsWhileTheMenuIsLoading) {
    account.battlePass.SetSeasonEnd(ServerNow() + 60);
    account.battlePass.Kills = 700;
    Open();
    EXPECT_EQ(account.battlePass.Kills, 0);
}

TEST_F(BattlePassPage, StopsSellingASeasonThatEnds) {
    SignIn();
    Open();
    CMainMenuManager& menus = *Menu().MainMenuManager();
    auto& page = *Menu().GetMenu<CBattlePassMenu>();
    const std::pair<EMenuMain, std::function<void()>> offers[] = {
        {EMenuMain::BattlePassPurchase, [&] { page.Buy(); }},
        {EMenuMain::PurchaseConfirm, [] { CPurchaseConfirmMenu::Current().SetBattlePassNextTier([] {}); }}};
    for (const auto& [dialog, offer] : offers) {
        SCOPED_TRACE(EnumName(dialog));
        // The first round ends its season, so the second needs fresh data before it can offer
        // anything.
        page.RequestData(true);
        WaitUntilIdle();
        world.Run(1);
        menus.CloseAllMenus();
        world.Run(1);
        offer();
        world.Run(1);
        EXPECT_TRUE(menus.IsMenuActive(dialog));
        // Jumps exactly to the end. Nothing here closes the dialog, so the menu must do it.
        Skip(account.battlePass.SeasonEndTime - ServerNow());
        world.Run(1);
        EXPECT_FALSE(menus.IsMenuActive(dialog));
    }
}
