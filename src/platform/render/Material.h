#pragma once
#include "platform/animation/Hash.h"
#include "platform/core/Describe.h"
#include "platform/render/Texture.h"
#include <variant>

// Value of a shader property.
using ShaderValue = std::variant<float, Vec4, Mat4, Ref<Texture>>;
inline ShaderValue ToShaderValue(float value) { return value; }
inline ShaderValue ToShaderValue(const Vec2& v) { return Vec4{v.x, v.y, 0, 0}; }
inline ShaderValue ToShaderValue(const Vec3& v) { return Vec4{v.x, v.y, v.z, 0}; }
inline ShaderValue ToShaderValue(const Vec4& v) { return v; }
inline ShaderValue ToShaderValue(const Color& c) { return Vec4{c.r, c.g, c.b, c.a}; }
inline ShaderValue ToShaderValue(const Mat4& m) { return m; }
inline ShaderValue ToShaderValue(Texture* texture) { return Ref<Texture>(texture); }

// Shader properties by the hash of their name.
class ValueBlock {
public:
    template <class T> void Set(int id, const T& value) { Put(id, ToShaderValue(value)); }
    void Put(int id, const ShaderValue& value);
    const ShaderValue* Find(int id) const;
    float GetFloat(int id, float fallback = 0) const;

private:
    std::vector<std::pair<int, ShaderValue>> values;
};

// An authored shader property: a number or a colour.
struct MaterialValue {
    DESCRIBED(MaterialValue)
    std::string name;
    std::optional<float> number;
    std::optional<Color> color;
};

// How a surface is drawn: a shader with its properties and keywords.
class Material : public Record {
    DESCRIBED(Material)

public:
    explicit Material(std::string_view shader = "Figure") : shader(shader) {}

    Material* Copy() const;

    template <class T> void Set(int id, const T& value) { block.Set(id, value); }
    void SetKeyword(std::string_view name, bool on);
    bool HasKeyword(std::string_view name) const;

    const std::string& ShaderName() const { return shader; }
    Texture* GetTexture() const { return texture.Get(); }
    void SetTexture(Texture* newTexture) { texture = newTexture; }

    const ValueBlock& Values() const { return block; }
    uint64_t KeywordBits() const { return bits; } // one bit per keyword
    void OnLoad() override;

private:
    // authored
    std::string shader;
    Ref<Texture> texture;
    std::vector<std::string> keywords;
    std::vector<MaterialValue> values;

    // for the renderer
    ValueBlock block;
    uint64_t bits = 0;
};
