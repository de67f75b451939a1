/*
 * Claims rewards on all pages and checks that game and server end up with the same balances, even
 * if presses repeat, requests fail, responses are late or the app is closed. The game counts a
 * claim at once and the server confirms it later, so most tests act in between and then call
 * ExpectEqualBalances, which waits until everything has arrived. CLocalServer's faults produce the
 * errors and delays. Change edits the server's account, which the game learns of through Fetch or
 * Restart.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CAccountRules.h"
#include "data/ids/EChapterId.h"
#include "menus/daily/CJourneyToTreasureMenu.h"
#include "menus/daily/CTreasureMapReward.h"
#include "menus/pass/CBattlePassMenu.h"
#include "menus/pass/CBattlePassPurchaseMenu.h"
#include "menus/progress/CChapterProgressSubmenu.h"
#include "menus/quests/CQuestItem.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "net/client/CDeviceId.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerEvent.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CVandTabButton.h"

namespace {
// A player with finished quests, signed in at the local server.
class RewardClaims : public MainMenuFixture {
protected:
    // Prepares something to claim on every page that the tests visit, and completes all quests.
    // The server's account has to be filled before Fetch, and the quests can be sorted into the
    // three lists only after it.
    RewardClaims() {
        SignIn();
        Change([](CAccount& own) {
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4};
            own.info.level = own.info.lastSeenlevel = 12;
            own.info.battlePass->kills = 700;
            own.arena.lastReward = ERewardId::ArenaLeague1Reward3;
            for (CTransportQuest& quest : own.info.quests->activeQuests)
                quest.progressPoints = quest.targetProgressPoints;
        });
        Fetch();
        Open();
        for (const auto& [guid, quest] : account.quests.quests)
            (quest.Type == EQuestType::Daily                 ? coins
             : quest.Type == EQuestType::DailyAlwaysIncluded ? crates
                                                             : others)
                .push_back(guid);
    }
    // The faults are kept by the server class and not by the fixture, so they would otherwise
    // reach the next test.
    ~RewardClaims() override { CLocalServer::SetFaults({}); }

    // Puts the quest into the first row found and claims it there, so it works whichever quests
    // the page shows at the moment.
    void Press(const std::string& guid) {
        Pages().Open(CMainTabs::EPage::Quests, false);
        auto* row = static_cast<Component&>(Pages()).AllInChildren<CQuestItem>(true).front();
        row->Set(0, {guid});
        row->Claim(false);
    }
    // An error drops the requests queued behind this one.
    static void SendFailingRequest() {
        CBaseGame::Instance()->ServerHits().GetCrateForScrapHit(nullptr, [](EErrorState) {});
    }
    // Asks the game's own account, which may be ahead of the server.
    bool IsTaken(const std::string& guid) { return CQuestsSubmenu::CQuestData{guid}.IsClaimed(); }
    void Show(CMainTabs::EPage page) {
        Pages().Open(page, false);
        world.Run(0.5f);
        WaitUntilIdle();
        world.Run(0.5f);
    }
    // Presses every button of a page twice. True if a reward was claimed.
    bool PressAll(CMainTabs::EPage page) {
        // Back and the tab buttons are left out because they would lead away from the page. The
        // second press follows in the same frame, when a button that isn't locked at once would
        // claim again.
        for (Button* button : Pages().Tabs()[static_cast<size_t>(page)].Content->AllInChildren<Button>())
            if (button->GetObject().Name() != "Back" && !dynamic_cast<CVandTabButton*>(button)) {
                button->Press();
                button->Press();
            }
        // Tells of any claim that is still under way, so earlier ones have to be finished before
        // the result says something about this page.
        return CRewardClaims::Current()->IsUnderWay();
    }

    std::vector<std::string> coins, crates, others;
};
} // namespace

// The second press comes before the server can have answered. The game itself has to ignore it, or
// the balances would differ.
TEST_F(RewardClaims, CountImmediatelyAndOnlyOnce) {
    const int before = account.Gold() + account.Silver();
    for (const std::string& quest : coins) {
        Press(quest);
        Press(quest);
        EXPECT_TRUE(IsTaken(quest));
    }
    ExpectEqualBalances(); // waits until all have arrived
    EXPECT_GT(account.Gold() + account.Silver(), before);
}

// Presses every button twice, page by page.
TEST_F(RewardClaims, LeaveGameAndServerWithEqualBalances) {
    using enum CMainTabs::EPage;
    for (CMainTabs::EPage page : {DailyRewards, TreasureJourney, Quests, Progress, BattlePass, Arena}) {
        SCOPED_TRACE(EnumName(page));
        Pages().Open(page);
        world.Run(0.1f);
        const bool isTakenEarly = PressAll(page); // while the page slides
        // Lets the early claims finish, so that the result of the next PressAll doesn't come from
        // them.
        ExpectEqualBalances();
        Show(page);
        // PressAll stands first so that it runs in any case; the other way round, an early claim
        // would skip it. The page may have nothing left if everything was already taken while it
        // slid in.
        EXPECT_TRUE(PressAll(page) || isTakenEarly);
        // One frame later the claims are still under way, and the buttons are pressed again.
        world.Step();
        PressAll(page);
        ExpectEqualBalances();
    }
    const auto& map = *Menu().GetMenu<CJourneyToTreasureMenu>();
    for (const auto& step : map.Items())
        EXPECT_TRUE(step->ParticleStart().GetObject().IsActive()) << "arrows and coins start at the visible icon";
    const Transform& journey = map.GetTransform();
    const int next = CJourneyToTreasureMenu::NextStep();
    EXPECT_GT(next, 0);
    // Steps are counted from 0 in the code but from 1 in the names of the objects: if the next
    // step is 1, the champion stands at Step2.
    EXPECT_EQ(journey.Find("SafeArea/Champion")->LocalPosition(),
              journey.Find(Format("SafeArea/Step{0}", next + 1))->LocalPosition())
        << "the champion has moved to the next step";
    // Goes on until no object with the next number exists. The icon for an ad must be visible
    // exactly on the steps that aren't free.
    for (int step = next; const Transform* stone = journey.Find(Format("SafeArea/Step{0}", step + 1)); step++)
        EXPECT_EQ(stone->Find("Ad")->Get<CanvasGroup>()->Alpha() > 0, !CJourneyToTreasureMenu::StepAt(step).IsFree);
}

// Before or after the server has received the request, and before or after its response.
TEST_F(RewardClaims, AreNotLostWhenTheAppIsClosed) {
    using enum CMainTabs::EPage;
    // The number is how many frames pass between the presses and the closing. With 0, the app
    // closes before a single frame has run.
    constexpr std::pair<CMainTabs::EPage, int> closed[] = {{Quests, 0},           {BattlePass, 1}, {DailyRewards, 3},
                                                           {TreasureJourney, 10}, {Progress, 30},  {Arena, 90}};
    for (auto [page, frames] : closed) {
        SCOPED_TRACE(EnumName(page));
        Show(page);
        EXPECT_TRUE(PressAll(page));
        // Single frames instead of a time span, so the app closes at exactly the chosen point.
        for (int frame = 0; frame < frames; frame++)
            world.Step();
        Restart();
        Open();
        ExpectEqualBalances();
    }
}

// Buys the last tier, then the premium pass; the app is closed before the response.
TEST_F(RewardClaims, EverySeasonRewardCanBeClaimed) {
    static constexpr int tiers = CAccountRules::passTiers, gold = 5000, safe = 260;
    Change([](CAccount& own) {
        // Forty kills short of the full pass, so the last tier is the only one not reached, and
        // buying it is offered.
        own.info.battlePass->kills = CAccountRules::killsOfPass - 40;
        own.info.actualHardCurrency = gold;
        own.goldenSafe = safe;
        // Leaves the last two tiers unclaimed in both lists: one that is already reached, and the
        // one to be bought.
        for (int tier = 0; tier < tiers - 2; tier++) {
            own.pass.claimedFree.push_back(tier);
            own.pass.claimedPremium.push_back(tier);
        }
    });
    Restart();
    Open();
    // Looks the page up on each use, because Open creates a new menu and a reference from before
    // the restart would no longer be valid.
    auto page = [this]() -> CBattlePassMenu& { return *Menu().GetMenu<CBattlePassMenu>(); };
    EXPECT_EQ(TextOf(page(), "SafeArea/Header/Vault/Number"), "") << "not known yet";
    Show(CMainTabs::EPage::BattlePass);
    EXPECT_EQ(TextOf(page(), "SafeArea/Header/Vault/Number"), "260");
    EXPECT_EQ(page().CurrentLevel(), tiers - 1);
    const auto countsKills = [&] {
        return page().GetTransform().Find("SafeArea/Header/Bar/Label/Kills")->GetObject().IsActive();
    };
    EXPECT_TRUE(countsKills());
    PointerEvent click;
    page().GetTransform().Find("SafeArea/List/Rows/Next/Buy")->GetObject().Get<CUiSwitchableButton>()->OnClick(click);
    world.Run(0.5f);
    // Queued ahead of the purchase, whose request is dropped with it and has to be sent again. The
    // tier must still be paid only once: 5000 - 100 = 4900.
    SendFailingRequest();
    CPurchaseConfirmMenu::Current().Confirm();
    WaitUntilIdle();
    world.Run(2);
    EXPECT_EQ(page().CurrentLevel(), tiers);
    EXPECT_FALSE(countsKills());
    EXPECT_EQ(Account().Gold(), gold - 100);

    page().Buy();
    world.Run(0.5f);
    // Holds back the response to the purchase, so the app closes when the store has sold the pass
    // but the game doesn't know it yet.
    CLocalServer::Running()->Faults().Set(
        {{.hit = EHit::ValidatePurchaseRequest, .fault = EFault::delay, .value = 60}});
    static_cast<CBattlePassPurchaseMenu*>(Menu().MainMenuManager()->GetMenu(EMenuMain::BattlePassPurchase))->Buy();
    ServicePanel::Answer("Buy");
    world.Run(1);
    // Makes sure that the restart really comes before the response.
    EXPECT_FALSE(Account().battlePass.PremiumEnabled());
    Restart();
    Open();
    WaitUntilIdle();
    Fetch();
    EXPECT_TRUE(Account().battlePass.PremiumEnabled());
    ExpectEqualBalances();
    // The premium pass also pays out the safe: 5000 - 100 + 260 = 5160.
    EXPECT_EQ(Account().Gold(), gold - 100 + safe);

    // Kills beyond the full pass bring extra rewards, five of them here. They belong to the free
    // track only, so its list grows to tiers + 5 and the premium one stays at tiers.
    Change([](CAccount& own) { own.info.battlePass->kills += 5 * CAccountRules::killsPerExtraReward; });
    Fetch();
    Show(CMainTabs::EPage::BattlePass);
    // One round may not claim everything, so it repeats. The limit of 15 keeps a reward that can't
    // be claimed from blocking the test forever.
    for (int round = 0; round < 15 && Account().battlePass.RewardsToClaim > 0; round++) {
        PressAll(CMainTabs::EPage::BattlePass);
        ExpectEqualBalances();
    }
    // Change serves only to look into the server's account here. A reward claimed twice would make
    // one of the lists too long.
    Change([](const CAccount& own) {
        EXPECT_EQ(own.pass.claimedFree.size(), tiers + 5);
        EXPECT_EQ(own.pass.claimedPremium.size(), tiers);
    });
}

// The response to the purchase arrives before they have flown, and contains no total.
TEST_F(RewardClaims, AreCreditedWhileATierIsBought) {
    Change([](CAccount& own) { own.info.actualHardCurrency = 5000; });
    Fetch();
    Show(CMainTabs::EPage::BattlePass);
    PointerEvent click;
    const CBattlePassMenu& page = *Menu().GetMenu<CBattlePassMenu>();
    page.GetTransform().Find("SafeArea/List/Rows/Next/Buy")->GetObject().Get<CUiSwitchableButton>()->OnClick(click);
    world.Run(0.5f);
    // Each reward is entered at the server and started in the game under the same id, so that both
    // sides credit the same eight.
    for (int i = 0; i < 8; i++) {
        CTransportReward reward;
        reward.guid = CAccount::NewId();
        reward.rewardVisualVisual = ERewardVisualId::CurrencyGain;
        reward.reward.hardCurrency = 10;
        Change([&](CAccount& own) { own.unseenRewards.emplace_back().reward = reward; });
        account.rewardsToClaim.ApplyReward(reward, "", ECurrencyModificationSource::None, true);
    }
    const int tier = page.CurrentLevel();
    CPurchaseConfirmMenu::Current().Confirm();
    // Waits for the purchase only, so the eight rewards may still be on their way when the new
    // tier counts.
    world.WaitFor([&] { return page.CurrentLevel() > tier; });
    EXPECT_FALSE(page.IsReached(tier)) << "the progress line hasn't arrived yet";
    ExpectEqualBalances();
    EXPECT_TRUE(page.IsReached(tier));
    EXPECT_EQ(Account().battlePass.Tier, tier + 1) << "the reminder of the season's end depends on it";
    // The 80 gold of the rewards and the price both have to show up. Setting the balance from the
    // purchase alone would lose one of them.
    EXPECT_EQ(Account().Gold(), 5000 - CAccountRules::tierPrice + 8 * 10);
}

// While a crate is coming, other claims are refused, not queued: the coins stay unclaimed until
// the same quest is pressed again after the crate.
TEST_F(RewardClaims, AreBlockedUntilACrateHasArrived) {
    Press(crates.front());
    Press(coins.front());
    EXPECT_FALSE(IsTaken(coins.front()));
    ExpectEqualBalances();
    Press(coins.front());
    EXPECT_TRUE(IsTaken(coins.front()));
    ExpectEqualBalances();
}

// The crate's totals may arrive late, without the holy water.
TEST_F(RewardClaims, KeepHolyWaterClaimedRightAfterACrate) {
    constexpr EChapterId chapter = EChapterId::Chapter4;
    constexpr int room = 10; // brings holy water
    auto& track = *Menu().GetMenu<CChapterProgressSubmenu>();
    Change([](CAccount& own) { own.info.playerProgress = {chapter, chapter, room}; });
    Fetch();
    // The page shows the chapter selected in the game, which the fetched record doesn't have to
    // change.
    account.playerProgress.selectedChapter = chapter;
    track.SwitchToThis(false);
    world.Run(5); // until the progress bar has risen
    for (int delay : {0, 1}) {
        SCOPED_TRACE(delay);
        Change([&](CAccount& own) {
            // Makes the room's reward and the crate claimable again, because the first round has
            // used up both.
            own.info.progressRewards.rewardsForChapters.clear();
            std::ranges::find(own.info.quests->activeQuests, crates.front(), &CTransportQuest::guid)->isClaimed = false;
        });
        Fetch();
        CLocalServer::Running()->Faults().Set(
            {{.hit = EHit::RewardSeenRequest, .fault = EFault::delay, .value = delay}});
        Press(crates.front());
        // Press has switched to the quest page, so the rooms have to be shown again before their
        // button is pressed.
        track.SwitchToThis(false);
        // Skips the crate's opening over and over while waiting, since a single skip may come
        // before it has started.
        world.WaitFor([&] {
            SkipCrate();
            return !CRewardClaims::IsCrateComing();
        });
        for (auto* row : static_cast<Component&>(track).AllInChildren<CProgressReward>())
            if (row->Level() == room)
                row->GetTransform().Find("Card/Claim")->GetObject().Get<Button>()->Press();
        // Without this check, a press that was refused would go unnoticed, because the balances
        // would be equal anyway.
        EXPECT_TRUE(CRewardClaims::Current()->IsUnderWay());
        ExpectEqualBalances();
    }
}

// Rewards left over from a season come after the next press, or with the next record.
TEST_F(RewardClaims, ShowLeftoverRewardsToo) {
    for (bool isPressed : {true, false}) {
        Change([](CAccount& own) {
            using enum ERewardVisualId;
            for (ERewardVisualId visual : {CurrencyGain, CurrencyGain, LootCrateSmall}) {
                // The reference is taken anew in each round, as adding the next element may move
                // the earlier ones.
                CTransportReward& left = own.unseenRewards.emplace_back().reward;
                left.guid = CAccount::NewId();
                left.rewardVisualVisual = visual;
                left.reward.softCurrency = 500;
            }
        });
        if (isPressed)
            for (const std::string& quest : coins)
                Press(quest);
        else
            Fetch();
        // The opening crate shows that the last of the three leftover rewards was handed out too.
        world.WaitFor([this] { return Menu().MainMenuManager()->IsMenuActive(EMenuMain::ChestOpening); });
        ExpectEqualBalances();
    }
}

// The failure drops the claim from the queue although the game already shows it as taken, so the
// claim has to be sent again by itself.
TEST_F(RewardClaims, SurviveTheFailureOfAnEarlierRequest) {
    for (const std::string& quest : {coins.front(), crates.front()}) {
        SendFailingRequest();
        Press(quest);
        ExpectEqualBalances();
        EXPECT_TRUE(IsTaken(quest));
    }
}

// All days are claimed, and nothing else refreshes the page.
TEST_F(RewardClaims, BecomeAvailableOnTime) {
    Change([](CAccount& own) {
        own.info.dailyRewards->actualClaimedDay = 6;
        // The daily reward follows an hour after the entry reward, so the two don't fall due
        // together.
        own.info.dailyRewards->nextClaimTime = own.info.dailyRewards->nextEntryRewardClaimTime + 3600;
    });
    Fetch();
    Show(CMainTabs::EPage::DailyRewards);
    EXPECT_FALSE(PressAll(CMainTabs::EPage::DailyRewards));
    // Only time passes, without a fetch, so the page has to notice by itself that a reward is due.
    Skip(301);
    world.Run(1);
    EXPECT_TRUE(PressAll(CMainTabs::EPage::DailyRewards));
    ExpectEqualBalances();
}

// The server no longer responds, so the waiting screen would cover the dialog forever.
TEST_F(RewardClaims, AreNotRetriedByABannedPlayer) {
    CLocalServer::Running()->Faults().Set({{.hit = EHit::ClaimQuestRequest, .fault = EFault::ban}});
    Press(crates.front());
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
    world.Run(0.5f);
    // A claim that is repeated after the ban would still be in the queue.
    EXPECT_EQ(CBaseGame::Instance()->ServerHits().HitsInQueue(), 0);
    CBaseGame::Instance()->ServerHits().GetLuckyWheelDataRequest(nullptr, nullptr, true); // pages may send requests
    EXPECT_FALSE(menus.ServerWaitingScreen()->IsActive());
    // These menus belong to the game and not to the page, so the dialog is closed before the test
    // ends.
    menus.Clear();
}

// Four rounds: a quest with coins and one with a crate, each refused once before and once after
// the server has carried out the claim. The game can't tell the two apart until the next record.
TEST_F(RewardClaims, SurviveErrorsAndLostResponses) {
    const auto refusal = static_cast<int64_t>(EErrorState::InternalServerError);
    for (const std::string& quest : {coins.front(), crates.front()})
        for (bool isTaken : {false, true}) { // by the server, in spite of the error
            Change([&](CAccount& own) {
                std::ranges::find(own.info.quests->activeQuests, quest, &CTransportQuest::guid)->isClaimed = false;
            });
            Fetch();
            // With handled set, the server books the claim and still answers with an error.
            CLocalServer::Running()->Faults().Set({{.fault = EFault::error, .value = refusal, .handled = isTaken}});
            Press(quest);
            EXPECT_TRUE(IsTaken(quest));
            WaitUntilIdle();
            // Waits for this one quest by its id, since other claims could be under way too.
            world.WaitFor([&] {
                return !CRewardClaims::Current()->IsUnderWay({CRewardClaims::EKind::Quest, 0, quest});
            });
            // A crate that failed must not leave the game waiting for it, as that would block all
            // later claims.
            EXPECT_FALSE(account.rewardsToClaim.WaitingForCrate());
            CBaseGame::Instance()->PersistentMenuManager().Clear(); // as the connecting screen does
            Fetch();
            // The record decides in the end: the quest is open again if the server never booked
            // it, and stays taken if it did.
            EXPECT_EQ(IsTaken(quest), isTaken);
            ExpectEqualBalances();
        }
}
