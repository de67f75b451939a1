/*
 * Plays scripted runs to the ending screen and checks that the rewards shown there are those a
 * server account receives from the request that reports the run. The battle host serves requests
 * against its own account, which has to be filled from the run after it starts and before it ends.
 * The main test delivers each result twice, from the saved end and through the screen's button.
 * Two smaller tests cover the ad buttons and the reported counters.
 */
#include "data/CSubtractiveRandom.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "server/Handlers.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "tests/content/sessions/GameInspector.h"
#include "tests/hud/RunMenusFixture.h"

// Sends the end of the run to a server account.
class CServerBattleHost final : public CScriptedBattleHost {
public:
    bool HasPerk(EPerkId perk) const override { return account.HasPerk(perk); }
    // Both callbacks are ignored, so callers may pass null. The generator is built anew with the
    // same seed on each call, so two deliveries of one run draw the same numbers.
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)>,
                   std::function<void(EErrorState)>) override {
        CSubtractiveRandom random(1);
        Server::SHitContext moment{now, random};
        EXPECT_FALSE(Server::IsRefusal(*Server::Serve(account, request, moment)));
        last = request;
    }
    // Creates the account as it was when the run started.
    void Enter(const CPlayerInfo& run) {
        account = CAccount::New("player", now);
        account.info.playerProgress.maxUnlockedChapter = run.ChapterId(); // arena events require a league
        account.info.battlePass->premiumEnabled = run.HasBattlePass();
        account.info.scrapBoost = run.ScrapBoost();
        if (run.HasBattlePass())
            account.info.perks.push_back({EPerkId::Collector});
        // The open battle repeats the run's id, seed, chapter and boosters, so the server counts
        // from the same inputs as the screen.
        account.battle = COpenBattle{
            .id = run.BattleId(),
            .seed = run.BattleRandomSeed(),
            .chapter = run.ChapterId(),
            .arenaEvent = run.ArenaEvent(),
            .isHero = run.IsHeroMode(),
            .champion = run.ChampionId(),
            .silverBooster = run.GetBoosterValue(EBoosterEffectType::SoftCurrencyBonus),
            .scrapBooster = run.GetBoosterValue(EBoosterEffectType::ScrapBonus),
            .xpBooster = run.GetBoosterValue(EBoosterEffectType::XpBonus),
            .scrapBoost = run.ScrapBoost(),
        };
    }

    static constexpr int64_t now = 1'800'000'000;
    CAccount account;
};

class RunRewards : public RunMenusFixture {
protected:
    void SetUp() override {
        auto own = std::make_unique<CServerBattleHost>();
        server = own.get();
        SetHost(std::move(own));
    }
    int Shown(std::string_view card) const { return GameInspector::ResultAmount(*menus->GetMenu(ending), card); }

    CServerBattleHost* server = nullptr;
    // Shown reads from this menu, so a run in an arena event must switch it before the amounts are
    // read.
    EMenuIngame ending = EMenuIngame::EndingScreen;
};

// Also holds if the game is closed on the ending screen, and the next start sends the saved end.
TEST_F(RunRewards, ShownOnTheEndingScreenReachTheAccount) {
    struct SRun {
        const char* scene;
        int rooms; // cleared rooms
        bool isCutOff;
        int offer; // second ad offer beside silver: 1 for experience, 2 for scrap
        std::vector<const char*> ads;
    };
    const SRun runs[] = {
        {"churchyard", 1, false, 2, {"Scrap", "Coins"}},
        {"boosted", 2, false, 2, {}},
        {"boosted", 2, true, 2, {"Coins", "Scrap"}},
        {"boosted", 1, false, 1, {"Scrap"}},
        {"event", 2, false, 2, {"Scrap"}},
        {"churchyard", 4, false, 2, {"Coins"}}, // ends at an encounter
        {"churchyard", 9, false, 2, {"Coins"}}, // ends right after the boss's death
        {"churchyard", 40, false, 0, {}},
    };
    // The reference writes into the configuration itself, so the value outlives each run and is
    // set to 2 at the end.
    int& offered = const_cast<int&>(CCloudServices::Value(ERemoteConfigKeys::AbtestEndScreenDoubleButtons).IntValue);
    for (const SRun& each : runs) {
        SCOPED_TRACE(each.scene + ToText(each.rooms) + "/" + ToText(each.offer));
        offered = each.offer;
        StartNewRun(each.scene);
        server->Enter(Run());
        // Stops in the last room at the latest: in a mode of 20 rooms, an entry of 40 gives
        // min(40, 19) = 19, and that room is then left through its exit.
        while (Level().CurrentRound() < std::min(each.rooms, Level().GameMode().roomsCount - 1))
            EnterNextRoom();
        // Catches the moment when the round already counts as completed but the room doesn't yet.
        // The run of 40 is left out because it has to go on through the exit.
        if (Room().RoomType() == ERoomType::Boss && each.rooms < 40) {
            world.WaitFor([] { return !Level().IsBlendingToNewRoom; });
            CurrentBattle::Enemies()->InstaKill();
            world.WaitFor([] { return Run().CurrentRoundCompleted(); });
            ASSERT_FALSE(Room().IsCompleted());
        }
        // Added before the save, so that a run that is cut off must bring them back.
        Run().AddScrap(105);
        Run().AddSoftCurrency(50, true);
        // Enter isn't called again after loading, so the account still holds the battle opened
        // before the save.
        if (each.isCutOff) {
            Game().Save();
            Begin(each.scene);
            ASSERT_TRUE(Run().IsLoadedFromSave());
        }
        ending =
            Run().ArenaEvent() == EArenaEvent::Standard ? EMenuIngame::EndingScreen : EMenuIngame::ArenaEndingScreen;
        if (each.rooms < Level().GameMode().roomsCount)
            Level().TryEndMission(true, true);
        else
            UseExitUntil([this] { return IsOpen(ending); });
        world.Run(3);
        ASSERT_TRUE(IsOpen(ending));
        for (const char* ad : each.ads) {
            Tap(ending, std::string("SafeArea/Sheet/Content/Ads/") + ad);
            host->onWatched();
            world.Run(2.5f);
        }
        int silver = Shown("Silver"), scrap = Shown("Scrap"), xp = Shown("Experience");
        int trophies = ending == EMenuIngame::ArenaEndingScreen ? std::stoi(TextOf(ending, "SafeArea/Trophies")) : 0;
        // Both deliveries start from this copy; otherwise the second would add to the rewards of
        // the first.
        const CAccount entered = server->account;
        for (const bool isKilled : {true, false}) {
            SCOPED_TRACE(isKilled);
            server->account = entered;
            if (isKilled) {
                server->EndBattle(*SavedEnd(), nullptr, nullptr);
            } else {
                Tap(ending, "SafeArea/Sheet/Content/Home");
                host->answers.back()();
            }
            const CTransportUserInfo& got = server->account.info;
            // A new account supplies the starting silver to subtract and the level from which the
            // shown experience is added. Scrap and trophies are compared directly, which relies on
            // a new account having none.
            CAccount before = CAccount::New("player", CServerBattleHost::now);
            EXPECT_EQ(silver, got.actualSoftCurrency - before.info.actualSoftCurrency);
            EXPECT_EQ(scrap, got.scrap);
            EXPECT_EQ(server->last.killedBosses > 0, each.rooms > 5) << "bosses come in later rooms";
            EXPECT_EQ(trophies, got.trophies);
            before.AddXp(xp);
            EXPECT_EQ(before.info.level, got.level);
            EXPECT_EQ(before.info.xpOnCurrentLevel, got.xpOnCurrentLevel);
        }
    }
    offered = 2;
}

// No scrap is added in either pass, so its button stays hidden, while the one for coins appears
// with 50 silver but not with 0.
TEST_F(RunRewards, CanBeMultipliedOnlyIfThereAreAny) {
    for (int silver : {0, 50}) {
        StartNewRun("churchyard");
        Run().AddSoftCurrency(silver, true);
        Level().TryEndMission(true, true);
        world.WaitFor([this] { return IsOpen(ending); });
        EXPECT_EQ(Part(ending, "SafeArea/Sheet/Content/Ads/Coins")->GetObject().IsActive(), silver > 0);
        EXPECT_FALSE(Part(ending, "SafeArea/Sheet/Content/Ads/Scrap")->GetObject().IsActive());
    }
}

// Quests need these numbers.
TEST_F(RunRewards, AreReportedWithAllCounters) {
    StartNewRun();
    CPlayerInfo& run = Run();
    // The numeric counters all get different values, so two swapped ones would change the text
    // compared below.
    constexpr std::pair<int, void (CPlayerInfo::*)()> deeds[] = {
        {1, &CPlayerInfo::IncreaseBossKills},     {2, &CPlayerInfo::IncreaseSuperItemUsesCount},
        {3, &CPlayerInfo::IncreaseRewardedsSeen}, {4, &CPlayerInfo::IncreaseKills},
        {5, &CPlayerInfo::IncreaseEnemyHits},     {1, &CPlayerInfo::SetTakeDamage}};
    for (auto [times, deed] : deeds)
        for (int i = 0; i < times; i++)
            (run.*deed)();
    run.AddHardCurrency(6);
    run.IncreaseHealthsHealed(7);
    // Reported as an average: 40 over the 5 enemy hits gives 8.
    run.IncreaseDamageDone(40);
    Level().TryEndMission(true, true);
    world.WaitFor([this] { return IsOpen(ending); });
    const CEndBattleRequest end = SavedEnd().value();
    EXPECT_EQ(Format("{0} {1} {2} {3} {4} {5} {6} {7} {8}", end.killedBosses, end.superItemUsesCount,
                     end.rewardedVideosSeen, end.killedEnemies, end.executedShoots, end.hardCurrency, end.healthHealed,
                     end.averageDamage, end.didTakeDamge),
              "1 2 3 4 5 6 7 8 True");
}
