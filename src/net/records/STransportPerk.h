#pragma once
#include "data/ids/EPerkId.h"
#include "platform/core/Describe.h"

// A perk of the account.
struct STransportPerk {
    DESCRIBED(STransportPerk)
    EPerkId id = EPerkId::None;
};
