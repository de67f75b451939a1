#pragma once
#include "platform/core/Log.h"
#include "platform/services/Service.h"

// Calls an external service. If it throws, the exception is logged and the result is false.
template <class S, class F> bool TryCallService(F call) {
    try {
        call(Service<S>());
        return true;
    } catch (const std::exception& exception) {
        Log::Exception(exception);
        return false;
    }
}
