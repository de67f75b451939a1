// Runs chapter 1 as a new player. Enemies are killed by the test, and the first ability offered is taken.
#pragma once
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterBase.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "hud/menus/EMenuIngame.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/ui/PointerEvent.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/TestWorld.h"
#include <functional>

class FirstRunFixture : public testing::Test {
protected:
    void SetUp() override { Open(); }

    // Also used in the middle of a test to restart the game: the scene is loaded anew and the run
    // continues from its save, if there is a usable one. The accessors below dereference what this
    // waits for, so they need it to have finished.
    void Open(std::string_view scene = "churchyard") {
        Scenes::Load(scene);
        world.Step();
        // The order of the two conditions matters, as Level() dereferences the controller.
        world.WaitFor([] { return CGameController::Instantiated() && Level().CurrentRoom; });
    }
    static CGameController& Game() { return *CGameController::Instance(); }
    static CLevelController& Level() { return *Game().LevelController; }
    static CRoomControllerBase& Room() { return *Level().CurrentRoom; }
    static CPlayer& Hero() { return *Game().PlayerReference().Player; }
    static CPlayerInfo& Run() { return *Game().PlayerInfo; }
    static bool IsOpen(EMenuIngame menu) { return Game().MenuManager()->IsMenuActive(menu); }

    static void SuspendApp() { // pauses and resumes immediately
        App::SetPaused(true);
        App::SetPaused(false);
    }
    static bool HasSave() { return CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName); }

    void TakeOffer() {
        if (!Game().MenuManager())
            return;
        // Returns after the first click, because choosing an ability may change the list of menus
        // that is being walked.
        for (const auto& menu : Game().MenuManager()->OpenedMenus())
            if (auto* levelUp = dynamic_cast<CUiMenuLevelUp*>(menu.Get()))
                if (auto* row = levelUp->InChildren<CUiIngameAbilityRow>()) {
                    PointerEvent tap;
                    return row->OnClick(tap);
                }
    }
    // Tries for up to 20 seconds of game time, since the room may stay closed after the last enemy
    // dies, for example while drops are flying.
    void Clear() {
        for (int i = 0; i < 100 && !Room().IsOpen(); i++) {
            CurrentBattle::Enemies()->InstaKill();
            for (auto* encounter : Find::All<CRoomEncounterBase>())
                encounter->OnPurposeCompleted(); // or it would keep the room closed
            TakeOffer();
            world.Run(0.2f);
        }
        // A failed ASSERT leaves this helper but not the test that called it.
        ASSERT_TRUE(Room().IsOpen()) << Room().RoomId();
    }
    // Moves the hero to the exit of the completed room until it reacts.
    void UseExitUntil(const std::function<bool()>& answered) {
        Clear();
        // The hero is put back each time, as the exit may react late or an offer may be in the
        // way.
        for (int i = 0; i < 100 && !answered(); i++) {
            Hero().Teleport(Room().Exit()->Position(), Quat());
            TakeOffer();
            world.Run(0.2f);
        }
        ASSERT_TRUE(answered()) << Room().RoomId();
    }
    void EnterNextRoom() {
        // Taken before the hero moves. From round 3 the exit is used until the round is 4.
        int next = Level().CurrentRound() + 1;
        UseExitUntil([next] { return Level().CurrentRound() == next; });
        // Lets the transition between the rooms finish.
        world.Run(1);
    }

    TestWorld world;
};
