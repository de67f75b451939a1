#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviourBase.h"

// Owns the pace of game time: it stands while anybody blocks it.
class CTimeHandler final : public CExtendedBehaviourBase {
    DESCRIBED(CTimeHandler)

public:
    void AddBlocker(const void* blocker);
    void RemoveBlocker(const void* blocker);
    void ResetIntro(); // nobody blocks any more
    void SetTargetTimescale(float value);
    void Recalculate();
    bool IsBlocked() const { return !timescaleLockers.IsEmpty(); }

protected:
    void OnUpdate() override;

private:
    CBlockers timescaleLockers;
    float targetTimescale = 1;
};
