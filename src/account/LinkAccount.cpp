/*
 * Moves the account to an external login in stages, where callbacks of one stage start the next. A
 * CLinkRequest signs in, asks the server what the login already holds, lets the player choose if
 * there is an account, and then requests the migration. Local data is wiped only in Finish, after
 * the server's reply: the running battle is saved, the old data goes and the connecting screen
 * loads. Refusals and errors report failure through Complete, or quit the game where the service
 * can't sign out.
 */
#include "account/LinkAccount.h"
#include "account/CLocalUserInfo.h"
#include "account/CLocalUserInfoSave.h"
#include "app/IBattleHost.h"
#include "app/IRunningBattle.h"
#include "app/Root.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "engine/CPlayerPrefsX.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "platform/core/Log.h"
#include "platform/storage/Preferences.h"
#include "services/CAnalytics.h"
#include "services/CPurchasing.h"
#include <algorithm>
#include <vector>

// Deletes the local data of the old account. Keeps paid purchases that aren't delivered yet, and flags that belong to
// the installation.
static void ForgetOldAccount(bool isNewLogin) {
    std::vector<std::string_view> kept{CPurchasing::RUNNING_PURCHASES_PREFS_KEY, CSettings::APP_FIRST_RUN};
    kept.insert(kept.end(), CAnalytics::marks.begin(), CAnalytics::marks.end());
    if (isNewLogin)
        kept.insert(kept.end(), {"igp", "upgradeOrders"});
    // The list must be complete by now, since keys outside it are deleted. The login setting is
    // written afterwards so that the wipe can't take it along.
    CPlayerPrefsX::DeleteAll(kept);
    CSettings::SetUseAuthorizationService(true); // the next start uses the new login
    Preferences::Flush();
    // Only the id stays. Otherwise the next start would delete the saved run, which could be another player's.
    CLocalUserInfoSave save;
    save.Id = Account().identificationId;
    save.Save();
}

namespace {
// A running sign-in. The callbacks keep it alive.
class CLinkRequest : public std::enable_shared_from_this<CLinkRequest> {
public:
    using OnComplete = std::function<void(bool, bool)>;

    CLinkRequest(std::unique_ptr<IAuthorizationService> service, OnComplete onComplete)
        : service(std::move(service)), onComplete(std::move(onComplete)) {}

    // Needs an object that a shared_ptr already owns, because shared_from_this throws otherwise.
    // That is why this isn't done in the constructor.
    void Begin() {
        service->Login([me = shared_from_this()] { me->RequestLoginInfo(); },
                       [me = shared_from_this()] { me->Fail(); });
    }

private:
    // Only this service can sign out again. On other phones, refusing quits the game.
    bool CanSignOut() const { return service->Type() == ELoginService::GooglePlay; }

    void RequestLoginInfo() {
        Account().upgradeOrders.Send(); // the account must contain all paid upgrades before it moves
        CPendingRequest().AskForAccount(
            [me = shared_from_this()](auto... ends) {
                // The login data is read when the request is sent, not when it is prepared. `ends`
                // are the completion handlers from AskForAccount, passed on unchanged.
                Hits().ServiceLoginInfoRequest(me->service->ServiceToken().value_or(""), me->service->GameCenterAuth(),
                                               me->service->UserId(), me->service->Type(), ends...);
            },
            [me = shared_from_this()](const CServiceLoginInfoResponse& response) {
                // Level 0 means that the login has no account yet, so there is nothing to choose.
                // With level 12, for example, the player is asked first.
                if (response.existingPlayerLevel == 0)
                    me->Migrate(true);
                else
                    me->AskWhichAccount(response.existingPlayerName, response.existingPlayerLevel);
            },
            [me = shared_from_this()](EErrorState) { me->Fail(); });
    }

    void AskWhichAccount(std::string name, int level) {
        std::ranges::replace(name, '<', ' '); // a player's name must not contain tags
        // The name and level are captured by value, since the dialog may be built after this
        // function has returned.
        Menus().Ask([me = shared_from_this(), name, level](CUiMenuDialog& dialog) {
            dialog
                .InitAsTwoButtons([me] { me->Migrate(false); }, "Menu.Settings.ServiceLogin.ExistingPlayerLevel",
                                  {name, level})
                .SetHeaderText("Menu.Settings.ServiceLogin.Title")
                .SetPositiveButtonText("Menu.Settings.ServiceLogin.Migrate")
                .SetNegativeButtonText(me->CanSignOut() ? "Menu.Settings.ServiceLogin.CancelMigration"
                                                        : "Dialog.Error.Restart")
                .SetNegativeAction([me] { me->KeepAccount(); })
                .SetPositiveDangerous();
        });
    }

    // Nothing local has changed yet, so signing out is enough to go on as before. When the game
    // quits instead, onComplete isn't called.
    void KeepAccount() {
        if (!CanSignOut())
            return CBaseGame::ExitApp();
        service->Logout();
        Complete(false, false);
    }

    // isNewLogin isn't sent to the server. It is carried along to Finish, where it decides what is
    // kept and reported.
    void Migrate(bool isNewLogin) {
        CPendingRequest().AskForAccount(
            [me = shared_from_this()](auto... ends) {
                Hits().ServiceLoginMigrationRequest(me->service->ServiceToken().value_or(""),
                                                    me->service->GameCenterAuth(), me->service->UserId(),
                                                    me->service->Type(), ends...);
            },
            [me = shared_from_this(), isNewLogin](const CServiceLoginMigrationResponse&) { me->Finish(isNewLogin); },
            [me = shared_from_this()](EErrorState why) {
                // None carries no error that could be shown, so the general failure dialog appears
                // instead.
                if (why == EErrorState::None)
                    return me->Fail();
                CServerHits::ShowError(why);
                me->Complete(false, false);
            });
    }

    // Runs after the server has agreed, so there is no way back from here. The battle is saved
    // before the old data goes, and the connecting screen comes last because it starts the
    // reconnect.
    void Finish(bool isNewLogin) {
        IRunningBattle::SaveCurrent(); // it continues after the restart, if the account is the same
        Hits().DeleteCommToken();
        ForgetOldAccount(isNewLogin);
        // The request gives up its service here. CanSignOut and the other methods that use it must
        // not be called afterwards.
        Hits().SetAuthServiceRaw(std::move(service));
        Menus().CloseAllMenus();
        CBaseGame::Instance()->AccountMigrationExecutedInThisSession = isNewLogin;
        Complete(true, isNewLogin);
        BattleHost().LoadConnectingScreen();
    }

    void Fail() {
        Menus().Ask([me = shared_from_this()](CUiMenuDialog& dialog) {
            if (me->CanSignOut()) {
                dialog.InitAsOneButton(nullptr, "Menu.Settings.ServiceLogin.Failed");
                // Reports the failure as soon as the dialog is set up, without waiting for the
                // player to close it. In the other branch the button quits the game, so nothing is
                // reported.
                me->Complete(false, false);
            } else {
                dialog.InitAsOneButton(&CBaseGame::ExitApp, "Menu.Settings.ServiceLogin.Failed")
                    .SetConfirmButtonText("Dialog.Error.Restart");
            }
        });
    }

    void Complete(bool isLinked, bool isNewLogin) {
        // The member is emptied before the call, so a second Complete does nothing, even from
        // within the callback. A caller that passed no callback is covered by the same check.
        if (auto callback = std::exchange(onComplete, nullptr))
            callback(isLinked, isNewLogin);
    }

    std::unique_ptr<IAuthorizationService> service;
    OnComplete onComplete;
};
} // namespace

// The local pointer is gone after this statement. From then on, the copies in the callbacks own
// the request.
void LinkAccount(std::unique_ptr<IAuthorizationService> service, std::function<void(bool, bool)> onComplete) {
    std::make_shared<CLinkRequest>(std::move(service), std::move(onComplete))->Begin();
}
