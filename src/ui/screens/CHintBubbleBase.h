#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Canvas;
class CanvasGroup;
class RectTransform;

// A bubble above or below a point of the screen, with an arrow towards it. It stays until it is tapped or one goes
// back.
class CHintBubbleBase : public CExtendedBehaviourBase {
    DESCRIBED(CHintBubbleBase)

public:
    // In this order, so that a tap finds the derived class's own answer.
    void OnClick(PointerEvent& event) override { OnPointerClick(event); }
    virtual void OnPointerClick(PointerEvent& event);
    virtual void Init();

    // The point in pixels, and how far from it the bubble begins in units of the canvas.
    void ShowAt(Vec3 pos, float offset);
    void Hide();
    void SetActive(bool state); // whether it can be touched
    RectTransform* Content() const { return childContentHolder.Get(); }

protected:
    void OnUpdate() override;

private:
    void ShowUp(Vec3 pos, float offset);
    void ClampToWindow(float offset);

    // authored
    Ref<RectTransform> childContentHolder; // the bubble
    Ref<RectTransform> pinArrow;           // points up; upside down where the bubble stands above its point

    Ref<CanvasGroup> canvasGroup;
    Ref<Canvas> canvas;
};
