/*
 * Plays runs through their menus with touches, the Escape key and simulated time, then checks
 * which menus are open, whether the run is stopped, and what reached the run, its save and the
 * host. An ad or interstitial stays pending until the test calls onWatched, onFailed or an entry
 * of answers, so the tests decide what happens in between. The waits matter: menus ignore touches
 * while they open, and the revive offer has a countdown that ends the run. Reviving costs 30 gold,
 * which explains the amounts 29, 30 and 40.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/EMenuPersistent.h"
#include "data/ids/EAbilityId.h"
#include "hud/CUiHud.h"
#include "hud/CUiTimeLimitedGraphics.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "hud/menus/CUiMenuEscapeStatsRow.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include "hud/menus/CUiMenuRevive.h"
#include "platform/content/Content.h"
#include "platform/scene/Find.h"
#include "platform/sound/PlayingSounds.h"
#include "tests/hud/RunMenusFixture.h"

TEST_F(RunMenusFixture, AHeroCanBeRevivedOnceForGold) {
    game->LevelController->TryEndMission(false, false);
    world.Run(1.6f);
    ASSERT_TRUE(IsOpen(EMenuIngame::Revive) && IsStopped());
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Ad");
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold"); // ignored during the ad
    EXPECT_EQ(host->gold, 40);
    // A failed ad gives the offer back, so gold can be used after it.
    host->onFailed();
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold");
    // The repeated tap must not pay again: 40 - 30 = 10, while a second payment would leave -20.
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold");
    world.Run(0.5f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive) || IsStopped());
    EXPECT_EQ(host->gold, 10);
    // This counts the revives that are left: 1 in a new run, 0 once it is used.
    EXPECT_EQ(game->PlayerInfo->RevivesCount(), 0);
    EXPECT_TRUE(game->PlayerInfo->RevivedForCurrency());
}

TEST_F(RunMenusFixture, TapsWhileSteeringDoNotBuyARevive) {
    game->LevelController->TryEndMission(false, false);
    // The taps begin before the menu is there and go on for at least 1.4 seconds, so some of them
    // fall on the gold button while it opens.
    for (int tap = 0; tap < 7; tap++) {
        Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold");
        world.Run(0.2f);
    }
    ASSERT_TRUE(IsOpen(EMenuIngame::Revive));
    EXPECT_EQ(host->gold, 40);
    // After half a second without touches the same tap is accepted and pays.
    world.Run(0.5f);
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold");
    EXPECT_EQ(host->gold, 10);
}

TEST_F(RunMenusFixture, NoReviveIsOfferedAfterTheTimeLimit) {
    world.Set(Level(), {{"chapter", EChapterId::Chapter3}}); // chapter 1 has no time limit event
    EnterNextRoom();
    Json::Fill(Run(), R"({"initialPlayerInfo": {"arenaEvent": 16}})");
    Game().Hud()->InChildren<CUiTimeLimitedGraphics>(true)->Init(EArenaEvent::TimeLimited);
    Hero().SetHealth(0, true, false);
    // Shorter than the 1.6 seconds that other tests allow for the offer to appear, so the time
    // runs out between the death and the offer.
    world.Run(0.5f);
    Game().Hud()->OnTimeLimitedEnd();
    world.Run(2);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
    EXPECT_TRUE(IsOpen(EMenuIngame::ArenaEndingScreen));
}

TEST_F(RunMenusFixture, EachReviveDecisionReachesRunSaveAndAccount) {
    auto press = [this](std::string_view what) { Tap(EMenuIngame::Revive, "SafeArea/Sheet/" + std::string(what)); };
    // Outlasts the countdown, which runs for about 8 seconds.
    auto wait = [this] { world.Run(8.2f); };
    // One way to answer the offer and its result. gold is what the account has before the answer;
    // a goldLeft below it means that the revive was paid with gold. 30 is exactly the price and 29
    // is one short.
    struct SAnswer {
        const char* name;
        int gold, goldLeft;
        bool rises;
        int adsSeen;
        std::function<void()> give;
    };
    const SAnswer answers[] = {
        {"gold", 30, 0, true, 0, [&] { press("Content/Gold"); }},
        {"an ad", 30, 30, true, 1, [&] { press("Content/Ad"), host->onWatched(); }},
        {"a refused ad, then gold", 40, 10, true, 0,
         [&] { press("Content/Ad"), host->onFailed(), press("Content/Gold"); }},
        {"no", 40, 40, false, 0, [&] { press("Close"); }},
        {"no time", 40, 40, false, 0, wait},
        {"too little gold", 29, 29, false, 0,
         [&] {
             press("Content/Gold"); // opens the shop
             world.Run(0.6f);
             Tap(EMenuIngame::Shop, "SafeArea/Sheet/Close");
             wait();
         }},
    };
    for (const SAnswer& answer : answers) {
        SCOPED_TRACE(answer.name);
        host->gold = answer.gold;
        EnterNextRoom(); // the first room has no enemies
        Hero().SetHealth(0, true, false);
        world.Run(1.6f);
        ASSERT_TRUE(IsOpen(EMenuIngame::Revive) && IsStopped());
        // The end is saved as soon as the offer is shown. Rising again has to remove it from the
        // save, which is checked after the answer.
        EXPECT_TRUE(SavedEnd()) << "closing the game here ends the run, with its rewards";
        // With 29 gold the ad is hidden as well, so that row can only go to the shop or wait.
        EXPECT_EQ(Part(EMenuIngame::Revive, "SafeArea/Sheet/Content/Ad")->GetObject().IsActive(), answer.gold >= 30);
        answer.give();
        world.Run(1.6f);
        EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
        EXPECT_EQ(IsOpen(EMenuIngame::EndingScreen), !answer.rises);
        EXPECT_EQ(IsStopped(), !answer.rises);
        EXPECT_EQ(Hero().IsDead(), !answer.rises);
        EXPECT_EQ(Run().Health(), answer.rises ? Run().MaxHealth() : 0);
        EXPECT_EQ(Run().RevivesCount(), answer.rises ? 0 : 1);
        EXPECT_EQ(Run().RevivedForCurrency(), answer.goldLeft < answer.gold);
        // Only an ad that was watched counts; the refused one leaves this at 0.
        EXPECT_EQ(Run().RewardedsSeen(), answer.adsSeen);
        EXPECT_EQ(host->gold, answer.goldLeft);

        const auto end = SavedEnd();
        EXPECT_EQ(end.has_value(), !answer.rises);
        // The save decides what comes next: a hero who rose continues the same run with no revive
        // left, and after a declined offer a new run starts with its revive unused.
        Begin(); // restarts the game
        world.Run(1.6f);
        EXPECT_EQ(Run().IsLoadedFromSave(), answer.rises);
        EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
        EXPECT_EQ(Run().RevivesCount(), answer.rises ? 0 : 1);
        EXPECT_EQ(Run().RevivedForCurrency(), answer.goldLeft < answer.gold);
        // Without this the next row would continue a run whose revive is already used.
        StartNewRun();
    }
}

TEST_F(RunMenusFixture, TheShopAndAdsPauseTheReviveCountdown) {
    // This menu manager is separate from the one of the game, so the menus are driven through its
    // own calls and the button methods instead of touches.
    auto* own = Instantiate(Content::Load<CMenuManagerBase>("trials/beside-gold"));
    own->Init();
    auto open = [&](EMenuIngame menu) { own->OpenMenu(menu); };
    auto& revive = static_cast<CUiMenuRevive&>(*own->GetMenu(EMenuIngame::Revive));
    host->gold = 29;
    open(EMenuIngame::Revive);
    world.Run(1);
    ASSERT_TRUE(revive.IsCounting());
    revive.button_GoShop();
    world.Run(0.5f);
    ASSERT_TRUE(own->IsMenuActive(EMenuIngame::Shop));
    // Longer than the whole countdown: if it went on behind the shop, the offer would have expired
    // by now.
    world.Run(10);
    EXPECT_FALSE(revive.IsCounting());
    own->CloseMenu(EMenuIngame::Shop);
    EXPECT_TRUE(revive.IsCounting());

    revive.button_WatchVideo();
    revive.button_GoShop();
    world.Run(10);
    EXPECT_FALSE(own->IsMenuActive(EMenuIngame::Shop)) << "an ad is already running";
    EXPECT_FALSE(revive.IsCounting()) << "the ad is still running";
    // The countdown has to continue within this call, as no time passes before the check.
    host->onFailed();
    EXPECT_TRUE(revive.IsCounting());
    own->CloseAllMenus();
    world.Run(0.5f);
}

TEST_F(RunMenusFixture, BackDoesntReturnToTheReviveCountdownDuringAPurchase) {
    host->gold = 0;
    Open(EMenuIngame::Revive);
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold");
    world.Run(0.5f);
    // Escape is ignored while a purchase runs and closes the shop afterwards. Ending with false
    // also switches the waiting screen off again.
    for (const bool isBuying : {true, false}) {
        CBaseGame::Instance()->PersistentMenuManager().SetActiveInappWaitingScreen(isBuying);
        world.Press(Key::Escape);
        world.Run(0.5f);
        EXPECT_EQ(IsOpen(EMenuIngame::Shop), isBuying);
    }
}

// The button that closes the shop covers the one that refuses the offer.
TEST_F(RunMenusFixture, QuickTapsThatCloseTheShopDoNotRefuseTheOfferBehindIt) {
    host->gold = 0;
    for (const EMenuIngame offer : {EMenuIngame::Revive, EMenuIngame::Coach}) {
        Open(offer);
        for (const float pause : {0.18f, 0.35f, 0.5f}) { // the second tap comes while the shop closes, or afterwards
            Tap(offer, "SafeArea/Sheet/Content/Gold");
            world.Run(0.5f);
            ASSERT_TRUE(IsOpen(EMenuIngame::Shop));
            // The position is read while the shop is open and then stays fixed, so the later taps
            // land on whatever is there once the shop is gone.
            const Vec2 close = MiddleOf(*Part(EMenuIngame::Shop, "SafeArea/Sheet/Close"));
            // The first tap closes the shop. The other two come at the same place and would refuse
            // the offer if it took touches right away.
            for (int tap = 0; tap < 3; tap++) {
                world.Touch(close);
                world.Run(pause);
            }
            world.Run(0.5f);
            EXPECT_FALSE(IsOpen(EMenuIngame::Shop));
            ASSERT_TRUE(IsOpen(offer)) << EnumName(offer) << " after " << pause;
        }
        // A single tap after a wait does refuse, which shows that the button works and was only
        // protected before.
        Tap(offer, "SafeArea/Sheet/Close");
        world.Run(1);
        EXPECT_FALSE(IsOpen(offer));
    }
}

// The button that closes the shop covers the last ability.
TEST_F(RunMenusFixture, QuickTapsThatCloseTheShopChooseNoAbility) {
    host->gold = 0;
    int chosen = 0;
    // Not every level up offers a new selection, so the menu is closed and opened again until the
    // button for it is active.
    do { // until a new selection is offered
        menus->CloseAllMenus();
        world.Run(0.5f);
        // The callback prepares the menu as it opens and replaces what the game would do with a
        // choice: here it is only counted.
        menus->OpenMenu(EMenuIngame::LevelUp, [&](CMenuBase& menu) {
            static_cast<CUiMenuLevelUp&>(menu).InitOpening(
                2, [&](EAbilityId) { chosen++; }, CUiMenuLevelUp::EAbilitySource::LevelUp, EAbilityDropSource::LevelUp,
                3);
        });
        world.Run(2);
    } while (!Part(EMenuIngame::LevelUp, "SafeArea/Sheet/Content/Reshuffle")->GetObject().IsActive());
    // Without gold this opens the shop instead of paying.
    Tap(EMenuIngame::LevelUp, "SafeArea/Sheet/Content/Reshuffle/Gold");
    world.Run(0.5f);
    ASSERT_TRUE(IsOpen(EMenuIngame::Shop));
    const Vec2 close = MiddleOf(*Part(EMenuIngame::Shop, "SafeArea/Sheet/Close"));
    for (int tap = 0; tap < 3; tap++) {
        world.Touch(close);
        world.Run(0.5f);
    }
    EXPECT_FALSE(IsOpen(EMenuIngame::Shop));
    EXPECT_EQ(chosen, 0);
    world.Run(1);
    // The same position chooses an ability after a pause, which proves that the taps above really
    // were over one.
    world.Touch(close);
    EXPECT_EQ(chosen, 1);
}

TEST_F(RunMenusFixture, TheReviveCountdownStartsWhenTheMenuIsOpen) {
    menus->OpenMenu(EMenuIngame::Revive);
    auto& revive = static_cast<CUiMenuRevive&>(*menus->GetMenu(EMenuIngame::Revive));
    int frames = 0;
    // The limit of 60 frames keeps a menu that never finishes opening from blocking the test.
    for (; revive.MenuState() != EMenuState::Opened && frames < 60; frames++) {
        EXPECT_FALSE(revive.IsCounting());
        world.Step();
    }
    EXPECT_GT(frames, 5) << "the opening animation";
    for (frames = 0; revive.IsCounting() && frames < 1000; frames++)
        world.Step();
    // The countdown ends when the number would become 0, one second before the full time: a
    // COUNTDOWN_TIME of 9 gives 60 * 8 = 480 frames, well below the limit of 1000.
    EXPECT_NEAR(frames, 60 * (CUiMenuRevive::COUNDOWN_TIME - 1), 3); // 0 is never shown
}

TEST_F(RunMenusFixture, TheReviveTimeoutOpensTheEndingScreen) {
    auto& revive = static_cast<CUiMenuRevive&>(Open(EMenuIngame::Revive));
    world.Run(3);
    // A little more than 3 seconds have passed since the menu opened, and 5 is the whole part of
    // what remains of 9.
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "SafeArea/Sheet/Countdown/Number"), "5");
    revive.button_WatchVideo();
    world.Run(5);
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "SafeArea/Sheet/Countdown/Number"), "5")
        << "the countdown stops during an ad";
    host->onFailed();
    // A failed ad starts the countdown from the beginning instead of going on at 5.
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "SafeArea/Sheet/Countdown/Number"), "9");
    // Just short of the 8 seconds from 9 down to the end, so it must still be counting. The 2
    // seconds after that pass the end.
    world.Run(7.9f);
    EXPECT_TRUE(revive.IsCounting());
    world.Run(2);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
    EXPECT_TRUE(IsOpen(EMenuIngame::EndingScreen));
    EXPECT_EQ(host->gold, 40);
}

TEST_F(RunMenusFixture, TheEndingScreenShowsTheRewardsAndEndsTheRunOnce) {
    game->PlayerInfo->AddSoftCurrency(1200, true);
    game->PlayerInfo->AddScrap(105);
    Open(EMenuIngame::EndingScreen);
    auto silver = [this] { return TextOf(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Haul/Silver/Amount"); };
    EXPECT_EQ(silver(), "1 200");
    EXPECT_EQ(TextOf(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Haul/Scrap/Amount"), "105");
    // Escape must not leave this screen: the count of answers below would then be 2.
    world.Press(Key::Escape);
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Ads/Coins");
    host->onWatched();
    world.Run(2.5f);
    // The ad adds twice the amount to what is shown: 1200 + 2 * 1200 = 3600. The request still
    // carries 1200 and only a flag for the ad.
    EXPECT_EQ(silver(), "3 600");
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Home");
    // A second tap while the interstitial is pending must not ask for another one.
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Home");
    ASSERT_EQ(host->answers.size(), 1u);
    host->answers[0]();
    // Some callbacks may come twice; the run must still be ended by a single request.
    host->answers[0]();
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Home");
    EXPECT_EQ(host->requests, std::vector<std::string>{"end screen"});
    EXPECT_TRUE(host->last.doubleCoinsReward);
    EXPECT_FALSE(host->last.doubleScrapReward || host->last.doubleXpReward);
    EXPECT_EQ(host->last.softCurrency, 1200) << "the server multiplies it";
}

TEST_F(RunMenusFixture, TheFirstVictoryIsANewRecord) {
    const int rooms = Level().GameMode().roomsCount;
    host->levelsInChapter = rooms - 1; // the hero died at the last door
    // Both runs stand in the last room, rooms - 1, which equals the record. Only completing that
    // room goes beyond it. The lost run comes first, so a bell from the victory can't still be
    // playing when silence is expected.
    for (bool isWon : {false, true}) {
        StartNewRun();
        Run().SetCurrentRound(rooms - 1);
        if (isWon)
            Run().SetCurrentRoomCompletedForSave();
        Open(EMenuIngame::EndingScreen);
        EXPECT_EQ(Part(EMenuIngame::EndingScreen, "SafeArea/Rose/NewBest")->GetObject().IsActive(), isWon);
        auto isBell = [](const PlayingSound& one) { return one.clip->Name() == "Bell"; };
        EXPECT_EQ(std::ranges::any_of(PlayingSounds::All(), isBell), isWon);
    }
}

TEST_F(RunMenusFixture, ThePauseMenuShowsNewAbilitiesAndConfirmsLeaving) {
    auto abilities = [&] { return Find::All<CUiMenuEscapeAbility>().size(); };
    CPlayer& hero = *game->PlayerReference().Player;
    hero.AddAbility(EAbilityId::Multishot);
    // The same ability twice gives two entries, as they are not merged.
    hero.AddAbility(EAbilityId::Multishot);
    Open(EMenuIngame::Escape);
    EXPECT_TRUE(IsStopped());
    EXPECT_EQ(abilities(), 2u);
    Tap(EMenuIngame::Escape, "SafeArea/Sheet/Back");
    // The menu closes only after the interstitial that Back asked for.
    host->answers.back()();
    world.Run(1);
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape) || IsStopped());
    hero.AddAbility(EAbilityId::Poison);
    Open(EMenuIngame::Escape);
    // The list is rebuilt at each opening: 3 entries, not the 2 old ones plus 3.
    EXPECT_EQ(abilities(), 3u);

    // From round 3 on, leaving asks for confirmation.
    game->PlayerInfo->SetCurrentRound(3);
    auto& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    constexpr auto dialog = EMenuPersistent::Dialog;
    // No has to come first: it keeps the run and the menu, so that Leave can be tapped again.
    // Nothing may be sent before Yes.
    for (const char* answer : {"Sheet/Buttons/No", "Sheet/Buttons/Yes"}) {
        Tap(EMenuIngame::Escape, "SafeArea/Sheet/Buttons/Leave");
        host->answers.back()();
        world.Run(0.5f);
        ASSERT_TRUE(dialogs.IsMenuActive(dialog));
        EXPECT_TRUE(host->requests.empty());
        Tap(*dialogs.GetMenu(dialog)->GetTransform().Find(answer));
        world.Run(0.5f);
    }
    EXPECT_EQ(host->requests, std::vector<std::string>{"escape menu"});
}

TEST_F(RunMenusFixture, ThePauseMenuShowsMoreDamageForExtraBullets) {
    auto damagePerSecond = [this] {
        const auto rows = Open(EMenuIngame::Escape).AllInChildren<CUiMenuEscapeStatsRow>();
        // The damage is in the second row from the end, so a change to the order of the rows has
        // to be followed here.
        const int damage = std::stoi(rows.end()[-2]->GetTransform().Find("Value")->Get<Text>()->GetText());
        // Closed directly, not with Back, so no interstitial has to be answered.
        menus->CloseMenu(EMenuIngame::Escape);
        world.Run(1);
        return damage;
    };
    for (EAbilityId ability : {EAbilityId::Multishot, EAbilityId::FrontBulletPlusOne}) {
        const int before = damagePerSecond();
        // The abilities add up: the extra front bullet is measured on top of Multishot, against a
        // new value of before.
        Run().AddAbility(ability);
        EXPECT_GT(damagePerSecond(), before) << EnumName(ability);
    }
}

TEST_F(RunMenusFixture, ThePauseMenuShowsTheScrapBoostOnlyIfItApplies) {
    const std::pair<const char*, const char*> runs[] = {
        {R"({"initialPlayerInfo": {"scrapBoost": 2}})", "Scrap (2x)"},
        {R"({"initialPlayerInfo": {"scrapBoost": 2, "heroModeLevel": 1}})", "Scrap"},
    };
    for (auto [run, scrap] : runs) {
        Json::Fill(Run(), run);
        // A fresh menu for each case, created after the run was filled, so its Init sees these
        // values. The same boost of 2 is shown without heroModeLevel and left out with it.
        auto* pause = Instantiate(Content::Load<CMenuBase>("ui/run/Escape"), &menus->GetTransform());
        pause->Init(*menus, false);
        const Transform* label = pause->GetTransform().Find("SafeArea/Sheet/List/Content/Strength/Scrap/Label");
        EXPECT_EQ(label->Get<Text>()->GetText(), scrap);
    }
}

// Leaving after the third room asks for confirmation. The menu can't open during a transition.
TEST_F(RunMenusFixture, ThePauseMenuOpensExceptDuringTransitions) {
    auto canPause = [this] {
        // OpenEscapeMenu may refuse, while the Open of the fixture would report that as a failure.
        menus->OpenEscapeMenu();
        world.Run(0.3f);
        bool isOpen = IsOpen(EMenuIngame::Escape);
        menus->CloseMenu(EMenuIngame::Escape);
        world.Run(1);
        EXPECT_FALSE(IsOpen(EMenuIngame::Escape) || IsStopped());
        return isOpen;
    };
    EXPECT_TRUE(canPause()) << "in the first room";
    // The blend is left covering the screen until DoBlendOut, so the attempt falls into the
    // transition.
    game->RoomChangeBlend()->DoBlendIn(0.5f, nullptr);
    EXPECT_FALSE(canPause()) << "between two rooms";
    game->RoomChangeBlend()->DoBlendOut(0.1f, nullptr);
    world.Run(0.3f);
    EnterNextRoom();
    EXPECT_TRUE(canPause()) << "in a fight";
    Clear();
    EXPECT_TRUE(canPause()) << "after the fight";

    auto& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    // Rounds count from 0, so 2 is still the third room and leaves at once, while 3 asks first.
    for (int round : {0, 2, 3, 39}) {
        SCOPED_TRACE(round);
        StartNewRun();
        Run().SetCurrentRound(round);
        Open(EMenuIngame::Escape);
        // StartNewRun keeps the host, and with it the requests of the round before.
        host->requests.clear();
        Tap(EMenuIngame::Escape, "SafeArea/Sheet/Buttons/Leave");
        host->answers.back()();
        world.Run(0.5f);
        bool isAsked = dialogs.IsMenuActive(EMenuPersistent::Dialog);
        EXPECT_EQ(isAsked, round > 2);
        // Either the question is shown or the request is already sent, never both. After Yes there
        // is one request in each case.
        EXPECT_EQ(host->requests.empty(), isAsked);
        if (isAsked)
            Tap(*dialogs.GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Yes"));
        world.Run(0.5f);
        EXPECT_EQ(host->requests.size(), 1u);
    }
}

// The player taps all the time while steering, also at the moment a menu opens.
TEST_F(RunMenusFixture, MenusIgnoreTouchesWhileTheyOpen) {
    const std::pair<EMenuIngame, const char*> buttons[] = {
        {EMenuIngame::Revive, "SafeArea/Sheet/Content/Gold"},
        {EMenuIngame::Revive, "SafeArea/Sheet/Close"},
        {EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Home"},
        {EMenuIngame::Escape, "SafeArea/Sheet/Buttons/Leave"},
    };
    for (auto [menu, button] : buttons) {
        SCOPED_TRACE(button);
        StartNewRun();
        // Opened without the fixture's wait of half a second, as the tap has to come one frame
        // later.
        menus->OpenMenu(menu);
        world.Step();
        Tap(menu, button);
        world.Run(0.5f);
        EXPECT_TRUE(IsOpen(menu));
        EXPECT_EQ(host->gold, 40);
        EXPECT_TRUE(host->answers.empty() && host->requests.empty());
        Tap(menu, button);
        // The buttons leave different traces: gold is spent, an interstitial is asked for, or a
        // menu is being processed. One of them is enough to show that the second tap worked.
        EXPECT_TRUE(host->gold < 40 || !host->answers.empty() || menus->CurrentProcessingMenu());
        // The host stays the same for the next button, so what this tap changed is put back. The
        // interstitials are dropped unanswered, so no request is sent.
        host->gold = 40;
        host->answers.clear();
    }
}

TEST_F(RunMenusFixture, LeavingThePauseMenuCannotBeRepeatedOrChanged) {
    Open(EMenuIngame::Escape);
    Tap(EMenuIngame::Escape, "SafeArea/Sheet/Back");
    Tap(EMenuIngame::Escape, "SafeArea/Sheet/Back");
    world.Press(Key::Escape);
    world.Run(0.1f);
    ASSERT_EQ(host->answers.size(), 1u);
    // A copy, to be called a second time after the menu has been closed and opened again.
    const auto late = host->answers[0];
    late();
    world.Run(1);
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
    Open(EMenuIngame::Escape);
    late();
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Escape)) << "the old callback must not affect a new opening";

    Tap(EMenuIngame::Escape, "SafeArea/Sheet/Buttons/Leave");
    // In the first rooms no confirmation is asked, so this sends the request at once. Back and
    // Escape come too late to change it.
    host->answers.back()();
    Tap(EMenuIngame::Escape, "SafeArea/Sheet/Back");
    world.Press(Key::Escape);
    world.Run(0.5f);
    // One from Back and one from Leave; the later inputs added none.
    EXPECT_EQ(host->answers.size(), 2u);
    EXPECT_EQ(host->requests.size(), 1u);
    EXPECT_TRUE(IsOpen(EMenuIngame::Escape)) << "the run is already being left";
}

TEST_F(RunMenusFixture, ARunningAdStillPaysWhenLeaving) {
    game->PlayerInfo->AddSoftCurrency(1200, true);
    Open(EMenuIngame::EndingScreen);
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Ads/Coins");
    // Home is remembered during the ad. When the ad ends, the interstitial follows without another
    // tap, and the request includes the reward.
    Tap(EMenuIngame::EndingScreen, "SafeArea/Sheet/Content/Home");
    EXPECT_TRUE(host->answers.empty()) << "waits for the ad";
    host->onWatched();
    ASSERT_EQ(host->answers.size(), 1u);
    host->answers[0]();
    EXPECT_TRUE(host->last.doubleCoinsReward);
}

TEST_F(RunMenusFixture, TheReviveMenuComesBeforeOthersAndDecliningSkipsTheLevelUp) {
    EnterNextRoom();
    Hero().SetHealth(0, true, false);
    // Enough experience for a level up, which is now due at the same time as the offer.
    Run().AddXp(122);
    world.Run(2.5f);
    ASSERT_TRUE(IsOpen(EMenuIngame::Revive));
    menus->OpenEscapeMenu(); // tries to replace the open menu
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Revive));
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
    Tap(EMenuIngame::Revive, "SafeArea/Sheet/Close");
    // Checked every 0.1 seconds, as one check at the end would miss a menu that opened and closed
    // in between.
    for (int i = 0; i < 30; i++) {
        world.Run(0.1f);
        EXPECT_FALSE(IsOpen(EMenuIngame::LevelUp));
    }
    EXPECT_TRUE(IsOpen(EMenuIngame::EndingScreen));
    menus->OpenEscapeMenu();
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::EndingScreen));
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
}

TEST_F(RunMenusFixture, AResumedRunKeepsTheReshuffledOffer) {
    auto& menu = static_cast<CUiMenuLevelUp&>(*menus->GetMenu(EMenuIngame::LevelUp));
    // Gets the menu from menus on each call, because Begin replaces it. The reference above is
    // used only before the restart.
    auto offer = [this] {
        world.Run(5); // until the experience bar is full and the reels have stopped
        EXPECT_TRUE(IsOpen(EMenuIngame::LevelUp));
        std::vector<EAbilityId> abilities;
        for (auto* row : menus->GetMenu(EMenuIngame::LevelUp)->AllInChildren<CUiIngameAbilityRow>())
            abilities.push_back(row->CurrentAbilityId());
        return abilities;
    };
    Run().AddXp(122);
    const auto refused = offer();
    menu.button_Reshuffle();
    host->onWatched();
    const auto paid = offer();
    EXPECT_NE(paid, refused);
    ASSERT_TRUE(IsSavedOnSuspend());
    Begin(); // restarts the game
    // No experience is added after the restart, so the offer has to come from the save, with the
    // same abilities in the same order.
    EXPECT_EQ(offer(), paid);
}
