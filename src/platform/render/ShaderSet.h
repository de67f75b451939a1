#pragma once
#include "platform/content/Record.h"

// Shaders that a scene will need, so that none is compiled in the middle of a fight.
class ShaderSet : public Record {
    DESCRIBED(ShaderSet)

public:
    void WarmUp();

private:
    // authored: a shader's name, then its keywords: "Figure _DISSOLVE_ON"
    std::vector<std::string> shaders;
};
