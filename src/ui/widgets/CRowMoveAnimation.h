#pragma once
#include "platform/scene/Component.h"

// What is seen of a thing in a list. When the list gives the thing another place, this glides after it.
class CRowMoveAnimation final : public Component {
    DESCRIBED(CRowMoveAnimation)

public:
    void Remember(); // where it is seen, before the list changes
    void Follow();   // afterwards

private:
    Vec3 seenAt;
};
