/*
 * Plays boss fights in the loaded scene "bosses" and checks the introduction, the music, the
 * closed exit, the list of defeated bosses and the end of the run. The fixture loads the scene and
 * waits for its controllers. Most tests then follow the same path: EnterHall() walks on until an
 * introduction is shown, Skip() ends it, setting the boss's health to zero wins the fight, and
 * running the world lets the consequences happen. The helpers reach the game through the
 * CGameController singleton, so they work only while the scene is open. The test of the hashes
 * needs no scene.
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
#include "tests/content/bosses/CBossHunt.h"
#include <set>

// The demonstration in which every door burns.
class BossHunt : public testing::Test {
protected:
    BossHunt() { Open(); }
    // The debug switches are global and would otherwise stay changed for later tests.
    ~BossHunt() override { CConfigDebug::Switches().blockLevelUpMenu = false; }
    // Can also be called in the middle of a test, to load the scene again and go on from a save.
    void Open() {
        Scenes::Load("bosses");
        world.Step();
        world.WaitFor(&IsOpen);
        CConfigDebug::Switches().blockLevelUpMenu = true; // it would stop the time
        world.Run(0.5f);
    }
    // The order matters: Game() dereferences the instance, so IsNull() has to be asked first.
    static bool IsOpen() { return !CGameController::IsNull() && Game().LevelController && Game().BossShowroom; }
    static CGameController& Game() { return *CGameController::Instance(); }
    static CLevelController& Level() { return *Game().LevelController; }
    static bool IsIntroducing() { return Game().BossShowroom->GetObject().IsActive(); }

    // Through the door, until a name stands there.
    CRoomControllerBoss& EnterHall() {
        // Tries again in each frame, because the way may still be blocked. After 500 frames it
        // gives up, and the expectation below fails instead of the test hanging.
        for (int i = 0; i < 500 && !IsIntroducing(); i++) {
            Level().TryGoNextRoom(false); // what he has learned may hold him back
            world.Step();
        }
        EXPECT_TRUE(IsIntroducing());
        // Throws std::bad_cast if the current room isn't a boss room, which ends the test at once.
        return dynamic_cast<CRoomControllerBoss&>(*Level().CurrentRoom);
    }
    void Skip() {
        // Three clicks are enough to get through the whole introduction.
        for (int i = 0; i < 3; i++)
            Game().BossShowroom->button_OnPointerClick();
        world.Step();
        world.Step();
    }
    // Its hall stays shut as long as it turns.
    static void LeaveTheWheel(CRoomControllerBoss& room) {
        // Must be called while the wheel still holds the room; a room that is already completed
        // fails here.
        EXPECT_FALSE(room.IsCompleted());
        for (auto* encounter : Find::All<CRoomEncounterBase>())
            encounter->OnPurposeCompleted();
    }
    // What is heard, not what waits.
    static std::string_view Music() {
        // Stays empty if no music is heard. If several pieces are playing, the last one in the
        // list counts.
        std::string_view heard;
        for (const PlayingSound& sound : PlayingSounds::All())
            if (sound.group == SoundGroup::Music && !sound.isStopped)
                heard = sound.clip->Name();
        return heard;
    }
    // Takes the first enemy in the list, so it needs a room whose boss has been spawned and not
    // yet removed.
    static CAgentEnemy& Boss() { return *Game().EnemyManager->enemies.front(); }

    TestWorld world;
};

TEST_F(BossHunt, LeadsFromTheBurningDoorToTheNextOne) {
    CRoomControllerBoss& room = EnterHall();
    CAgentEnemy& boss = Boss();
    auto isBell = [](const PlayingSound& one) { return one.clip->Name() == "Bell"; };
    auto bell = std::ranges::find_if(PlayingSounds::All(), isBell);
    ASSERT_NE(bell, PlayingSounds::All().end());
    EXPECT_NE(RectTransform::Of(&bell->on->GetTransform()), nullptr); // the stage stands too far away to be heard
    Time::SetScale(0);                                                // an introduction goes on in real time
    world.Run(2);
    CSettings::Global().OnQualityApply.Invoke(&CSettings::Global()); // its pictures are made anew
    world.Run(1.8f);
    EXPECT_TRUE(IsIntroducing());
    EXPECT_FALSE(boss.IsActive());
    // 2 + 1.8 = 3.8 s were not enough to end the introduction, but 4.2 s are. The boss wakes up at
    // the same time.
    world.Run(0.4f);
    EXPECT_FALSE(IsIntroducing());
    EXPECT_TRUE(boss.IsActive());
    Time::SetScale(1);
    world.Run(1);

    EXPECT_FALSE(room.IsCompleted());
    boss.SetHealth(0, true, false);
    // Gives the death time to take effect. The room still isn't completed then, because of the
    // wheel.
    world.Run(1.5f);
    LeaveTheWheel(room);
    EXPECT_TRUE(room.IsCompleted());
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u);
    EXPECT_EQ(Music(), "Victory");
    // The victory music ends within this time and the usual music returns.
    world.Run(10);
    EXPECT_EQ(Music(), "Churchyard");
}

TEST_F(BossHunt, MeetsNobodyTwiceBeforeAllHaveFallen) {
    std::set<EAiId> met;
    size_t halls = Find::All<CRoomControllerBoss>().size();
    // One round more than there are halls: in the last one, inserting the id has to fail, because
    // a boss must come back.
    for (size_t i = 0; i <= halls; i++) {
        Game().PlayerInfo->SetCurrentRound(25); // more of them than rounds
        CRoomControllerBoss& room = EnterHall();
        std::vector<EAiId> ids = room.GetCurrentBossIds();
        ASSERT_EQ(ids.size(), 1u);
        EXPECT_EQ(met.insert(ids[0]).second, i < halls) << EnumName(ids[0]);
        EXPECT_NE(Music(), "Hunt") << EnumName(ids[0]) << " has no figure of his own";
        EXPECT_NE(Music(), "Churchyard");
        Skip();
        EXPECT_FALSE(IsIntroducing());
        world.Run(0.5f);
        Boss().SetHealth(0, true, false);
        world.Run(2);
    }
    // The boss of the additional round is the one entry, as the list was emptied before him.
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u); // forgotten when nobody was left
    EXPECT_EQ(std::ranges::count_if(Find::Everything(), [](SceneObject* one) { return one->Get<CBossSecondPhase>(); }),
              1)
        << "a hall that he has left keeps nothing";
}

TEST_F(BossHunt, RemembersTheFallenWhenTheRunGoesOnLater) {
    for (int i = 0; i < 2; i++) {
        EnterHall();
        Skip();
        Boss().SetHealth(0, true, false);
        world.Run(2);
    }
    // A copy, to be compared with the list that exists after the scene has been loaded again.
    std::vector<int> fallen = Game().PlayerInfo->DefeatedBosses();
    EXPECT_EQ(fallen.size(), 2u);
    Game().Save();
    Open();
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses(), fallen);
}

// Whoever a boss calls stands on the bar, and keeps the door shut. Others neither do that nor pay once more.
TEST_F(BossHunt, WaitsForThoseWhomABossCallsAndForNobodyElse) {
    CRoomControllerBoss& room = EnterHall();
    Skip();
    CAgentEnemy& boss = Boss();
    ASSERT_NE(boss.AiId(), EAiId::BossHatter); // whose helpers fall with him
    auto call = [](Vec3 place) {
        return dynamic_cast<CAgentEnemy*>(Game().EnemyManager->SpawnAi(EAiId::BossRat, place, Quat(), 0));
    };
    // Two enemies of the same kind that differ only in place and in what follows: the room is told
    // of the helper, but not of the stray.
    CAgentEnemy *helper = call({0, 0, 20}), *stray = call({5, 0, 20});
    ASSERT_TRUE(helper && stray);
    room.OnEnemySpawned(helper);
    boss.SetHealth(0, true, false);
    world.Run(2);
    // The boss is dead, so it must be the helper who keeps the room from being completed.
    EXPECT_FALSE(room.IsCompleted());
    helper->SetHealth(0, true, false);
    world.Run(2);
    LeaveTheWheel(room);
    // The stray is still alive here and doesn't count.
    EXPECT_TRUE(room.IsCompleted());
    stray->SetHealth(0, true, false);
    EXPECT_EQ(Game().PlayerInfo->DefeatedBosses().size(), 1u);
}

TEST_F(BossHunt, GrowsDarkInItsSecondHalfAndEndsBehindTheLastOne) {
    // Sets the round so that the next hall is the last one of the run.
    Game().PlayerInfo->SetCurrentRound(Level().GameMode().roomsCount - 2);
    CRoomControllerBoss& room = EnterHall();
    Skip();
    auto isDark = [] { return !Find::All<CBossSecondPhase>().empty(); };
    // 60% of the health is still the first half of the fight, 50% already the second.
    Boss().SetHealth(Boss().MaxHp() * 0.6f, true, false);
    EXPECT_FALSE(isDark());
    Boss().SetHealth(Boss().MaxHp() * 0.5f, true, false);
    ASSERT_TRUE(isDark());
    const Light& blaze = *Find::All<CBossSecondPhase>().front()->InChildren<Light>(true);
    CBlockers::Hold ground;
    // Ends with false, so that the boss can be killed afterwards. Both calls pass the same hold,
    // which ties the release to the block.
    for (const bool isUnderground : {true, false}) {
        Boss().SetImmortal(isUnderground, ground);
        world.Step();
        EXPECT_EQ(blaze.IsEnabled(), !isUnderground);
    }
    Boss().SetHealth(0, true, false);
    // The light goes out almost at once, while the darkness itself may last some seconds longer.
    world.Run(0.1f);
    EXPECT_FALSE(blaze.IsEnabled());
    world.Run(2);
    EXPECT_TRUE(room.IsCompleted());
    EXPECT_TRUE(Game().PlayerInfo->DefeatedBosses().empty()); // nobody comes after him
    EXPECT_EQ(Music(), "LastDoor");
    world.Run(3);
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(isDark());
    const Transform& way = Find::All<CVictorySequence>().front()->GetTransform();
    EXPECT_EQ(way.Position(), room.Exit()->Position());
    EXPECT_TRUE(way.Child(way.ChildCount() - 1)->GetObject().IsActive()); // all its lights burn
    auto hasEnded = [] { return Game().MenuManager()->IsMenuActive(EMenuIngame::EndingScreen); };
    // The ending appears only after the hero has gone through the exit, so the way on is tried in
    // each frame.
    for (int i = 0; i < 500 && !hasEnded(); i++) {
        Level().TryGoNextRoom(false);
        world.Step();
    }
    EXPECT_TRUE(hasEnded());
}

// Saves know beaten bosses by these numbers.
TEST(BossSets, KeepTheirNumbers) {
    // The numbers fit 397 * first + second: 397 + 2 = 399 and 794 + 1 = 795. The order of the ids
    // therefore matters.
    EXPECT_EQ(CRoomControllerBoss::GetBossesHash(std::vector{EAiId(1), EAiId(2)}), 399);
    EXPECT_EQ(CRoomControllerBoss::GetBossesHash(std::vector{EAiId(2), EAiId(1)}), 795);
}

TEST_F(BossHunt, IsLeftWithNobodyAwake) {
    CBaseGame::Instance()->SceneManager().LoadBlankScreen();
    // The old scene is still running after the call above, so an enemy can appear during the
    // change. It has to disappear with the others.
    ASSERT_TRUE(Game().EnemyManager->SpawnAi(EAiId::BossRat, {}, Quat(), 0)); // behind a door that opened just then
    world.WaitFor([] { return Scenes::Active().Name() == "_Blank"; });
    world.Step();
    EXPECT_TRUE(Find::All<CAgentEnemy>().empty());
}
