#pragma once
#include "platform/core/Enum.h"
#include "platform/scene/Task.h"
#include "platform/services/Service.h"

ENUM(OnlineStatus, int32_t, Available, Missing, Outdated, Disabled, Other)

// The service that analytics, remote values and crash reports depend on.
class OnlineCore : public ExternalService {
public:
    static std::unique_ptr<OnlineCore> MakeLocal();

    virtual Task<OnlineStatus> Start() = 0;
};
