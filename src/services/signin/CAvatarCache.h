#pragma once
#include <memory>
#include <string>

class Texture;

// The player's picture on this phone, in "Avatar.bin": width and height, then the pixels.
class CAvatarCache {
public:
    static std::unique_ptr<Texture> LoadAvatar(); // null: there is none, or it is damaged
    static void SaveAvatar(const Texture& texture);
};
