#pragma once
#include "platform/ui/PointerEvent.h"
#include <vector>

class Canvas;
class CanvasGroup;
class Graphic;
class Mask;
class Painter;
class RectTransform;

// Everything on all canvases as one list in drawing order, made anew when a tree has changed.
class CanvasTree {
public:
    static void MarkChanged() { hasChanged = true; }
    // For development builds, once a frame: names what is meant to be seen and isn't drawn, or the other way round.
    // Whoever changed it told nobody.
    static void Watch();

    static void Paint(Painter& painter);
    // Graphics of one canvas under the point, the topmost first.
    static void Find(const Canvas& canvas, Vec2 screenPoint, Component& raycaster, std::vector<PointerHit>& hits);

private:
    // What groups and masks say about everything below them.
    struct Scope {
        int parent;
        const CanvasGroup* group;
        const RectTransform* maskRect; // of a mask
        float alpha;                   // of this frame
    };
    enum class DrawOperation : uint8_t { Draw, PushClip, PopClip, BeginMask, EndMask, PopMask };
    struct Step {
        DrawOperation operation;
        bool isShown;    // of a mask's shape
        bool isRepeated; // a mask around a canvas with an order of its own
        int scope;
        Graphic* graphic;
        const RectTransform* maskRect;
        const Canvas* canvas;
    };
    struct Layer { // a canvas with an order of its own, and what is drawn with it
        int order;
        std::vector<Step> steps;
    };
    struct Walk;

    static void Update();
    static bool AcceptsPointer(int scope, Vec2 screenPoint);
    static bool IsFiltered(const Graphic& graphic, Vec2 screenPoint);
    static Rect ScreenRect(const RectTransform& rect);
    static void PrepareGraphic(Graphic& graphic, float canvasScale);
    static void PaintGraphic(Painter& painter, const Step& step);

    static bool hasChanged;
    static std::vector<Scope> scopes;
    static std::vector<Step> steps;
};
