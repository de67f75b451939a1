#pragma once
#include "platform/ui/drawing/Bitmap.h"

// Puts drawings side by side onto a few large sheets, far enough apart for smaller copies of the sheet.
class AtlasPacker {
public:
    struct Place {
        int sheet;
        Rect rect;
    };
    explicit AtlasPacker(int side = 1024) : side(side) {}

    int Add(Bitmap drawing); // its number
    void Pack();             // once, when all are known
    const Place& PlaceOf(int number) const { return places[static_cast<size_t>(number)]; }
    const std::vector<Bitmap>& Sheets() const { return sheets; }

private:
    void Copy(const Bitmap& from, Bitmap& sheet, int x, int y);

    static constexpr int gap = 8;
    int side;
    std::vector<Bitmap> drawings;
    std::vector<Place> places;
    std::vector<Bitmap> sheets;
};
