#pragma once
#include "engine/CExtendedBehaviour.h"

// Returns to the connecting screen after a long time without input, so that the menu never shows outdated data.
class CInactivityWatchdog final : public CExtendedBehaviour {
    DESCRIBED(CInactivityWatchdog)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool isPaused) override;

private:
    bool IsOverdue() const;
    void Reset();

    // authored
    float resetDelay = 480; // seconds

    double lastActivity = 0; // wall time, which also passes in the background
    bool pausedByAd = false; // some ads send the game to the background
};
