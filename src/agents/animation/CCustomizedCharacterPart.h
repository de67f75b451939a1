#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

class Renderer;

// One piece of clothing, as battle and menus wear it.
class CCustomizedCharacterPart : public CExtendedBehaviour {
    DESCRIBED(CCustomizedCharacterPart)

public:
    const std::string& Bone() const { return bone; }

    // For menus, which wear it as it is:
    virtual void Init();
    Renderer* Looks() const { return looks.Get(); } // what one sees of it

protected:
    std::string bone; // authored: which one of the hero's bones carries it in battle

private:
    Ref<Renderer> looks;
};
