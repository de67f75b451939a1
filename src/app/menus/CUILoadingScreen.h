#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class CanvasGroup;
class CUIGameTips;
class Image;

// Covers a scene change. Closes itself when its bar is full.
class CUILoadingScreen final : public CExtendedBehaviourBase {
    DESCRIBED(CUILoadingScreen)

public:
    void Init(std::function<void()> onOpened, bool showTips); // onOpened: called when it covers the whole screen
    void SetProgress(float progress);
    void Disable();             // fades out
    void SetActive(bool state); // true: only blocks taps; false: hides it without a fade
    bool IsActive() const { return isActive; }
    double FadeOutStart() const { return fadeOutStart; } // of the last one, in real time
    float Progress() const { return targetProgressValue; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Step();

    // authored
    Ref<CUIGameTips> tips;
    Ref<Image> progressFill;
    Ref<CanvasGroup> canvasGroup;

    float currentProgressValue = 0, targetProgressValue = 0;
    bool isActive = false; // the bar isn't full yet
    double fadeOutStart = 0;
};
