#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/EAutomaticTestObject.h"

// A name by which scripts that play the menus find what they press or read.
class CAutomaticTestItem final : public CExtendedBehaviour {
    DESCRIBED(CAutomaticTestItem)

public:
    EAutomaticTestObject ObjectId() const { return objectId; }

private:
    EAutomaticTestObject objectId = EAutomaticTestObject::None; // authored
};
