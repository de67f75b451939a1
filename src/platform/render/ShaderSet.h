#pragma once
#include "platform/content/Record.h"
#include "platform/core/Delegate.h"
#include "platform/core/OrderedMap.h"
#include "platform/render/ShaderUse.h"

// Shaders that a scene will need, so that none is compiled in the middle of a fight.
class ShaderSet : public Record {
    DESCRIBED(ShaderSet)

public:
    void WarmUp();

    // Hears of each one that is made, as a set names it.
    static Listeners<ShaderUse, const std::string&>& OnMade();

private:
    // authored: by what they are laid over, a shader's name, then its keywords, "Figure _DISSOLVE_ON", and the number
    // of a later pass
    OrderedMap<ShaderUse, std::vector<std::string>> shaders;
};
