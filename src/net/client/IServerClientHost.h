#pragma once
#include "data/ids/EBanType.h"
#include "data/ids/EErrorState.h"
#include <functional>
#include <optional>
#include <string_view>

// What the request queue needs from the game. Main thread.
class IServerClientHost {
public:
    virtual ~IServerClientHost() = default;

    virtual void ShowWaitingScreen() = 0;
    virtual void HideWaitingScreen() = 0;
    virtual void ShowPlayerBan(EBanType type, int64_t expirationTime) = 0;
    virtual void ShowSessionExpired() = 0;
    virtual void ShowBadVersion() = 0;
    virtual void ShowError(EErrorState state) = 0;
    virtual void OnCommunicationError(EErrorState state) = 0;

    // Asks whether the server is meant to be up. Calls back later; empty: unknown.
    virtual void GetServerStatus(std::function<void(std::optional<bool> isUp)> answered) = 0;

    // For analytics
    virtual void ServerHitLatency(int milliseconds) = 0;
    virtual void LogServerError(std::string_view message) = 0;
};
