#pragma once
#include "hud/menus/CMenuIngameBase.h"

// The pack of somebody who needs it no more: three abilities may be taken.
class CUiMenuDeadPrepper final : public CMenuIngameBase {
    DESCRIBED(CUiMenuDeadPrepper)

public:
    void InitOpening(std::function<void()> dismiss);
};
