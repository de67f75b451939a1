#pragma once
#include "platform/ui/Button.h"

class CanvasGroup;
class ClipPlayer;
class CTutorialMenuStep;
class CUiButtonInteractable;
class Image;
class Sprite;

// The button of a tab: open, closed or locked.
class CVandTabButton final : public Button {
    DESCRIBED(CVandTabButton)

public:
    void SetOpened() { Show(true); }
    void SetClosed() { Show(false); }
    // With an animation, unlocking only plays the clip, which also hides the padlock.
    void SetLocked(bool state, bool withAnimation);
    void SetAdditionalGraphicsActive(bool state);

protected:
    void OnCreate() override;

private:
    void Show(bool opened);

    // authored
    Ref<Sprite> activeSprite, inactiveSprite; // the button takes the sprite's size
    Ref<SceneObject> open;                    // shown while the page is open
    Ref<CanvasGroup> lockedCanvasGroup;
    std::vector<Ref<Image>> additionalImageTargets;

    Ref<CUiButtonInteractable> buttonDarken;
    Ref<CTutorialMenuStep> tutorialStep;
    Ref<ClipPlayer> unlockAnimation;
};
