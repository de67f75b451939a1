#include "hud/menus/CUiMenuAirDrop.h"

DESCRIBE(CUiMenuAirDrop, CMenuIngameBase)
END
void CUiMenuAirDrop::InitOpening(EAbilityDropSource, std::function<void()>) {}
