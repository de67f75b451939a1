#include "platform/ui/drawing/AtlasPacker.h"
#include "platform/core/Errors.h"
#include <numeric>

int AtlasPacker::Add(Bitmap bitmap) {
    Require(bitmap.width + gap * 2 <= side && bitmap.height + gap * 2 <= side, "A drawing fits on its sheet");
    bitmaps.push_back(std::move(bitmap));
    return static_cast<int>(bitmaps.size()) - 1;
}

// Row after row, the highest first.
void AtlasPacker::Pack() {
    std::vector<size_t> order(bitmaps.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [&](size_t i) { return bitmaps[i].height; });
    placements.resize(bitmaps.size());
    int x = gap, y = gap, row = 0;
    for (size_t i : order) {
        const Bitmap& bitmap = bitmaps[i];
        if (x + bitmap.width + gap > side) {
            x = gap;
            y += row + gap;
            row = 0;
        }
        if (atlases.empty() || y + bitmap.height + gap > side) {
            atlases.emplace_back(side, side);
            x = y = gap;
            row = 0;
        }
        Copy(bitmap, atlases.back(), x, y);
        placements[i] = {static_cast<int>(atlases.size()) - 1,
                         {static_cast<float>(x), static_cast<float>(y), static_cast<float>(bitmap.width),
                          static_cast<float>(bitmap.height)}};
        x += bitmap.width + gap;
        row = std::max(row, bitmap.height);
    }
}

// Its outermost pixels go on into the gap: what is cut off straight stays so when the sheet is seen from afar.
void AtlasPacker::Copy(const Bitmap& from, Bitmap& atlas, int left, int low) {
    constexpr int reach = gap / 2;
    for (int y = -reach; y < from.height + reach; y++)
        for (int x = -reach; x < from.width + reach; x++) {
            int fromX = std::clamp(x, 0, from.width - 1), fromY = std::clamp(y, 0, from.height - 1);
            std::copy_n(&from.pixels[static_cast<size_t>(fromY * from.width + fromX) * 4], 4,
                        &atlas.pixels[static_cast<size_t>((low + y) * side + left + x) * 4]);
        }
}
