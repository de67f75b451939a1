// CServerHits: dialogs about errors that concern the whole game.
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/IRunningBattle.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "data/ids/EBanType.h"
#include "engine/COrwynEngine.h"
#include "net/client/CServerHits.h"
#include "platform/core/Errors.h"
#include "platform/device/Device.h"

constexpr const char* iosStoreId = "1500000000";
// In seconds, like the ban and deletion times that are divided by them; a day is 86400.
constexpr int64_t minute = 60, hour = 60 * minute, day = 24 * hour;

// The dialogs here are all opened this way. The callback fills in the dialog once it is given one,
// so it has to own what it uses: callers capture by value and not by reference.
static void Ask(EMenuPersistent menu, CMenuManagerPersistent::OnDialog show) {
    CBaseGame::Instance()->PersistentMenuManager().Ask(std::move(show), true, menu);
}

static EMenuPersistent MenuFor(EErrorState state) {
    return state == EErrorState::PlayerLocked || state == EErrorState::ServerOffline
               ? EMenuPersistent::MaintenanceDialog
               : EMenuPersistent::Dialog;
}

// The battle is saved before the scene changes, while it is still the current one.
static void Reconnect() {
    IRunningBattle::SaveCurrent();
    CBaseGame::Instance()->SceneManager().LoadConnectingScreen();
}

// The store has to be opened first, as nothing can be requested after the game has exited.
static void OpenStoreAndLeave() {
    Device::OpenAddress(COrwynEngine::GetStoreURL(iosStoreId, ""));
    CBaseGame::ExitApp();
}

// Both members are keys of texts, not the texts themselves.
struct SErrorTexts {
    const char* content;
    const char* header = nullptr; // null: the dialog's default
};
// States without a text of their own share one general message and leave the header null, so
// callers must check the header before using it.
static SErrorTexts TextsFor(EErrorState state) {
    switch (state) {
    case EErrorState::PlayerLocked:
        return {"Dialog.Error.PlayerLocked.Content", "Dialog.Error.PlayerLocked.Header"};
    case EErrorState::ServerOffline:
        return {"Dialog.Error.Maintence.Content", "Dialog.Error.Maintence.Header"};
    case EErrorState::ConnectionRejected:
        return {"Dialog.Error.Offline.Content", "Dialog.Error.Offline.Header"};
    default:
        return {"Dialog.Error.OnError"};
    }
}

// The only button runs Reconnect whatever the state; just the texts differ. The state's number is
// passed along as an argument of the content text.
void CServerHits::ShowError(EErrorState state) {
    Ask(MenuFor(state), [state](CUiMenuDialog& dialog) {
        SErrorTexts texts = TextsFor(state);
        dialog.InitAsOneButton(&Reconnect, texts.content, {static_cast<int>(state)});
        if (texts.header)
            dialog.SetHeaderText(texts.header, state != EErrorState::PlayerLocked);
        // PlayerLocked keeps the label set by InitAsOneButton. "Retry" and "Restart" are different
        // words for the same action here.
        if (state != EErrorState::PlayerLocked)
            dialog.SetConfirmButtonText(state == EErrorState::ServerOffline ? "Dialog.Error.Retry"
                                                                            : "Dialog.Error.Restart");
    });
}

// Unlike in ShowError, the two labels do different things: the positive button runs the caller's
// onRetry, the negative one reconnects from the start. onRetry is kept inside the dialog's
// callback, so whatever it captures must still be valid when the button is pressed.
void CServerHits::ShowRetryError(std::function<void()> onRetry, EErrorState state) {
    Ask(MenuFor(state), [state, onRetry = std::move(onRetry)](CUiMenuDialog& dialog) {
        SErrorTexts texts = TextsFor(state);
        dialog.InitAsTwoButtons(onRetry, texts.content, {static_cast<int>(state)})
            .SetPositiveButtonText("Dialog.Error.Retry")
            .SetNegativeButtonText("Dialog.Error.Restart")
            .SetNegativeAction(&Reconnect);
        // TextsFor has a header for ConnectionRejected, but this dialog leaves the default one in
        // place.
        if (texts.header && state != EErrorState::ConnectionRejected)
            dialog.SetHeaderText(texts.header);
    });
}

void CServerHits::ShowSessionExpired() {
    Ask(EMenuPersistent::Dialog, [](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(&Reconnect, "Dialog.SessionExpired").SetConfirmButtonText("Dialog.Error.Restart");
    });
}

void CServerHits::ShowBadVersion() {
    Ask(EMenuPersistent::Dialog, [](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(&OpenStoreAndLeave, "Dialog.BadVersion.Content")
            .SetConfirmButtonText("Dialog.BadVersion.Button")
            .SetHeaderText("Dialog.BadVersion.Header");
    });
}

// A ban is reported at sign-in, before the server's time is known: use the phone's clock then.
void CServerHits::ShowPlayerBan(EBanType type, int64_t endTime) {
    // EBanType::None passes this check and is shown as a ban with an end; only Permanent gets the
    // text without a time.
    if (type != EBanType::Permanent && type != EBanType::None)
        throw OutOfRange("pType", "No such kind of ban");
    const CServerTime& server = Hits().ServerTime;
    // Both clocks give whole seconds since the epoch, the unit that endTime must have too.
    const int64_t now =
        server.Received ? server.EpochTime() : Time::UtcNow().time_since_epoch() / std::chrono::seconds(1);
    // An end already past counts as 0. With 93780 seconds left the dialog gets 1 day, 2 hours and
    // 3 minutes; leftover seconds are dropped, so 59 seconds give 0, 0, 0.
    int64_t left = std::max<int64_t>(endTime - now, 0);
    Ask(EMenuPersistent::Dialog, [type, left](CUiMenuDialog& dialog) {
        if (type == EBanType::Permanent)
            dialog.InitAsOneButton(&CBaseGame::ExitApp, "Dialog.Ban");
        else
            dialog.InitAsOneButton(&CBaseGame::ExitApp, "Dialog.Ban.NonPermanent",
                                   {left / day, left % day / hour, left % hour / minute});
        dialog.SetConfirmButtonText("Dialog.Error.Exit");
    });
}

void CServerHits::ShowAccountDeletionDialog(std::function<void()> onRestore, std::function<void()> onCancel,
                                            int64_t secondsLeftToDeletion) {
    int64_t left = std::max<int64_t>(secondsLeftToDeletion, 0);
    // Hours are not split into days: 90061 seconds become "25:01:01". The text is made once,
    // before the dialog is asked for, so it does not count down.
    std::string time = Format("{0:D2}:{1:D2}:{2:D2}", left / hour, left % hour / minute, left % minute);
    Ask(EMenuPersistent::Dialog, [=](CUiMenuDialog& dialog) {
        dialog.InitAsTwoButtons(onRestore, "Dialog.AccountDeletion.Content", {time})
            .SetHeaderText("Dialog.AccountDeletion.Header")
            .SetPositiveButtonText("Dialog.AccountDeletion.PositiveButton")
            .SetNegativeButtonText("Dialog.AccountDeletion.NegativeButton")
            .SetNegativeAction(onCancel)
            .SetNegativeDangerous();
    });
}
