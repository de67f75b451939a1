/*
 * Looks the service up anew on each pass, so a missing game or service only means another try a
 * second later; ends once the face is set.
 */
#include "menus/main/PlayerFace.h"
#include "app/CBaseGame.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "platform/interface/Image.h"
#include "platform/render/Texture.h"

Routine ShowPlayerFace(Ref<Image> picture) {
    for (;;) {
        IAuthorizationService* service = CBaseGame::IsNull() ? nullptr : Hits().AuthService();
        if (Texture* face = service ? service->Avatar() : nullptr) {
            picture->SetSprite(face->Whole());
            co_return;
        }
        co_await RealSeconds(1);
    }
}
