#include "services/CMainThreadActions.h"
#include "platform/core/Log.h"

void CMainThreadActions::AddAction(std::function<void()> action) {
    std::lock_guard lock(mutex);
    actionsToExecute.push_back(std::move(action));
}

// Run them without the lock, since an action may add another one.
void CMainThreadActions::Run() {
    std::vector<std::function<void()>> actions;
    {
        std::lock_guard lock(mutex);
        actions.swap(actionsToExecute);
    }
    for (const std::function<void()>& action : actions)
        try {
            if (action)
                action();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
}
