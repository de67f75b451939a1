#pragma once
#include "platform/interface/drawing/Drawing.h"

// Puts drawings side by side onto a few large sheets, far enough apart for smaller copies of the sheet.
class SheetPacker {
public:
    struct Place {
        int sheet;
        Rect rect;
    };
    explicit SheetPacker(int side = 1024) : side(side) {}

    int Add(Drawing drawing); // its number
    void Pack();              // once, when all are known
    const Place& PlaceOf(int number) const { return places[static_cast<size_t>(number)]; }
    const std::vector<Drawing>& Sheets() const { return sheets; }

private:
    void Copy(const Drawing& from, Drawing& sheet, int x, int y);

    static constexpr int gap = 8;
    int side;
    std::vector<Drawing> drawings;
    std::vector<Place> places;
    std::vector<Drawing> sheets;
};
