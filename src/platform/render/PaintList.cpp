/*
 * Records what was painted in a frame as pieces, and compares two frames to find the areas to draw
 * again. A piece refers to ranges in the shared lists of corners and indices and carries a hash of
 * its texture and material. FindChanges skips equal pieces at both ends, then passes the areas of
 * the rest to AddChange, which merges them into a few rectangles.
 */
#include "platform/render/PaintList.h"
#include "platform/render/gl/RenderHash.h"
#include <algorithm>

void PaintList::Clear() {
    corners.clear();
    indices.clear();
    pieces.clear();
}

void PaintList::AddPiece(const PaintStyle& style, const Rect& clip, uint64_t masks, const Rect& area,
                         size_t cornerCount, size_t indexCount) {
    RenderHash look;
    look.AddTexture(style.texture);
    if (style.material)
        look.AddShader(Shaders::Of(*style.material, ShaderUse::Paint), style.material, nullptr);
    // The corners and indices must already be in the lists, as the start is counted back from the
    // end: with 12 corners, of which 4 are new, the piece starts at 8.
    pieces.push_back({look.Sum(), masks, clip, area, static_cast<uint32_t>(corners.size() - cornerCount),
                      static_cast<uint32_t>(cornerCount), static_cast<uint32_t>(indices.size() - indexCount),
                      static_cast<uint32_t>(indexCount)});
}

bool PaintList::IsSame(const Piece& piece, const PaintList& other, const Piece& otherPiece) const {
    // Cheap comparisons come first; equal counts also keep the ranges below within both lists.
    if (piece.look != otherPiece.look || piece.clip != otherPiece.clip || piece.masks != otherPiece.masks ||
        piece.cornerCount != otherPiece.cornerCount || piece.indexCount != otherPiece.indexCount)
        return false;
    // The texture slot of a corner is left out, because it depends on how pieces were batched. The
    // texture itself is part of `look`.
    const Corner *own = &corners[piece.firstCorner], *others = &other.corners[otherPiece.firstCorner];
    // Indices count from the start of the whole list, so they are compared relative to the first
    // corner: 9 in a piece that starts at 8 equals 5 in one that starts at 4.
    const uint32_t *order = &indices[piece.firstIndex], *othersOrder = &other.indices[otherPiece.firstIndex];
    return std::equal(own, own + piece.cornerCount, others,
                      [](const Corner& a, const Corner& b) {
                          return a.position == b.position && a.coordinates == b.coordinates && a.second == b.second &&
                                 a.color == b.color;
                      }) &&
           std::equal(order, order + piece.indexCount, othersOrder,
                      [&](uint32_t a, uint32_t b) { return a - piece.firstCorner == b - otherPiece.firstCorner; });
}

bool PaintList::Reaches(size_t first, size_t count, const Rect& part) const {
    return std::ranges::any_of(std::span(pieces).subspan(first, count), [&](const Piece& piece) {
        return piece.area.x < part.Right() && piece.area.Right() > part.x && piece.area.y < part.Top() &&
               piece.area.Top() > part.y;
    });
}

static Rect BoundsOfBoth(const Rect& a, const Rect& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.Right(), b.Right()) - x, std::max(a.Top(), b.Top()) - y};
}

// Merges neighbouring areas. Their number is limited, because each one costs extra draw calls.
static void AddChange(std::vector<Rect>& changes, Rect area) {
    constexpr size_t maxChanges = 8;
    constexpr float wasteLimit = 0.25f; // largest unchanged part of a merged area
    auto size = [](const Rect& rect) { return rect.width * rect.height; };
    // The part of the merged rectangle that neither area accounts for. Two 10 x 10 squares with a
    // gap of 10 between them merge to 300 with 100 wasted, more than the limit of 75, so they stay
    // apart. It is negative if they overlap.
    auto wasteWith = [&](const Rect& one) { return size(BoundsOfBoth(one, area)) - size(one) - size(area); };
    if (size(area) <= 0)
        return;
    // A merged area has grown and may now suit another one, so the search repeats. With 8 areas in
    // the list a merge is forced, which keeps the list at 8 or fewer.
    while (!changes.empty()) {
        const auto nearest = std::ranges::min_element(changes, {}, wasteWith);
        const Rect merged = BoundsOfBoth(*nearest, area);
        if (changes.size() < maxChanges && wasteWith(*nearest) > wasteLimit * size(merged))
            break;
        area = merged;
        changes.erase(nearest);
    }
    changes.push_back(area);
}

void PaintList::FindChanges(const PaintList& before, std::vector<Rect>& changes) const {
    changes.clear();
    // An added or removed piece shifts all later ones, so pieces are compared from both ends.
    const size_t count = pieces.size(), countBefore = before.pieces.size(), shorter = std::min(count, countBefore);
    size_t begin = 0, end = 0;
    while (begin < shorter && IsSame(pieces[begin], before, before.pieces[begin]))
        begin++;
    // Stops before pieces already matched from the front, so none is matched twice. If A becomes
    // A, A, the second one still counts as added.
    while (end < shorter - begin && IsSame(pieces[count - 1 - end], before, before.pieces[countBefore - 1 - end]))
        end++;
    // If A, B, C becomes A, X, B, C, then `begin` is 1 and `end` is 2, and only the area of X is
    // added.
    for (size_t i = begin; i < std::max(count, countBefore) - end; i++) {
        if (count == countBefore && IsSame(pieces[i], before, before.pieces[i]))
            continue;
        if (i < count - end)
            AddChange(changes, pieces[i].area);
        // The old area counts too, since a piece that moved or vanished leaves a place to repaint.
        if (i < countBefore - end)
            AddChange(changes, before.pieces[i].area);
    }
}
