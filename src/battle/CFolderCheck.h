#pragma once
#include "platform/scene/Component.h"

// Marks a folder object in the scene tree.
class CFolderCheck final : public Component {
    DESCRIBED(CFolderCheck)
};
