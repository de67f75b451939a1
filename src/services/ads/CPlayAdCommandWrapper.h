#pragma once
#include "services/ads/AdRequest.h"
#include <mutex>
#include <optional>

class CMainThreadActions;

// The ad that is being played. Any thread may end it; whoever asked for it hears so on the main thread, once.
class CPlayAdCommandWrapper {
public:
    explicit CPlayAdCommandWrapper(CMainThreadActions& runOnMainThread) : runOnMainThread(runOnMainThread) {}

    bool IsRunning() const;
    void SetCommand(CPlayAdCommand command);
    std::optional<CPlayAdCommand> GetCurrentCommand() const;
    // postProcess comes after the asker's callback, whatever that one does.
    void FinalizeCommand(const SAdFinishInfo& info, std::function<void(const SAdFinishData&)> postProcess);

private:
    CMainThreadActions& runOnMainThread;
    mutable std::mutex mutex;
    std::optional<CPlayAdCommand> activeCommand;
};
