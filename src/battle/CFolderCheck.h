#pragma once
#include "platform/scene/Component.h"

// A marker for authors: what hangs here belongs together.
class CFolderCheck final : public Component {
    DESCRIBED(CFolderCheck)
};
