#pragma once
#include "platform/render/Painter.h"

// All pieces painted in one frame.
class PaintList {
public:
    struct Corner {
        Vec2 position, coordinates, second;
        Color32 color;
        uint32_t texture; // index among the textures of its draw call
    };
    std::vector<Corner> corners;
    std::vector<uint32_t> indices;

    void Clear();
    // Registers the last `cornerCount` corners and `indexCount` indices as one piece. `masks`: hash of all masks before
    // it. `area`: in whole pixels.
    void AddPiece(const PaintStyle& style, const Rect& clip, uint64_t masks, const Rect& area, size_t cornerCount,
                  size_t indexCount);
    size_t PieceCount() const { return pieces.size(); }
    bool Reaches(size_t first, size_t count, const Rect& part) const; // true if any of these pieces is partly inside
    // Finds the areas that differ from the previous frame, in whole pixels.
    void FindChanges(const PaintList& before, std::vector<Rect>& changes) const;

private:
    struct Piece {
        uint64_t look, masks;
        Rect clip, area;
        uint32_t firstCorner, cornerCount, firstIndex, indexCount;
    };
    bool IsSame(const Piece& piece, const PaintList& other, const Piece& otherPiece) const;
    std::vector<Piece> pieces;
};
