// Compiled shaders, by name, use and keywords. Compiled at first use.
#pragma once
#include "platform/render/Material.h"
#include "platform/render/ShaderUse.h"
#include "platform/render/gl/Gl.h"

struct Program {
    struct Input {
        int id; // hash of its name
        GLint location;
        GLenum type;
        GLint unit; // texture unit
    };
    GLuint name = 0;
    std::vector<Input> inputs;
    bool adds = false, covers = false; // blend mode: additive or opaque; neither: by alpha

    void Use() const;
    void Blend() const; // sets the shader's blend mode
    const Input* Find(int id) const;
    void Set(int id, const ShaderValue& value) const;
    // Sets all inputs of the shader. Each value comes from `values`, otherwise from the material, otherwise from the
    // globals.
    void SetAll(const Material* material, const ValueBlock* values) const;
    template <class F> void ForAll(const Material* material, const ValueBlock* values, F tell) const;
};

namespace Shaders {
// Never fails: an unknown or invalid shader is logged once and replaced by a bright colour.
const Program& Find(std::string_view name, uint64_t keywords, ShaderUse use, int pass = 0);
const Program& Of(const Material& material, ShaderUse use, int pass = 0);
void WarmUp(ShaderUse use, std::string_view line); // in the format of ShaderSet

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
