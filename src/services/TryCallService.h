#pragma once
#include "platform/core/Log.h"
#include "platform/services/Service.h"

// Calls an external service. If it throws, the exception is logged and the result is false.
template <class S, class F> bool TryCallService(F tell) {
    try {
        tell(Service<S>());
        return true;
    } catch (const std::exception& fault) {
        Log::Exception(fault);
        return false;
    }
}
