/*
 * Plays parts of a first run and checks what a player would see, hear and keep: rooms, saves,
 * looks, bosses and music. The fixture opens chapter 1 before each test, and a test that needs
 * another chapter opens it afterwards. To reach a late room, a test sets the round and then walks
 * through one exit. Rounds are counted from 0 in the level but from 1 in the tables here, so round
 * - 2 followed by one exit leads to the room with that number.
 */
#include "ai/CAgentEnemy.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "battle/Battle.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "data/ids/EAiId.h"
#include "data/ids/EBanType.h"
#include "net/client/CServerHits.h"
#include "platform/device/SimulatedInput.h"
#include "platform/render/Figure.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Scenery.h"
#include "platform/scene/App.h"
#include "platform/scene/Time.h"
#include "platform/sound/PlayingSounds.h"
#include "run/CSaveGameHandler.h"
#include "tests/battle/FirstRunFixture.h"
#include <set>

TEST_F(FirstRunFixture, RoomsDontRepeatAndEveryFifthIsSaved) {
    std::string last;
    for (int round = 0; round < 6; round++) {
        EXPECT_EQ(Level().CurrentRound(), round);
        // Compares neighbours only: a room may return after another one.
        EXPECT_NE(Room().RoomId(), last);
        last = Room().RoomId();
        EXPECT_TRUE(Room().Grid()->IsOnGrid(Hero().GetTransform().Position())) << last;
        EXPECT_EQ(HasSave(), round >= 5);
        EnterNextRoom();
    }
}

TEST_F(FirstRunFixture, ShowsAWreathOnlyAtChristmas) {
    using namespace std::chrono;
    // The scene is opened again for each date, so the second pass also shows that the wreath
    // doesn't stay.
    for (auto [day, hangs] : {std::pair{2026y / 12 / 24, true}, {2027y / 3 / 1, false}}) {
        Time::Freeze(sys_days(day));
        App::SetFocus(false);
        App::SetFocus(true);
        Open();
        world.Step();
        EXPECT_EQ(Find::ByName("Wreath") != nullptr, hangs);
    }
}

TEST_F(FirstRunFixture, FirstFightDoesntHitAHeroWhoWalksAhead) {
    EnterNextRoom();
    SimulatedInput::Play("0 touch 0.5 0.2 0.5 0.5 12");
    world.Run(11);
    float nearest = 100;
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        nearest = std::min(nearest, Length(enemy->Position() - Hero().Position()));
    // Without this, full health would prove nothing: the hero might have stayed away from the
    // enemies.
    EXPECT_LT(nearest, 3);
    EXPECT_EQ(Hero().Health(), Hero().MaxHp());
}

TEST_F(FirstRunFixture, ResumesInTheSameRoomOrBeforeItIfUncleared) {
    EnterNextRoom();
    EnterNextRoom();
    // The second pass goes on in the room that the first one has entered again. Uncleared, the run
    // resumes in a completed start room and its exit leads to the saved room. Cleared, it resumes
    // in the saved room itself.
    for (bool isCleared : {false, true}) {
        if (isCleared)
            Clear();
        std::string room = Room().RoomId();
        Game().Save();
        int round = Level().CurrentRound(), level = Game().PlayerInfo->CurrentLevel();
        Open();
        EXPECT_EQ(Room().IsCompleted(), true);
        if (!isCleared) {
            EXPECT_EQ(Room().RoomType(), ERoomType::Start);
            EnterNextRoom();
        }
        EXPECT_EQ(Room().RoomId(), room);
        EXPECT_EQ(Level().CurrentRound(), round);
        EXPECT_EQ(Game().PlayerInfo->CurrentLevel(), level);
    }
}

// Each error needs a world of its own: after a restart, the game signs in a new player, which deletes the saved run.
class ErrorsInARun : public FirstRunFixture, public testing::WithParamInterface<void (*)()> {};

TEST_P(ErrorsInARun, KeepTheRunWhenTheyRestartOrCloseTheGame) {
    EnterNextRoom();
    // Makes sure that the save found at the end was caused by the error.
    ASSERT_FALSE(HasSave());
    GetParam()();
    world.Run(0.5f);
    CBaseGame::Instance()->PersistentMenuManager().TryEscapeCurrentMenu(); // it has only one answer
    world.WaitFor([] { return HasSave(); });
}
// The lambdas capture nothing, so they convert to the plain function pointers the parameter needs.
INSTANTIATE_TEST_SUITE_P(Of, ErrorsInARun,
                         testing::Values([] { CServerHits::ShowError(EErrorState::InternalServerError); },
                                         [] { CServerHits::ShowPlayerBan(EBanType::Permanent, 0); }));

// Returns the first vertex colour of the first enabled renderer, or a default colour if none is
// enabled.
static Color ColorOfTheSideWall() {
    for (MeshRenderer* wall : Find::First<CRoomTilingEnviromentPartSide>()->AllInChildren<MeshRenderer>())
        if (wall->IsEnabled()) // the merged one
            return wall->GetMesh()->colors[0];
    return {};
}

TEST_F(FirstRunFixture, RoomLookChangesAfterEachBoss) {
    Color wall;
    const std::pair<int, std::string> looks[] = {
        {3, "Churchyard"}, {12, "ChurchyardMoon"}, {22, "ChurchyardChapel"}, {32, "ChurchyardBelfry"}};
    for (const auto& [round, look] : looks) {
        Run().SetCurrentRound(round - 2);
        EnterNextRoom();
        EXPECT_EQ(Room().InChildren<Scenery>(true)->Look(), look) << round;
        // The exchange stores the new colour and returns the one before, so each look is compared
        // with its predecessor. Both arguments read the same wall, so their order of evaluation
        // doesn't matter.
        EXPECT_NE(std::exchange(wall, ColorOfTheSideWall()), ColorOfTheSideWall()) << round;
    }
}

TEST_F(FirstRunFixture, BossesAppearInFrontOfTheChaptersPortal) {
    Open("chapter2");
    std::string portals;
    // The recipes are joined, so a second portal would make the text longer and fail the
    // comparison.
    for (Figure* piece : Game().BossShowroom->AllInChildren<Figure>(true))
        if (piece->Recipe().starts_with("Portal"))
            portals += piece->Recipe();
    EXPECT_EQ(portals, "PortalOrchardBoss");
}

TEST_F(FirstRunFixture, EachBossOfChapter10AppearsOnce) {
    Open("chapter10");
    std::set<EAiId> met;
    for (int round : Level().GameMode().bossRooms) {
        Run().SetCurrentRound(round - 2);
        EnterNextRoom();
        // The cast is to a reference, so a room that isn't a boss room throws here.
        const std::vector<EAiId> bosses = dynamic_cast<CRoomControllerBoss&>(Room()).GetCurrentBossIds();
        for (EAiId boss : bosses)
            EXPECT_TRUE(met.insert(boss).second) << EnumName(boss) << " again in round " << round;
    }
}

TEST_F(FirstRunFixture, EachChapterHasItsMusic) {
    // Joins the names of the pieces being played. Two at once would give a text that matches
    // neither chapter.
    const auto heard = [] {
        std::string pieces;
        for (const PlayingSound& one : PlayingSounds::All())
            if (one.group == SoundGroup::Music)
                pieces += one.clip->Name();
        return pieces;
    };
    // The second pass checks that the music is neither doubled nor lost by a change of rooms.
    for (int round = 0; round < 2; round++) {
        EXPECT_EQ(heard(), "Churchyard") << round;
        EnterNextRoom();
    }
    // Takes the first chapter away before the second is opened, so its music has to end with it.
    Scenes::Load("_Blank");
    world.Step();
    Open("chapter2");
    EXPECT_EQ(heard(), "Orchard");
}
