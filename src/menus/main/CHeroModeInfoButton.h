#pragma once
#include "engine/CExtendedBehaviour.h"

// A button that opens the explanation of hero battles.
class CHeroModeInfoButton final : public CExtendedBehaviour {
    DESCRIBED(CHeroModeInfoButton)

protected:
    void OnCreate() override;
};
