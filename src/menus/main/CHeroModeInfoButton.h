#pragma once
#include "engine/CExtendedBehaviour.h"

// Stands wherever hero battles are spoken of.
class CHeroModeInfoButton final : public CExtendedBehaviour {
    DESCRIBED(CHeroModeInfoButton)

protected:
    void OnCreate() override;
};
