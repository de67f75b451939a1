#include "platform/render/ShaderSet.h"
#include "platform/render/gl/Shaders.h"

DESCRIBE(ShaderSet, Record)
    FIELDS(shaders)
END

void ShaderSet::WarmUp() {
    for (const std::string& line : shaders)
        Shaders::WarmUp(line);
}
