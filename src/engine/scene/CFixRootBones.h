#pragma once
#include "platform/scene/Component.h"

// Marks an object for tools; does nothing in the game.
class CFixRootBones final : public Component {
    DESCRIBED(CFixRootBones)
};
