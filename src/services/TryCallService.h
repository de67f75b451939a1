#pragma once
#include "platform/core/Log.h"
#include "platform/services/Service.h"

// A word to somebody outside. Should that break, it costs a line in the log, and the game goes on. False: it broke.
template <class S, class F> bool TryCallService(F tell) {
    try {
        tell(Service<S>());
        return true;
    } catch (const std::exception& fault) {
        Log::Exception(fault);
        return false;
    }
}
