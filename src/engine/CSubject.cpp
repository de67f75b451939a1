/*
 * Keeps a list of observers and calls each in turn on a refresh. Changes requested meanwhile go to
 * waiting lists, since adding to or erasing from the vector would invalidate the running loop.
 */
#include "engine/CSubject.h"
#include "platform/core/Log.h"
#include <algorithm>

DESCRIBE(CSubject, Component)
END

void CSubject::Attach(IObserver* observer) { (isRefreshing ? attachWaitingList : observers).push_back(observer); }

void CSubject::Detach(IObserver* observer) {
    if (isRefreshing)
        return detachWaitingList.push_back(observer);
    auto found = std::ranges::find(observers, Ref<IObserver>(observer));
    if (found != observers.end())
        observers.erase(found);
}

void CSubject::RefreshAll() {
    isRefreshing = true;
    for (const Ref<IObserver>& observer : observers)
        if (observer)
            observer->Refresh();
    isRefreshing = false;

    if (!attachWaitingList.empty() || !detachWaitingList.empty())
        Log::Error("Observer wanted to attach/detach to subject during refresh! May happen when one observer is child "
                   "of another in hierarchy.");
    // Detachments go first: an observer that detached and then attached again during the refresh
    // ends up last in the list.
    for (const Ref<IObserver>& observer : std::exchange(detachWaitingList, {}))
        if (auto found = std::ranges::find(observers, observer); found != observers.end())
            observers.erase(found);
    for (const Ref<IObserver>& observer : std::exchange(attachWaitingList, {}))
        observers.push_back(observer);
}
