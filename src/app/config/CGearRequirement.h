#pragma once
#include "platform/content/Record.h"

// Recommended health and damage for a chapter: with them one run in seven reaches the last door.
class CGearRequirement final : public Record {
    DESCRIBED(CGearRequirement)

public:
    float health = 0, damage = 0;
};
