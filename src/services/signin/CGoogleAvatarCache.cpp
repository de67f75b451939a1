#include "services/signin/CGoogleAvatarCache.h"
#include "platform/render/Texture.h"
#include "services/signin/CAvatarCache.h"

CGoogleAvatarCache::CGoogleAvatarCache(std::function<Texture*()> avatarGetter)
    : avatarGetter(std::move(avatarGetter)), cachedAvatar(CAvatarCache::LoadAvatar()) {}
CGoogleAvatarCache::~CGoogleAvatarCache() = default;

void CGoogleAvatarCache::Update() {
    if (avatarCacheUpdated)
        return;
    const Texture* fetched = avatarGetter();
    if (!fetched)
        return;
    avatarCacheUpdated = true;
    CAvatarCache::SaveAvatar(*fetched);
    cachedAvatar.reset(Texture::FromPixels(fetched->GetSize().width, fetched->GetSize().height, fetched->Pixels()));
}
