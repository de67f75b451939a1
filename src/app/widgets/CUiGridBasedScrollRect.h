#pragma once
#include "app/widgets/IGridLayoutInScrollRectElement.h"
#include "engine/CExtendedBehaviour.h"

class FitContent;
class GridLayout;
class ScrollView;

// Keeps a long grid cheap: only its rows in and beside the view are there. The grid may lie below other things in the
// same list. After its children changed it is told to count anew.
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
