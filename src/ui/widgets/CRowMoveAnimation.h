#pragma once
#include "platform/scene/Component.h"

// The visible part of a row. When the list is reordered, it moves smoothly to the new position.
class CRowMoveAnimation final : public Component {
    DESCRIBED(CRowMoveAnimation)

public:
    void Remember(); // stores the position before the reordering
    void Follow();   // starts the movement after it

private:
    Vec3 oldPosition;
};
