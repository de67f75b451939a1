/*
 * Places children in equal cells, row by row from the top left. The number of columns follows from
 * the current inner width, so the width must be final before the preferred height or the vertical
 * arrangement is requested.
 */
#include "platform/ui/GridLayout.h"
#include "platform/core/Change.h"

DESCRIBE(GridLayout, LayoutGroup)
    FIELDS(cell)
END

void GridLayout::SetCell(Vec2 newCell) {
    if (Change(cell, newCell))
        Layout::ContentChanged(*this);
}

int GridLayout::Columns() const {
    // A row of n cells has only n - 1 gaps, so one spacing is added to the width: cells of 100
    // with spacing 10 in a width of 320 give 330 / 110 = 3 columns.
    float step = cell.x + spacing;
    // The tolerance lets three cells fit into exactly their own width.
    return step > 0 ? std::max(1, static_cast<int>(std::floor((InnerLength(Axis::X) + spacing + 0.001f) / step))) : 1;
}

float GridLayout::PreferredLength(Axis axis) {
    int count = static_cast<int>(Items().size());
    // The preferred width puts all children in one row. The height rounds up: 7 children in 3
    // columns need (7 + 2) / 3 = 3 rows.
    int inLine = axis == Axis::X ? count : (count + Columns() - 1) / Columns();
    float length = axis == Axis::X ? cell.x : cell.y;
    return PaddingAlong(axis) + (inLine ? static_cast<float>(inLine) * (length + spacing) - spacing : 0);
}

void GridLayout::Arrange(Axis axis) {
    auto items = Items();
    int count = static_cast<int>(items.size());
    int columns = std::min(Columns(), std::max(count, 1));
    int lines = axis == Axis::X ? columns : (count + columns - 1) / columns;
    float length = axis == Axis::X ? cell.x : cell.y;
    float inner = InnerLength(axis);
    float free = inner - (static_cast<float>(lines) * (length + spacing) - spacing);
    float before = free * AlignmentAlong(axis);
    for (int i = 0; i < count; i++) {
        // Positions count from the bottom, so the first row gets the highest line number.
        int line = axis == Axis::X ? i % columns : lines - 1 - i / columns;
        float start = PaddingBefore(axis) + before + static_cast<float>(line) * (length + spacing);
        items[static_cast<size_t>(i)]->SetStretch(axis, start, length);
    }
}
