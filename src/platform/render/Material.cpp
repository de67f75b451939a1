/*
 * Turns the authored keywords and values of a material into the form that the renderer reads: a
 * bit mask and a block of values by hashed name. OnLoad does this once the fields are filled;
 * later changes through Set and SetKeyword affect only the block and the bits, not the authored
 * lists.
 */
#include "platform/render/Material.h"
#include "platform/render/ShaderKeywords.h"

DESCRIBE(MaterialValue)
    FIELDS(name, number, color)
END

DESCRIBE(Material, Record)
    FIELDS(shader, texture, keywords, values)
END

void ValueBlock::Put(int id, const ShaderValue& value) {
    for (auto& [known, old] : values)
        if (known == id) {
            old = value;
            return;
        }
    values.emplace_back(id, value);
}

// The result points into the list, so adding a new id with Put may invalidate it.
const ShaderValue* ValueBlock::Find(int id) const {
    for (const auto& [known, value] : values)
        if (known == id)
            return &value;
    return nullptr;
}

float ValueBlock::GetFloat(int id, float fallback) const {
    const ShaderValue* value = Find(id);
    // A value of another type, such as a colour, counts as missing and gives the fallback.
    const float* number = value ? std::get_if<float>(value) : nullptr;
    return number ? *number : fallback;
}

Material* Material::Copy() const {
    Material* copy = ::Copy(this);
    // Code may have changed the authored values and keywords.
    copy->block = block;
    copy->bits = bits;
    return copy;
}

void Material::OnLoad() {
    for (const std::string& keyword : keywords)
        bits |= ShaderKeywords::BitOf(keyword);
    for (const MaterialValue& value : values) {
        int id = Hash(value.name);
        // If both are authored, the number wins; with neither, the property stays unset.
        if (value.number)
            block.Set(id, *value.number);
        else if (value.color)
            block.Set(id, *value.color);
    }
}

void Material::SetKeyword(std::string_view name, bool on) {
    uint64_t bit = ShaderKeywords::BitOf(name);
    bits = on ? bits | bit : bits & ~bit;
}

bool Material::HasKeyword(std::string_view name) const { return bits & ShaderKeywords::BitOf(name); }
