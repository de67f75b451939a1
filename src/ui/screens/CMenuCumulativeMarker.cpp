/*
 * Derives one number from a set of other badges. Registering a badge subscribes OnChildChanged to
 * its ValueChanged; each change then recounts the whole set and hands the result to Apply, which
 * redraws and notifies only if the total differs. Totals can therefore feed other totals.
 */
#include "ui/screens/CMenuCumulativeMarker.h"
#include "platform/core/Log.h"
#include <limits>

DESCRIBE(CMenuCumulativeMarker, CMenuSourceMarker)
    FIELDS(aggregationType)
END

void CMenuCumulativeMarker::SetValue(int) {
    Log::Warning("Attempting to directly set value of cumulative marker", this);
}

void CMenuCumulativeMarker::RegisterMarker(CMenuSourceMarker& marker) {
    if (Contains(watchedMarkers, &marker))
        return Log::Warning("Child marker already registered", this);
    watchedMarkers.push_back(&marker);
    marker.ValueChanged += Bind<&CMenuCumulativeMarker::OnChildChanged>(this);
    // Lets the badge leave this total by itself in Unregister and OnDestroy.
    marker.parentMarker = this;
}

void CMenuCumulativeMarker::UnregisterMarker(CMenuSourceMarker& marker) {
    std::erase(watchedMarkers, &marker);
    marker.ValueChanged -= Bind<&CMenuCumulativeMarker::OnChildChanged>(this);
    marker.parentMarker = nullptr;
}

void CMenuCumulativeMarker::OnChildChanged() {
    // Ignore badges that are being destroyed.
    std::erase_if(watchedMarkers, [](const Ref<CMenuSourceMarker>& child) { return !child; });
    // Without this return, Min would show the largest int for an empty set.
    if (watchedMarkers.empty())
        return Apply(0);
    // Min starts at the largest int so that the first badge replaces it: 3 and 5 give 3, where a
    // start at 0 would give 0.
    int total = aggregationType == EMarkerAggregationType::Min ? std::numeric_limits<int>::max() : 0;
    for (const Ref<CMenuSourceMarker>& child : watchedMarkers) {
        const int one = child->Value();
        switch (aggregationType) {
        case EMarkerAggregationType::Sum:
            total += one;
            break;
        case EMarkerAggregationType::Max:
            total = std::max(total, one);
            break;
        case EMarkerAggregationType::Min:
            total = std::min(total, one);
            break;
        }
    }
    Apply(total);
}
