#pragma once
#include <functional>
#include <mutex>
#include <vector>

// Actions that other threads have queued for the main thread.
class CMainThreadActions {
public:
    void AddAction(std::function<void()> action); // thread-safe
    // runs the actions added so far, in order; new ones wait for the next call
    void Run();

private:
    std::mutex mutex;
    std::vector<std::function<void()>> actionsToExecute;
};
