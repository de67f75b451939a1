#pragma once
#include "platform/core/Enum.h"

// The player's answer to the privacy policy.
ENUM(EPrivacyConsentStatus, int32_t, NotDetermined = 0, NotRequired = 1, Accepted = 2)
