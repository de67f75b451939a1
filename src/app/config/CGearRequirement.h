#pragma once
#include "platform/content/Record.h"

// The health and damage that a chapter asks for: with them one run in seven comes to the last door.
class CGearRequirement final : public Record {
    DESCRIBED(CGearRequirement)

public:
    float health = 0, damage = 0;
};
