#include "app/menus/settings/CUiSettingsRateUs.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CVersionAsset.h"
#include "engine/COrwynEngine.h"
#include "platform/device/Device.h"
#include "platform/interface/Button.h"
#include "services/CAnalytics.h"

DESCRIBE(CUiSettingsRateUs, CUISettingsElementBase)
    FIELDS(button)
END

static CLocalInfoRateMenu& Rating() { return CBaseGame::Instance()->LocalUserInfo().rateUs; }

void CUiSettingsRateUs::Init() {
    Refresh();
    CButtonDebugger::OnClickAddListener(button.Get(), Bind<&CUiSettingsRateUs::button_Click>(this));
}

void CUiSettingsRateUs::OnDestroy() {
    if (button)
        CButtonDebugger::OnClickRemoveListener(button.Get(), Bind<&CUiSettingsRateUs::button_Click>(this));
    CUISettingsElementBase::OnDestroy();
}

void CUiSettingsRateUs::Refresh() { button->GetObject().SetActive(!Rating().HasRated); }

void CUiSettingsRateUs::button_Click() {
    clickTime = Time::LocalNow();
    Rating().HasClickedRate = true;
    Rating().rateSource = ERateUsSuccessSource::SettingsMenuButton;
    Device::OpenAddress(COrwynEngine::GetStoreURL("", ""));
}

void CUiSettingsRateUs::OnFocus(bool hasFocus) {
    constexpr auto longEnough = std::chrono::seconds(6);
    if (!hasFocus || CBaseGame::IsNull() || Rating().HasRated)
        return;
    if (Rating().HasClickedRate && Time::LocalNow() - clickTime > longEnough) {
        Rating().HasRated = true;
        CAnalytics::RateUsSuccess(Rating().rateSource);
    }
    Rating().HasClickedRate = false;
}
