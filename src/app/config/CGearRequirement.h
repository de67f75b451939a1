#pragma once
#include "platform/content/Record.h"

// Recommended health and damage for a chapter: with them most runs reach the last boss.
class CGearRequirement final : public Record {
    DESCRIBED(CGearRequirement)

public:
    float health = 0, damage = 0;
    float shareAtFirstAttempt = 1; // of both, that players usually have when they reach the chapter
};
