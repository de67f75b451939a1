#pragma once
#include "engine/CExtendedBehaviour.h"

// Tells what comes next, in words that can change while the game is with its players.
class CComingSoonText final : public CExtendedBehaviour {
    DESCRIBED(CComingSoonText)

protected:
    void OnCreate() override;
};
