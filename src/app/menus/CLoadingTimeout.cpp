/*
 * Reduces whatever is loading to one number per frame and remembers when that number last changed.
 * After 60 s of foreground time without a change, it queues a question whose button loads the
 * connecting screen.
 */
#include "app/menus/CLoadingTimeout.h"
#include "app/CBaseGame.h"
#include "app/CConnectingScreen.h"
#include "app/CSceneManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/CUiConnectingScreen.h"
#include "app/menus/CUiMenuDialog.h"
#include "platform/scene/SceneObject.h"

DESCRIBE(CLoadingTimeout, CExtendedBehaviourBase)
END

constexpr float longestWait = 60;

// Negative if nothing is loading.
static float Progress(CBaseGame& game) {
    if (game.PersistentMenuManager().IsActive())
        return -1; // a dialog or menu is open
    if (const CUILoadingScreen* cover = game.PersistentMenuManager().LoadingScreen(); cover && cover->IsActive())
        return cover->Progress();
    // The cover reports 0 to 1, so adding 1 keeps the two sources apart, and a switch from one to
    // the other normally counts as a change.
    if (game.ConnectingScreen().GetObject().IsActiveInTree())
        return 1 + game.ConnectingScreen().Ui().Progress();
    return -1;
}

void CLoadingTimeout::OnUpdate() {
    CBaseGame& game = *CBaseGame::Instance();
    const float progress = Progress(game);
    const double now = Time::ForegroundSinceStart();
    // A negative value restarts the clock in each frame, so time with an open menu or without
    // loading doesn't count.
    if (progress < 0 || progress != lastProgress) {
        lastProgress = progress;
        since = now;
    }
    if (now - since < longestWait)
        return;
    // Starts a new wait; otherwise the next frame could queue the same question again.
    since = now;
    game.PersistentMenuManager().Ask([](CUiMenuDialog& dialog) {
        dialog
            .InitAsOneButton([] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); },
                             "Dialog.Error.TooLong")
            .SetConfirmButtonText("Dialog.Error.Retry");
    });
}
