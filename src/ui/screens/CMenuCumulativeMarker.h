#pragma once
#include "ui/screens/CMenuSourceMarker.h"

ENUM(EMarkerAggregationType, int32_t, Sum = 0, Max = 1, Min = 2)

// A badge that counts other badges, so that a button of the task bar can tell of all that waits behind it.
class CMenuCumulativeMarker final : public CMenuSourceMarker {
    DESCRIBED(CMenuCumulativeMarker)

public:
    void SetValue(int value) override; // refused
    // Neither counts anew: that waits until a child changes.
    void RegisterMarker(CMenuSourceMarker& marker);
    void UnregisterMarker(CMenuSourceMarker& marker);
    void OnChildChanged();

private:
    // authored
    EMarkerAggregationType aggregationType = EMarkerAggregationType::Sum;

    std::vector<Ref<CMenuSourceMarker>> watchedMarkers;
};
