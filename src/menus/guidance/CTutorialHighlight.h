#pragma once
#include "menus/guidance/EtutorialArrowRotation.h"
#include "menus/main/CMenuMainBase.h"
#include "platform/ui/RayFilter.h"

class RectTransform;

// Darkens the menu except for one element, points an arrow at it and blocks all other touches. Follows the element when
// it moves.
class CTutorialHighlight final : public CMenuMainBase<EMenuMain::TutorialHighlight>, public RayFilter {
    DESCRIBED(CTutorialHighlight)

public:
    // A null rect darkens everything and blocks all touches. `sizeOffset` 1 leaves 100 units around the element.
    void ZoomAt(RectTransform* rect, float sizeOffset, bool blockRaycasts, bool useGradient,
                EtutorialArrowRotation newArrowType, bool showHighlight = true);
    void ShowArrowAt(RectTransform& rect, EtutorialArrowRotation newArrowType); // without darkening the menu
    // True: releases the main menu's click blocker when this menu is open.
    void DisableClickBlock(bool state) { disableClickBlock = state; }
    RectTransform* Target() const { return target.Get(); }
    int Presses() const { return presses; } // on the highlighted element, since ForgetPresses
    void ForgetPresses() { presses = 0; }

    bool TakesPointer(Vec2 screenPoint) override;
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

protected:
    void MenuOpenEnd() override;
    void OnLateUpdate() override;

private:
    void Follow();

    // authored
    Ref<RectTransform> arrow;         // points down; the pivot is at its tip
    Ref<RectTransform> highlightRect; // the hole in the dark area
    Ref<RectTransform> gradientRect;  // soft border of the hole

    Ref<RectTransform> target;  // the highlighted element
    Ref<RectTransform> pointed; // what the arrow points at
    EtutorialArrowRotation arrowType = EtutorialArrowRotation::None;
    float margin = 0;
    int presses = 0;
    bool blockRays = false;
    bool disableClickBlock = false;
};
