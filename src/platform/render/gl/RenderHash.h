#pragma once
#include "platform/render/gl/Shaders.h"

// Hash of everything that an image depends on. Equal hashes mean equal images.
class RenderHash {
public:
    template <class T>
    requires std::is_trivially_copyable_v<T>
    void Add(const T& value) { Add(std::as_bytes(std::span(&value, 1))); }
    void Add(std::span<const std::byte> bytes) {
        for (std::byte byte : bytes)
            sum = (sum ^ static_cast<uint64_t>(byte)) * 0x100000001B3u;
    }
    void AddTexture(const Texture* texture);
    // and the values of its properties
    void AddShader(const Program& program, const Material* material, const ValueBlock* values);

    uint64_t Sum() const { return sum; }

private:
    uint64_t sum = 0xCBF29CE484222325u;
};
