#include "menus/main/CInactivityWatchdog.h"
#include "menus/main/CMainMenu.h"
#include "platform/device/Input.h"
#include "platform/scene/Time.h"

DESCRIBE(CInactivityWatchdog, CExtendedBehaviour)
    FIELDS(resetDelay)
END

void CInactivityWatchdog::OnStart() { lastActivity = Time::RealSinceStart(); }

void CInactivityWatchdog::OnUpdate() {
    if (Input::TouchCount() > 0 || Input::AnyPressed())
        lastActivity = Time::RealSinceStart();
    else if (IsForgotten())
        Reset();
}

void CInactivityWatchdog::OnPause(bool isPaused) {
    if (isPaused)
        lastActivity = Time::RealSinceStart();
    else if (IsForgotten())
        Reset();
}

bool CInactivityWatchdog::IsForgotten() const { return Time::RealSinceStart() - lastActivity > resetDelay; }

void CInactivityWatchdog::Reset() {
    lastActivity = Time::RealSinceStart();
    CMainMenu::Instance()->OnInactivityReset();
}
