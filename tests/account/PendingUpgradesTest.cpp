/*
 * Covers upgrades that the phone already shows as paid while the server hasn't confirmed them. The
 * Upgrade methods change the local account at once and leave an order in `upgradeOrders`; Send
 * passes the waiting orders on, and they are repeated if a request gets lost, the game restarts or
 * the connection ends. The tests disturb this path with scripted faults, deleted tokens and old
 * records, and then compare phone and server. `serverRecord` changes only in Fetch, so after a tap
 * it is an outdated record that a test can hand to OnUserInfo.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EItemId.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CGetLeaderboardsDataRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/TestWorld.h"
#include "tests/content/account/CFakeMainMenu.h"

namespace {
constexpr EItemId gun = EItemId::Weapon_Mp5;
constexpr EChampionId champion = EChampionId::Champ1YoungPriest;
constexpr ESkillId skill = ESkillId::Damage;

// An account with enough currency for upgrades, on a local server.
class PendingUpgrades : public testing::Test {
protected:
    // Prepares the account on the server before connecting, so the first data already contains the
    // currency and the gun at level 1 with 1000 parts. The constructor returns only when nothing
    // is pending, with a current `serverRecord`.
    PendingUpgrades() {
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([this](EErrorState) {
            Change([](CAccount& own) {
                own.MakeAdvanced();
                own.OwnItem(gun) = {gun, 1, 1000};
            });
            Connect();
        }));
        world.WaitFor([&] { return records == 1; });
        menu = &world.Spawn<CFakeMainMenu>();
        Fetch();
        WaitUntilIdle();
    }

    // Works directly on the server. Tests also use it to read the stored account, because a record
    // fetched for this purpose could correct the very values they want to check.
    void Change(const std::function<void(CAccount&)>& change) {
        CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, hits.AuthService()->UserId(), change);
    }
    void Connect() {
        hits.ConnectHit([this](const CHitConnectResponse&) { records++; }, nullptr);
    }
    void Fetch() {
        std::optional<CTransportUserInfo> got;
        hits.UserInfoHit([&](const CUserInfoResponse& response) { got = response.userInfo; }, nullptr);
        world.WaitFor([&] { return got.has_value(); });
        serverRecord = *got;
    }
    void WaitUntilIdle() {
        world.WaitFor([&] { return !account.IsResolving() && hits.HitsInQueue() == 0 && hits.ProcessingHits() == 0; });
        account.Cleanup(false, false);
    }
    // Replaces only the orders, in place, and loads what was stored when they were taken. The rest
    // of the account keeps its state, so a test that needs older values has to pass an old record
    // as well.
    void RestartGame() {
        std::destroy_at(&account.upgradeOrders);
        std::construct_at(&account.upgradeOrders);
        account.upgradeOrders.Load();
    }
    // Upgrades the weapon like the menu does.
    void UpgradeGun() {
        // A copy, because the old level and parts are still needed after UpdateItem has changed
        // the entry.
        const auto own = *account.items[gun];
        const auto& step = CConfigGameValues::items().GetLevelUpThreshold(own.Level);
        account.SetSilver(account.Silver() - CAccountRules::GetUpgradePrice(step, 0));
        account.SetGold(account.Gold() + step.goldBonus);
        account.items.UpdateItem(gun, own.Level + 1, own.Parts - step.amount);
        // The order names the level to reach, not a number of steps. An order for level 3 still
        // means level 3 when it is sent again.
        account.upgradeOrders.Take(gun, own.Level + 1);
    }
    void UpgradeChampion() {
        // The champion's price is looked up with the new level, whereas the gun's threshold above
        // is looked up with the present one.
        const int level = account.champs[champion] + 1;
        const auto& price = CConfigGameValues::champions().GetUpgradeConst(champion, level);
        account.SetHolyWater(account.HolyWater() - price.holyWaterPrice);
        account.SetSilver(account.Silver() - price.softCurrencyPrice);
        account.champs.AddOrReplace(champion, level);
        account.upgradeOrders.Take(champion, level);
    }
    // The caller passes the level to reach; the first one is 0. Only points and silver are changed
    // here directly, and the level is handed over with the order.
    void UpgradeSkill(int level) {
        const auto& price = CConfigGameValues::skills().GetSkillPrice(level);
        account.SetFreeSkillPoints(account.FreeSkillPoints() - price.skillPointsCost);
        account.SetSilver(account.Silver() - price.softCurrencyCost);
        account.upgradeOrders.Take(skill, level);
    }
    // Fetches twice: the first record may cause waiting upgrades to be sent again, and only the
    // second one surely contains their result.
    void ExpectEqual(int gunLevel) {
        Fetch();
        WaitUntilIdle();
        Fetch();
        WaitUntilIdle();
        EXPECT_EQ(account.items[gun]->Level, gunLevel);
        const auto item = *std::ranges::find(serverRecord.items, gun, &STransportItem::id);
        EXPECT_EQ(item.level, gunLevel);
        EXPECT_EQ(account.items[gun]->Parts, item.partsOnCurrentLevel);
        // Relies on the champion being the first in the server's list.
        EXPECT_EQ(account.champs[champion], serverRecord.champions.front().level);
        EXPECT_EQ(account.Silver(), serverRecord.actualSoftCurrency);
        EXPECT_EQ(account.Gold(), serverRecord.actualHardCurrency);
        EXPECT_EQ(account.HolyWater(), serverRecord.holyWater);
        EXPECT_EQ(account.FreeSkillPoints(), serverRecord.freeSkillPoints);
        EXPECT_FALSE(account.upgradeOrders.IsWaiting(gun));
    }

    // Must stay the first member: the references below call Instance() when they are initialized,
    // and by then the world has to exist.
    TestWorld world;
    CLocalUserInfo& account = CBaseGame::Instance()->LocalUserInfo();
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    CFakeMainMenu* menu = nullptr;
    CTransportUserInfo serverRecord;
    // Counts the answered ConnectHit calls. It is 1 after the constructor, so a test that
    // reconnects once waits for 2.
    int records = 0;
};
} // namespace

TEST_F(PendingUpgrades, TapsAreSentTogetherAndNewerOnesSurviveTheResponse) {
    // The gun starts at level 1, so these two taps lead to 3. The tap after Send makes it 4 and
    // isn't part of the requests on their way.
    UpgradeGun();
    UpgradeGun();
    UpgradeChampion();
    UpgradeSkill(0);
    UpgradeSkill(1);
    EXPECT_EQ(hits.HitsInQueue(), 0) << "nothing is sent before Send";
    account.upgradeOrders.Send();
    UpgradeGun(); // before the responses arrive
    EXPECT_EQ(account.items[gun]->Level, 4);
    WaitUntilIdle();
    EXPECT_EQ(account.items[gun]->Level, 4) << "an older response must not undo a newer tap";
    EXPECT_TRUE(account.upgradeOrders.IsWaiting(gun));
    EXPECT_FALSE(account.upgradeOrders.IsWaiting(champion));
    EXPECT_EQ(account.GetSkill(skill), 1);
    // Sends the tap that was made after the first Send. Until now the server knows only level 3.
    account.upgradeOrders.Send();
    WaitUntilIdle();
    ExpectEqual(4);
}

// Whatever happens to a request: after the next record, phone and server agree, and the upgrade is there.
TEST_F(PendingUpgrades, SurviveLostRequestsAndRestarts) {
    struct SCase {
        const char* name;
        CFault fault;
        bool isSent;
        int levels;
    };
    // `levels` is the rise expected in the end. With `handled = false` the server doesn't execute
    // the request; otherwise only the answer is spoiled, and a repetition must not count twice.
    const SCase cases[] = {
        {"the game ended after the tap", {}, false, 1},
        {"the request got lost", {.fault = EFault::error, .value = 3, .handled = false}, true, 1},
        {"the answer got lost", {.fault = EFault::error, .value = 3}, true, 1},
        {"it was refused", {.fault = EFault::error, .value = 6, .handled = false}, true, 0},
        {"the game couldn't read the answer", {.fault = EFault::error, .value = 5}, true, 1},
    };
    // Carried through the cases: starting at 1, it must be 2, 3, 4, 4 and 5, since only the
    // refused upgrade leaves it unchanged.
    int level = account.items[gun]->Level;
    for (const SCase& one : cases) {
        SCOPED_TRACE(one.name);
        if (one.fault.fault != EFault::None)
            CLocalServer::Running()->Faults().Set({one.fault});
        UpgradeGun();
        if (one.isSent) {
            account.upgradeOrders.Send();
            WaitUntilIdle();
        } else {
            RestartGame();
        }
        ExpectEqual(level += one.levels);
    }
}

TEST_F(PendingUpgrades, SurviveIfOnlyTheSecondRequestArrives) {
    const int level = account.items[gun]->Level;
    constexpr int timeout = static_cast<int>(EErrorState::ConnectionTimeout);
    CLocalServer::Running()->Faults().Set({{.fault = EFault::error, .value = timeout, .handled = false}});
    for (int i = 0; i < 2; i++) {
        UpgradeGun();
        // Sending after each tap makes two requests. The first, for level + 1, never reaches the
        // server, so the one for level + 2 has to be enough for both.
        account.upgradeOrders.Send();
    }
    WaitUntilIdle();
    ExpectEqual(level + 2);
}

// The refunded price must not be reported as an inconsistency.
TEST_F(PendingUpgrades, LogNoInconsistencyAfterARefusalOrLoss) {
    for (auto [error, isHandled] : {std::pair{6, false}, {3, false}, {3, true}}) {
        const int level = account.GetSkill(skill);
        // `skip = 1` lets the first upgrade pass, so the fault meets the second one. Its price was
        // taken while the first was still on its way.
        CLocalServer::Running()->Faults().Set(
            {{.skip = 1, .fault = EFault::error, .value = error, .handled = isHandled}});
        UpgradeSkill(level + 1);
        account.upgradeOrders.Send();
        UpgradeSkill(level + 2);
        WaitUntilIdle();
        account.upgradeOrders.Send();
        WaitUntilIdle();
        UpgradeGun();
        account.upgradeOrders.Send(); // its response contains the current totals
        WaitUntilIdle();
        ExpectEqual(account.items[gun]->Level);
    }
}

TEST_F(PendingUpgrades, AreSentAfterReconnecting) {
    const int level = account.items[gun]->Level;
    UpgradeGun();
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    // Without a token nothing is sent. The order has to wait for the new connection instead of
    // being dropped.
    EXPECT_EQ(hits.ProcessingHits(), 0);
    Connect();
    world.WaitFor([&] { return records == 2; });
    WaitUntilIdle();
    ExpectEqual(level + 1);
}

// After a long time without input, which also requires a new token.
TEST_F(PendingUpgrades, ReachTheServerBeforeARestartTogetherWithTheChosenChampion) {
    UpgradeGun();
    // The choice isn't sent explicitly here. Loading the connecting screen has to take care of it,
    // together with the upgrade.
    account.loadout.SelectChamp(EChampionId::Champ2Artemis);
    Time::Freeze(Time::UtcNow() + std::chrono::minutes(20));
    CBaseGame::Instance()->SceneManager().LoadConnectingScreen();
    hits.Finish();
    Change([](const CAccount& own) { EXPECT_EQ(own.info.selectedChampion, EChampionId::Champ2Artemis); });
    world.WaitFor([] { return Scenes::Active().Name() == "_ConnectingScreen"; });
}

// The first record doesn't contain the price yet, and the second one is lost.
TEST_F(PendingUpgrades, CantBePaidWithTheSameSilverTwice) {
    constexpr int timeout = static_cast<int>(EErrorState::ConnectionTimeout);
    UpgradeGun();
    UpgradeChampion();
    // Without the token both orders stay on the phone, although their price is already taken from
    // the local account.
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    CLocalServer::Running()->Faults().Set({{.hit = EHit::UserInfoRequest, .fault = EFault::error, .value = timeout}});
    Connect();
    world.WaitFor([&] { return records == 2; });
    WaitUntilIdle();
    // Reads the server directly, since another record would correct the amounts. Silver and holy
    // water must lack the price exactly once.
    Change([&](const CAccount& own) {
        EXPECT_EQ(account.Silver(), own.info.actualSoftCurrency);
        EXPECT_EQ(account.HolyWater(), own.info.holyWater);
        account.SetFinalGold(own.info.actualHardCurrency); // includes the upgrade's bonus, which isn't an error
        account.Cleanup(false, false);
        EXPECT_EQ(account.Gold(), own.info.actualHardCurrency);
    });
}

// The response to a repeated upgrade arrives while the player looks at his new level. He has spent silver on another
// device, which isn't shown yet.
TEST_F(PendingUpgrades, AreNotPaidTwiceIfTheChangesAreShownLater) {
    UpgradeGun();
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    Change([this](CAccount& own) {
        // Based on the silver left after the tap, and so clearly less than the phone shows. The
        // server still takes the price from it when the upgrade arrives.
        own.info.actualSoftCurrency = account.Silver() / 2;
        // Makes the server believe that the player hasn't seen his present level, so the game has
        // a new level to show first and the other changes have to wait.
        own.info.lastSeenlevel--;
    });
    Connect();
    int lowest = account.Silver();
    world.WaitFor([&] {
        // Looks at the silver in every frame. If the price were taken twice, the amount could drop
        // too low for a moment and recover with the next record, which a check at the end wouldn't
        // notice.
        lowest = std::min(lowest, account.Silver());
        return records == 2 && !account.IsResolving() && hits.HitsInQueue() + hits.ProcessingHits() == 0;
    });
    Change([&](const CAccount& own) { EXPECT_EQ(lowest, own.info.actualSoftCurrency); });
}

// The totals of the reward's response already contain the price, but the record with it is shown only afterwards.
TEST_F(PendingUpgrades, LogNoInconsistencyIfARewardIsShownAfterReconnecting) {
    const int level = account.items[gun]->Level;
    Change([](CAccount& own) {
        CTransportReward reward;
        reward.guid = CAccount::NewId();
        reward.rewardVisualVisual = ERewardVisualId::FreeCrate;
        own.unseenRewards.push_back({reward, {}, false});
    });
    UpgradeGun();
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    Connect();
    world.WaitFor([&] { return records == 2; });
    WaitUntilIdle();
    ExpectEqual(level + 1);
}

// The connection stood still until the game had given up. Then the server served the request for the record first.
TEST_F(PendingUpgrades, AreNotRepeatedIfTheyArriveJustAfterTheRequestForTheRecord) {
    // Copied before the upgrade, because it stands for the answer to a request that the server
    // served first.
    const CTransportUserInfo earlier = serverRecord;
    const int level = account.items[gun]->Level;
    constexpr int timeout = static_cast<int>(EErrorState::ConnectionTimeout);
    // The server executes the upgrade, but the game is told that the connection timed out.
    CLocalServer::Running()->Faults().Set(
        {{.hit = EHit::UpgradeItemRequest, .fault = EFault::error, .value = timeout}});
    UpgradeGun();
    account.upgradeOrders.Send();
    WaitUntilIdle();
    // This record lacks the upgrade, although the server has it by now. The game must not conclude
    // that it has to upgrade once more: level + 1 is expected, not level + 2.
    account.OnUserInfo(earlier);
    WaitUntilIdle();
    ExpectEqual(level + 1);
}

// The first record after the start hides them, and the player upgrades again before the second one.
TEST_F(PendingUpgrades, SurviveATapBeforeTheSecondRecord) {
    const int level = account.items[gun]->Level, skillLevel = account.GetSkill(skill);
    UpgradeGun();
    UpgradeGun();
    UpgradeSkill(skillLevel + 1);
    RestartGame();
    account.OnUserInfo(serverRecord);
    EXPECT_LT(account.FreeSkillPoints(), serverRecord.freeSkillPoints) << "the points are already spent";
    // The old record has put the gun back, so this tap asks for level + 1 again, which the two
    // hidden taps already include. That is why level + 2 is expected in the end, not level + 3.
    UpgradeGun();
    UpgradeSkill(skillLevel + 2);
    account.upgradeOrders.Send();
    WaitUntilIdle();
    ExpectEqual(level + 2);
    EXPECT_EQ(account.GetSkill(skill), skillLevel + 2);
}

TEST_F(PendingUpgrades, AreRepeatedThoughTheSecondRecordIsLost) {
    const int level = account.items[gun]->Level;
    constexpr int timeout = static_cast<int>(EErrorState::ConnectionTimeout);
    UpgradeGun();
    RestartGame();
    // Affects the record that the game requests itself after the old one below. The upgrade has to
    // be sent even though that answer never arrives.
    CLocalServer::Running()->Faults().Set({{.hit = EHit::UserInfoRequest, .fault = EFault::error, .value = timeout}});
    account.OnUserInfo(serverRecord);
    WaitUntilIdle();
    EXPECT_FALSE(account.upgradeOrders.IsWaiting(gun));
    Change([&](CAccount& own) { EXPECT_EQ(own.OwnItem(gun).level, level + 1); });
}

// A record hides an upgrade that isn't sent yet, perhaps while the server still executes another one.
TEST_F(PendingUpgrades, ArePaidOnceIfTappedAgainAfterARecord) {
    int level = account.items[gun]->Level;
    for (const bool isAnotherPending : {true, false}) {
        SCOPED_TRACE(isAnotherPending);
        if (isAnotherPending) {
            UpgradeChampion();
            account.upgradeOrders.Send();
        }
        UpgradeGun();
        // Doesn't contain the tap before it, so the gun falls back and the next tap asks for the
        // same level again. Two taps thus raise the level by one in each round, and the price may
        // be taken only once.
        account.OnUserInfo(serverRecord);
        UpgradeGun();
        account.upgradeOrders.Send();
        WaitUntilIdle();
        ExpectEqual(++level);
    }
}

// The player already does something else when the second record arrives.
TEST_F(PendingUpgrades, AreRepeatedThoughAnotherRequestIsWaiting) {
    const int level = account.items[gun]->Level;
    UpgradeGun();
    account.OnUserInfo(serverRecord);
    // Its content doesn't matter. It only has to be waiting when the record arrives.
    hits.GetLeaderboardsData([](const CGetLeaderboardsDataResponse&) {}, nullptr);
    WaitUntilIdle();
    EXPECT_FALSE(account.upgradeOrders.IsWaiting(gun));
    Change([&](CAccount& own) { EXPECT_EQ(own.OwnItem(gun).level, level + 1); });
}

// The record that follows the repeated upgrades doesn't contain the new skill yet.
TEST_F(PendingUpgrades, ArePaidWithPointsIfMadeRightAfterReconnecting) {
    const int skillPoints = account.FreeSkillPoints(), level = account.GetSkill(skill) + 1;
    UpgradeGun();
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    Connect();
    world.WaitFor([&] { return records == 2; });
    // Tapped when the connection has just been answered, possibly before the repeated upgrade of
    // the gun is finished. A record without this skill must neither remove it nor give its points
    // back.
    UpgradeSkill(level);
    account.upgradeOrders.Send();
    WaitUntilIdle();
    EXPECT_EQ(account.GetSkill(skill), level);
    EXPECT_LT(account.FreeSkillPoints(), skillPoints);
    Change([this](const CAccount& own) { EXPECT_EQ(account.FreeSkillPoints(), own.info.freeSkillPoints); });
}

// The response to the repeated upgrade doesn't contain the reward, and the record after it is lost.
TEST_F(PendingUpgrades, TakeNoSilverOfARewardThatIsBeingShown) {
    constexpr int timeout = static_cast<int>(EErrorState::ConnectionTimeout);
    Change([](CAccount& own) {
        CTransportReward reward;
        reward.guid = CAccount::NewId();
        reward.rewardVisualVisual = ERewardVisualId::FreeCrate;
        reward.reward.softCurrency = 5000;
        own.unseenRewards.push_back({reward, {}, false});
    });
    UpgradeGun();
    hits.DeleteCommToken();
    account.upgradeOrders.Send();
    // The delay lets the answer to the upgrade arrive while the reward is on display. Its total
    // lacks the reward's 5000 silver, and the record that would correct a wrong amount is lost.
    CLocalServer::Running()->Faults().Set({{.hit = EHit::UpgradeItemRequest, .fault = EFault::delay, .value = 1},
                                           {.hit = EHit::UserInfoRequest, .fault = EFault::error, .value = timeout}});
    Connect();
    world.WaitFor([&] { return records == 2; });
    WaitUntilIdle();
    Change([this](const CAccount& own) { EXPECT_EQ(account.Silver(), own.info.actualSoftCurrency); });
}

TEST_F(PendingUpgrades, SurviveTheRefusalOfAnotherRequest) {
    const int level = account.items[gun]->Level;
    // Expected to be refused, so the error callback accepts the error without failing the test.
    hits.GetCrateForScrapHit(nullptr, [](EErrorState) {});
    UpgradeGun();
    account.upgradeOrders.Send();
    WaitUntilIdle();
    // The game can be idle for a moment between the refusal and the repetition of the upgrade, so
    // the test waits a little and then once more.
    world.Run(0.2f);
    WaitUntilIdle();
    EXPECT_FALSE(account.upgradeOrders.IsWaiting(gun));
    ExpectEqual(level + 1);
}

// A record waits until the changes of the last one are shown. Meanwhile the player upgrades.
TEST_F(PendingUpgrades, ArentPaidBackByAnEarlierRecord) {
    const int level = account.items[gun]->Level;
    account.OnUserInfo(serverRecord);
    // The first record starts a display and this one waits behind it. Both are older than the tap
    // that follows.
    account.OnUserInfo(serverRecord);
    UpgradeGun();
    const int silver = account.Silver();
    int highest = 0;
    world.WaitFor([&] {
        // If the waiting record gave the price back, the silver would rise above the amount left
        // after the tap, perhaps only for a few frames. The highest value seen reveals that.
        highest = std::max(highest, account.Silver());
        return !account.IsResolving();
    });
    EXPECT_EQ(highest, silver);
    ExpectEqual(level + 1);
}
