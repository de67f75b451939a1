#include "hud/menus/CUiMenuDeadPrepper.h"

DESCRIBE(CUiMenuDeadPrepper, CMenuIngameBase)
END
void CUiMenuDeadPrepper::InitOpening(std::function<void()>) {}
