#pragma once
#include "platform/ui/PointerEvent.h"
#include <vector>

class Canvas;
class CanvasGroup;
class Graphic;
class Painter;
class RectTransform;

// All elements of all canvases as one list in drawing order. Rebuilt after a hierarchy change.
class CanvasTree {
public:
    static void MarkChanged() { hasChanged = true; }
    // In development builds, once per frame: logs an element that is missing in the list or should have been removed,
    // because a change wasn't reported by MarkChanged.
    static void Watch();

    static void Paint(Painter& painter);
    // Graphics of one canvas at this point, topmost first.
    static void Find(const Canvas& canvas, Vec2 screenPoint, std::vector<PointerHit>& hits);

private:
    // Groups and masks that apply to an element.
    struct Scope {
        int parent;
        const CanvasGroup* group;
        const RectTransform* maskRect;
        float alpha; // in this frame, with all groups above
    };
    enum class DrawOperation : uint8_t { Draw, PushClip, PopClip, BeginMask, EndMask, PopMask };
    struct Step {
        DrawOperation operation;
        bool isShown;    // for a mask: its shape is drawn too
        bool isRepeated; // mask around a canvas with its own order; its shape receives no pointers
        int scope;
        Graphic* graphic;
        const RectTransform* maskRect;
        const Canvas* canvas;
    };
    struct Layer { // a root canvas or one with its own order, with all its steps
        int order;
        std::vector<Step> steps;
    };
    struct Walk;

    static void Update();
    static bool AcceptsPointer(int scope, Vec2 screenPoint);
    static bool IsFiltered(const Graphic& graphic, Vec2 screenPoint);
    static void PrepareGraphic(Graphic& graphic, float canvasScale);
    static void PaintGraphic(Painter& painter, const Step& step);

    static bool hasChanged;
    static std::vector<Scope> scopes;
    static std::vector<Step> steps;
};
