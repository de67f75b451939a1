#pragma once
#include "platform/ui/Button.h"

class CanvasGroup;
class ClipPlayer;
class CTutorialMenuStep;
class CUiButtonInteractable;
class Image;
class Sprite;

// The button of one page: open, closed or locked.
class CVandTabButton final : public Button {
    DESCRIBED(CVandTabButton)

public:
    void SetOpened() { Show(true); }
    void SetClosed() { Show(false); }
    // An animated unlock only plays its clip, which ends with the padlock hidden.
    void SetLocked(bool state, bool withAnimation);
    void SetAdditionalGraphicsActive(bool state);

protected:
    void OnCreate() override;

private:
    void Show(bool opened);

    // authored
    Ref<Sprite> activeSprite, inactiveSprite; // the button takes their size
    Ref<SceneObject> open;                    // shown while the page is open
    Ref<CanvasGroup> lockedCanvasGroup;
    std::vector<Ref<Image>> additionalImageTargets;

    Ref<CUiButtonInteractable> buttonDarken;
    Ref<CTutorialMenuStep> tutorialStep;
    Ref<ClipPlayer> unlockAnimation;
};
