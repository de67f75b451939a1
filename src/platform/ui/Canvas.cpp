/*
 * Fits outermost canvases to the screen and keeps a list of the enabled ones, from which
 * CanvasTree starts its walk. A root canvas is centred on the screen and scaled, so that its
 * content is laid out in reference units. Changes of order and of the enabled state mark the
 * CanvasTree as changed, since its drawing steps depend on them.
 */
#include "platform/ui/Canvas.h"
#include "platform/core/Change.h"
#include "platform/device/Screen.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(Canvas, Component)
    FIELDS(ownOrder, order, wholePixels, referenceSize)
END

namespace {
std::vector<Canvas*> roots;
}

std::span<Canvas* const> Canvas::Roots() { return roots; }

Listeners<>& Canvas::BeforeDraw() {
    static Listeners<> listeners;
    return listeners;
}

Canvas* Canvas::Of(const Component& component) { return component.InParents<Canvas>(true); }

const Canvas& Canvas::Root() const {
    const Canvas* root = this;
    // Goes on to the top instead of stopping at the first canvas found, so the last one found is
    // the outermost.
    for (const Transform* transform = GetTransform().Parent(); transform; transform = transform->Parent())
        if (auto* canvas = transform->GetObject().Get<Canvas>())
            root = canvas;
    return *root;
}
Canvas& Canvas::Root() { return const_cast<Canvas&>(std::as_const(*this).Root()); }

RectTransform& Canvas::GetRectTransform() const { return RectTransform::On(*this); }

void Canvas::SetOwnOrder(bool own) {
    if (Change(ownOrder, own))
        CanvasTree::MarkChanged();
}
void Canvas::SetOrder(int newOrder) {
    if (Change(order, newOrder))
        CanvasTree::MarkChanged();
}

// The reference size always fits into the safe area.
float Canvas::ScaleFactor() const {
    const Vec2 reference = Root().referenceSize;
    const Rect screen = Screen::SafeArea();
    // The smaller ratio wins: a safe area of 1620x2400 with a reference of 1080x1920 gives
    // min(1.5, 1.25) = 1.25. A reference without width or height gives 1 instead of a division by
    // zero.
    return reference.x > 0 && reference.y > 0 ? std::min(screen.width / reference.x, screen.height / reference.y) : 1;
}

// On a root canvas, world positions are screen pixels.
void Canvas::FillScreen() {
    if (&Root() != this)
        return;
    Size screen = Screen::Current();
    auto width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);
    float scale = ScaleFactor();
    RectTransform& rect = GetRectTransform();
    rect.SetAnchorMin({0.5f, 0.5f});
    rect.SetAnchorMax({0.5f, 0.5f});
    rect.SetPivot({0.5f, 0.5f});
    // Size times scale is the full screen: 1620x2400 at 1.25 gives 1296x1920 units.
    rect.SetSize({width / scale, height / scale});
    rect.SetLocalScale({scale, scale, scale});
    rect.SetPosition({width / 2, height / 2, 0});
}

void Canvas::FillScreens() {
    for (Canvas* canvas : roots)
        if (canvas->IsAlive())
            canvas->FillScreen();
}

void Canvas::OnFields() {
    FillScreen();
    CanvasTree::MarkChanged();
}
void Canvas::OnCreate() { FillScreen(); }
void Canvas::OnEnable() {
    if (&Root() == this) {
        auto byAge = [](const Canvas* one, const Canvas* other) { return one->Id() < other->Id(); };
        // Sorted by Id, so a canvas that is enabled again returns to its old place. Among canvases
        // of equal order, this place decides which is drawn first.
        roots.insert(std::ranges::upper_bound(roots, this, byAge), this);
        FillScreen();
    }
    VisibilityGroup::changes++;
    CanvasTree::MarkChanged();
}
void Canvas::OnDisable() {
    std::erase(roots, this);
    VisibilityGroup::changes++;
    CanvasTree::MarkChanged();
}
