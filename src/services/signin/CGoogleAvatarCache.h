#pragma once
#include <functional>
#include <memory>

class Texture;

// The picture of the last run until the one of this run has been fetched, which replaces it.
class CGoogleAvatarCache {
public:
    // Answers null as long as there is none.
    explicit CGoogleAvatarCache(std::function<Texture*()> avatarGetter);
    ~CGoogleAvatarCache();

    void Update(); // each frame
    Texture* CachedAvatar() const { return cachedAvatar.get(); }

private:
    std::function<Texture*()> avatarGetter;
    std::unique_ptr<Texture> stored;       // of the last run: the map may still draw it
    std::unique_ptr<Texture> cachedAvatar; // own pixels: the fetched picture goes when the player signs out
    bool avatarCacheUpdated = false;
};
