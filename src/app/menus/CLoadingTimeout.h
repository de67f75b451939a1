#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Offers to restart if the loading progress hasn't changed for a minute.
class CLoadingTimeout final : public CExtendedBehaviourBase {
    DESCRIBED(CLoadingTimeout)

protected:
    void OnUpdate() override;

private:
    float lastProgress = -1;
    double since = 0; // foreground time
};
