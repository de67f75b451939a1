#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviourBase.h"

// Controls game time: it stops while there is at least one blocker.
class CTimeHandler final : public CExtendedBehaviourBase {
    DESCRIBED(CTimeHandler)

public:
    void AddBlocker(CBlockers::Hold& blocker) { timescaleLockers.Add(blocker); }
    void ResetIntro() { timescaleLockers.Clear(); } // removes all blockers
    void SetTargetTimescale(float value);
    void Recalculate();
    bool IsBlocked() const { return !timescaleLockers.IsEmpty(); }

protected:
    void OnUpdate() override;

private:
    CBlockers timescaleLockers{Bind<&CTimeHandler::Recalculate>(this)};
    float targetTimescale = 1;
};
