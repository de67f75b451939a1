#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/EAutomaticTestObject.h"

// Gives an element an id by which test scripts that operate the menus find it.
class CAutomaticTestItem final : public CExtendedBehaviour {
    DESCRIBED(CAutomaticTestItem)

public:
    // For a placeholder: the id of the item or champion that its cell shows now.
    EAutomaticTestObject ObjectId() const;

private:
    EAutomaticTestObject objectId = EAutomaticTestObject::None; // authored
};
