/*
 * Arranges children one after another along one axis, which the derived class chooses, and aligns
 * or stretches them across the other. Lengths come from Measure::Item, where a stretching child
 * counts only with its minimum. What remains after all lengths and gaps is shared among the
 * stretching children, or else moves the whole line according to the alignment.
 */
#include "platform/ui/LineLayout.h"
#include "platform/ui/ColumnLayout.h"
#include "platform/ui/Measure.h"
#include "platform/ui/RowLayout.h"

DESCRIBE(LineLayout, LayoutGroup)
END
DESCRIBE(RowLayout, LineLayout)
END
DESCRIBE(ColumnLayout, LineLayout)
END

float LineLayout::PreferredLength(Axis axis) {
    auto items = Items();
    float length = 0;
    for (RectTransform* item : items)
        length = axis == Along() ? length + Measure::Item(*item, axis) : std::max(length, Measure::Item(*item, axis));
    if (axis == Along() && !items.empty())
        length += spacing * static_cast<float>(items.size() - 1);
    return length + PaddingAlong(axis);
}

void LineLayout::Arrange(Axis axis) {
    if (axis == Along())
        ArrangeAlong();
    else
        ArrangeAcross(axis);
}

void LineLayout::ArrangeAlong() {
    Axis axis = Along();
    auto items = Items();
    float inner = InnerLength(axis);
    float free = inner - spacing * static_cast<float>(items.empty() ? 0 : items.size() - 1);
    int stretching = 0;
    for (RectTransform* item : items) {
        // With an inner length of 300, spacing 10 and children of 50, 50 and 0, of which the last
        // stretches, 300 - 20 - 100 leaves 180 for it.
        free -= Measure::Item(*item, axis);
        stretching += Measure::Stretches(*item, axis);
    }
    // If the children are too long, nothing is shared, and the stretching ones keep their minimum.
    float stretchLength = stretching ? std::max(free, 0.0f) / static_cast<float>(stretching) : 0;
    // Alignment counts from the bottom but a column is filled from the top, so it is reversed
    // here.
    float align = axis == Axis::X ? AlignmentAlong(axis) : 1 - AlignmentAlong(axis);
    float position = stretching ? 0 : free * align; // from the left or the top
    for (RectTransform* item : items) {
        float length = Measure::Item(*item, axis) + (Measure::Stretches(*item, axis) ? stretchLength : 0);
        // Converts the distance from the top to one from the bottom: in a height of 300, a child
        // of 50 at position 0 starts at 250.
        float start = axis == Axis::X ? position : inner - position - length;
        item->SetStretch(axis, PaddingBefore(axis) + start, length);
        position += length + spacing;
    }
}

void LineLayout::ArrangeAcross(Axis axis) {
    float inner = InnerLength(axis);
    for (RectTransform* item : Items()) {
        if (!Measure::Stretches(*item, axis)) {
            float length = Measure::Item(*item, axis);
            item->SetStretch(axis, PaddingBefore(axis) + (inner - length) * AlignmentAlong(axis), length);
        } else if (PaddingAlong(axis) != 0) {
            item->SetStretch(axis, PaddingBefore(axis), inner);
        }
    }
}
