#pragma once
#include "platform/content/Record.h"

// The health and damage that a chapter asks for: with them one run in seven comes to the last door.
class CGearMeasure final : public Record {
    DESCRIBED(CGearMeasure)

public:
    float health = 0, damage = 0;
};
