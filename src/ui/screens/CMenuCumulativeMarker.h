#pragma once
#include "ui/screens/CMenuSourceMarker.h"

ENUM(EMarkerAggregationType, int32_t, Sum = 0, Max = 1, Min = 2)

// A badge that sums up other badges, for example on a button of the task bar.
class CMenuCumulativeMarker final : public CMenuSourceMarker {
    DESCRIBED(CMenuCumulativeMarker)

public:
    void SetValue(int value) override; // logs a warning: its value follows the other badges
    // The value is updated by the next change of a registered badge.
    void RegisterMarker(CMenuSourceMarker& marker);
    void UnregisterMarker(CMenuSourceMarker& marker);
    void OnChildChanged();

private:
    // authored
    EMarkerAggregationType aggregationType = EMarkerAggregationType::Sum;

    std::vector<Ref<CMenuSourceMarker>> watchedMarkers;
};
