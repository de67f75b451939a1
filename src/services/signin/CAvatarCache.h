#pragma once
#include <memory>
#include <string>

class Texture;

// Stores the player's avatar in "Avatar.bin": width, height, pixels.
class CAvatarCache {
public:
    static std::unique_ptr<Texture> LoadAvatar(); // null if missing or damaged
    static void SaveAvatar(const Texture& texture);
};
