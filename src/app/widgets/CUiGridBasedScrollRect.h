#pragma once
#include "app/widgets/IGridLayoutInScrollRectElement.h"
#include "engine/CExtendedBehaviour.h"

class FitContent;
class GridLayout;
class ScrollView;

// Speeds up a long grid by deactivating all rows outside the view. The grid may be below other elements in the same
// list. Call Recalculate when its children have changed.
class CUiGridBasedScrollRect final : public CExtendedBehaviour {
    DESCRIBED(CUiGridBasedScrollRect)

public:
    void Init();
    void Recalculate();
    int GetCollumnsCount() const;
    int GetRowsCount() const;

private:
    Routine Rebuild();
    void RefreshVisibility();

    // authored
    Ref<GridLayout> grid;
    Ref<FitContent> sizeFitter;

    Ref<ScrollView> scrollRect;
    std::vector<Ref<IGridLayoutInScrollRectElement>> childs;
    int collumnsCount = 0;
    RoutineHandle rebuilding;
};
