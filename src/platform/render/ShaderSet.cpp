#include "platform/render/ShaderSet.h"
#include "platform/render/gl/Shaders.h"

DESCRIBE(ShaderSet, Object)
    FIELDS(shaders)
END

void ShaderSet::WarmUp() {
    for (const std::string& line : shaders)
        Shaders::WarmUp(line);
}
