/*
 * Repeats a swing with its sound every 11 seconds while the icon is active and its menu is shown.
 * Both conditions lead to SetAnimationActive, which stops the previous routine before it starts
 * another, so two loops don't overlap.
 */
#include "menus/rating/CRateUsTrayIcon.h"
#include "menus/main/CMainMenu.h"
#include "platform/animation/ClipPlayer.h"

DESCRIBE(CRateUsTrayIcon, CTrayIcon)
END

constexpr uint32_t swings = 4050023840, rests = 3688139006;
constexpr float timeBetween = 11;

void CRateUsTrayIcon::OnCreate() { clips = InChildren<ClipPlayer>(true); }

void CRateUsTrayIcon::SetActive(bool state) {
    CTrayIcon::SetActive(state);
    SetAnimationActive(state);
}

void CRateUsTrayIcon::OnParentMenuActive(bool active) {
    SetAnimationActive(active && IsActive());
    CTrayIcon::OnParentMenuActive(active);
}

void CRateUsTrayIcon::SetAnimationActive(bool state) {
    StopRoutine(animation);
    if (state)
        animation = StartRoutine(Swing());
    else if (clips->IsPlaying()) {
        // A clip that is no longer playing needs neither a stop nor the closing sound.
        clips->Stop();
        CMainMenu::Instance()->PlaySound(rests);
    }
}

Routine CRateUsTrayIcon::Swing() {
    while (IsActive()) {
        clips->Stop();
        clips->Play();
        CMainMenu::Instance()->PlaySound(swings);
        co_await Seconds(timeBetween);
    }
}
