/*
 * Keeps the active command behind a mutex and turns its end into two queued main-thread actions,
 * first the request's own callback, then postProcess.
 */
#include "services/ads/CPlayAdCommandWrapper.h"
#include "services/CMainThreadActions.h"
#include <utility>

bool CPlayAdCommandWrapper::IsRunning() const {
    std::lock_guard lock(mutex);
    return activeCommand.has_value();
}

void CPlayAdCommandWrapper::SetCommand(CPlayAdCommand command) {
    std::lock_guard lock(mutex);
    // Replaces a command that is still active without calling its callbacks.
    activeCommand = std::move(command);
}

std::optional<CPlayAdCommand> CPlayAdCommandWrapper::GetCurrentCommand() const {
    std::lock_guard lock(mutex);
    return activeCommand;
}

void CPlayAdCommandWrapper::FinalizeCommand(const SAdFinishInfo& info,
                                            std::function<void(const SAdFinishData&)> postProcess) {
    std::optional<CPlayAdCommand> ended;
    {
        std::lock_guard lock(mutex);
        // If two threads end the ad at once, one takes the command and the other finds nothing and
        // returns. The lock covers only this swap, so no callback runs under it.
        ended = std::exchange(activeCommand, std::nullopt);
    }
    if (!ended)
        return;
    runOnMainThread.AddAction([info, command = *ended] {
        if (info.Result == EAdPlayResult::Success) {
            if (command.OnSuccessfullyFinished)
                command.OnSuccessfullyFinished(command.CustomData);
        } else if (command.OnFailed) {
            command.OnFailed(info, command.CustomData);
        }
    });
    runOnMainThread.AddAction([data = SAdFinishData{info, ended->Unit, ended->CustomData},
                               postProcess = std::move(postProcess)] { postProcess(data); });
}
