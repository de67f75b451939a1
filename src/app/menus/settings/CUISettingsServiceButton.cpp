/*
 * Shows whether the account uses a login other than the device id, and starts a sign-in through
 * the phone's game service on a click. Init runs at each opening: it chooses the visible button
 * from the current service and permits clicks again, but adds its listeners only the first time. A
 * click blocks further ones until a failed result or the next opening.
 */
#include "app/menus/settings/CUISettingsServiceButton.h"
#include "account/LinkAccount.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/CPlatform.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/signin/CGameCenter.h"
#include "services/signin/CGooglePlay.h"

DESCRIBE(CUISettingsServiceButton, CExtendedBehaviour)
    FIELDS(loggedButton, loggoutedButton, text, serviceIcon, googleSprite, iosSprite)
    ATTRIBUTES(NEEDED(loggedButton, loggoutedButton))
END

static const IAuthorizationService* CurrentService() { return Hits().AuthService(); }

static std::unique_ptr<IAuthorizationService> MakePhoneService() {
    // Outside a template, both branches of `if constexpr` are still checked, so both classes must
    // compile on each platform.
    if constexpr (CPlatform::IsAndroidDevice)
        return std::make_unique<CGooglePlay>();
    else
        return std::make_unique<CGameCenter>();
}

void CUISettingsServiceButton::DoLogin(std::function<void(bool, bool)> onComplete) {
    // Linking starts only from a device id login. In the other cases onComplete is not called.
    if (!CurrentService() || CurrentService()->Type() != ELoginService::DeviceId)
        return Log::Error("Nesmi se stat");
    LinkAccount(MakePhoneService(), std::move(onComplete));
}

void CUISettingsServiceButton::Init() {
    const IAuthorizationService* service = CurrentService();
    GetObject().SetActive(service != nullptr);
    if (!service)
        return;
    const bool isOnlyPhone = service->Type() == ELoginService::DeviceId;
    // With another service that is not authenticated, neither of the two buttons is shown.
    loggedButton->SetActive(!isOnlyPhone && service->IsAuthenticated());
    loggoutedButton->GetObject().SetActive(isOnlyPhone);
    RefreshVisual();
    canClick = true;
    // The exchange returns the old value, false only at the first call that gets here, so the
    // listeners are not added twice.
    if (std::exchange(inited, true))
        return;
    CButtonDebugger::OnClickAddListener(loggoutedButton.Get(), Bind<&CUISettingsServiceButton::button_Login>(this));
    // These labels are filled by code, so they must be set again when the language changes.
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { RefreshVisual(); });
}

void CUISettingsServiceButton::RefreshVisual() {
    constexpr bool isAndroid = CPlatform::IsAndroidDevice;
    for (const Ref<Image>& icon : serviceIcon)
        icon->SetSprite((isAndroid ? googleSprite : iosSprite).Get());
    for (const Ref<Text>& label : text)
        label->SetText(CTranslation::Instance()->GetText(isAndroid ? "Menu.Settings.ServiceLogin.Button"
                                                                   : "Menu.Settings.ServiceLogin.Button.iOS"));
}

// The result may arrive minutes later, when the menu is already closed.
void CUISettingsServiceButton::button_Login() {
    // Reads and clears the flag in one step: a second click finds false and starts nothing.
    if (std::exchange(canClick, false))
        DoLogin(Bind(this, [this](bool isLinked, bool) {
            canClick = !isLinked; // after linking, the game restarts while the menu is still closing
        }));
}
