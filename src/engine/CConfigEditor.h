#pragma once
#include "platform/scene/Component.h"

// Marks an object for tools; does nothing in the game.
class CConfigEditor final : public Component {
    DESCRIBED(CConfigEditor)
};
