/*
 * Checks the rules of a run from its start to its end: death and revival, saving and resuming,
 * rewards, special rooms, and the way back to the main menu. A scripted host replaces the game
 * around the battle and keeps the callbacks it receives, so a test decides when an ad ends or how
 * the server fails. Tests often shorten the way by setting the round or entering a room type
 * directly. Opening the scene again stands for a restart, so whatever survives it must have come
 * from the save or from data outside the scene.
 */
#include "ai/CAgentEnemy.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/encounters/CRoomEncounterLuckyWheel.h"
#include "battle/encounters/CRoomEncounterWanderer.h"
#include "battle/rooms/CRoomPointExtraEntrance.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "battle/rooms/CRoomTrapFinalPoint.h"
#include "battle/traps/CTrapSpikes.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/ESceneBundleId.h"
#include "data/records/CConfigAbility.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/CUiMenuRevive.h"
#include "hud/menus/EMenuIngame.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/render/Light.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "run/CPersistentIngamePurchases.h"
#include "run/CPersistentPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "tests/battle/FirstRunFixture.h"
#include "tests/battle/grid/TestCollider.h"
#include "tests/content/start/CLocalBattleHost.h"
#include <deque>

// The game outside of the battle. Its callbacks are called by the test.
class CScriptedHost final : public CLocalBattleHost {
public:
    // Without ads the game continues inside this call. With ads the continuation is kept, and the
    // game waits until the test calls onPlayed.
    void TryPlayInterstitial(EAdSources, std::function<void()> then) override {
        if (!hasAds)
            return then();
        ads++;
        onPlayed = std::move(then);
    }
    // The success callback is dropped, so a request can only be answered by a failure. The source
    // of each attempt is recorded, which makes retries visible.
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)>,
                   std::function<void(EErrorState)> failed) override {
        sources.push_back(request.source);
        onFailed = std::move(failed);
    }
    void ShowRetryError(EErrorState, std::function<void()> retry) override { onRetry = std::move(retry); }
    // Counts the request without loading anything or calling back, so the battle scene stays open
    // for further checks.
    void LoadMainMenu(std::function<void()>) override { mainMenus++; }
    bool HasPerk(EPerkId perk) const override {
        // Lets the loading of a saved run fail with an exception.
        if (isBroken)
            throw std::runtime_error("the account has gone");
        return hasStartingAbility && perk == EPerkId::StartingAbility;
    }
    // Level 9 is the tenth, as levels start at 0. The tests therefore expect ten times the bonus
    // of one level. -1 means that the skill hasn't been learned.
    int GetSkill(ESkillId skill) const override { return skill == trained ? 9 : -1; }

    bool hasStartingAbility = false, isBroken = false;
    ESkillId trained = ESkillId::None;

    bool hasAds = false;
    int ads = 0, mainMenus = 0;
    std::vector<std::string> sources;
    std::function<void()> onPlayed, onRetry;
    std::function<void(EErrorState)> onFailed;
};

class RunLoop : public FirstRunFixture {
protected:
    // Runs before SetUp opens the scene, so the battle finds this host from the start. The plain
    // pointer is taken before the move, which leaves the unique one empty, and must not be used
    // once the host has been replaced.
    RunLoop() {
        auto own = std::make_unique<CScriptedHost>();
        host = own.get();
        SetBattleHost(std::move(own));
    }
    ~RunLoop() override { SetBattleHost(nullptr); }

    void KillHero() {
        Hero().SetHealth(0, true, false);
        ASSERT_TRUE(Hero().IsDead());
    }
    // Goes straight to a room of the given type, without the exit, the ad or the transition. The
    // level has to have such a room, as GetNextRoom can also return none.
    void Enter(ERoomType type) {
        Room().OnRoomExit();
        Level().SetNewRoom(Level().GetNextRoom(type, EArenaEvent::Standard, true), false, false);
        world.Run(0.1f);
        ASSERT_EQ(Room().RoomType(), type);
    }

    // Starts from the copies the run already has, so no ability exceeds its limit.
    static void LearnAllAbilities() {
        for (EAbilityId id : CResources::GetAllAbilities())
            for (int i = Run().GetActiveAbilitiesCount(id); i < CResources::GetAbilityConfig(id)->maxDropsCount; i++)
                Run().AddAbility(id);
    }
    // Called before a test relies on TrySpawnMedicalKit to produce a kit.
    static void EnsureMedicalKits() {
        for (int i = 0; i < 10; i++)
            Run().AddAbility(EAbilityId::MoreFirstAidKits);
    }
    // Finds the first round with a scrap reward, counted from 1. If there is none, the result is
    // 40.
    static int RoundWithScrap() {
        int round = 3;
        while (round < 40 && Run().GetScrapRewardForRoom(round) == 0)
            round++;
        return round;
    }

    // Joins level and experience into one number that keeps growing at a new level: level 1 with
    // 90 points is 10090, level 2 with 5 is 20005. It needs less than 10000 points on a level.
    static int Experience(const CPlayerInfo& run) { return 10000 * run.CurrentLevel() + run.XpOnCurrentLevel(); }
    // The saved run is unusable, so the menu opens.
    void ExpectMainMenu() {
        // Open can't be used here, because it waits for a current room and this start ends in the
        // menu.
        Scenes::Load(
            CBaseGame::Instance()->BundleManager()->GetBundleSceneName(static_cast<int>(ESceneBundleId::Chapter1)));
        world.Run(0.2f);
        EXPECT_EQ(host->mainMenus, 1);
        EXPECT_FALSE(HasSave());
    }

    // Needs a completed room with such a door. Tries for up to 10 seconds, taking offers that
    // might be in the way.
    void GoThroughBlueDoor() {
        for (int i = 0; i < 50 && Room().RoomType() != ERoomType::Extra; i++) {
            Hero().Teleport(Find::First<CRoomPointExtraEntrance>()->Position(), Quat());
            TakeOffer();
            world.Run(0.2f);
        }
        ASSERT_EQ(Room().RoomType(), ERoomType::Extra);
    }

    CScriptedHost* host = nullptr;
};

TEST_F(RunLoop, DeathUsesExtraLivesThenOffersARevivalThenEndsTheRun) {
    EnterNextRoom();
    // The holds are passed by reference and have to keep their addresses while more are added. A
    // deque guarantees that, a vector wouldn't.
    std::deque<CBlockers::Hold> immortality;
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        enemy->SetImmortal(true, immortality.emplace_back());
    Hero().AddAbility(EAbilityId::ExtraLive);
    KillHero();
    // The two checks enclose the delay of the extra life: still dead after 1.8 seconds, alive
    // after 2.2.
    world.Run(1.8f);
    EXPECT_TRUE(Hero().IsDead());
    world.Run(0.4f);
    EXPECT_FALSE(Hero().IsDead());
    EXPECT_EQ(Run().ExtraLives(), 0);
    EXPECT_FLOAT_EQ(Run().Health(), Run().MaxHealth());

    world.Run(5.1f); // he is immortal for a while after a revival
    KillHero();
    world.Run(1.5f);
    ASSERT_TRUE(IsOpen(EMenuIngame::Revive));
    static_cast<CUiMenuRevive*>(Game().MenuManager()->GetMenu(EMenuIngame::Revive))->button_WatchVideo();
    world.Run(5.6f);
    // The only revival is used up, so the next death has to lead directly to the ending screen.
    EXPECT_EQ(Run().RevivesCount(), 0);
    KillHero();
    world.Run(1.5f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
    EXPECT_TRUE(IsOpen(EMenuIngame::EndingScreen));
}

TEST_F(RunLoop, RunInterruptedWhileLoadingStartsAgain) {
    // Saves a run that hasn't entered any room yet, as if the game had stopped while loading. The
    // number of the battle shows later that this run was continued and not replaced.
    CInitialPlayerInfo loadout = Run().Loadout();
    loadout.battleId = 77;
    CSaveGameHandler::Save(CPlayerInfo(loadout), CSaveGameHandler::runName);
    CBaseGame::Instance()->ConnectingScreenPassed = true;
    host->hasStartingAbility = true;
    Open();
    world.Run(1);
    EXPECT_EQ(Run().BattleId(), 77);
    EXPECT_EQ(Run().Health(), Run().MaxHealth());
    EXPECT_TRUE(IsOpen(EMenuIngame::LevelUp)) << "a new run starts with an ability";
}

TEST_F(RunLoop, NoRevivalIsOfferedWhileLeaving) {
    EnterNextRoom();
    KillHero();
    // Shorter than the delay after which a revival is offered, so the battle is ended while that
    // offer is still to come.
    world.Run(0.3f);
    Game().DoEndBattle("escape menu", false, false, false, nullptr);
    host->onFailed(EErrorState::BattleNotFound);
    // Long enough for the offer to appear if leaving hadn't cancelled it.
    world.Run(2);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive) || IsOpen(EMenuIngame::EndingScreen));
    EXPECT_EQ(host->mainMenus, 1);
}

TEST_F(RunLoop, EndIsRetriedUntilTheServerConfirmsIt) {
    int left = 0;
    Game().DoEndBattle("end screen", false, false, false, [&] { left++; });
    // The server hasn't confirmed the end, so pausing still has to save the run.
    SuspendApp();
    EXPECT_TRUE(HasSave());
    host->onFailed(EErrorState::ServerOffline);
    host->onRetry();
    // The reason for the retry is added to the source, so the second request differs from the
    // first.
    EXPECT_EQ(host->sources, (std::vector<std::string>{"end screen", "end screen_retry because ServerOffline"}));
    EXPECT_EQ(left, 0);

    host->onFailed(EErrorState::BattleNotFound); // the first response was lost
    // After the end is confirmed, pausing must not write the save again.
    SuspendApp();
    EXPECT_FALSE(HasSave());
    EXPECT_FALSE(CPersistentIngamePurchases::GetPersistentData());
    world.Run(3);
    EXPECT_EQ(left, 1);
    EXPECT_EQ(host->mainMenus, 1);
}

TEST_F(RunLoop, AdDelaysTheNextRoomAndMayEndAfterTheBattle) {
    host->hasAds = true;
    UseExitUntil([this] { return host->ads == 1; });
    // A copy, because the next ad replaces the host's callback.
    auto late = host->onPlayed;
    // Without a save the new battle starts at round 0, so a step made by the late callback would
    // show.
    Game().ClearSave();
    Open();
    // Belongs to the battle before the restart and must not move the new one.
    late();
    world.Run(1);
    EXPECT_EQ(Level().CurrentRound(), 0);

    Run().SetCurrentRound(8); // the tenth room has a boss
    UseExitUntil([this] { return host->ads == 2; });
    world.Run(2);
    // The hero has been at the exit for two more seconds, but the exit must not ask for another
    // ad.
    EXPECT_EQ(host->ads, 2);
    EXPECT_EQ(Level().CurrentRound(), 8);
    EXPECT_FALSE(Game().BossShowroom->GetObject().IsActive());
    host->onPlayed();
    world.Run(0.1f);
    EXPECT_EQ(Room().RoomType(), ERoomType::Boss);
    EXPECT_TRUE(Game().BossShowroom->GetObject().IsActive());
}

TEST_F(RunLoop, RunInterruptedByAnAdContinuesInTheNextRoom) {
    host->hasAds = true;
    UseExitUntil([this] { return host->ads == 1; });
    // While the ad plays, the run already names the next room although the round is still 0.
    const int next = Run().SavedRoomIndex();
    host->hasAds = false;
    for (int i = 0; i < 2; i++) { // the second time before he has entered the next room
        SuspendApp();
        EXPECT_EQ(Level().CurrentRound(), 0);
        Open();
        // The run waits in the start room, and its exit then leads to the room that was chosen
        // before the ad.
        EXPECT_EQ(Room().RoomType(), ERoomType::Start);
    }
    EnterNextRoom();
    EXPECT_EQ(Room().Index(), next);
    EXPECT_EQ(Level().CurrentRound(), 1);
}

TEST_F(RunLoop, SavedRoomOfAnotherTypeIsReplaced) {
    const auto& rooms = Level().Rooms();
    for (ERoomType other : {ERoomType::Boss, ERoomType::WandererRoom}) {
        auto room = std::ranges::find_if(rooms, [&](auto& one) { return one->RoomType() == other; });
        ASSERT_NE(room, rooms.end());
        Run().SetCurrentRound(0);
        // The index points to a room that exists but doesn't suit a fight round, so the level has
        // to choose another one.
        Run().SetNextRoomIndex(static_cast<int>(room - rooms.begin()));
        EnterNextRoom();
        EXPECT_EQ(Room().RoomType(), ERoomType::Fight);
        EXPECT_FALSE(CurrentBattle::Enemies()->enemies.empty());
    }
}

TEST_F(RunLoop, CompletedRoomResumesInARoomOfTheSameType) {
    EnterNextRoom();
    Clear();
    const int xp = Run().XpOnCurrentLevel();
    for (ERoomType other : {ERoomType::Boss, ERoomType::WandererRoom}) {
        // Fetched again in each pass, as the scene has been reopened since the last one.
        const auto& rooms = Level().Rooms();
        auto room = std::ranges::find_if(rooms, [&](auto& one) { return one->RoomType() == other; });
        Run().SetSavedRoomIndex(static_cast<int>(room - rooms.begin()), false);
        Run().SetSavedRoomInvalid();
        // The second pass saves the run that has just been resumed, so a reward paid by resuming
        // would show as well.
        for (int i = 0; i < 2; i++) {
            CSaveGameHandler::Save(Run(), CSaveGameHandler::runName);
            Open();
            EXPECT_EQ(Room().RoomType(), ERoomType::Fight);
            EXPECT_TRUE(Room().IsCompleted());
            EXPECT_EQ(Level().CurrentRound(), 1);
            EXPECT_EQ(Run().XpOnCurrentLevel(), xp); // no reward is credited twice
        }
    }
}

TEST_F(RunLoop, IsSavedInEveryFifthRoom) {
    EnterNextRoom();
    EXPECT_FALSE(HasSave());
    // Skips the rounds between. The exit leads from round 4 to round 5, where the run is saved.
    Run().SetCurrentRound(4);
    EnterNextRoom();
    EXPECT_TRUE(HasSave());
}

TEST_F(RunLoop, IsSavedWhenTheWindowLosesTheFocus) {
    EnterNextRoom();
    ASSERT_FALSE(HasSave());
    // The app isn't paused here: losing the focus has to be enough.
    App::SetFocus(false);
    EXPECT_TRUE(HasSave());
}

TEST_F(RunLoop, HealingSkillsHeal) {
    EnterNextRoom();
    // Learns one skill, lowers the health to 1 and returns the health expected after one healing.
    // With a bonus of 2.55 per level this is 1 + floor(25.5) = 26.
    auto heals = [this](ESkillId skill) {
        host->trained = skill;
        Run().SetHealth(1);
        return 1 + std::floor(10 * CConfigGameValues::skills()[skill].bonusValue);
    };
    float healed = heals(ESkillId::Regeneration);
    CurrentBattle::Enemies()->InstaKill();
    EXPECT_EQ(Run().Health(), healed);
    healed = heals(ESkillId::LevelUpHealth);
    Run().AddXp(1000);
    world.Run(3); // after the animation of the experience bar
    // Only a lower bound, as so much experience may bring more than one level.
    EXPECT_GE(Run().Health(), healed);
}

TEST_F(RunLoop, DamageResistanceWorksInEveryChapter) {
    EnterNextRoom();
    // The share of damage that ten levels take away. A bonus of 0.02 per level promises 0.2, so
    // the hero should receive 0.8 of the damage.
    const float promised = 10 * CConfigGameValues::skills()[ESkillId::DamageResistance].bonusValue;
    ASSERT_GT(promised, 0);
    for (EChapterId chapter : {EChapterId::Chapter1, EChapterId::Chapter5, EChapterId::Chapter12}) {
        world.Set(Level(), {{"chapter", chapter}});
        for (int round : {1, 20, 38}) {
            Run().SetCurrentRound(round);
            host->trained = ESkillId::None;
            // Measured again for each chapter and round, since both may change the damage. The
            // quotient leaves just the effect of the skill.
            const float bare = Level().GetPlayerIncommingDamageMod();
            host->trained = ESkillId::DamageResistance;
            EXPECT_NEAR(Level().GetPlayerIncommingDamageMod() / bare, 1 - promised, 0.001f) << EnumName(chapter);
        }
    }
    world.Set(Level(), {{"chapter", EChapterId::Chapter1}});
}

TEST_F(RunLoop, RemoteDifficultyAppliesToItsChapter) {
    const float health = Level().GetEnemyHealthMod(), damage = Level().GetPlayerIncommingDamageMod();
    // This value outlives the scene, so the change is still there after Open and has to be undone
    // at the end.
    auto& percents = const_cast<std::string&>(CCloudServices::Value(ERemoteConfigKeys::GameDifficulty).StringValue);
    // The second entry belongs to chapter 1, so 150 percent gives 1.5. Chapter 3 has no entry and
    // keeps a factor of 1. The spaces must not matter.
    const std::string before = std::exchange(percents, "100, 150 ,80"); // the tutorial comes first
    Open();
    EXPECT_FLOAT_EQ(Level().GetEnemyHealthMod(), 1.5f * health);
    EXPECT_FLOAT_EQ(Level().GetPlayerIncommingDamageMod(), 1.5f * damage);
    EXPECT_EQ(Level().GetRemoteChapterMod(EChapterId::Chapter3), 1);
    percents = before;
}

TEST_F(RunLoop, WandererWaitsForOtherMenusAndLeavesAfterTheChoice) {
    Enter(ERoomType::WandererRoom);
    CMenuManagerIngame& menus = *Game().MenuManager();
    // Kept for the whole test, as he is switched off and on again and both states are checked.
    Ref<CRoomEncounterWanderer> wanderer = Find::First<CRoomEncounterWanderer>();
    ASSERT_TRUE(wanderer);
    menus.OpenMenu(EMenuIngame::Escape);
    world.Run(0.5f);
    Hero().Teleport(wanderer->Position(), Quat());
    world.Run(0.5f);
    // He has been reached, but the escape menu is still open. His own menu must come after that is
    // closed, without the hero moving again.
    EXPECT_FALSE(IsOpen(EMenuIngame::Gift));
    menus.CloseMenu(EMenuIngame::Escape);
    world.Run(1);
    ASSERT_TRUE(IsOpen(EMenuIngame::Gift));
    static_cast<CUiMenuIngameGift*>(menus.GetMenu(EMenuIngame::Gift))->SelectAbility(EAbilityId::Health);
    world.Run(1);
    EXPECT_EQ(Hero().GetActiveAbilitiesCount(EAbilityId::Health), 1);
    EXPECT_FALSE(wanderer->GetObject().IsActive());
    EXPECT_TRUE(Room().IsCompleted());

    Enter(ERoomType::WandererRoom);
    // The same wanderer serves the second visit, so entering the room has to bring him back.
    EXPECT_TRUE(wanderer->GetObject().IsActive());
    // Leaving without a choice hides him too.
    Room().OnRoomExit();
    EXPECT_FALSE(wanderer->GetObject().IsActive());
}

// The room transition blocks all input and runs in game time, which a menu would stop: the game would hang.
TEST_F(RunLoop, NoEncounterMenuOpensDuringARoomChange) {
    Open("event");
    const Vec3 crate = Find::First<CRoomEncounterBase>()->Position();
    // Goes on frame by frame, so that the loop stops as soon as the transition has begun.
    for (int i = 0; i < 100 && !Level().IsBlendingToNewRoom; i++) {
        Hero().Teleport(Room().Exit()->Position(), Quat());
        world.Step();
    }
    // The position was stored at the start. Now the hero stands at the encounter while the rooms
    // are changing.
    Hero().Teleport(crate, Quat());
    world.Run(2);
    EXPECT_EQ(Level().CurrentRound(), 1);
    EXPECT_FALSE(Game().MenuManager()->IsActive());
}

TEST_F(RunLoop, WandererWithoutAnOfferDoesntBlockTheRoom) {
    // Leaves no ability that the wanderer could offer.
    LearnAllAbilities();
    Enter(ERoomType::WandererRoom);
    Ref<CRoomEncounterWanderer> wanderer = Find::First<CRoomEncounterWanderer>();
    world.Expect("neni co generovat");
    Hero().Teleport(wanderer->Position(), Quat());
    world.Run(1.5f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Gift));
    EXPECT_FALSE(wanderer->GetObject().IsActive());
}

TEST_F(RunLoop, RoomThatFollowsItselfStartsUncompleted) {
    Enter(ERoomType::WandererRoom); // the wanderer still waits when the room is left
    // The room is reset for its next use before it is left. Leaving it with a waiting wanderer
    // must not mark it as completed again.
    Room().Reset();
    Room().OnRoomExit();
    EXPECT_FALSE(Room().IsCompleted());
}

TEST_F(RunLoop, ExitOpensWhenAllDropsAreCollected) {
    EnterNextRoom();
    Clear();
    const int round = RoundWithScrap();
    // RoundWithScrap counts from 1 and the level from 0.
    Run().SetCurrentRound(round - 1);
    EnsureMedicalKits();
    Run().SetHealth(1);
    int scrap = Run().Scrap();
    Room().TrySpawnMedicalKit();
    Room().TrySpawnScrap(Hero().Position());
    // The drops are still on their way: the exit is closed and nothing has been credited.
    world.Run(1.4f);
    EXPECT_FALSE(Room().IsOpen());
    EXPECT_EQ(Run().Scrap(), scrap);
    world.Run(3);
    EXPECT_TRUE(Room().IsOpen());
    EXPECT_EQ(Run().Scrap(), scrap + Run().GetScrapRewardForRoom(round));
    // A kit restores 40 percent of the maximum, and 50 percent with the ability added below. With
    // a maximum of 500 the health goes from 1 to about 201, then to about 251. The tolerance
    // allows for rounding.
    EXPECT_NEAR(Run().Health(), 1 + 0.4f * Run().MaxHealth(), 2);

    Run().AddAbility(EAbilityId::LargerFirtAidKits);
    Run().SetHealth(1);
    Room().TrySpawnMedicalKit();
    world.Run(4.4f);
    EXPECT_NEAR(Run().Health(), 1 + 0.5f * Run().MaxHealth(), 2);
}

// All fighters have one health point there, so a kit would be useless and only delay the exit.
TEST_F(RunLoop, NoMedicalKitsInSuddenDeath) {
    for (const char* event : {"event", "sudden-death"}) {
        Open(event);
        Clear();
        Run().SetCurrentRound(5);
        EnsureMedicalKits();
        Room().TrySpawnMedicalKit();
        // A kit that appears closes the completed room until it is collected, so an open room
        // means that there was none. The ordinary event shows that the kit would otherwise come.
        EXPECT_EQ(Room().IsOpen(), Run().ArenaEvent() == EArenaEvent::SuddenDeath);
    }
}

TEST_F(RunLoop, AirDropsAppearOnlyBeforeABoss) {
    EnterNextRoom();
    world.Set(Level(), {{"chapter", EChapterId::Chapter4}});
    for (int next : {9, 10}) {
        // Checks the assumption behind the test: room 10 has a boss and room 9 hasn't.
        ASSERT_EQ(Level().GetRoomTypeAt(next) == ERoomType::Boss, next == 10);
        // Makes the hero stand in the room before the one in question. For 10 the round is 8,
        // which is the ninth room.
        Run().SetCurrentRound(next - 2);
        int drops = 0;
        // Encounters depend on chance, so one attempt without a drop would prove nothing.
        for (int i = 0; i < 20; i++)
            drops += Room().GetEncounters(false).has_value();
        EXPECT_EQ(drops > 0, next == 10);
    }
    world.Set(Level(), {{"chapter", EChapterId::Chapter1}});
}

TEST_F(RunLoop, SpikesStayDownInAClearedRoom) {
    Run().SetCurrentRound(20);
    const auto& rooms = Level().Rooms();
    auto room = std::ranges::find_if(rooms, [](auto& one) { return one->template InChildren<CTrapSpikes>(true); });
    ASSERT_NE(room, rooms.end());
    Room().OnRoomExit();
    Level().SetNewRoom(room->Get(), false, false);
    Object owner;
    // Stands on the spikes in the layer of the player and counts touches, so the hero and his
    // health aren't involved. The owner is declared first, as it has to outlive the probe.
    Disc probe(owner, Room().InChildren<CTrapSpikes>()->Position(), 0.5f, CObjectLayer::Player());
    world.Run(5);
    // Shows that the probe is hit in an uncleared room. Otherwise the 0 at the end could also come
    // from a badly placed probe.
    EXPECT_GT(probe.touched, 0);
    Clear();
    probe.touched = 0;
    world.Run(5);
    EXPECT_EQ(probe.touched, 0);
}

TEST_F(RunLoop, RewardsOfAClearedRoomSurviveQuitting) {
    EnterNextRoom();
    const int round = RoundWithScrap();
    Run().SetCurrentRound(round - 1);
    EnsureMedicalKits();
    Run().SetHealth(1);
    const int before = Experience(Run());
    // Clear isn't used, because it would give the drops time to reach the hero before the game is
    // closed.
    CurrentBattle::Enemies()->InstaKill();
    ASSERT_TRUE(Room().IsCompleted());
    App::Quit(); // closes the window
    // Lets the app process the request to quit.
    App::Run(1 / 60.0f);

    auto kept = CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName);
    ASSERT_TRUE(kept);
    EXPECT_TRUE(kept->CurrentRoundCompleted());
    // The scrap was still lying in the room, so it must have been credited when the game closed.
    // The same holds for the medical kit, as the health was 1.
    EXPECT_EQ(kept->Scrap(), kept->GetScrapRewardForRoom(round));
    EXPECT_GT(Experience(*kept), before);
    EXPECT_GT(kept->SoftCurrency(), 0);
    EXPECT_GT(kept->Health(), 100);
}

TEST_F(RunLoop, PendingRoomRewardIsPaidOnceAfterResuming) {
    int round = 2;
    while (round < 40 && Level().GetRoomTypeAt(round) != ERoomType::WandererRoom)
        round++;
    // The round is the number of a wanderer room counted from 1. Two less is the round before it,
    // from which Enter moves on.
    Run().SetCurrentRound(round - 2);
    Enter(ERoomType::WandererRoom);
    // The first restart leaves the room with its reward unpaid and credits it. The second starts
    // from the state after that and must add nothing.
    for (bool isRewardPending : {true, false}) {
        const int before = Experience(Run());
        Game().Save();
        Open();
        EXPECT_EQ(Room().RoomType(), ERoomType::WandererRoom);
        world.Run(2);
        EXPECT_EQ(Experience(Run()) > before, isRewardPending);
    }
}

// One that the hero hasn't reached is lost, so it doesn't count.
TEST_F(RunLoop, ResumingKeepsTheCountOfLuckyWheels) {
    for (const bool isReached : {false, true}) {
        Run().SetCurrentRound(8);
        Enter(ERoomType::Boss);
        CurrentBattle::Enemies()->InstaKill();
        // Searches anew at each call, since the wheel appears some time after the boss dies.
        const auto wheels = [] { return Find::All<CRoomEncounterLuckyWheel>(); };
        world.WaitFor([&] { return !wheels().empty(); });
        EXPECT_EQ(Level().LuckyWheelsSeen, 1);
        if (isReached) {
            Hero().Teleport(wheels().front()->Position(), Quat());
            world.WaitFor([] { return IsOpen(EMenuIngame::LuckyWhell); });
        }
        Game().Save();
        Open();
        // The count is compared with a truth value: 1 if the wheel was reached, otherwise 0.
        EXPECT_EQ(Level().LuckyWheelsSeen, isReached);
    }
}

TEST_F(RunLoop, LevelUpChoiceStaysPendingAcrossRestarts) {
    // Saves by pausing, restarts, and tells whether the choice of an ability is open again.
    auto cutOff = [this] {
        SuspendApp();
        Open();
        world.Run(1.5f);
        return IsOpen(EMenuIngame::LevelUp);
    };
    host->hasStartingAbility = true;
    Open();
    // Counted while the starting ability is still to be chosen. With the one for level 2, two
    // choices are pending, hence before + 2 at the end.
    const size_t before = Run().Abilities().size();
    Run().AddXp(122); // reaches the next level
    EXPECT_TRUE(cutOff());
    // Allows 8 seconds for both menus. TakeOffer does nothing while none is open.
    for (int i = 0; i < 16; i++) {
        TakeOffer();
        world.Run(0.5f);
    }
    EXPECT_EQ(Run().CurrentLevel(), 2);
    EXPECT_EQ(Run().Abilities().size(), before + 2);
    EXPECT_FALSE(cutOff());
}

TEST_F(RunLoop, BrokenSavedRunIsDiscarded) {
    EnterNextRoom();
    Game().Save();
    // Set after saving, so the save itself is complete and only loading it fails.
    host->isBroken = true;
    world.Expect("the account has gone");
    ExpectMainMenu();
}

TEST_F(RunLoop, RoomOfOtherRoundsIsUsedIfNoneFits) {
    // Far beyond the rounds that rooms are meant for. A fight has to fall back to some room, while
    // an extra room may be missing.
    Run().SetCurrentRound(70);
    EXPECT_TRUE(Level().GetNextRoom(ERoomType::Fight, EArenaEvent::Standard, true));
    EXPECT_FALSE(Level().GetNextRoom(ERoomType::Extra, EArenaEvent::Standard, true));
}

TEST_F(RunLoop, SaveOfAnotherChapterIsDiscarded) {
    auto saveElsewhere = [] {
        CInitialPlayerInfo other = *CBaseGame::Instance()->PersistentPlayerInfo().InitialPlayerInfo();
        other.chapter = EChapterId::Chapter2;
        CSaveGameHandler::Save(CPlayerInfo(other, nullptr), CSaveGameHandler::runName);
    };
    // The save is for chapter 2 but the game starts chapter 1, so a new run replaces it.
    saveElsewhere();
    Open();
    EXPECT_EQ(Run().ChapterId(), EChapterId::Chapter1);
    EXPECT_FALSE(HasSave());

    saveElsewhere();
    // Now the prepared run doesn't match the opened chapter either, so there is nothing to start
    // and the menu has to open.
    CBaseGame::Instance()->PersistentPlayerInfo().InitialPlayerInfo()->chapter = EChapterId::Chapter3;
    ExpectMainMenu();
}

TEST_F(RunLoop, BlueDoorGivesItsAbilityInTheSameRound) {
    Open("fork");
    EXPECT_EQ(Find::First<CRoomTilingEnviromentPartUpper>()->PartType(), ETilableUpperPartType::ExtraRoomEntrance);
    auto ability = [] { return Run().AbilityInExtraRoom(); };
    EAbilityId promised = ability();
    ASSERT_NE(promised, EAbilityId::None);
    // The other offers in this room must leave out the promised ability, or the hero could get it
    // before he uses the door.
    EXPECT_TRUE(Room().GetAbilitiesExcludedForGenerationInThisRoom()->contains(promised));
    Clear();
    // Read after Clear, which may have taken offers and changed the counts.
    int round = Level().CurrentRound(), copies = Run().GetActiveAbilitiesCount(promised);
    GoThroughBlueDoor();
    EXPECT_EQ(Level().CurrentRound(), round);
    CurrentBattle::Enemies()->InstaKill();
    world.Run(0.1f);
    EXPECT_EQ(Run().GetActiveAbilitiesCount(promised), copies + 1);
}

TEST_F(RunLoop, TrapRoomOpensAtItsGoal) {
    Open("fork");
    const int round = RoundWithScrap();
    // Enter moves on by one round, so the run arrives at round - 1, which is the room with the
    // scrap when counted from 1.
    Run().SetCurrentRound(round - 2);
    Enter(ERoomType::Trap);
    world.Run(1);
    EXPECT_FALSE(Room().IsCompleted());
    auto* goal = Room().InChildren<CRoomTrapFinalPoint>();
    EXPECT_GT(goal->InChildren<Light>()->Strength(), 0.8f);
    Hero().Teleport(goal->Position(), Quat());
    world.Run(0.7f);
    EXPECT_TRUE(Room().IsCompleted());
    // The light of the goal goes out when it is reached.
    EXPECT_EQ(goal->InChildren<Light>()->Strength(), 0);
    world.Run(2);
    EXPECT_EQ(Run().Scrap(), Run().GetScrapRewardForRoom(round));
}

TEST_F(RunLoop, BlueDoorKeepsItsAbilityAfterResuming) {
    Open("fork");
    EAbilityId promised = Run().AbilityInExtraRoom();
    Clear();
    // Adds as many copies as the limit allows. If the door chose again after the restart, it would
    // have to choose something else, so the same ability proves that the promise was saved.
    for (int i = 0; i < CResources::GetAbilityConfig(promised)->maxDropsCount; i++)
        Run().AddAbility(promised); // so that it can't be offered again
    Game().Save();
    Open("fork");
    EXPECT_TRUE(Run().IsLoadedFromSave() && Room().IsCompleted());
    EXPECT_EQ(Room().RoomType(), ERoomType::ExtraEntrance);
    EXPECT_EQ(Run().AbilityInExtraRoom(), promised);

    // Leaves the entrance behind, so the next save is made in the extra room.
    GoThroughBlueDoor();
    Game().Save();
    Open("fork"); // not completed, so the run continues at the entrance
    EXPECT_EQ(Room().RoomType(), ERoomType::ExtraEntrance);
    EXPECT_EQ(Run().AbilityInExtraRoom(), promised);
}

TEST_F(RunLoop, BlueDoorOffersHealthIfAllAbilitiesAreLearned) {
    Open("fork");
    LearnAllAbilities();
    // Entering another entrance makes the door choose again, now that nothing is left to learn.
    Enter(ERoomType::ExtraEntrance);
    EXPECT_EQ(Run().AbilityInExtraRoom(), EAbilityId::Health);
}

TEST_F(RunLoop, DeadHeroDoesntUseTheExit) {
    EnterNextRoom();
    Hero().AddAbility(EAbilityId::ExtraLive);
    // He dies on the exit, which opens while he lies there. He must not leave before the extra
    // life revives him, and then he leaves without moving again.
    Hero().Teleport(Room().Exit()->Position(), Quat());
    KillHero();
    Room().SetCompleted(true, true); // he dies together with the last enemy
    world.Run(1.8f);
    EXPECT_EQ(Level().CurrentRound(), 1);
    world.Run(1);
    EXPECT_EQ(Level().CurrentRound(), 2);
}

TEST_F(RunLoop, TrainingRepeatsAndIsNeitherSavedNorSent) {
    Open("training");
    EnterNextRoom();
    EnterNextRoom();
    // EnterNextRoom would wait for round 3, but training goes back from round 2 to round 1.
    UseExitUntil([] { return Level().CurrentRound() == 1; });
    EXPECT_EQ(Room().RoomType(), ERoomType::Fight);
    Game().Save();
    EXPECT_FALSE(HasSave());
    Game().DoEndBattle("end screen", false, false, false, nullptr);
    world.Run(3);
    // The menu opens although no request was sent, so ending a training doesn't wait for the
    // server.
    EXPECT_TRUE(host->sources.empty());
    EXPECT_EQ(host->mainMenus, 1);
}
