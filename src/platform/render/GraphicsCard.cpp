/*
 * Detects a software driver by looking for known names in OpenGL's renderer text; without a ready
 * context the answer is false.
 */
#include "platform/render/GraphicsCard.h"
#include "platform/render/gl/Gl.h"
#include <string_view>

bool GraphicsCard::IsSoftware() {
    const GLubyte* text = Gl::IsReady() ? glGetString(GL_RENDERER) : nullptr;
    std::string_view name = text ? reinterpret_cast<const char*>(text) : "";
    for (std::string_view driver : {"llvmpipe", "softpipe", "SwiftShader", "Software"})
        if (name.find(driver) != name.npos)
            return true;
    return false;
}
