#pragma once
#include "platform/maths/Maths.h"

class CGameController;
class CLevelController;
class CPlayerInfo;
class CUiXpGainGraphics;

// What the interface of a run asks of the battle around it.
namespace Mission {
bool IsOver(); // its root has gone: nobody is left to say goodbye to
CGameController& Game();
CLevelController& Level();
CPlayerInfo& Run();
CUiXpGainGraphics* XpBar(); // null where no battle shows one

// The hero stays in the room while anybody keeps its door, and game time stands while anybody stops it.
void KeepDoor(const void* who, bool state);
void StopTime(const void* who, bool state);

// Where a place of the battle lies on the screen: canvas pixels, and the distance in front of the camera.
Vec3 OnScreen(const Vec3& place);
} // namespace Mission
