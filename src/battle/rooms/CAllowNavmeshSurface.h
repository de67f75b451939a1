#pragma once
#include "platform/scene/Component.h"

// Walkable ground for enemies.
class CAllowNavmeshSurface : public Component {
    DESCRIBED(CAllowNavmeshSurface)
};
