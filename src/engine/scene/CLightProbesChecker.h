#pragma once
#include "platform/scene/Component.h"

// Marks an object for tools; does nothing in the game.
class CLightProbesChecker final : public Component {
    DESCRIBED(CLightProbesChecker)
};
