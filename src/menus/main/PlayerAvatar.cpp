/*
 * Asks the sign-in service for the avatar once per second of real time, shows the whole texture
 * when there is one, and then ends.
 */
#include "menus/main/PlayerAvatar.h"
#include "app/CBaseGame.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "platform/render/Texture.h"
#include "platform/ui/Image.h"

Routine ShowPlayerAvatar(Ref<Image> image) {
    for (;;) {
        IAuthorizationService* service = CBaseGame::IsNull() ? nullptr : Hits().AuthService();
        if (Texture* avatar = service ? service->Avatar() : nullptr) {
            image->SetSprite(avatar->Whole());
            co_return;
        }
        co_await RealSeconds(1);
    }
}
