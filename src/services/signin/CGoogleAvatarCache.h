#pragma once
#include <functional>
#include <memory>

class Texture;

// Provides the avatar of the last session until the new one is loaded and replaces it.
class CGoogleAvatarCache {
public:
    // The function returns null while there is no avatar.
    explicit CGoogleAvatarCache(std::function<Texture*()> avatarGetter);
    ~CGoogleAvatarCache();

    void Update(); // call every frame
    Texture* CachedAvatar() const { return cachedAvatar.get(); }

private:
    std::function<Texture*()> avatarGetter;
    std::unique_ptr<Texture> stored;       // of the last session; the map may still draw it
    std::unique_ptr<Texture> cachedAvatar; // a copy, since the original is freed when the player signs out
    bool avatarCacheUpdated = false;
};
