/*
 * Compiles the authored shader lines ahead of their use, one by one, and keeps a single list of
 * listeners for the whole process.
 */
#include "platform/render/ShaderSet.h"
#include "platform/render/gl/Shaders.h"

DESCRIBE(ShaderSet, Record)
    FIELDS(shaders)
END

void ShaderSet::WarmUp() {
    for (const auto& [use, lines] : shaders)
        for (const std::string& line : lines)
            Shaders::WarmUp(use, line);
}

Listeners<ShaderUse, const std::string&>& ShaderSet::OnMade() {
    static Listeners<ShaderUse, const std::string&> listeners;
    return listeners;
}
