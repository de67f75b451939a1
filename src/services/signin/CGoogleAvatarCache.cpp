/*
 * The constructor loads the saved picture; the first Update whose getter returns a picture saves
 * that one and swaps it in, and later calls return at once. The file keeps the uncut pixels and
 * the corners are cut after loading, so the soft edge is never applied twice.
 */
#include "services/signin/CGoogleAvatarCache.h"
#include "platform/render/Texture.h"
#include "services/signin/CAvatarCache.h"
#include <algorithm>
#include <cmath>
#include <numbers>

// Avatars have octagonal frames.
static std::unique_ptr<Texture> CutCorners(const Texture& avatar) {
    const auto [width, height] = avatar.GetSize();
    std::vector<uint8_t> pixels(avatar.Pixels().begin(), avatar.Pixels().end());
    const auto wide = static_cast<float>(width), high = static_cast<float>(height);
    size_t opacity = 3;
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++, opacity += 4) {
            // The distances from the centre run from 0 to almost 0.5. In a 100 x 100 picture the
            // corner pixel gives (0.707 - 0.495 - 0.495) * 100 = -28.3 and turns transparent; the
            // middle of a side gives 20.7 and stays. Values between 0 and 1 fade the edge over
            // about a pixel.
            const float across = std::abs(static_cast<float>(x) + 0.5f - wide / 2) / wide;
            const float up = std::abs(static_cast<float>(y) + 0.5f - high / 2) / high;
            const float inside = (std::numbers::sqrt2_v<float> / 2 - across - up) * std::min(wide, high);
            pixels[opacity] = static_cast<uint8_t>(static_cast<float>(pixels[opacity]) * Clamp01(inside));
        }
    return std::unique_ptr<Texture>(Texture::FromPixels(width, height, pixels));
}

CGoogleAvatarCache::CGoogleAvatarCache(std::function<Texture*()> avatarGetter)
    : avatarGetter(std::move(avatarGetter)), cachedAvatar(CAvatarCache::LoadAvatar()) {
    if (cachedAvatar)
        cachedAvatar = CutCorners(*cachedAvatar);
}
CGoogleAvatarCache::~CGoogleAvatarCache() = default;

void CGoogleAvatarCache::Update() {
    if (avatarCacheUpdated)
        return;
    const Texture* fetched = avatarGetter();
    if (!fetched)
        return;
    avatarCacheUpdated = true;
    CAvatarCache::SaveAvatar(*fetched);
    // CachedAvatar hands out bare pointers, so the old picture moves to `stored` instead of being
    // freed here.
    stored = std::exchange(cachedAvatar, CutCorners(*fetched));
}
