#pragma once
#include "services/ads/AdRequest.h"
#include <mutex>
#include <optional>

class CMainThreadActions;

// The running ad. Any thread may end it; the callback is called once, on the main thread.
class CPlayAdCommandWrapper {
public:
    explicit CPlayAdCommandWrapper(CMainThreadActions& runOnMainThread) : runOnMainThread(runOnMainThread) {}

    bool IsRunning() const;
    void SetCommand(CPlayAdCommand command);
    std::optional<CPlayAdCommand> GetCurrentCommand() const;
    // postProcess runs after the request's callback, even if that one throws.
    void FinalizeCommand(const SAdFinishInfo& info, std::function<void(const SAdFinishData&)> postProcess);

private:
    CMainThreadActions& runOnMainThread;
    mutable std::mutex mutex;
    std::optional<CPlayAdCommand> activeCommand;
};
