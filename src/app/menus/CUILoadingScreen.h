#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class CanvasGroup;
class CUIGameTips;
class Image;

// Covers the way between two scenes. It goes by itself when its bar is full.
class CUILoadingScreen final : public CExtendedBehaviourBase {
    DESCRIBED(CUILoadingScreen)

public:
    void Init(std::function<void()> onOpened, bool showTips); // onOpened: nothing behind it can be seen any more
    void SetProgress(float progress);
    void Disable();             // fades out
    void SetActive(bool state); // off: gone at once
    bool IsActive() const { return isActive; }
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
    bool isActive = false; // its bar still moves
};
