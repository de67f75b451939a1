/*
 * Appears only in the tutorial chapter and while the host uses a device id, with the icon of the
 * platform. A click starts one sign-in, and further clicks are ignored until its answer arrives.
 */
#include "hud/CUiPlayedBeforeGraphics.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "data/ids/EChapterId.h"
#include "engine/CPlatform.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"
#include "services/CAnalytics.h"

DESCRIBE(CUiPlayedBeforeGraphics, Component)
    FIELDS(googleLoginIcon, appleLoginIcon, icon)
    ATTRIBUTES(NEEDED(icon))
    HANDLERS(button_Click)
END

void CUiPlayedBeforeGraphics::OnStart() {
    GetObject().SetActive(Level().ChapterId() == EChapterId::Tutorial && BattleHost().UsesDeviceId());
    icon->SetSprite((CPlatform::IsAndroidPlatform ? googleLoginIcon : appleLoginIcon).Get());
}

void CUiPlayedBeforeGraphics::button_Click() {
    if (isProcessing)
        return;
    isProcessing = true;
    // Holds a Ref because the object may be gone when the answer comes; a successful login is
    // reported even then. The flag is reset after a failure, too, so the player can try again.
    BattleHost().SignIn([self = Ref<CUiPlayedBeforeGraphics>(this)](bool signedIn, bool isNew) {
        if (self)
            self->isProcessing = false;
        if (signedIn)
            CAnalytics::TutorialServiceLogin(isNew);
    });
}
