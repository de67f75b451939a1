#pragma once
#include <functional>
#include <mutex>
#include <vector>

// What other threads leave for the main thread. Whoever owns one decides when it runs.
class CMainThreadActions {
public:
    void AddAction(std::function<void()> action); // any thread
    void Run();                                   // what has come until now, in order; the rest waits for the next call

private:
    std::mutex mutex;
    std::vector<std::function<void()>> actionsToExecute;
};
