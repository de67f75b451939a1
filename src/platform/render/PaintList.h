#pragma once
#include "platform/render/Painter.h"

// All that is painted for one picture, piece by piece.
class PaintList {
public:
    struct Corner {
        Vec2 position, coordinates, second;
        Color32 color;
        uint32_t texture; // its place among those of the draw
    };
    std::vector<Corner> corners;
    std::vector<uint32_t> indices;

    void Clear();
    // The last so many corners and indices, and what they are drawn with. `masks`: the hash of those before it.
    void AddPiece(const PaintStyle& style, const Rect& clip, uint64_t masks, size_t cornerCount, size_t indexCount);
    // Where it looks different from the picture before, in whole pixels.
    void FindChanges(const PaintList& before, std::vector<Rect>& changes) const;

private:
    struct Piece {
        uint64_t look, masks;
        Rect clip;
        uint32_t firstCorner, cornerCount, firstIndex, indexCount;
    };
    bool IsSame(const Piece& piece, const PaintList& other, const Piece& otherPiece) const;
    Rect AreaOf(const Piece& piece) const;
    std::vector<Piece> pieces;
};
