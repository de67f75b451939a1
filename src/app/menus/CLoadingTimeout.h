#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Nobody is left before a bar that doesn't move: after a minute without any progress the player may begin anew.
class CLoadingTimeout final : public CExtendedBehaviourBase {
    DESCRIBED(CLoadingTimeout)

protected:
    void OnUpdate() override;

private:
    float lastProgress = -1;
    float since = 0; // real time
};
