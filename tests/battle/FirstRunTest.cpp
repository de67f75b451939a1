#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CEnemyManager.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/run/CPlayerInfo.h"
#include "battle/save/CSaveGameHandler.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"
#include <chrono>
#include <thread>

namespace {
// Chapter 1 as a newcomer meets it. Whoever stands in the way falls by a word, and the hero takes what is offered
// first.
class FirstRun : public testing::Test {
protected:
    FirstRun() { Open(); }

    void Open() {
        Scenes::Load("start");
        world.Step();
        for (int i = 0; i < 2000 && !(CGameController::Instantiated() && Level().CurrentRoom); i++) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2)); // bundles are read beside the game
            world.Step();
        }
        ASSERT_TRUE(CGameController::Instantiated() && Level().CurrentRoom);
    }
    static CGameController& Game() { return *CGameController::Instance(); }
    static CLevelController& Level() { return *Game().LevelController; }
    static CRoomControllerBase& Room() { return *Level().CurrentRoom; }
    static CPlayer& Hero() { return *Game().PlayerReference().Player; }

    void TakeOffer() {
        if (!Game().MenuManager())
            return;
        for (const auto& menu : Game().MenuManager()->OpenedMenus())
            if (auto* levelUp = dynamic_cast<CUiMenuLevelUp*>(menu.Get()))
                for (auto* row : levelUp->AllInChildren<CUiIngameAbilityRow>())
                    if (!row->IsClickLocked())
                        return levelUp->SelectAbility(row->CurrentAbilityId());
    }
    void Clear() {
        for (int i = 0; i < 100 && !Room().IsOpen(); i++) {
            CEnemyManager::Current()->InstaKill();
            Room().OnRoomCheatSkip(); // the wanderer would wait
            TakeOffer();
            world.Run(0.2f);
        }
        ASSERT_TRUE(Room().IsOpen()) << Room().RoomId();
    }
    void GoOn() {
        Clear();
        int round = Level().CurrentRound();
        for (int i = 0; i < 100 && Level().CurrentRound() == round; i++) {
            Hero().Teleport(Room().Exit()->Position(), Quat());
            TakeOffer();
            world.Run(0.2f);
        }
        ASSERT_EQ(Level().CurrentRound(), round + 1) << Room().RoomId();
        world.Run(1);
    }

    TestWorld world;
};
} // namespace

TEST_F(FirstRun, LeadsFromRoomToRoomNeverTwiceThroughTheSameAndIsKeptOnEveryFifth) {
    std::string last;
    for (int round = 0; round < 6; round++) {
        EXPECT_EQ(Level().CurrentRound(), round);
        EXPECT_NE(Room().RoomId(), last);
        last = Room().RoomId();
        EXPECT_TRUE(Room().Grid()->IsOnGrid(Hero().GetTransform().Position())) << last;
        EXPECT_EQ(CSaveGameHandler::IsSaveValid("save.bin"), round >= 5);
        GoOn();
    }
}

TEST_F(FirstRun, GoesOnInTheRoomWhereItWasCutOffThroughTheStartRoomWhenItWasNotCleared) {
    GoOn();
    GoOn();
    for (bool isCleared : {false, true}) {
        if (isCleared)
            Clear();
        std::string room = Room().RoomId();
        int round = Level().CurrentRound(), level = Game().PlayerInfo->CurrentLevel();
        Game().Save(true);
        Open();
        EXPECT_EQ(Room().IsCompleted(), true);
        if (!isCleared) {
            EXPECT_EQ(Room().RoomType(), ERoomType::Start);
            GoOn();
        }
        EXPECT_EQ(Room().RoomId(), room);
        EXPECT_EQ(Level().CurrentRound(), round);
        EXPECT_EQ(Game().PlayerInfo->CurrentLevel(), level);
    }
}
