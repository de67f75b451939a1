#pragma once
#include "engine/CExtendedBehaviour.h"
#include "hud/menus/EMenuIngame.h"

// Shows how a run pauses and ends, one menu after the other.
class CEndings final : public CExtendedBehaviour {
    DESCRIBED(CEndings)

protected:
    void OnStart() override;

private:
    Routine ShowAll();
    void SetProgress() const;

    // authored
    std::vector<EMenuIngame> menus;
    float seconds = 3; // for each menu
    int round = 22;
};
