#pragma once
#include "menus/guidance/EtutorialArrowRotation.h"
#include "menus/main/CMenuMainBase.h"
#include "platform/ui/RayFilter.h"

class RectTransform;

// Darkens the menu but for one thing, and points at it. Touches reach nothing else. It follows what it shows.
class CTutorialHighlight final : public CMenuMainBase<EMenuMain::TutorialHighlight>, public RayFilter {
    DESCRIBED(CTutorialHighlight)

public:
    // Null: all is dark, and no touch goes through. `sizeOffset` 1 leaves 100 units around the thing.
    void ZoomAt(RectTransform* rect, float sizeOffset, bool blockRaycasts, bool useGradient,
                EtutorialArrowRotation newArrowType, bool showHighlight = true);
    void ShowArrowAt(RectTransform& rect, EtutorialArrowRotation newArrowType); // and darkens nothing
    void DisableClickBlock(bool state) { disableClickBlock = state; } // once it is open, it alone guards the menu
    RectTransform* Target() const { return target.Get(); }
    int Presses() const { return presses; } // into the light, since they were forgotten
    void ForgetPresses() { presses = 0; }

    bool TakesPointer(Vec2 screenPoint) override;
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

protected:
    void MenuOpenEnd() override;
    void OnLateUpdate() override;

private:
    void Follow();

    // authored
    Ref<RectTransform> arrow;         // points down; its pivot is its tip
    Ref<RectTransform> highlightRect; // the hole; what is dark hangs on its edges
    Ref<RectTransform> gradientRect;  // its frame

    Ref<RectTransform> target;  // in the light
    Ref<RectTransform> pointed; // at by the arrow
    EtutorialArrowRotation arrowType = EtutorialArrowRotation::None;
    float margin = 0;
    int presses = 0;
    bool blockRays = false;
    bool disableClickBlock = false;
};
