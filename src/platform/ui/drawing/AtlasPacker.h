#pragma once
#include "platform/ui/drawing/Bitmap.h"

// Puts bitmaps side by side into a few large atlases, far enough apart for mipmaps.
class AtlasPacker {
public:
    struct Placement {
        int atlas;
        Rect rect;
    };
    explicit AtlasPacker(int side) : side(side) {}

    int Add(Bitmap bitmap); // returns its index
    void Pack();            // once, after the last Add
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
