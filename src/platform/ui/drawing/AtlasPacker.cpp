/*
 * Gathers bitmaps with Add; Pack then asks PackRows for their slots, copies the pixels and stores
 * the placements. Bitmaps and placements share their order, so an index from Add also finds the
 * placement.
 */
#include "platform/ui/drawing/AtlasPacker.h"
#include "platform/render/PackRows.h"

int AtlasPacker::Add(Bitmap bitmap) {
    bitmaps.push_back(std::move(bitmap));
    return static_cast<int>(bitmaps.size()) - 1;
}

void AtlasPacker::Pack() {
    std::vector<Size> sizes;
    for (const Bitmap& bitmap : bitmaps)
        sizes.push_back({bitmap.width, bitmap.height});
    const std::vector<AtlasSlot> slots = PackRows(sizes, side, gap);
    for (size_t i = 0; i < bitmaps.size(); i++) {
        const auto [atlas, x, y] = slots[i];
        // Creates atlases up to the slot's number, because slots refer to them by index.
        while (atlas >= static_cast<int>(atlases.size()))
            atlases.emplace_back(side, side);
        Copy(bitmaps[i], atlases[static_cast<size_t>(atlas)], x, y);
        placements.push_back({atlas,
                              {static_cast<float>(x), static_cast<float>(y), static_cast<float>(bitmaps[i].width),
                               static_cast<float>(bitmaps[i].height)}});
    }
}

// Repeats the outermost pixels into the gap, so that straight edges stay sharp in mipmaps.
void AtlasPacker::Copy(const Bitmap& from, Bitmap& atlas, int left, int low) {
    // With a gap of 8, a bitmap spreads 4 pixels beyond each side, so neighbours fill the gap
    // without overwriting each other.
    constexpr int reach = gap / 2;
    for (int y = -reach; y < from.height + reach; y++)
        for (int x = -reach; x < from.width + reach; x++) {
            // Positions outside the bitmap read its nearest edge pixel: x = -4 takes column 0.
            int fromX = std::clamp(x, 0, from.width - 1), fromY = std::clamp(y, 0, from.height - 1);
            std::copy_n(&from.pixels[static_cast<size_t>(fromY * from.width + fromX) * 4], 4,
                        &atlas.pixels[static_cast<size_t>((low + y) * side + left + x) * 4]);
        }
}
