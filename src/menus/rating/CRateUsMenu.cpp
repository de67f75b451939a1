/*
 * Asks for a rating in a popup and offers the same through an icon on the map. Both ways meet in
 * button_Rate, which closes the popup or hides the icon and then opens the store. Whether the
 * visit counts is settled when the game regains focus, or by the next Init if it was closed
 * meanwhile.
 */
#include "menus/rating/CRateUsMenu.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "platform/ui/Button.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"

DESCRIBE(CRateUsMenu, CMenuBase)
    FIELDS(laterButton, rateButton)
    ATTRIBUTES(NEEDED(laterButton, rateButton))
END

static CTrayIconBar* Tray() { return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->TrayIconBar(); }

CMenuBase& CRateUsMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    using enum ERateUsSuccessSource;
    CButtonDebugger::OnClickAddListener(laterButton.Get(), Bind<&CRateUsMenu::button_Later>(this));
    CButtonDebugger::OnClickAddListener(rateButton.Get(), Bind(this, [this] { button_Rate(PopupAfterCrate); }));
    if (const CTrayIcon* icon = Tray() ? Tray()->GetIcon(ETrayIconId::RateUs) : nullptr)
        trayButton = icon->Get<Button>();
    if (trayButton)
        CButtonDebugger::OnClickAddListener(trayButton.Get(), Bind(this, [this] { button_Rate(TrayIconMainMenu); }));
    animator = Get<Animator>();
    animator->SetEnabled(false);

    // The game was closed while the store's page was open: count that as a rating.
    CLocalInfoRateMenu& rating = Account().rateUs;
    // The exchange clears the click, so it is counted once. This has to precede ShowTrayIcon,
    // which reads HasRated.
    if (!rating.HasRated && std::exchange(rating.HasClickedRate, false))
        rating.OnRateUsSuccess();
    ShowTrayIcon();
    return CMenuBase::Init(manager, isResourceMenu);
}

void CRateUsMenu::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    animator->SetEnabled(true);
    animator->Rebind();
    // Reset at each opening. Otherwise one visit to the store would keep later closings from
    // postponing the question.
    leadsToStore = false;
}

// Closing by the Back key also postpones the next question, a visit to the store doesn't: it may be too short to count.
void CRateUsMenu::MenuCloseStart() {
    CMenuBase::MenuCloseStart();
    if (!leadsToStore)
        Account().rateUs.LastShowedTime = ServerNow();
}

void CRateUsMenu::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    animator->SetEnabled(false);
}

void CRateUsMenu::SetTrayIconActive(bool state) {
    if (Tray())
        Tray()->SetIconActive(ETrayIconId::RateUs, state);
}

void CRateUsMenu::ShowTrayIcon() {
    constexpr int chance = 16; // percent
    const bool isDrawn = Random::Range(0, 100) < chance;
    // Each call draws again: 15 passes, 16 doesn't. A lucky draw still shows nothing before the
    // third chapter or after a rating.
    SetTrayIconActive(isDrawn && Account().HasReachedChapter(EChapterId::Chapter3) && !Account().rateUs.HasRated);
}

void CRateUsMenu::button_Rate(ERateUsSuccessSource source) {
    if (source == ERateUsSuccessSource::TrayIconMainMenu) {
        SetTrayIconActive(false);
    } else {
        // Set before the closing is queued, because MenuCloseStart reads it.
        leadsToStore = true;
        QueuCloseThisMenu();
    }
    Account().rateUs.OpenStore(source);
}

void CRateUsMenu::button_Later() { QueuCloseThisMenu(); }

void CRateUsMenu::OnFocus(bool hasFocus) {
    if (!hasFocus || CBaseGame::IsNull())
        return;
    // OnReturn comes first, so that a visit it accepts as a rating hides the icon right away.
    Account().rateUs.OnReturn();
    if (Account().rateUs.HasRated)
        SetTrayIconActive(false);
}

void CRateUsMenu::ShowNative() { AskForNativeReview(); }
