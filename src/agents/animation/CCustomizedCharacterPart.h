#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

// One piece of clothing, as battle and menus wear it.
class CCustomizedCharacterPart : public CExtendedBehaviour {
    DESCRIBED(CCustomizedCharacterPart)

public:
    const std::string& Bone() const { return bone; }

protected:
    std::string bone; // authored: which one of the hero's bones carries it in battle
};
