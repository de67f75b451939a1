/*
 * Flattens the objects below the root canvases into one list of drawing steps, which Paint runs
 * forwards and Find searches backwards. Update rebuilds the list only after a change was marked:
 * it walks the hierarchy, collects a layer for each root canvas and each nested one with its own
 * order, sorts the layers and joins them. Steps point by index to scopes, which hold the groups
 * and masks around them. Paint derives the opacity of the scopes, prepares the meshes and then
 * draws. Watch compares the list with a fresh one to find changes that nobody marked.
 */
#include "platform/ui/CanvasTree.h"
#include "platform/core/Log.h"
#include "platform/render/Painter.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/GlyphAtlas.h"
#include "platform/ui/Graphic.h"
#include "platform/ui/Mask.h"
#include "platform/ui/RayFilter.h"
#include "platform/ui/RectMask.h"
#include "platform/ui/RectTransform.h"

bool CanvasTree::hasChanged = true;
std::vector<CanvasTree::Scope> CanvasTree::scopes;
std::vector<CanvasTree::Step> CanvasTree::steps;

// Walks all canvases and collects the drawing steps of each. The lists are reused.
struct CanvasTree::Walk {
    std::vector<Layer> layers;
    // Layers from this index on are left over from earlier walks and keep their memory for later
    // ones.
    size_t layerCount = 0;
    std::vector<Step> openMasks; // masks around the current object
    size_t firstOwnMask = 0;     // the first of them that belongs to the current canvas
    std::vector<Graphic*> graphics;

    // Returns an index, not a reference, because a later Begin may move the layers.
    size_t Begin(const Canvas& canvas) {
        if (layerCount == layers.size())
            layers.emplace_back();
        layers[layerCount].order = canvas.Order();
        layers[layerCount].steps.clear();
        return layerCount++;
    }

    // Components of an object that matter for drawing, besides its graphics.
    struct Parts {
        const Canvas* canvas = nullptr;
        const CanvasGroup* group = nullptr;
        const Mask* mask = nullptr;
        bool hasRectMask = false;
    };
    Parts PartsOf(const SceneObject& object) {
        Parts parts;
        graphics.clear();
        for (auto& component : object.Components()) {
            Component* one = component->IsAlive() ? component.get() : nullptr;
            if (auto* canvas = one ? As<Canvas>(one) : nullptr)
                parts.canvas = canvas; // also if disabled: then nothing below it is drawn
            else if (!one || !one->IsEnabled())
                continue;
            else if (auto* graphic = As<Graphic>(one))
                graphics.push_back(graphic);
            else if (auto* group = As<CanvasGroup>(one))
                parts.group = group;
            else if (auto* mask = As<Mask>(one))
                parts.mask = mask;
            else if (As<RectMask>(one))
                parts.hasRectMask = true;
        }
        return parts;
    }

    // The scope is the innermost one around the object. The canvas is null only at the start of a
    // root canvas, which already has its layer.
    void Visit(Transform& transform, int scope, const Canvas* canvas, size_t layer) {
        if (!transform.GetObject().IsActive() || !transform.GetObject().IsAlive())
            return;
        Parts parts = PartsOf(transform.GetObject());
        if (parts.group && parts.group->IsHidden())
            return;
        if (parts.canvas) {
            if (!parts.canvas->IsEnabled())
                return;
            // VisitOwnOrder calls Visit again for the same object, this time with its own canvas.
            // Comparing the two canvases keeps that second call from starting yet another layer
            // without end.
            if (canvas && parts.canvas != canvas && parts.canvas->OwnOrder())
                return VisitOwnOrder(transform, scope, *parts.canvas);
            canvas = parts.canvas;
        }
        const RectTransform* maskRect = parts.mask || parts.hasRectMask ? RectTransform::Of(&transform) : nullptr;
        if (parts.group || maskRect) {
            // The alpha of 1 is a placeholder until Paint calculates it. A scope is added after
            // its parent, so its index is always higher.
            scopes.push_back({scope, parts.group, maskRect, 1});
            scope = static_cast<int>(scopes.size()) - 1;
        }
        // A Mask takes the first graphic of its object as its shape. Without a graphic, or with
        // just a RectMask, the rectangle clips instead. If both components are present, one mask
        // is opened, so one Close is enough.
        Graphic* shape = parts.mask && !graphics.empty() ? graphics.front() : nullptr;
        if (maskRect)
            Open(layer, {shape ? DrawOperation::BeginMask : DrawOperation::PushClip, true, false, scope, shape,
                         maskRect, canvas});
        // All levels of the recursion share the graphics list, and the first child's PartsOf
        // overwrites it. These steps must therefore be added before the children are visited.
        for (Graphic* graphic : graphics)
            if (graphic != shape)
                layers[layer].steps.push_back({DrawOperation::Draw, true, false, scope, graphic, nullptr, canvas});
        for (int i = 0; i < transform.ChildCount(); i++)
            Visit(*transform.Child(i), scope, canvas, layer);
        if (maskRect)
            Close(layer);
    }

    // A canvas with its own order is drawn separately, but stays inside the masks around it.
    void VisitOwnOrder(Transform& transform, int scope, const Canvas& canvas) {
        // From outer up to the new firstOwnMask lie the masks of the surrounding canvas, including
        // those it repeated itself. With one mask open, the indices are 0 and 1: mask 0 is opened
        // again as mask 1, and the closing loop below stops when one is left. Deeper canvases thus
        // repeat each mask once.
        const size_t outer = std::exchange(firstOwnMask, openMasks.size());
        const size_t layer = Begin(canvas);
        for (size_t i = outer; i < firstOwnMask; i++) {
            // A copy, because Open appends to openMasks and may move its elements.
            Step step = openMasks[i];
            // The shape is already visible in the layer it comes from. Here it limits the drawing
            // without being shown again, and isRepeated keeps Find from reporting it twice.
            step.isShown = false;
            step.isRepeated = true;
            Open(layer, step);
        }
        Visit(transform, scope, &canvas, layer);
        // Visit has closed the masks it opened, so just the repeated ones are left.
        while (openMasks.size() > firstOwnMask)
            Close(layer);
        firstOwnMask = outer;
    }

    void Open(size_t layer, const Step& step) {
        auto& list = layers[layer].steps;
        list.push_back(step);
        if (step.operation == DrawOperation::BeginMask) {
            // The shape is an ordinary Draw step between BeginMask and EndMask, so it is prepared,
            // painted and found by pointers like other graphics. The content of the mask follows
            // after EndMask.
            list.push_back(
                {DrawOperation::Draw, step.isShown, step.isRepeated, step.scope, step.graphic, nullptr, step.canvas});
            list.push_back({DrawOperation::EndMask, false, false, step.scope, nullptr, nullptr, step.canvas});
        }
        openMasks.push_back(step);
    }
    void Close(size_t layer) {
        Step step = openMasks.back();
        openMasks.pop_back();
        // The last mask opened is the first closed, and its kind decides which operation ends it.
        step.operation = step.operation == DrawOperation::BeginMask ? DrawOperation::PopMask : DrawOperation::PopClip;
        step.graphic = nullptr;
        layers[layer].steps.push_back(step);
    }
};

void CanvasTree::Update() {
    if (!hasChanged)
        return;
    hasChanged = false;
    // Scope 0 stands for no group and no mask. Its parent of -1 is never used as an index:
    // AcceptsPointer stops at 0, and Paint starts at 1.
    scopes.assign(1, {-1, nullptr, nullptr, 1});
    steps.clear();
    static Walk walk;
    static std::vector<std::pair<int, size_t>> orders; // order and layer index
    walk.layerCount = 0;
    for (Canvas* canvas : Canvas::Roots())
        if (canvas->GetObject().IsActiveInTree())
            walk.Visit(canvas->GetTransform(), 0, nullptr, walk.Begin(*canvas));
    orders.clear();
    for (size_t i = 0; i < walk.layerCount; i++)
        orders.emplace_back(walk.layers[i].order, i);
    // Pairs are compared by order, then by index, so layers of equal order stay in the sequence of
    // the walk. Orders 0, 5, 0 give the layers 0, 2, 1.
    std::ranges::sort(orders);
    for (auto [order, i] : orders)
        steps.insert(steps.end(), walk.layers[i].steps.begin(), walk.layers[i].steps.end());
}

void CanvasTree::Watch() {
    // Objects destroyed in this frame are removed at its end, which marks the tree as changed.
    const bool isReported =
        hasChanged || std::ranges::any_of(steps, [](const Step& step) {
            return (step.graphic && !step.graphic->IsAlive()) || (step.maskRect && !step.maskRect->IsAlive());
        });
    // A change already marked, or an object that is no longer alive, explains a difference, so the
    // list is rebuilt without a comparison.
    if (isReported)
        return Update();
    static std::vector<Step> drawn;
    // Keeps the old steps for the comparison. Update clears the list it gets in exchange and fills
    // it anew.
    drawn.swap(steps);
    hasChanged = true;
    Update();
    auto [before, now] = std::ranges::mismatch(drawn, steps, [](const Step& one, const Step& other) {
        return one.operation == other.operation && one.graphic == other.graphic && one.maskRect == other.maskRect;
    });
    if (before == drawn.end() && now == steps.end())
        return;
    // The first difference is taken from the new list unless that is shorter, so the iterator used
    // can't be at its end. If A B C was drawn and A C is found now, the report names B as no
    // longer visible.
    const bool isMissing = steps.size() >= drawn.size();
    const Step& first = isMissing ? *now : *before;
    Log::Error(isMissing ? "Visible, but not drawn: MarkChanged was not called"
                         : "Drawn, but no longer visible: MarkChanged was not called",
               first.graphic ? static_cast<const Object*>(first.graphic) : first.maskRect);
}

bool CanvasTree::AcceptsPointer(int scope, Vec2 screenPoint) {
    // Goes outwards through the scopes, and each group and mask must let the pointer through. For
    // a mask with a shape, its rectangle counts here, not the outline of the shape.
    for (; scope > 0; scope = scopes[static_cast<size_t>(scope)].parent) {
        const Scope& one = scopes[static_cast<size_t>(scope)];
        if ((one.group && !one.group->CatchesPointer()) || (one.maskRect && !one.maskRect->Contains(screenPoint)))
            return false;
    }
    return true;
}

// Filters are not cached: any component may be one, and may be added or removed at any time.
bool CanvasTree::IsFiltered(const Graphic& graphic, Vec2 screenPoint) {
    for (const Transform* transform = &graphic.GetTransform(); transform; transform = transform->Parent())
        for (auto& component : transform->GetObject().Components())
            if (component->IsWorking())
                if (auto* filter = dynamic_cast<RayFilter*>(component.get());
                    filter && !filter->TakesPointer(screenPoint))
                    return true;
    return false;
}

void CanvasTree::Find(const Canvas& canvas, Vec2 screenPoint, std::vector<PointerHit>& hits) {
    Update();
    // Backwards, so that what is drawn last, and thus on top, comes first in the hits. The index
    // of the step goes with each hit and is higher the later it is drawn.
    for (size_t i = steps.size(); i-- > 0;) {
        const Step& step = steps[i];
        if (step.operation != DrawOperation::Draw || step.isRepeated || step.canvas != &canvas ||
            !step.graphic->IsAlive() || !step.graphic->CatchesPointer() ||
            !step.graphic->GetRectTransform().Contains(screenPoint))
            continue;
        if (AcceptsPointer(step.scope, screenPoint) && !IsFiltered(*step.graphic, screenPoint))
            hits.push_back({&step.graphic->GetObject(), static_cast<int>(i)});
    }
}

void CanvasTree::Paint(Painter& painter) {
    Update();
    for (size_t i = 1; i < scopes.size(); i++) {
        // The parent's alpha is already final, because parents have lower indices. A group at 0.5
        // inside another at 0.5 gets 0.25; a scope with just a mask takes over its parent's alpha.
        Scope& scope = scopes[i];
        scope.alpha = scopes[static_cast<size_t>(scope.parent)].alpha * (scope.group ? scope.group->Alpha() : 1);
    }
    // When the glyph atlas is full it is cleared, and all texts must be built again.
    for (int round = 0; round < 2; round++) {
        const Canvas* canvas = nullptr; // neighbours are mostly on the same canvas
        float scale = 1;
        for (const Step& step : steps) {
            if (!step.graphic || !step.graphic->IsAlive() || scopes[static_cast<size_t>(step.scope)].alpha <= 0)
                continue;
            if (canvas != step.canvas) {
                canvas = step.canvas;
                scale = canvas->ScaleFactor();
            }
            PrepareGraphic(*step.graphic, scale);
        }
        // Checked after a full round and before anything is painted, because clearing the atlas
        // also affects meshes built earlier in the round. Two rounds are the limit, so texts that
        // keep filling the atlas can't hold up the frame forever.
        if (!GlyphAtlas::Instance().ResetIfFull())
            break;
    }
    for (const Step& step : steps)
        switch (step.operation) {
        case DrawOperation::Draw:
            // A graphic may be destroyed after the list was built. The mask and clip steps run
            // regardless, so that each push keeps its pop.
            if (step.graphic->IsAlive())
                PaintGraphic(painter, step);
            break;
        case DrawOperation::PushClip:
            painter.PushClip(step.maskRect->WorldRect());
            break;
        case DrawOperation::PopClip:
            painter.PopClip();
            break;
        case DrawOperation::BeginMask:
            painter.BeginMask(step.isShown);
            break;
        case DrawOperation::EndMask:
            painter.EndMask();
            break;
        case DrawOperation::PopMask:
            painter.PopMask();
            break;
        }
}

void CanvasTree::PrepareGraphic(Graphic& graphic, float canvasScale) {
    const Mat4& world = graphic.GetRectTransform().ToWorld();
    // The length of the transformed x axis is the scale, whatever the rotation: a quarter turn at
    // scale 2 has m[0] = 0 and m[1] = 2, which gives 2.
    graphic.SetPixelScale(canvasScale, std::sqrt(world.m[0] * world.m[0] + world.m[1] * world.m[1]));
    // Called to have the mesh built; PaintGraphic reads builtMesh directly.
    graphic.GetMesh();
}

void CanvasTree::PaintGraphic(Painter& painter, const Step& step) {
    static std::vector<PaintVertex> vertices;
    const Graphic& graphic = *step.graphic;
    const UiMesh& mesh = graphic.builtMesh;
    float alpha = scopes[static_cast<size_t>(step.scope)].alpha;
    if (mesh.indices.empty() || alpha <= 0)
        return;
    const Mat4& world = graphic.GetRectTransform().ToWorld();
    // These two entries mix x and y. They are 0 as long as the graphic is neither rotated nor
    // skewed.
    bool isAxisAligned = world.m[1] == 0 && world.m[4] == 0;
    Vec2 origin{world.m[12], world.m[13]};
    // Text moves to whole pixels as one piece, which keeps the distances between its letters.
    // Other graphics have each corner rounded below, if their canvas asks for whole pixels.
    if (mesh.isText && isAxisAligned)
        origin = {std::round(origin.x), std::round(origin.y)};
    bool snapsToPixels = isAxisAligned && !mesh.isText && step.canvas->WholePixels();
    Color tint = graphic.tint;
    // The opacity of the groups goes into the tint, so a fade needs no new mesh.
    tint.a *= alpha;

    vertices.resize(mesh.vertices.size());
    for (size_t i = 0; i < vertices.size(); i++) {
        const UiVertex& from = mesh.vertices[i];
        PaintVertex& vertex = vertices[i];
        vertex.position = {world.m[0] * from.position.x + world.m[4] * from.position.y + origin.x,
                           world.m[1] * from.position.x + world.m[5] * from.position.y + origin.y};
        if (snapsToPixels)
            vertex.position = {std::round(vertex.position.x), std::round(vertex.position.y)};
        vertex.coordinates = from.coordinates;
        vertex.color = from.color * tint;
        vertex.second = from.second;
    }
    PaintStyle style;
    style.texture = mesh.texture;
    style.material = graphic.EffectiveMaterial();
    painter.Paint(style, vertices, mesh.indices);
}
