/*
 * Tells the elements of a grid whether their row is near the visible window. Recalculate starts a
 * routine that lays out the grid, collects the elements and counts the columns; after that, each
 * scroll only runs RefreshVisibility. Init must come first, as it finds the scroll view.
 */
#include "app/widgets/CUiGridBasedScrollRect.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/GridLayout.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"

DESCRIBE(CUiGridBasedScrollRect, CExtendedBehaviour)
    FIELDS(grid, sizeFitter)
    ATTRIBUTES(NEEDED(grid))
END

void CUiGridBasedScrollRect::Init() {
    scrollRect = Get<ScrollView>();
    scrollRect->changed.Add(Bind(this, [this](float) { RefreshVisibility(); }));
    Recalculate();
}

void CUiGridBasedScrollRect::Recalculate() {
    // An inactive grid is skipped, so Recalculate has to be called again once it is shown.
    if (!GetObject().IsActiveInTree())
        return;
    // Only the latest rebuild may go on, or two would fill the same list.
    StopRoutine(rebuilding);
    rebuilding = StartRoutine(Rebuild());
}

Routine CUiGridBasedScrollRect::Rebuild() {
    if (sizeFitter)
        sizeFitter->SetEnabled(true);
    Layout::RebuildNow(*RectTransform::Of(&grid->GetTransform()));
    // The elements are read a frame after the layout.
    co_await NextFrame();
    childs.clear();
    for (int i = 0; i < grid->GetTransform().ChildCount(); i++) {
        const SceneObject& child = grid->GetTransform().Child(i)->GetObject();
        // Inactive children and those without the interface are left out, so an index in the list
        // counts elements, not children.
        if (auto* element = child.IsActive() ? child.Get<IGridLayoutInScrollRectElement>() : nullptr)
            childs.emplace_back(element);
    }
    collumnsCount = GetCollumnsCount();
    RefreshVisibility();
}

int CUiGridBasedScrollRect::GetCollumnsCount() const {
    // Width 320 with padding 10 on both sides leaves 300. Cells of 90 with spacing 10 take it to
    // 200, 100 and 0, so 3 columns fit. The last cell needs no spacing behind it.
    const float cell = grid->Cell().x;
    float left = RectTransform::Of(&grid->GetTransform())->GetRect().width -
                 static_cast<float>(grid->Padding().left + grid->Padding().right);
    int count = 0;
    // Without the check for a positive cell, a zero size and no spacing would loop forever.
    for (; left >= cell && cell > 0; left -= cell + grid->Spacing())
        count++;
    return count;
}

int CUiGridBasedScrollRect::GetRowsCount() const {
    const auto count = static_cast<int>(childs.size());
    // Rounds up: 7 elements in 3 columns need 3 rows.
    return collumnsCount > 0 ? (count + collumnsCount - 1) / collumnsCount : 0;
}

// Positions are measured from the top of the list's content.
void CUiGridBasedScrollRect::RefreshVisibility() {
    // Until the first rebuild is done there are no columns, and the modulo below would divide by
    // zero.
    if (collumnsCount == 0 || !scrollRect)
        return;
    const float row = grid->Cell().y, window = CachedRectTransform()->GetRect().height;
    const RectTransform& view = *CachedRectTransform();
    const float top = view.GetRect().Top();
    bool isSeen = false;
    for (size_t i = 0; i < childs.size(); i++) {
        if (!childs[i])
            continue;
        // The first element of a row decides for the whole row, which saves a conversion per
        // element.
        if (i % static_cast<size_t>(collumnsCount) == 0) {
            const float below = top - view.Transform::ToLocal(childs[i]->RectTrans()->Position()).y; // of its centre
            // One row of margin on both sides: with rows of 100 and a window of 500, centres from
            // -100 to 600 count as seen.
            isSeen = below >= -row && below <= window + row;
        }
        childs[i]->SetVisible(isSeen);
    }
}
