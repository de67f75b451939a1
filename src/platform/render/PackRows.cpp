/*
 * Places images in rows from the highest to the lowest, opening a new row or atlas when one is
 * full. It sorts indices, not images, so slot i still belongs to image i.
 */
#include "platform/render/PackRows.h"
#include "platform/core/Errors.h"
#include <numeric>

std::vector<AtlasSlot> PackRows(std::span<const Size> images, int side, int gap) {
    std::vector<size_t> order(images.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [&](size_t i) { return images[i].height; });
    std::vector<AtlasSlot> slots(images.size());
    AtlasSlot next{0, gap, gap};
    int rowHeight = 0;
    for (size_t i : order) {
        const Size& image = images[i];
        // Ensures that an image fits into an empty atlas, so one change of row and atlas below is
        // enough.
        Require(image.width + gap * 2 <= side && image.height + gap * 2 <= side, "An image is larger than its atlas");
        // With side 64 and gap 2, a second image 30 wide would start at x 34 and need 34 + 30 + 2
        // = 66, so it begins a new row.
        if (next.x + image.width + gap > side) {
            next.x = gap;
            next.y += rowHeight + gap;
            rowHeight = 0;
        }
        if (next.y + image.height + gap > side) {
            next = {next.atlas + 1, gap, gap};
            rowHeight = 0;
        }
        slots[i] = next;
        next.x += image.width + gap;
        rowHeight = std::max(rowHeight, image.height);
    }
    return slots;
}
