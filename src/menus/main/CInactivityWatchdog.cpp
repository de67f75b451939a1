/*
 * Measures the wall time since the last activity and resets the main menu once it exceeds
 * resetDelay. Input, a showing ad and the start of a pause set lastActivity to the present; each
 * frame without them, and a return from a pause without an ad, check whether the time is up.
 */
#include "menus/main/CInactivityWatchdog.h"
#include "app/CBaseGame.h"
#include "menus/main/CMainMenu.h"
#include "platform/device/Input.h"
#include "platform/scene/Time.h"
#include "services/ads/CAdsManagerVq.h"

DESCRIBE(CInactivityWatchdog, CExtendedBehaviour)
    FIELDS(resetDelay)
END

static bool IsAdShowing() { return !CBaseGame::IsNull() && CBaseGame::Instance()->Ads().IsAdShowing(); }

void CInactivityWatchdog::OnStart() { lastActivity = Time::WallSinceStart(); }

void CInactivityWatchdog::OnUpdate() {
    if (Input::TouchCount() > 0 || Input::AnyPressed() || IsAdShowing())
        lastActivity = Time::WallSinceStart();
    else if (IsOverdue())
        Reset();
}

void CInactivityWatchdog::OnPause(bool isPaused) {
    if (isPaused) {
        // Remembered now, because the ad may be gone by the time the game resumes.
        pausedByAd = IsAdShowing();
        lastActivity = Time::WallSinceStart();
    } else if (std::exchange(pausedByAd, false)) {
        lastActivity = Time::WallSinceStart(); // the time at an ad doesn't count
    } else if (IsOverdue()) {
        Reset();
    }
}

bool CInactivityWatchdog::IsOverdue() const { return Time::WallSinceStart() - lastActivity > resetDelay; }

void CInactivityWatchdog::Reset() {
    // Restarts the count first, so that the next frame doesn't reset again.
    lastActivity = Time::WallSinceStart();
    CMainMenu::Instance()->OnInactivityReset();
}
