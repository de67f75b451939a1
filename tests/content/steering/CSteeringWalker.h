#pragma once
#include "platform/scene/Component.h"

class ClipPlayer;
class CharacterController;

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
