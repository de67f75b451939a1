/*
 * Builds rooms from definitions made in code and reads what the builder and the finished room
 * report about them. RoomBuilder places obstacles, traps and spawn points below a parent object
 * and writes problems into a ContentBuilder. Some are only found by OnBuild of the room, which may
 * leave work to other threads, so the tests run that work before they look at the results. The
 * last test reads real definitions instead.
 */
#include "battle/rooms/builder/RoomBuilder.h"
#include "ai/CEnemySpawn.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "platform/content/Content.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/core/Threads.h"
#include "platform/navigation/NavMesh.h"
#include "tests/TestWorld.h"

TEST(RoomBuilder, ReportsTrapsInObstaclesAndOutside) {
    TestWorld world;
    const struct {
        const char* trap;
        std::vector<float> position;
        const char* error;
    } cases[] = {{"Mine", {4, 20}, ""},
                 {"Mine", {0, 20}, "Mine at 0, 20 is too close to Tomb"},
                 {"Mine", {13, 20}, "Mine at 13, 20 isn't completely inside"},
                 {"Saw", {0, 14}, ""},
                 {"Saw", {3, 20}, "Saw at 3, 20 is too close to Tomb"}, // the end of its rail
                 {"Saw", {10, 14}, "Saw at 10, 14 isn't completely inside"}};
    for (const auto& one : cases) {
        CRoomDefinition row;
        row.controller = "CRoomControllerTrap";
        row.obstacles.Add("Tomb", {{0, 20}});
        row.traps.Add(one.trap, {one.position});
        ContentBuilder report({});
        RoomBuilder(row, SceneObject::Create("Rooms"), {}, report).Build();
        std::string errors;
        for (const std::string& error : report.Errors())
            errors += error + "\n";
        EXPECT_EQ(errors.empty(), !*one.error) << errors;
        // An empty text is found in any string, so for the cases without an error the expectation
        // above is the one that counts.
        EXPECT_NE(errors.find(one.error), errors.npos) << one.error << " in\n" << errors;
    }
}

TEST(RoomBuilder, ReportsARoomWhoseExitCantBeReached) {
    TestWorld world;
    for (const bool isClosed : {false, true}) {
        RoomPositions walls;
        // Walls stand every 3 from -10.5. Up to 12 that makes eight, the last at 10.5; up to 9 the
        // last is at 7.5 and the way past it stays open.
        for (float x = -10.5f; x < (isClosed ? 12 : 9); x += 3)
            walls.push_back({x, 20});
        CRoomDefinition row;
        row.controller = "CRoomControllerFight";
        row.obstacles.Add("Wall", walls);
        SceneObject& rooms = SceneObject::Create("Rooms");
        ContentBuilder report({});
        RoomBuilder(row, rooms, {}, report).Build();
        auto* room = rooms.InChildren<CRoomControllerBase>(true);
        // The navigation mesh has to be baked before OnBuild, which looks for the way to the exit.
        ASSERT_TRUE(room && room->Get<NavMesh>()->Bake());
        room->OnBuild(report);
        Threads::RunMainThreadWork();
        std::string errors;
        for (const std::string& error : report.Errors())
            errors += error + "\n";
        EXPECT_EQ(errors.find("the exit can't be reached") != errors.npos, isClosed) << errors;
    }
}

TEST(RoomBuilder, FightsWithTheSameEnemyInTheSamePositionShareItsSpawnPoint) {
    TestWorld world;
    CRoomDefinition row;
    // The right-hand enemy changes from rat to bat and back, so the first and the third fight are
    // alike but not neighbours.
    for (const EAiId right : {EAiId::ZombieRat, EAiId::ZombieBat, EAiId::ZombieRat}) {
        SRoomSpawns& fight = row.spawns.emplace_back();
        fight.enemies.Add(EAiId::ZombieNormal, {{-4, 25}});
        fight.enemies.Add(right, {{4, 25}});
    }
    // The unique_ptr owns this template, so it and the room built below it go away at the end of
    // the test.
    const std::unique_ptr<SceneObject> rooms = SceneObject::CreateTemplate("Rooms");
    ContentBuilder report({});
    RoomBuilder(row, *rooms, {}, report).Build();
    auto* room = rooms->InChildren<CRoomControllerFight>(true);
    ASSERT_TRUE(room);
    room->OnBuild(report);
    // Waiting comes first, so that whatever the other threads hand to the main thread is there to
    // be run.
    Threads::WaitUntilIdle();
    Threads::RunMainThreadWork();
    std::string enemies;
    for (const auto& fight : room->Spawns())
        for (const auto& spawn : fight.spawns)
            enemies += EnumName(spawn->enemyId) + " ";
    EXPECT_EQ(enemies, "ZombieNormal ZombieRat ZombieNormal ZombieBat ZombieNormal ZombieRat ");
    // Six entries share three points: one for the normal zombie of all three fights, one for the
    // rat of the first and third, and one for the bat in the rat's position.
    EXPECT_EQ(room->AllInChildren<CEnemySpawn>(true).size(), 3u);
}

// A row takes over the chapter of the one it derives from.
TEST(RoomBuilder, DemonstrationsAddNoRoomsToTheChapters) {
    TestWorld world;
    const auto rows = Content::LoadFolder<CRoomDefinition>("trials/rooms");
    // With an empty folder the loop would check nothing and the test would still pass.
    EXPECT_FALSE(rows.empty());
    // A demonstration that derives from a room of a chapter therefore has to set its own chapter
    // back to None.
    for (const CRoomDefinition* row : rows)
        EXPECT_EQ(row->chapter, EChapterId::None) << row->Name();
}
