// Shaders by name, compiled per use and set of keywords when first needed.
#pragma once
#include "platform/render/Material.h"
#include "platform/render/ShaderUse.h"
#include "platform/render/gl/Gl.h"

struct Program {
    struct Input {
        int id; // hash of its name
        GLint location;
        GLenum type;
        GLint unit; // of a texture
    };
    GLuint name = 0;
    std::vector<Input> inputs;
    bool adds = false, covers = false; // how it meets what stands there; neither: by its opacity

    void Use() const;
    void Blend() const; // lays what comes next over the picture as this shader wants it
    const Input* Find(int id) const;
    void Set(int id, const ShaderValue& value) const;
    // Everything that the shader asks for by name: from the block, the material, then the globals.
    void SetAll(const Material* material, const ValueBlock* values) const;
    template <class F> void ForAll(const Material* material, const ValueBlock* values, F tell) const;
};

namespace Shaders {
// Never null: an unknown or broken shader is logged once and drawn in a loud colour.
const Program& Find(std::string_view name, uint64_t keywords, ShaderUse use, int pass = 0);
const Program& Of(const Material& material, ShaderUse use, int pass = 0);
void WarmUp(ShaderUse use, std::string_view line); // as a ShaderSet names it

ValueBlock& Globals();
uint64_t& GlobalKeywords();
std::optional<std::string> Source(std::string_view name);
} // namespace Shaders

template <class F> void Program::ForAll(const Material* material, const ValueBlock* values, F tell) const {
    for (const Input& input : inputs) {
        const ShaderValue* value = values ? values->Find(input.id) : nullptr;
        if (!value && material)
            value = material->Values().Find(input.id);
        if (!value)
            value = Shaders::Globals().Find(input.id);
        if (value)
            tell(input, *value);
        else if (input.id == Hash("_MainTex") && material && material->GetTexture())
            tell(input, ToShaderValue(material->GetTexture()));
    }
}
