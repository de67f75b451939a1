/*
 * Leads the walker through a loop of rooms. OnStart creates the game controller, initializes the
 * rooms and turns the authored names into stations; OnUpdate enters the next station when the
 * walker is close to the exit. Enter switches everything that depends on the room: grid, tiling,
 * walker, posts and camera.
 */
#include "tests/content/steering/CSteeringLevel.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "battle/view/CCameraController.h"
#include "platform/scene/Transform.h"

DESCRIBE(CSteeringLevel, CLevelController)
    FIELDS(tour, walker, posts)
END

void CSteeringLevel::OnStart() {
    CGameController::CreateInstance();
    tilingEnviro->Init();
    for (size_t i = 0; i < rooms.size(); i++) {
        rooms[i]->EarlyInit();
        rooms[i]->Init(*this, static_cast<int>(i));
    }
    // The stations follow the order of the names, not of the rooms. A name that is listed twice is
    // visited twice, and one without a room is left out.
    for (const std::string& name : tour)
        for (const Ref<CRoomControllerBase>& room : rooms)
            if (room->RoomId() == name)
                stations.push_back(room);
    Enter(0);
    CGameController::Instance()->CameraController->SetTarget(walker.Get());
}

// The grid is global but comes from a room of this level, so it must not outlast the level.
void CSteeringLevel::OnDestroy() { CurrentBattle::SetGrid(nullptr); }

void CSteeringLevel::Enter(size_t index) {
    if (CurrentRoom)
        CurrentRoom->SetActive(false);
    // Wraps at the end: with 3 stations, 3 becomes 0. At least one name must have matched a room,
    // or the divisor is 0.
    station = index % stations.size();
    CurrentRoom = stations[station];
    CurrentRoom->SetActive(true);
    CurrentRoom->Get<CMeshBaker>()->BakeMesh(); // shows its obstacles
    CurrentBattle::SetGrid(CurrentRoom->Grid());
    tilingEnviro->BindToRoom(*CurrentRoom);
    tilingEnviro->PlayRoomExitOpenAnim();
    Vec3 entrance = CurrentRoom->Entrance()->Position();
    walker->SetPosition(entrance);
    constexpr Vec3 positions[] = {{-8, 0, 9}, {8, 0, 9}, {0, 0, 14}};
    for (size_t i = 0; i < posts.size(); i++)
        posts[i]->SetPosition(entrance + positions[i % std::size(positions)]);
    // Comes after the walker has been moved, so that the camera finds him at the entrance.
    CGameController::Instance()->CameraController->OnTeleport();
    OnRoomChanged.Invoke(CurrentRoom.Get());
}

void CSteeringLevel::OnUpdate() {
    if (Distance(walker->Position(), CurrentRoom->Exit()->Position()) < 2)
        Enter(station + 1);
}
