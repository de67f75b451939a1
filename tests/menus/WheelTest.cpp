/*
 * Tests the wheel page and the boosters page from the press of a button to the balances on both
 * sides. Client and server keep separate accounts: Change edits the server's, Fetch brings the
 * client up to date, and a change without a Fetch is a difference that a later response has to
 * settle. The tests open a page, wait until it is idle, act, and in many places compare the two
 * accounts with ExpectEqualBalances, which catches what was credited twice or on one side only. In
 * one test a scripted peer takes the place of the local server.
 */
#include "app/config/CConfigServer.h"
#include "app/widgets/CMultiImage.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticLuckyWheel.h"
#include "data/CConfigStaticRewards.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EQuestId.h"
#include "data/ids/ERewardId.h"
#include "menus/boosters/CBoosterMenuItem.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/wheel/CLuckyWheelDeal.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "menus/wheel/CUILuckyWheelPart.h"
#include "net/hits/CGetLuckywheelDataRequest.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/services/ServicePanel.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/Sound.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "run/CInitialPlayerInfo.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "tests/net/client/ScriptedPeer.h"
#include "ui/widgets/CMenuPreloader.h"
#include "ui/widgets/CUiSheetParticle.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>
#include <set>

namespace {
// A player in chapter 3 with 40 spins and the free booster of the day, signed in at the local server.
class LuckyWheel : public MainMenuFixture {
protected:
    LuckyWheel() {
        // The account is changed after signing in and fetched before opening, so that the menu
        // already starts with the 40 spins.
        SignIn();
        Change([](CAccount& own) {
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4};
            own.info.remainingLuckyWheelSpins = 40;
        });
        Fetch();
        Open();
    }
    ~LuckyWheel() override { CLocalServer::SetFaults({}); }
};
} // namespace

TEST_F(LuckyWheel, StopsAtTheServersPrize) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    // The fixture starts in chapter 3. Moving on to chapter 4 before the page opens shows whether
    // the amounts on the wheel follow the chapter, as the expected prize below is computed for
    // Chapter4.
    Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 0}; });
    Fetch();
    WaitUntilIdle();
    page.RequestOpen();
    WaitUntilIdle();
    world.Run(1);
    EXPECT_FALSE(page.IsLocked());
    std::vector<std::string> prizes;
    for (const auto* part : static_cast<Component&>(page).AllInChildren<CUILuckyWheelPart>(true))
        prizes.push_back(TextOf(*part, "Amount"));
    const int silver =
        CAccountRules::GetWheelPrize(CConfigGameValues::luckyWheel().GetPart(7), 1, EChapterId::Chapter4);
    EXPECT_THAT(prizes, testing::Contains(GroupDigits(silver))) << "prizes grow with the chapter";
    // Index 0 holds the longest of the spins 0, 2 and 4, which are pressed once, and index 1 that
    // of 1, 3 and 5, which are pressed twice. At the end, even the slowest hurried spin must be
    // more than a second shorter than the slowest normal one.
    double slowest[2] = {};
    for (int spin = 0; spin < 6; spin++) {
        const int before = account.Silver() + account.HolyWater();
        const double start = Time::SinceStart();
        page.Spin();
        if (spin % 2)
            page.Spin(); // speeds it up
        EXPECT_TRUE(page.IsSpinning());
        world.WaitFor([&] { return !page.IsSpinning(); });
        slowest[spin % 2] = std::max(slowest[spin % 2], Time::SinceStart() - start);
        auto parts = static_cast<Component&>(page).AllInChildren<CUILuckyWheelPart>(true);
        // The wheel has stopped with the winning part at the top, which is the part with the
        // greatest y.
        const auto* top = *std::ranges::max_element(parts, {}, [](auto* part) { return part->Position().y; });
        std::string amount = TextOf(*top, "Amount");
        // Large amounts are grouped with spaces. From "1 500", std::stoi would read only the 1.
        std::erase(amount, ' ');
        const int shown = std::stoi(amount), gained = account.Silver() + account.HolyWater() - before;
        EXPECT_TRUE(gained == shown || gained == 0) << amount << ", but " << gained; // 0: stars
        ExpectEqualBalances();
    }
    EXPECT_LT(slowest[1], slowest[0] - 1);
    // A spin that the server answers with an error must still come to a stop, unlock the page and
    // leave both accounts equal.
    CLocalServer::Running()->Faults().Set(
        {{.fault = EFault::error, .value = static_cast<int64_t>(EErrorState::InternalServerError), .handled = false}});
    page.Spin();
    world.WaitFor([&] { return !page.IsSpinning(); });
    EXPECT_FALSE(page.IsLocked());
    ExpectEqualBalances();
}

TEST_F(LuckyWheel, DoesNotTickOnAfterAQuickSpin) {
    Sound::LoadBank("SB_Main");
    auto isTicking = [] {
        return std::ranges::any_of(PlayingSounds::All(), [](const PlayingSound& one) {
            // A stopped sound can still be in the list, so finding the clip's name alone doesn't
            // mean that it is heard.
            return !one.isStopped && one.clip->Name().starts_with("PrizeWheel");
        });
    };
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    page.Spin();
    world.Run(1.3f);
    EXPECT_TRUE(isTicking());
    // The check above has just shown that the ticking is playing. Shortening the spin now means
    // that the sound has to be ended along with it, instead of running for its full length.
    page.Spin(); // speeds it up, at the last moment
    world.WaitFor([&] { return !page.IsSpinning(); });
    EXPECT_FALSE(isTicking());
}

TEST_F(LuckyWheel, GreysOutButtonsThatDoNothing) {
    // With a single spin, the button goes through its states in one run: golden before the spin,
    // golden during it because a second press speeds it up, and different afterwards because
    // nothing is left.
    Change([](CAccount& own) { own.info.remainingLuckyWheelSpins = 1; });
    Fetch();
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    const auto& back = *page.GetTransform().Find("SafeArea/Footer/Back")->GetObject().Get<Button>();
    const auto& spin = *page.GetTransform().Find("SafeArea/Footer/Spin")->GetObject().Get<Image>();
    const Sprite* golden = spin.GetSprite();
    page.Spin();
    EXPECT_FALSE(back.IsInteractable());
    EXPECT_EQ(spin.GetSprite(), golden) << "it speeds up the spin";
    world.WaitFor([&] { return !page.IsSpinning(); });
    EXPECT_TRUE(back.IsInteractable());
    EXPECT_NE(spin.GetSprite(), golden) << "no spins are left";
    // The button has to follow the number of spins by itself, without the page being opened again.
    page.IncreaseAvailableSpins(1);
    EXPECT_EQ(spin.GetSprite(), golden);
}

TEST_F(LuckyWheel, KeepsRewardsThatArriveDuringASpin) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    CTransportReward reward;
    reward.guid = "reward";
    reward.rewardVisualVisual = ERewardVisualId::CurrencyGain;
    reward.reward.softCurrency = 500;
    reward.reward.luckyWheelSpins = 2;
    // The reward is given to the server's account here and to the client's below. Both sides need
    // it, or the balances couldn't match at the end.
    Change([&](CAccount& own) { own.unseenRewards.emplace_back().reward = reward; });
    page.Spin();
    // By now the client has the response to the spin, but the wheel is still turning. Applying the
    // reward in between shows whether the end of the spin overwrites it with an older number: the
    // result has to be 41, not 39.
    world.Run(2); // until the response has arrived
    account.rewardsToClaim.ApplyReward(reward, "", ECurrencyModificationSource::None, true);
    world.Run(1);
    EXPECT_TRUE(page.IsSpinning());
    world.WaitFor([&] { return !page.IsSpinning(); });
    EXPECT_EQ(page.AvailableSpins(), 40 - 1 + 2);
    ExpectEqualBalances();
}

TEST_F(LuckyWheel, KeepsSpinsIfTheServerHasNoEvent) {
    ScriptedPeer peer;
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    // The peer exchanges plain data, so encryption is switched off for this test. The setting
    // belongs to a shared instance and is switched on again at the end.
    CConfigServer::Instance()->doCrypt = false;
    hits.Init(false);
    hits.StoreAddress(peer.Address());
    peer.Next([&peer](TcpStream& stream, const CHitBase&) {
        CGetLuckywheelDataResponse none;
        // The index -1 says that there is no event. The page must then keep the 40 spins it
        // already knows, and not take over a number from this response.
        none.data.eventDataIndex = -1;
        peer.Respond(stream, none);
    });
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    EXPECT_EQ(page.AvailableSpins(), 40);
    CConfigServer::Instance()->doCrypt = true;
}

TEST_F(LuckyWheel, LoadsTheNextEventAfterASpin) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    // Only the server learns of the new time, as nothing is fetched. The client must have received
    // a later one once the spin is over.
    Change([](CAccount& own) { own.info.luckyWheelEventExpirationTime = ServerNow() + 2; });
    page.Spin();
    world.WaitFor([&] { return !page.IsSpinning(); });
    WaitUntilIdle();
    EXPECT_GT(account.luckyWheelEventExpirationTime, ServerNow());
}

TEST_F(LuckyWheel, LoadsTheNextEventAfterTheMenuWasLoaded) {
    Change([](CAccount& own) { own.info.luckyWheelEventExpirationTime = ServerNow() + 5; });
    Fetch();
    // The menu is gone while the 5 seconds pass, so no page can notice that the event ends.
    // Opening the menu again has to discover it and load the next one.
    Menu().OnUnload();
    Scenes::Load("_Blank");
    Skip(5);
    Open();
    EXPECT_GT(account.luckyWheelEventExpirationTime, ServerNow());
}

TEST_F(LuckyWheel, PaysTheStarPrizeOnce) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    Transform& prize = *page.GetTransform().Find("SafeArea/Stars/Claim");
    // Adding up all that the prize could consist of keeps the test independent of what the current
    // event pays.
    auto total = [&] {
        return account.Silver() + account.Gold() + account.HolyWater() + account.LuckyWheelRemainingSpins();
    };
    // The first round runs without enough stars: the prize is invisible and touching it changes
    // nothing. The second round has exactly the required number.
    for (bool isReady : {false, true}) {
        if (isReady)
            Change([](CAccount& own) {
                own.wheel.stars = CConfigGameValues::luckyWheel().GetEvent(own.wheel.index).requieredStars;
            });
        page.RequestOpen();
        WaitUntilIdle();
        world.Run(1);
        EXPECT_EQ(prize.GetObject().Get<CanvasGroup>()->Alpha() > 0, isReady);
        const int before = total();
        // The second touch comes before anything is waited for explicitly, and must not claim the
        // prize again.
        for (int tap = 0; tap < 2; tap++)
            world.Touch(MiddleOf(prize));
        ExpectEqualBalances();
        EXPECT_EQ(total() > before, isReady);
    }
    // Change is only used to look at the server's account here. The stars must have been used up
    // there as well.
    Change([](const CAccount& own) { EXPECT_EQ(own.wheel.stars, 0); });
}

TEST_F(LuckyWheel, BoosterTotalsMatchTheNextBattle) {
    auto& page = *Menu().GetMenu<CBoostersMenu>();
    page.SwitchToThis(false);
    const auto& button =
        *page.GetBooster(EBoosterId::XpNormal)->GetTransform().Find("Buttons/Use")->GetObject().Get<Image>();
    const Sprite* disabled = button.GetSprite();
    // This booster is added to the client alone, to see the button change. The Change below gives
    // the server the same one before it is used.
    account.boosters.AddBooster(EBoosterId::XpNormal, false);
    page.Refresh();
    EXPECT_NE(button.GetSprite(), disabled) << "a booster can be used";
    Change([](CAccount& own) { own.info.boosters->boosters = {{EBoosterId::XpNormal, -1, 1}}; });
    // The first call uses up the only booster, and the second must not take another. With the one
    // from the quest, the client then owns 1 - 1 + 1 = 1.
    page.GetBooster(EBoosterId::XpNormal)->OnActivate();
    page.GetBooster(EBoosterId::XpNormal)->OnActivate();      // already running
    account.boosters.AddBooster(EBoosterId::XpNormal, false); // from a quest, before the response arrives
    const EBoosterId reward = account.boosters.FreeBooster;
    ASSERT_NE(reward, EBoosterId::None);
    // The free booster of the day can be of the type that is already running. It is left out in
    // that case.
    if (reward != EBoosterId::XpNormal)
        page.GetBooster(reward)->OnBuy();
    ExpectEqualBalances();
    EXPECT_EQ(page.GetBooster(EBoosterId::XpNormal)->Owned(), 1);

    CInitialPlayerInfo battle;
    account.boosters.ApplyBonusesToPlayerInfo(battle);
    for (const auto& [effect, path] : {std::pair{EBoosterEffectType::SoftCurrencyBonus, "Silver"},
                                       {EBoosterEffectType::XpBonus, "Xp"},
                                       {EBoosterEffectType::ScrapBonus, "Scrap"}}) {
        // An effect that no running booster has stays at 0 and must be shown as "0%". A share of
        // 0.25 would have to appear as "25%".
        float share = 0;
        for (const auto& booster : battle.boosters)
            if (booster.id == effect)
                share = booster.value;
        EXPECT_EQ(TextOf(page, "SafeArea/Totals/" + std::string(path)), ToText(std::lrint(share * 100)) + "%");
    }
}

TEST_F(LuckyWheel, EachKindOfBookFliesFromAPack) {
    const auto& rewards = CConfigGameValues::rewards();
    const auto& books =
        dynamic_cast<const CConfigStaticRewards::CRewardConstant&>(rewards[ERewardId::BoostersPack]).boosters;
    Menu().ShowBoosters(books, {});
    // The books needn't all be visible in the same frame, so their sprites are collected over 60
    // frames. The set counts each kind once, just like the set made from the pack, which may hold
    // several of a kind.
    std::set<const Sprite*> flying;
    for (int frame = 0; frame < 60; frame++) {
        world.Step();
        for (const auto* book : Menu().Particles(EParticlesModuleID::Items)->AllInChildren<CUiSheetParticle>(false))
            flying.insert(book->GetSprite());
    }
    EXPECT_EQ(flying.size(), std::set(books.begin(), books.end()).size());
}

// One is free, three cost an ad, the others gold. They expire while the page is open.
TEST_F(LuckyWheel, BoostersAreChargedOnceAndExpire) {
    auto& page = *Menu().GetMenu<CBoostersMenu>();
    page.SwitchToThis(false);
    world.Run(0.5f);
    Change([](CAccount& own) {
        own.info.actualHardCurrency = 700; // enough for all but one
        own.info.quests->activeQuests = {{EQuestId::RewardedVideosSeen, EQuestType::Daily, "ads", 0, 4, false}};
    });
    Fetch();
    int running = 0;
    for (auto* item : static_cast<Component&>(page).AllInChildren<CBoosterMenuItem>(true)) {
        // Each booster is bought with two calls in a row. If both were charged, the gold, the
        // number of ads or the comparison of the balances would show it.
        item->OnBuy();
        item->OnBuy();
        world.Run(0.4f);
        if (Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm))
            CPurchaseConfirmMenu::Current().Confirm();
        ExpectEqualBalances();
        running += item->IsRunning();
    }
    // Together with the gold this proves that the boosters were really paid for: at least 7 run,
    // and of the 700 gold more than 500 is gone.
    EXPECT_GE(running, 7);
    EXPECT_LT(account.Gold(), 200);
    EXPECT_EQ(account.quests.quests.At("ads").ProgressPoints, 3) << "each ad counts for the quest";
    EXPECT_NE(TextOf(page, "SafeArea/Totals/Xp"), "0%");
    // After half an hour, all have run out. The extra second gives the open page time to update
    // its totals.
    Skip(1800);
    world.Run(1);
    EXPECT_EQ(TextOf(page, "SafeArea/Totals/Xp"), "0%");
    CInitialPlayerInfo battle;
    account.boosters.ApplyBonusesToPlayerInfo(battle);
    EXPECT_TRUE(battle.boosters.empty());
}

// Energy doesn't regenerate while it is full, and the client must not add any while it waits for a response.
TEST_F(LuckyWheel, SpentEnergyDoesntReturn) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    Change([](CAccount& own) { own.info.energy = own.GetMaxEnergy(); });
    Fetch();
    WaitUntilIdle();
    // A whole hour passes with full energy. If the client counted this hour as regeneration, the
    // energy spent below would come back at once.
    Skip(3600);
    // The delay is set just before the purchase, so that there is a moment in which the page is
    // locked and the client has no response yet.
    CLocalServer::SetFaults({{.fault = EFault::delay, .value = 1}});
    const int energy = account.Energy();
    page.GetTransform().Find("SafeArea/Deals/Energy")->GetObject().Get<CLuckyWheelDeal>()->Buy();
    const auto& preloader = *static_cast<Component&>(page).InChildren<CMenuPreloader>(true);
    EXPECT_TRUE(page.IsLocked() && preloader.IsActive()) << "the page should be locked";
    world.Run(2);
    EXPECT_EQ(account.Energy(), energy - 15);
    ExpectEqualBalances();
    EXPECT_FALSE(preloader.IsActive());
}

// Paid with gold, energy, an ad or money. Nothing is sold without enough of it.
TEST_F(LuckyWheel, DealsCreditTheirSpinsOnce) {
    auto& page = *Menu().GetMenu<CLuckyWheelMenu>();
    page.RequestOpen();
    WaitUntilIdle();
    // Returns the number of spins that two calls of Buy have added. A deal that credits both would
    // return twice its amount, which the list of expected numbers below doesn't allow.
    auto purchase = [&](CLuckyWheelDeal& deal) {
        const int before = account.LuckyWheelRemainingSpins();
        // The answer to the purchase dialog has to be ready before Buy can open it.
        ServicePanel::Answer("Buy");
        deal.Buy();
        deal.Buy();
        world.Run(0.5f);
        if (Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm))
            CPurchaseConfirmMenu::Current().Confirm();
        WaitUntilIdle();
        world.WaitFor([&] { return !page.IsLocked(); });
        ExpectEqualBalances();
        return account.LuckyWheelRemainingSpins() - before;
    };
    auto fill = [&](int gold, int energy) {
        Change([=](CAccount& own) {
            own.info.actualHardCurrency = gold;
            own.info.energy = energy;
        });
        Fetch();
        WaitUntilIdle();
    };
    std::vector<int> sold;
    for (auto* deal : static_cast<Component&>(page).AllInChildren<CLuckyWheelDeal>(true)) {
        fill(0, 0);
        // Deals that don't depend on gold or energy can be bought even now, so only those that
        // refuse are tried with empty balances.
        if (!deal->CanBuy()) {
            EXPECT_EQ(purchase(*deal), 0);
        }
        // The balances are filled again for each deal, so that no purchase depends on what the
        // earlier ones have left.
        fill(1000, 20);
        sold.push_back(purchase(*deal));
    }
    EXPECT_THAT(sold, testing::UnorderedElementsAre(1, 10, 2, 1, 125, 300));
}

TEST_F(LuckyWheel, FollowsRegeneratedEnergyAndShowsItsBadgeAgain) {
    Change([](CAccount& own) {
        own.info.energy = 14; // one too few for a spin
        own.info.lastEnergyTickTime = ServerNow();
        // Without any spins, the 1 on the badge at the end can only come from the star prize.
        own.info.remainingLuckyWheelSpins = 0;
        own.wheel.stars = 5000;
    });
    Fetch();
    WaitUntilIdle();
    CLuckyWheelMenu* page = Menu().GetMenu<CLuckyWheelMenu>();
    page->RequestOpen();
    WaitUntilIdle();
    auto price = [&] {
        return page->GetTransform().Find("SafeArea/Deals/Energy/Coins/Price")->GetObject().Get<Text>()->GetColor();
    };
    EXPECT_NE(price(), Color::white);
    // The energy started at 14 with its last tick at the current time, so one more point has to
    // arrive within these 560 seconds for the price to turn white.
    Skip(560);
    world.Run(1);
    EXPECT_EQ(price(), Color::white);

    Reconnect();
    EXPECT_EQ(TextOf(Menu(), "Pages/Map/SafeArea/Tray/Left/Wheel/Badge/Number"), "1") << "the star prize is unclaimed";
}
