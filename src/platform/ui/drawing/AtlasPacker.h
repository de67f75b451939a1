#pragma once
#include "platform/ui/drawing/Bitmap.h"

// Puts drawings side by side onto a few large sheets, far enough apart for smaller copies of the sheet.
class AtlasPacker {
public:
    struct Placement {
        int atlas;
        Rect rect;
    };
    explicit AtlasPacker(int side = 1024) : side(side) {}

    int Add(Bitmap bitmap); // its number
    void Pack();            // once, when all are known
    const Placement& PlacementOf(int index) const { return placements[static_cast<size_t>(index)]; }
    const std::vector<Bitmap>& Atlases() const { return atlases; }

private:
    void Copy(const Bitmap& from, Bitmap& atlas, int x, int y);

    static constexpr int gap = 8;
    int side;
    std::vector<Bitmap> bitmaps;
    std::vector<Placement> placements;
    std::vector<Bitmap> atlases;
};
