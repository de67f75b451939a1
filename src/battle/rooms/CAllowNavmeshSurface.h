#pragma once
#include "platform/scene/Component.h"

// Ground on which enemies find their ways.
class CAllowNavmeshSurface : public Component {
    DESCRIBED(CAllowNavmeshSurface)
};
