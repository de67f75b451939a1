#pragma once
#include "net/wire/CHitBase.h"
#include <functional>
#include <memory>

// A request on its way, and who wants to know what came of it. One of the two is told, once, on any thread.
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
    // Gets the acknowledgement for an answer before that comes, to send them when it can't be lost any more: who is cut
    // off before has never heard it. Without this they go out at once.
    std::function<void(Acknowledge)> onAcknowledgeDue{};
};
