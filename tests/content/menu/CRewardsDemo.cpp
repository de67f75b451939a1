/*
 * Prepares an account on the demo server with rewards to claim, then opens the main menu on it.
 * AddRewards runs as the callback of OpenMenu, and the buttons later change that same account or
 * move the server's clock forward.
 */
#include "tests/content/menu/CRewardsDemo.h"
#include "account/CLocalUserInfo.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CRewardsDemo, CExtendedBehaviour)
    HANDLERS(Open, button_Page, button_Day, button_Fight, button_Season)
END

namespace {
void AddRewards(CAccount& account) {
    CTransportUserInfo& info = account.info;
    // Two quests of three stand at their target and the third halfway: at i = 2 a target of 10
    // gives 5.
    for (size_t i = 0; CTransportQuest & quest : info.quests->activeQuests)
        quest.progressPoints = i++ % 3 == 2 ? quest.targetProgressPoints / 2 : quest.targetProgressPoints;
    info.battlePass->kills = 6 * 250 + 120;
    account.pass.claimedFree = {0, 1, 2, 3};
    account.goldenSafe = 260;
    info.dailyRewards = CTransportDailyRewards{};
    info.dailyRewards->actualClaimedDay = 1;
    info.dailyRewards->entryRewardClamedId = -1;
    info.treasureJourney.CurrentIndex = 0;
    info.arenaInfo.reward = true;
    account.arena.lastReward = ERewardId::ArenaLeague2Reward4;
    account.arena.lastPlace = 8;
    for (int level = 1; level <= 10; level++)
        info.progressRewards.rewardsForLevel.push_back(static_cast<ERewardForLevel>(level));
}
} // namespace

void CRewardsDemo::Open() { CDemoServer::Current()->OpenMenu(AddRewards); }

void CRewardsDemo::button_Page(int page) {
    // Does nothing while there is no main menu. The number is cast unchecked, so it must be a
    // value of EPage.
    if (!CMainMenu::IsNull())
        CMainMenu::Instance()->MainTabs()->Open(static_cast<CMainTabs::EPage>(page));
}
void CRewardsDemo::button_Day() { CDemoServer::Current()->Skip(24 * 60 * 60); }
void CRewardsDemo::button_Fight(int kills) {
    CDemoServer::Current()->Change([kills](CAccount& account) { account.info.battlePass->kills += kills; });
    CDemoServer::Fetch();
}
void CRewardsDemo::button_Season() {
    // With 1000 seconds left this skips 850; with 100 left the result is negative and nothing is
    // skipped.
    if (const int64_t left = Account().battlePass.SeasonEndTime - ServerNow() - 150; left > 0)
        CDemoServer::Current()->Skip(left);
}
