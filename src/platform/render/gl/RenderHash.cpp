/*
 * Feeds textures and shader inputs into the running hash, whose sum depends on the order of the
 * calls.
 */
#include "platform/render/gl/RenderHash.h"

void RenderHash::AddTexture(const Texture* texture) {
    // The version counts too, since a texture can change and keep its id. No texture adds two
    // zeros.
    Add(texture ? texture->Id() : 0);
    Add(texture ? texture->Version() : 0);
}

void RenderHash::AddShader(const Program& program, const Material* material, const ValueBlock* values) {
    Add(program.name);
    if (material)
        AddTexture(material->GetTexture());
    // What is no texture, number or vector must be a matrix, or std::get throws.
    program.ForAll(material, values, [this](const Program::Input&, const ShaderValue& value) {
        if (const auto* texture = std::get_if<Ref<Texture>>(&value))
            AddTexture(texture->Get());
        else if (const auto* number = std::get_if<float>(&value))
            Add(*number);
        else if (const auto* vector = std::get_if<Vec4>(&value))
            Add(*vector);
        else
            Add(std::get<Mat4>(value).m);
    });
}
