#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/EAutomaticTestObject.h"

// A name by which scripts that play the menus find what they press or read.
class CAutomaticTestItem final : public CExtendedBehaviour {
    DESCRIBED(CAutomaticTestItem)

public:
    // A placeholder stands for the thing or the hunter that its cell shows now.
    EAutomaticTestObject ObjectId() const;

private:
    EAutomaticTestObject objectId = EAutomaticTestObject::None; // authored
};
