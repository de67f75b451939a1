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

const ShaderValue* ValueBlock::Find(int id) const {
    for (const auto& [known, value] : values)
        if (known == id)
            return &value;
    return nullptr;
}

float ValueBlock::GetFloat(int id, float fallback) const {
    const ShaderValue* value = Find(id);
    const float* number = value ? std::get_if<float>(value) : nullptr;
    return number ? *number : fallback;
}

Material* Material::Copy() const {
    auto* copy = new Material(shader);
    copy->SetName(Name());
    copy->texture = texture;
    copy->keywords = keywords;
    copy->values = values;
    copy->block = Values();
    copy->bits = KeywordBits();
    copy->isRead = true;
    return copy;
}

// Converts the authored values for the renderer.
void Material::TakeFields() const {
    if (isRead)
        return;
    isRead = true;
    for (const std::string& keyword : keywords)
        bits |= ShaderKeywords::BitOf(keyword);
    for (const MaterialValue& value : values) {
        int id = Hash(value.name);
        if (value.number)
            block.Set(id, *value.number);
        else if (value.color)
            block.Set(id, *value.color);
    }
}

const ValueBlock& Material::Values() const {
    TakeFields();
    return block;
}

ValueBlock& Material::Values() {
    TakeFields();
    return block;
}

uint64_t Material::KeywordBits() const {
    TakeFields();
    return bits;
}

void Material::SetKeyword(std::string_view name, bool on) {
    TakeFields();
    uint64_t bit = ShaderKeywords::BitOf(name);
    bits = on ? bits | bit : bits & ~bit;
}

bool Material::HasKeyword(std::string_view name) const { return KeywordBits() & ShaderKeywords::BitOf(name); }
