/*
 * Opens the lucky wheel against a local server and lets spins fail on demand. Change edits the
 * account of this device on that server, Spoil sets a fault for spin requests, and the handlers
 * are built on these two, except the one for boosters. The server must be running before any of
 * them is used.
 */
#include "tests/content/wheel/CWheelStage.h"
#include "account/CLocalUserInfo.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "menus/wheel/CUiLuckyWheelEvent.h"
#include "net/client/CDeviceId.h"
#include "platform/scene/Scenes.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"

DESCRIBE(CWheelStage, CExtendedBehaviour)
    HANDLERS(button_Late, button_Refused, button_Lost, button_EventEnds, button_BoosterEnds)
END

constexpr int spins = 60, soon = 10;

static void Change(const std::function<void(CAccount&)>& change) {
    CLocalServer::Running()->Desk().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}
static void Spoil(EFault fault, int64_t value, bool isHandled) {
    CLocalServer::Running()->Faults().Set(
        {{.hit = EHit::LuckyWheelSpinRequest, .fault = fault, .value = value, .handled = isHandled}});
}
static CLuckyWheelMenu* Page() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->GetMenu<CLuckyWheelMenu>();
}

void CWheelStage::OnStart() {
    // Keeps the object when the scene changes, so that Begin can go on waiting until the main menu
    // is there.
    Scenes::Keep(GetObject());
    StartRoutine(Begin());
}

Routine CWheelStage::Begin() {
    co_await Until([] { return IMainMenu::Current() && !Account().IsResolving() && Page(); });
    co_await Seconds(1);
    // Set on the server before the page is opened, so that the spins are there when it asks.
    Change([](CAccount& own) { own.info.remainingLuckyWheelSpins = spins; });
    Page()->RequestOpen();
}

// A late or lost spin is marked as handled, a refused one isn't.
void CWheelStage::button_Late() { Spoil(EFault::delay, 4, true); }
void CWheelStage::button_Refused() {
    Spoil(EFault::error, static_cast<int64_t>(EErrorState::InternalServerError), false);
}
void CWheelStage::button_Lost() { Spoil(EFault::close, 0, true); }

void CWheelStage::button_EventEnds() {
    Change([](CAccount& own) { own.info.luckyWheelEventExpirationTime = ServerNow() + soon; });
    // The new time was set on the server, so an existing page has to request its data again.
    if (Page())
        Page()->RequestData(false);
}

void CWheelStage::button_BoosterEnds() {
    // Edits the account at hand instead of going through Change; boosters that aren't activated
    // keep their time.
    for (auto& [id, own] : Account().boosters.boosters)
        if (own.IsActivated())
            own.ExpirationTime = ServerNow() + soon;
    if (Page())
        CMainMenu::Instance()->GetMenu<CBoostersMenu>()->Refresh();
}
