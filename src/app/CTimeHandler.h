#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviourBase.h"

// Owns the pace of game time: it stands while anybody blocks it.
class CTimeHandler final : public CExtendedBehaviourBase {
    DESCRIBED(CTimeHandler)

public:
    void AddBlocker(CBlockers::Hold& blocker) { timescaleLockers.Add(blocker); }
    void ResetIntro() { timescaleLockers.Clear(); } // nobody blocks any more
    void SetTargetTimescale(float value);
    void Recalculate();
    bool IsBlocked() const { return !timescaleLockers.IsEmpty(); }

protected:
    void OnUpdate() override;

private:
    CBlockers timescaleLockers{Bind<&CTimeHandler::Recalculate>(this)};
    float targetTimescale = 1;
};
