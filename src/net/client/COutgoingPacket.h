#pragma once
#include "net/wire/CHitBase.h"
#include <functional>
#include <memory>

// A request with its callbacks. At most one of the two is called, once, on any thread.
struct COutgoingPacket {
    using OnComplete = std::function<void(std::unique_ptr<CHitResponseBase>)>;
    using OnError = std::function<void(EErrorState, std::string_view message)>;
    using Acknowledge = std::function<void()>;

    void RaiseOnComplete(std::unique_ptr<CHitResponseBase> hit) const {
        if (onComplete)
            onComplete(std::move(hit));
    }
    void RaiseOnError(EErrorState error, std::string_view errorMessage = {}) const {
        if (onError)
            onError(error, errorMessage);
    }

    std::unique_ptr<CHitBase> Hit;
    OnComplete onComplete;
    OnError onError;
    // Called before onComplete with the function that acknowledges the response. Call that once the response is saved:
    // if the game ends earlier, the server knows that the response was lost. If empty, responses are acknowledged
    // immediately.
    std::function<void(Acknowledge)> onAcknowledgeDue{};
};
