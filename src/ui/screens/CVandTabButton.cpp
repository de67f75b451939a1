/*
 * Shows the state of a tab by swapping sprites and toggling an "open" object and a padlock.
 * OnCreate() looks up the helper components and hides the padlock; afterwards CVandTabsMenu drives
 * the button through SetOpened(), SetClosed() and SetLocked(). The parts are optional, so each is
 * checked before use.
 */
#include "ui/screens/CVandTabButton.h"
#include "engine/CExtension.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Sprite.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "ui/widgets/CUiButtonInteractable.h"

DESCRIBE(CVandTabButton, Button)
    FIELDS(activeSprite, inactiveSprite, open, lockedCanvasGroup, additionalImageTargets)
END

void CVandTabButton::OnCreate() {
    Button::OnCreate();
    buttonDarken = Get<CUiButtonInteractable>();
    tutorialStep = InChildren<CTutorialMenuStep>(true);
    unlockAnimation = Get<ClipPlayer>();
    if (lockedCanvasGroup)
        CExtension::SetEnableCanvas(*lockedCanvasGroup, false);
}

void CVandTabButton::Show(bool opened) {
    Sprite* sprite = (opened ? activeSprite : inactiveSprite).Get();
    auto* image = Get<Image>();
    if (sprite && image) {
        image->SetSprite(sprite);
        // The two sprites may differ in size, so the image is resized with every swap.
        image->GetRectTransform().SetLength(Axis::X, static_cast<float>(sprite->GetSize().width));
        image->GetRectTransform().SetLength(Axis::Y, static_cast<float>(sprite->GetSize().height));
    }
    SetAdditionalGraphicsActive(opened);
    if (open)
        open->SetActive(opened);
    if (buttonDarken)
        buttonDarken->SetInteractable(opened);
    if (opened && tutorialStep)
        tutorialStep->Complete(false);
}

void CVandTabButton::SetLocked(bool state, bool withAnimation) {
    // Locking never plays the clip, and unlocking without a clip falls through to hiding the
    // padlock directly.
    if (!state && withAnimation && unlockAnimation)
        unlockAnimation->Play();
    else if (lockedCanvasGroup)
        CExtension::SetEnableCanvas(*lockedCanvasGroup, state);
}

void CVandTabButton::SetAdditionalGraphicsActive(bool state) {
    // Unlike the button's own image, these keep their size.
    for (const Ref<Image>& image : additionalImageTargets)
        if (image)
            image->SetSprite((state ? activeSprite : inactiveSprite).Get());
}
