#pragma once
#include "agents/CHitzone.h"

// A wall, a crate, a tomb: stops shots, and nobody is hurt.
class CHitzoneWithoutOwner final : public CHitzone {
    DESCRIBED(CHitzoneWithoutOwner)

public:
    void SetHitZone(IIHaveHitZone*) override {}
    void Init(IIHaveHitZone*) override {}
};
