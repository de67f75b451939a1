#include "menus/rewards/CRewardClaims.h"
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
        account.battlePass.SetSeasonEnd(ServerNow() + 1000);
        account.battlePass.Kills = 50;
        account.OnServerRefresh.Invoke();
        world.Run(0.5f);
        auto& time = CBaseGame::Instance()->ServerHits().ServerTime;
        time.OnTimestampRecieved(time.EpochTime() + 1000);
        redraw();
        EXPECT_EQ(account.battlePass.Kills, 50);
        world.Run(0.5f);
        EXPECT_EQ(account.battlePass.Kills, 0);
    }
}
