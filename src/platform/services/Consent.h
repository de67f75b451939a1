#pragma once
#include "platform/core/Enum.h"
#include "platform/scene/Task.h"
#include "platform/services/Service.h"
#include "platform/services/ServiceError.h"

ENUM(ConsentStatus, int32_t, Undetermined, NotRequired, Required, Obtained)

// The player's consent to personalised ads.
class Consent : public ExternalService {
public:
    static std::unique_ptr<Consent> MakeLocal();

    virtual ConsentStatus Status() const = 0;
    virtual Task<ServiceError> Update(bool isUnderAge = false) = 0;
    virtual Task<ServiceError> ShowFormIfRequired() = 0; // ends when the form is closed
};
