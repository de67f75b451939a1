/*
 * Runs whole boss fights in the scene "bosses" and checks what a player would notice:
 * introduction, music, closed exits, the darkened second phase, the list of beaten bosses and the
 * ending. Open() loads the scene and waits until the game's controllers are there, since the
 * static helpers read them through CGameController::Instance(). A typical test calls
 * EnterBossRoom(), then Skip(), sets the boss's health to zero and runs the world for a while,
 * because deaths, rewards and music changes take time. The list of beaten bosses lives in
 * PlayerInfo and connects one room with the next. The hash test works without the scene.
 */
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/config/CConfigDebug.h"
#include "app/settings/CSettings.h"
#include "battle/CGameController.h"
#include "battle/encounters/CRoomEncounterBase.h"
#include "battle/rooms/CBossSecondPhase.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/rooms/CVictorySequence.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/EMenuIngame.h"
#include "platform/render/Light.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/ui/RectTransform.h"
#include "run/CPlayerInfo.h"
#include "tests/TestWorld.h"
#include "tests/content/bosses/CBossDemo.h"
#include <set>

// The demonstration scene in which every room has a boss.
class BossRooms : public testing::Test {
protected:
    BossRooms() { Open(); }
    // Undoes the change made in Open(), because the switch is global and outlives the fixture.
    ~BossRooms() override { CConfigDebug::Switches().blockLevelUpMenu = false; }
    // The constructor uses it for the first start, and the test of saving calls it again to
    // continue the run.
    void Open() {
        Scenes::Load("bosses");
        world.Step();
        // Loading goes on over several frames, so nothing may use Game() before this wait is over.
        world.WaitFor(&IsOpen);
        CConfigDebug::Switches().blockLevelUpMenu = true; // or the menu would stop the time
        world.Run(0.5f);
    }
    // Evaluated from left to right: without the first check, Game() would dereference a null
    // pointer.
    static bool IsOpen() { return !CGameController::IsNull() && Game().LevelController && Game().BossShowroom; }
    static CGameController& Game() { return *CGameController::Instance(); }
    static CLevelController& Level() { return *Game().LevelController; }
    static bool IsIntroducing() { return Game().BossShowroom->GetObject().IsActive(); }

    // Leaves the current room and waits for the boss's introduction.
    CRoomControllerBoss& EnterBossRoom() {
        // Asks for the next room once per frame until the introduction is visible. The limit of
        // 500 frames turns a blocked exit into a failed expectation instead of an endless loop.
        for (int i = 0; i < 500 && !IsIntroducing(); i++) {
            Level().TryGoNextRoom(false); // an unfinished room may still block the exit
            world.Step();
        }
        EXPECT_TRUE(IsIntroducing());
        // The cast to a reference throws if the hero has ended up in a room of another type.
        return dynamic_cast<CRoomControllerBoss&>(*Level().CurrentRoom);
    }
    void Skip() {
        // Clicks as a player would do who doesn't want to wait. The steps after the loop let the
        // introduction close and the fight begin.
        for (int i = 0; i < 3; i++)
            Game().BossShowroom->button_OnPointerClick();
        world.Step();
        world.Step();
    }
    // The room stays closed until the lucky wheel is done.
    static void CompleteLuckyWheel(CRoomControllerBoss& room) {
        // Also proves that the room was waiting. Without this check, a room that opens too early
        // would go unnoticed.
        EXPECT_FALSE(room.IsCompleted());
        // Completes whatever encounters exist in the scene, so no wheel has to be turned.
        for (auto* encounter : Find::All<CRoomEncounterBase>())
            encounter->OnPurposeCompleted();
    }
    // Music that is audible, not paused.
    static std::string_view Music() {
        // The result is empty during silence, and the last audible piece wins if two overlap.
        std::string_view heard;
        for (const PlayingSound& sound : PlayingSounds::All())
            if (sound.group == SoundGroup::Music && !sound.isStopped)
                heard = sound.clip->Name();
        return heard;
    }
    // Refers to the front of the enemy list. In the test with summoned enemies, the reference is
    // taken before they are spawned.
    static CAgentEnemy& Boss() { return *Game().EnemyManager->enemies.front(); }

    TestWorld world;
};

TEST_F(BossRooms, IntroductionFightAndVictoryFollowEachOther) {
    CRoomControllerBoss& room = EnterBossRoom();
    CAgentEnemy& boss = Boss();
    auto isBell = [](const PlayingSound& one) { return one.clip->Name() == "Bell"; };
    auto bell = std::ranges::find_if(PlayingSounds::All(), isBell);
    // Stops the test if there is no bell, because the next check dereferences the iterator.
    ASSERT_NE(bell, PlayingSounds::All().end());
    // Plays at the interface, because the boss models are too far from the listener.
    EXPECT_NE(RectTransform::Of(&bell->on->GetTransform()), nullptr);
    // With a scale of 0, an introduction that used the game's time would not end, and the check
    // after 4.2 s would fail.
    Time::SetScale(0); // the introduction runs in real time
    world.Run(2);
    CSettings::Global().OnQualityApply.Invoke(&CSettings::Global()); // recreates its textures
    world.Run(1.8f);
    // 3.8 s have passed, and the boss must stay inactive as long as the introduction is shown.
    EXPECT_TRUE(IsIntroducing());
    EXPECT_FALSE(boss.IsActive());
    world.Run(0.4f);
    EXPECT_FALSE(IsIntroducing());
    EXPECT_TRUE(boss.IsActive());
    // The fight does run in the game's time, so it has to go on before the boss can die.
    Time::SetScale(1);
    world.Run(1);

    EXPECT_FALSE(room.IsCompleted());
    boss.SetHealth(0, true, false);
    world.Run(1.5f);
    CompleteLuckyWheel(room);
    EXPECT_TRUE(room.IsCompleted());
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u);
    EXPECT_EQ(Music(), "Victory");
    // Long enough for the victory music to finish and the normal music to come back.
    world.Run(10);
    EXPECT_EQ(Music(), "Churchyard");
}

TEST_F(BossRooms, NoBossRepeatsBeforeAllWereBeaten) {
    std::set<EAiId> met;
    size_t halls = Find::All<CRoomControllerBoss>().size();
    // Visits one room more than there are boss rooms. With n of them, the first n ids must be new
    // and the one after them must be a repetition.
    for (size_t i = 0; i <= halls; i++) {
        Game().PlayerInfo->SetCurrentRound(25); // there are more bosses than rounds with a boss
        CRoomControllerBoss& room = EnterBossRoom();
        std::vector<EAiId> ids = room.GetCurrentBossIds();
        ASSERT_EQ(ids.size(), 1u);
        EXPECT_EQ(met.insert(ids[0]).second, i < halls) << EnumName(ids[0]);
        EXPECT_NE(Music(), "Hunt") << EnumName(ids[0]) << " has no music of its own";
        EXPECT_NE(Music(), "Churchyard");
        Skip();
        EXPECT_FALSE(IsIntroducing());
        // Lets the fight run for a moment before the boss is killed.
        world.Run(0.5f);
        Boss().SetHealth(0, true, false);
        world.Run(2);
    }
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u); // the list was cleared when all bosses had been beaten
    // Searches the whole scene rather than the current room, because effects left behind in
    // earlier rooms are what it looks for. The one that is allowed belongs to the room just
    // played.
    EXPECT_EQ(std::ranges::count_if(Find::Everything(), [](SceneObject* one) { return one->Get<CBossSecondPhase>(); }),
              1)
        << "rooms must remove their effects when the hero leaves";
}

TEST_F(BossRooms, BeatenBossesAreSaved) {
    for (int i = 0; i < 2; i++) {
        EnterBossRoom();
        Skip();
        Boss().SetHealth(0, true, false);
        world.Run(2);
    }
    // Copied before the scene is loaded again, to have something to compare with.
    std::vector<int> beaten = Game().PlayerInfo->DefeatedBosses();
    EXPECT_EQ(beaten.size(), 2u);
    // Has to come before Open(), which starts from what is saved.
    Game().Save();
    Open();
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses(), beaten);
}

// Summoned enemies are on the boss bar and keep the room closed. Other enemies do neither, and their deaths give no
// reward.
TEST_F(BossRooms, RoomWaitsForSummonedEnemiesOnly) {
    CRoomControllerBoss& room = EnterBossRoom();
    Skip();
    CAgentEnemy& boss = Boss();
    ASSERT_NE(boss.AiId(), EAiId::BossHatter); // its summoned enemies die with it
    auto spawn = [](Vec3 position) {
        return dynamic_cast<CAgentEnemy*>(Game().EnemyManager->SpawnAi(EAiId::BossRat, position, Quat(), 0));
    };
    // Both are the same type of enemy, placed 5 units apart, so a difference in the result can
    // come only from the registration below.
    CAgentEnemy *helper = spawn({0, 0, 20}), *other = spawn({5, 0, 20});
    ASSERT_TRUE(helper && other);
    // Tells the room that this enemy belongs to the fight. The other one is deliberately left out.
    room.OnEnemySpawned(helper);
    boss.SetHealth(0, true, false);
    world.Run(2);
    // The boss has been dead for 2 s, so the room is waiting for the helper.
    EXPECT_FALSE(room.IsCompleted());
    helper->SetHealth(0, true, false);
    world.Run(2);
    CompleteLuckyWheel(room);
    // Completed although the other enemy is still alive.
    EXPECT_TRUE(room.IsCompleted());
    other->SetHealth(0, true, false);
    // Still the one entry for the boss: the late death isn't counted as another victory.
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u);
}

TEST_F(BossRooms, SecondPhaseDarkensTheRoomAndTheLastBossEndsTheRun) {
    // Two rounds before the end of the count, so that the next boss room is the last one.
    Game().PlayerInfo->SetCurrentRound(Level().GameMode().roomsCount - 2);
    CRoomControllerBoss& room = EnterBossRoom();
    Skip();
    auto isDark = [] { return !Find::All<CBossSecondPhase>().empty(); };
    // The second phase must not start at 60% of the health, but has to be there at 50%.
    Boss().SetHealth(Boss().MaxHp() * 0.6f, true, false);
    EXPECT_FALSE(isDark());
    Boss().SetHealth(Boss().MaxHp() * 0.5f, true, false);
    ASSERT_TRUE(isDark());
    const Light& blaze = *Find::All<CBossSecondPhase>().front()->InChildren<Light>(true);
    // The same hold is used to block damage and to allow it again, so it has to outlive the loop.
    CBlockers::Hold ground;
    // First hidden, then back: the light must return with the boss, and he must be vulnerable
    // again for the blow that follows.
    for (const bool isUnderground : {true, false}) {
        Boss().SetImmortal(isUnderground, ground);
        world.Step();
        EXPECT_EQ(blaze.IsEnabled(), !isUnderground);
    }
    Boss().SetHealth(0, true, false);
    world.Run(0.1f);
    // 0.1 s after the death the light is off, although the effect it belongs to is removed later.
    EXPECT_FALSE(blaze.IsEnabled());
    world.Run(2);
    EXPECT_TRUE(room.IsCompleted());
    EXPECT_TRUE(Game().PlayerInfo->DefeatedBosses().empty()); // the list was cleared after the last boss
    EXPECT_EQ(Music(), "LastDoor");
    world.Run(3);
    // The victory sequence must not leave the game slowed down or stopped.
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(isDark());
    const Transform& candles = Find::All<CVictorySequence>().front()->GetTransform();
    EXPECT_EQ(candles.Position(), room.Exit()->Position());
    EXPECT_TRUE(candles.Child(candles.ChildCount() - 1)->GetObject().IsActive()); // all candles are lit
    auto hasEnded = [] { return Game().MenuManager()->IsMenuActive(EMenuIngame::EndingScreen); };
    // The ending screen opens when the hero leaves the last room, so the test keeps trying to
    // leave.
    for (int i = 0; i < 500 && !hasEnded(); i++) {
        Level().TryGoNextRoom(false);
        world.Step();
    }
    EXPECT_TRUE(hasEnded());
}

// Saves contain these numbers.
TEST(BossSets, HashesAreStable) {
    // Both results equal 397 * first id + second id, that is 397 + 2 and 794 + 1. A change to the
    // calculation or to the order of the ids would make old saves unreadable in this respect.
    EXPECT_EQ(CRoomControllerBoss::GetBossesHash(std::vector{EAiId(1), EAiId(2)}), 399);
    EXPECT_EQ(CRoomControllerBoss::GetBossesHash(std::vector{EAiId(2), EAiId(1)}), 795);
}

TEST_F(BossRooms, LeavingTheSceneRemovesAllEnemies) {
    CBaseGame::Instance()->SceneManager().LoadBlankScreen();
    // LoadBlankScreen() returns before the change has happened, so the enemy is added to a scene
    // that is about to go.
    ASSERT_TRUE(Game().EnemyManager->SpawnAi(EAiId::BossRat, {}, Quat(), 0)); // spawned while the scene changes
    world.WaitFor([] { return Scenes::Active().Name() == "_Blank"; });
    world.Step();
    EXPECT_TRUE(Find::All<CAgentEnemy>().empty());
}
