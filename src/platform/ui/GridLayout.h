#pragma once
#include "platform/ui/LayoutGroup.h"

// Arranges children in rows of equal cells, as many in each row as fit.
class GridLayout final : public LayoutGroup {
    DESCRIBED(GridLayout)

public:
    Vec2 Cell() const { return cell; }
    void SetCell(Vec2 newCell);

    float PreferredLength(Axis axis) override;
    void Arrange(Axis axis) override;

private:
    int Columns() const;

    // authored
    Vec2 cell{100, 100};
};
