#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Canvas;
class CanvasGroup;
class RectTransform;

// A bubble above or below a point of the screen, with an arrow to it. Closes on a tap, a swipe or the Back key.
class CHintBubbleBase : public CExtendedBehaviourBase {
    DESCRIBED(CHintBubbleBase)

public:
    void OnClick(PointerEvent& event) override { OnPointerClick(event); }
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent&) override {} // or the page behind it would receive the drag
    virtual void OnPointerClick(PointerEvent& event);
    virtual void Init();

    // `pos` in pixels, `offset` from it to the bubble in canvas units.
    void ShowAt(Vec3 pos, float offset);
    void Hide();
    void SetActive(bool state); // false: ignores touches
    RectTransform* Content() const { return childContentHolder.Get(); }

protected:
    void OnUpdate() override;

private:
    void ShowUp(Vec3 pos, float offset);
    void ClampToWindow(float offset);

    // authored
    Ref<RectTransform> childContentHolder; // the bubble
    Ref<RectTransform> pinArrow;           // points up; flipped when the bubble is above its point

    Ref<CanvasGroup> canvasGroup;
    Ref<Canvas> canvas;
};
