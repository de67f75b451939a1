#include "platform/ui/drawing/AtlasPacker.h"
#include "platform/core/Errors.h"
#include <numeric>

int AtlasPacker::Add(Bitmap drawing) {
    Require(drawing.width + gap * 2 <= side && drawing.height + gap * 2 <= side, "A drawing fits on its sheet");
    drawings.push_back(std::move(drawing));
    return static_cast<int>(drawings.size()) - 1;
}

// Row after row, the highest first.
void AtlasPacker::Pack() {
    std::vector<size_t> order(drawings.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [&](size_t i) { return drawings[i].height; });
    places.resize(drawings.size());
    int x = gap, y = gap, row = 0;
    for (size_t i : order) {
        const Bitmap& drawing = drawings[i];
        if (x + drawing.width + gap > side) {
            x = gap;
            y += row + gap;
            row = 0;
        }
        if (sheets.empty() || y + drawing.height + gap > side) {
            sheets.emplace_back(side, side);
            x = y = gap;
            row = 0;
        }
        Copy(drawing, sheets.back(), x, y);
        places[i] = {static_cast<int>(sheets.size()) - 1,
                     {static_cast<float>(x), static_cast<float>(y), static_cast<float>(drawing.width),
                      static_cast<float>(drawing.height)}};
        x += drawing.width + gap;
        row = std::max(row, drawing.height);
    }
}

// Its outermost pixels go on into the gap: what is cut off straight stays so when the sheet is seen from afar.
void AtlasPacker::Copy(const Bitmap& from, Bitmap& sheet, int left, int low) {
    constexpr int reach = gap / 2;
    for (int y = -reach; y < from.height + reach; y++)
        for (int x = -reach; x < from.width + reach; x++) {
            int fromX = std::clamp(x, 0, from.width - 1), fromY = std::clamp(y, 0, from.height - 1);
            std::copy_n(&from.pixels[static_cast<size_t>(fromY * from.width + fromX) * 4], 4,
                        &sheet.pixels[static_cast<size_t>((low + y) * side + left + x) * 4]);
        }
}
