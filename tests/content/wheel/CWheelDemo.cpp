/*
 * Opens the lucky wheel page with spins to use and moves expiry times close on demand. The
 * handlers for the event and the offers change the account on the demo server and then have the
 * data requested again, while the one for boosters edits the account at hand and refreshes the
 * menu.
 */
#include "tests/content/wheel/CWheelDemo.h"
#include "account/CLocalUserInfo.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CWheelDemo, CExtendedBehaviour)
    HANDLERS(Open, button_EventEnds, button_BoosterEnds, button_PackComes, button_PackEnds)
END

constexpr int spins = 60, soon = 10, hurry = 310;

static CLuckyWheelMenu* Page() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->GetMenu<CLuckyWheelMenu>();
}

void CWheelDemo::Open() {
    CDemoServer::Current()->OpenMenu([](CAccount& own) { own.info.remainingLuckyWheelSpins = spins; });
    StartRoutine(OpenPage());
}

Routine CWheelDemo::OpenPage() {
    // Page returns null until the main menu exists, and its result is used below without a check.
    co_await Until([] { return IMainMenu::Current() && !Account().IsResolving() && Page(); });
    co_await Seconds(1);
    Page()->RequestOpen();
}

void CWheelDemo::button_EventEnds() {
    CDemoServer::Current()->Change([](CAccount& own) { own.info.luckyWheelEventExpirationTime = ServerNow() + soon; });
    if (Page())
        Page()->RequestData(false);
}

void CWheelDemo::button_BoosterEnds() {
    for (auto& [id, own] : Account().boosters.boosters)
        if (own.IsActivated())
            own.ExpirationTime = ServerNow() + soon;
    // A page implies a main menu, so the instance can be used here.
    if (Page())
        CMainMenu::Instance()->GetMenu<CBoostersMenu>()->Refresh();
}

void CWheelDemo::button_PackComes() {
    // The time 0 has long passed, so the next offer is due when the data is fetched.
    CDemoServer::Current()->Change([](CAccount& own) { own.bonusPackTime = 0; });
    CDemoServer::Current()->Fetch();
}

void CWheelDemo::button_PackEnds() {
    CDemoServer::Current()->Change([](CAccount& own) {
        // Offers whose time is 0 or less keep it. The others get 310 seconds, five minutes and ten
        // seconds to spare.
        for (CTransportSpecialOffer& offer : own.info.avalibleSpecialOffers)
            if (offer.expirationTime > 0)
                offer.expirationTime = ServerNow() + hurry;
    });
    CDemoServer::Current()->Fetch();
}
