/*
 * Declares a component that follows the stick and remembers whether it was walking.
 */
#pragma once
#include "platform/scene/Component.h"

// Walks where the stick points.
class CSteeringWalker final : public Component {
    DESCRIBED(CSteeringWalker)

public:
    void anim_DoFootstep(int isLeft);

protected:
    void OnUpdate() override;

private:
    bool isWalking = false;
};
