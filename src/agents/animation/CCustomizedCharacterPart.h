#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

class Renderer;

// One piece of clothing, for battle and menus.
class CCustomizedCharacterPart : public CExtendedBehaviour {
    DESCRIBED(CCustomizedCharacterPart)

public:
    const std::string& Bone() const { return bone; }

    // For menus, which don't merge it with the body
    virtual void Init();
    Renderer* Looks() const { return looks.Get(); }

protected:
    std::string bone; // authored: the hero's bone that it is attached to in battle

private:
    Ref<Renderer> looks;
};
