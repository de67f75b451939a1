#pragma once
#include "platform/content/Record.h"

// Recommended health and damage for a chapter: with them half of the runs reach the last door.
class CGearRequirement final : public Record {
    DESCRIBED(CGearRequirement)

public:
    float health = 0, damage = 0;
};
