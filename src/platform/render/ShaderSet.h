#pragma once
#include "platform/content/Record.h"
#include "platform/core/Delegate.h"
#include "platform/core/OrderedMap.h"
#include "platform/render/ShaderUse.h"

// Shaders to compile while a scene is loaded, so that none is compiled during a fight.
class ShaderSet : public Record {
    DESCRIBED(ShaderSet)

public:
    void WarmUp();

    // Called for each compiled shader, with its line in a set.
    static Listeners<ShaderUse, const std::string&>& OnMade();

private:
    // authored: for each use, lines with a shader's name, its keywords and the number of a later pass: "Figure
    // _DISSOLVE_ON"
    OrderedMap<ShaderUse, std::vector<std::string>> shaders;
};
