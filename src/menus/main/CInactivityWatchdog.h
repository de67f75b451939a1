#pragma once
#include "engine/CExtendedBehaviour.h"

// A phone that lies forgotten with the menu open goes back to the connecting screen, so that whoever picks it up finds
// the server's present state.
class CInactivityWatchdog final : public CExtendedBehaviour {
    DESCRIBED(CInactivityWatchdog)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool isPaused) override;

private:
    bool IsForgotten() const;
    void Reset();

    // authored
    float resetDelay = 480; // seconds

    float lastActivity = 0;  // real time, also while the game is put away
    bool pausedByAd = false; // some ads leave the game for a while
};
