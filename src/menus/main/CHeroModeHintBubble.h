/*
 * Passes the caller's position and an authored offset to ShowAt() of the base class.
 */
#pragma once
#include "ui/screens/CHintBubbleBase.h"

// Explains hero battles.
class CHeroModeHintBubble final : public CHintBubbleBase {
    DESCRIBED(CHeroModeHintBubble)

public:
    void Show(Vec3 position) { ShowAt(position, offset); }

private:
    float offset = 40; // authored
};
