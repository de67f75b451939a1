/*
 * Moves a bar towards a target and removes the cover when the bar is full. SetProgress stores the
 * target, and Step, called from there and in each update, moves the current value by at most 0.05.
 * At 1, Step ends the active state and starts the fade-out, which finishes in SetActive(false).
 * Init must come first: until then a target is stored, but the bar stands still.
 */
#include "app/menus/CUILoadingScreen.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/BackKey.h"
#include "app/widgets/CUIGameTips.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CUILoadingScreen, CExtendedBehaviourBase)
    FIELDS(tips, progressFill, canvasGroup)
    ATTRIBUTES(NEEDED(tips, progressFill, canvasGroup))
END

constexpr float maxStep = 0.05f, minVisibleStep = 0.02f;
constexpr float fadeIn = 0.08f, fadeOut = 0.2f;

void CUILoadingScreen::OnCreate() {
    tips->Init();
    SetActive(false);
}

void CUILoadingScreen::SetActive(bool state) {
    canvasGroup->SetCatchesPointer(state);
    canvasGroup->SetInteractable(state);
    if (state)
        return;
    Tweens::Kill(canvasGroup.Get());
    canvasGroup->SetAlpha(0);
    // After a full bar, Step has already cleared the flag, so the start time that Disable noted is
    // kept.
    if (std::exchange(isActive, false))
        fadeOutStart = Time::ForegroundSinceStart();
}

void CUILoadingScreen::Init(std::function<void()> onOpened, bool showTips) {
    SetActive(true);
    // SetActive(true) doesn't set this flag, and Step does nothing without it.
    isActive = true;
    currentProgressValue = targetProgressValue = 0;
    progressFill->SetFill(0);
    Step();
    canvasGroup->SetAlpha(0);
    tips->SetActive(showTips);
    tips->SetTip(Account().playerProgress.MaxChapter);
    Tweens::Kill(canvasGroup.Get());
    Tweens::Fade(canvasGroup.Get(), 1, fadeIn).RealTime().OnDone(std::move(onOpened));
}

void CUILoadingScreen::SetProgress(float progress) {
    targetProgressValue = Clamp01(progress);
    Step();
}

void CUILoadingScreen::OnUpdate() {
    Step();
    // Still true during the fade-out, so the back key is forwarded until the cover is gone.
    if (canvasGroup->CatchesPointer())
        BackKey::ForwardToPersistentMenus();
}

void CUILoadingScreen::Step() {
    if (!isActive)
        return;
    // A jump of the target from 0 to 1 still takes about 20 calls.
    currentProgressValue = MoveTowards(currentProgressValue, targetProgressValue, maxStep);
    // Small changes wait until they add up: a fill of 0.50 stays at a value of 0.51 and follows at
    // 0.53.
    if (std::abs(currentProgressValue - progressFill->Fill()) > minVisibleStep)
        progressFill->SetFill(currentProgressValue);
    if (currentProgressValue < 1)
        return;
    // Cleared before the fade, or each further update would start the fade again.
    isActive = false;
    Disable();
}

void CUILoadingScreen::Disable() {
    fadeOutStart = Time::ForegroundSinceStart();
    Tweens::Kill(canvasGroup.Get());
    Tweens::Fade(canvasGroup.Get(), 0, fadeOut).RealTime().OnDone([this] { SetActive(false); });
}
