/*
 * Gathers painted triangles into few draw calls, finds what differs from the previous frame and
 * draws it through clips and stencil masks. Begin starts a frame, then Paint, the clips and the
 * masks fill the lists. Changes compares them with the last frame, End uploads them, and Draw
 * replays the batches inside one rectangle, so it can run once for each changed area. Mask steps
 * are stored as batches between the draw calls, which keeps them in painting order.
 */
#include "platform/render/Painter.h"
#include "platform/render/PaintList.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/render/gl/RenderHash.h"
#include "platform/render/gl/Vertices.h"

namespace {
constexpr size_t texturesAtOnce = 8;
// One past the last slot; marks corners that have no texture.
constexpr uint32_t noTexture = texturesAtOnce;
using Corner = PaintList::Corner;
} // namespace

// One draw call, or the start or end of a mask.
struct Painter::Batch {
    Step step = Step::Draw;
    bool shows = true; // for a mask: its shape is drawn too
    const Material* material = nullptr;
    Rect clip;
    size_t first = 0, count = 0; // indices
    // The range of pieces lets Draw skip a batch that doesn't touch the part being drawn.
    size_t firstPiece = 0, pieces = 0;
    float pixels = 0; // sum of the areas of all pieces
    size_t textures = 0;
    std::array<Texture*, texturesAtOnce> used{};

    size_t SlotOf(const Texture* texture) const { // `textures` if it isn't used yet
        const auto end = used.begin() + static_cast<ptrdiff_t>(textures);
        return static_cast<size_t>(std::find(used.begin(), end, texture) - used.begin());
    }
};

struct Painter::Work {
    PaintList list, lastList; // of this frame and the previous one
    RenderHash masks;         // hash of all masks so far
    std::vector<Rect> changes;
    std::vector<Batch> batches;
    // A stack: the last clip applies, and the first is the whole target.
    std::vector<Rect> clips;
    Vertices vertices{sizeof(Corner),
                      {{VertexPart::Float, 2, offsetof(Corner, position)},
                       {VertexPart::Float, 2, offsetof(Corner, coordinates)},
                       {VertexPart::Unorm8, 4, offsetof(Corner, color)},
                       {VertexPart::Float, 2, offsetof(Corner, second)},
                       {VertexPart::Uint32, 1, offsetof(Corner, texture)}}};
    Gl::Stream order{GL_ELEMENT_ARRAY_BUFFER};
};

Painter::Painter() : work(std::make_unique<Work>()) {}
Painter::~Painter() = default;

Painter& Painter::Instance() {
    // Never deleted, so its destructor doesn't run when the program exits.
    static auto& painter = *new Painter;
    return painter;
}

void Painter::Begin(Size targetSize) {
    size = targetSize;
    masks = 0;
    work->masks = {};
    // The finished frame becomes lastList for Changes. The list cleared next is the older one,
    // whose memory is used again.
    std::swap(work->list, work->lastList);
    DropPainted();
    work->clips.assign(1, {0, 0, static_cast<float>(size.width), static_cast<float>(size.height)});
}

// Also called in the middle of a frame by Paint, so it leaves the clips and the mask hash alone.
void Painter::DropPainted() {
    work->list.Clear();
    work->batches.clear();
}

void Painter::PushClip(Rect pixels) {
    const Rect& outer = work->clips.back();
    float x = std::max(pixels.x, outer.x), y = std::max(pixels.y, outer.y);
    // A clip can only shrink the outer one: 80 to 120 inside 0 to 100 becomes 80 to 100. Without
    // overlap the size is 0, and Paint then skips what is painted.
    work->clips.push_back({x, y, std::max(0.0f, std::min(pixels.Right(), outer.Right()) - x),
                           std::max(0.0f, std::min(pixels.Top(), outer.Top()) - y)});
}

void Painter::PopClip() {
    // The clip of the whole target must stay, because Paint reads the last one without checking.
    Require(work->clips.size() > 1, "Each PopClip needs a PushClip");
    work->clips.pop_back();
}

// The result points into the batch list and may become invalid when the next step is added.
Painter::Batch& Painter::AddStep(Step step, bool shows) {
    Batch& batch = work->batches.emplace_back();
    batch.step = step;
    batch.shows = shows;
    if (step != Step::Draw) {
        // Later pieces store this hash, so they count as changed when the mask steps before them
        // differ.
        work->masks.Add(step);
        work->masks.Add(shows);
    }
    return batch;
}

// The order is BeginMask, the shape, EndMask, the content, PopMask. EndMask leaves the count
// alone, as the mask stays open for its content.
void Painter::BeginMask(bool shows) {
    AddStep(Step::BeginMask, shows);
    masks++;
}
void Painter::EndMask() { AddStep(Step::EndMask); }
void Painter::PopMask() {
    AddStep(Step::PopMask);
    masks--;
}

// True for an opaque, axis-aligned rectangle of one colour that covers the whole target.
bool Painter::CoversAll(const PaintStyle& style, std::span<const PaintVertex> vertices) const {
    // A texture or material may let something show through. Inside an open mask, dropping the
    // batches would also remove the BeginMask that its PopMask needs.
    if (style.texture || style.material || masks > 0 || vertices.size() != 4)
        return false;
    // Expects the corners in the order low left, top left, top right, low right. Another order
    // just misses this shortcut.
    const Vec2 low = vertices[0].position, high = vertices[2].position;
    const Rect& clip = work->clips.back();
    const auto width = static_cast<float>(size.width), height = static_cast<float>(size.height);
    auto isDense = [](const PaintVertex& vertex) { return vertex.color.a == 255; };
    return std::max(low.x, clip.x) <= 0.5f && std::max(low.y, clip.y) <= 0.5f &&
           std::min(high.x, clip.Right()) >= width - 0.5f && std::min(high.y, clip.Top()) >= height - 0.5f &&
           vertices[1].position == Vec2{low.x, high.y} && vertices[3].position == Vec2{high.x, low.y} &&
           std::ranges::all_of(vertices, isDense);
}

// The visible part, in whole pixels.
static Rect AreaOf(std::span<const PaintVertex> vertices, const Rect& clip) {
    // Starts as an inverted box that the first vertex replaces.
    Vec2 low{clip.Right(), clip.Top()}, high{clip.x, clip.y};
    for (const PaintVertex& vertex : vertices) {
        low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
        high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
    }
    // Rounds outwards, so partly covered pixels count: 3.2 to 7.5 becomes 3 to 8.
    low = {std::floor(std::max(low.x, clip.x)), std::floor(std::max(low.y, clip.y))};
    high = {std::ceil(std::min(high.x, clip.Right())), std::ceil(std::min(high.y, clip.Top()))};
    return {low.x, low.y, std::max(high.x - low.x, 0.0f), std::max(high.y - low.y, 0.0f)};
}

// True if the piece can be part of the last draw call. Software drivers read all textures of a draw call for each of
// its pixels, so this must not add many reads.
bool Painter::JoinsLast(const PaintStyle& style, const Rect& clip, float pixels) const {
    constexpr float mostAddedReads = 0.2f; // per pixel of the target
    if (work->batches.empty())
        return false;
    const Batch& last = work->batches.back();
    if (last.step != Step::Draw || last.material != style.material || last.clip != clip)
        return false;
    // SlotOf returns the number of used textures for one that isn't among them.
    const bool isNew = style.texture && last.SlotOf(style.texture) == last.textures;
    const size_t textures = last.textures + (isNew ? 1 : 0), others = textures - (style.texture ? 1 : 0);
    // A new texture is also read for the pixels already in the batch, and the new pixels read all
    // the other textures. On a target of 1000 x 1000 the limit is 200000: a piece of 50000 pixels
    // with a new texture can join a batch of 100000 with one texture, as that adds 150000.
    const float addedReads = (isNew ? last.pixels : 0) + pixels * static_cast<float>(others);
    return textures <= texturesAtOnce && addedReads <= mostAddedReads * static_cast<float>(size.width * size.height);
}

void Painter::Paint(const PaintStyle& style, std::span<const PaintVertex> vertices, std::span<const uint32_t> indices) {
    std::vector<Corner>& corners = work->list.corners;
    std::vector<uint32_t>& allIndices = work->list.indices;
    std::vector<Batch>& batches = work->batches;
    const Rect& clip = work->clips.back();
    auto isClear = [](const PaintVertex& vertex) { return vertex.color.a == 0; };
    if (indices.empty() || clip.width <= 0 || clip.height <= 0 || std::ranges::all_of(vertices, isClear))
        return;
    // What lies below can't be seen, so it is dropped before this piece is added. The references
    // above stay valid, because the lists are emptied and not replaced.
    if (indices.size() == 6 && CoversAll(style, vertices))
        DropPainted();
    const Rect area = AreaOf(vertices, clip);
    const float pixels = area.width * area.height;
    if (pixels <= 0)
        return;
    // Pieces join only the last batch, never an earlier one, which would change what is painted on
    // top.
    if (!JoinsLast(style, clip, pixels)) {
        Batch& begun = AddStep(Step::Draw);
        begun.material = style.material;
        begun.clip = clip;
        begun.first = allIndices.size();
        begun.firstPiece = work->list.PieceCount();
    }
    Batch& batch = batches.back();
    uint32_t slot = noTexture;
    if (style.texture) {
        // For a new texture this is the next free slot; JoinsLast has made sure that there is room
        // in a batch that goes on.
        slot = static_cast<uint32_t>(batch.SlotOf(style.texture));
        if (slot == batch.textures)
            batch.used[batch.textures++] = style.texture;
    }
    auto first = static_cast<uint32_t>(corners.size());
    for (const PaintVertex& vertex : vertices)
        corners.push_back({vertex.position, vertex.coordinates, vertex.second, vertex.color, slot});
    // Indices arrive relative to this call's vertices: with 12 corners already in the list, 2
    // becomes 14.
    for (uint32_t index : indices)
        allIndices.push_back(first + index);
    batch.count = allIndices.size() - batch.first;
    batch.pieces++;
    batch.pixels += pixels;
    // Must follow the corners and indices, since AddPiece counts back from the end of both lists.
    work->list.AddPiece(style, clip, work->masks.Sum(), area, vertices.size(), indices.size());
}

// Call it after the frame's last Paint and before the next Begin, which swaps the lists. The next
// call overwrites the result.
std::span<const Rect> Painter::Changes() {
    work->list.FindChanges(work->lastList, work->changes);
    return work->changes;
}

// Uploads once, so that Draw can run for several parts without sending the data again.
void Painter::End() {
    if (!Gl::IsReady())
        return;
    const PaintList& list = work->list;
    work->vertices.Fill(list.corners.data(), list.corners.size() * sizeof(Corner));
    work->order.Fill(list.indices.data(), list.indices.size() * sizeof(uint32_t));
    // A vertex array records its index buffer, so none is left bound for other code to alter.
    glBindVertexArray(0);
}

void Painter::Draw(const Rect& part) {
    if (!Gl::IsReady())
        return;
    // SetScissor and the test in Draw(batch) both read this, so it is set before any batch is
    // drawn.
    drawnPart = part;
    work->vertices.Bind();
    // The order of painting alone decides what is on top.
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_SCISSOR_TEST);
    DrawBatches();
    // A later glClear would obey the scissor and the write masks, so they are reset here.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glColorMask(true, true, true, true);
    glStencilMask(255);
    glBindVertexArray(0);
}

// False if the clip is outside the area that is being drawn.
bool Painter::SetScissor(const Rect& clip) const {
    // The width is rounded apart from the position: a clip at 10.4 with width 5.2 covers 10 to 16.
    const float left = std::max(std::floor(clip.x), drawnPart.x), low = std::max(std::floor(clip.y), drawnPart.y);
    const float right = std::min(std::floor(clip.x) + std::ceil(clip.width), drawnPart.Right());
    const float top = std::min(std::floor(clip.y) + std::ceil(clip.height), drawnPart.Top());
    // Returning here also keeps negative sizes from glScissor, which rejects them.
    if (left >= right || low >= top)
        return false;
    glScissor(static_cast<GLint>(left), static_cast<GLint>(low), static_cast<GLsizei>(right - left),
              static_cast<GLsizei>(top - low));
    return true;
}

void Painter::Draw(const Batch& batch, bool isShape) {
    if (!work->list.Reaches(batch.firstPiece, batch.pieces, drawnPart) || !SetScissor(batch.clip))
        return;
    static const uint64_t shapeOnly = ShaderKeywords::BitOf("SHAPE");
    constexpr int names[] = {Hash("v_texture0"), Hash("v_texture1"), Hash("v_texture2"), Hash("v_texture3"),
                             Hash("v_texture4"), Hash("v_texture5"), Hash("v_texture6"), Hash("v_texture7")};
    // Without a material the plain shader is used, in its SHAPE variant when only the stencil is
    // written.
    const Program& program = batch.material ? Shaders::Of(*batch.material, ShaderUse::Paint)
                                            : Shaders::Find("Plain", isShape ? shapeOnly : 0, ShaderUse::Paint);
    program.Use();
    program.SetAll(batch.material, nullptr);
    program.Set(Hash("v_size"), ToShaderValue(Vec2{static_cast<float>(size.width), static_cast<float>(size.height)}));
    for (size_t i = 0; i < texturesAtOnce; i++) // without a texture, reading an unused slot costs little
        program.Set(names[i], ToShaderValue(batch.used[i]));
    program.Blend();
    // The offset is in bytes and an index takes 4, so a batch that starts at index 6 begins at
    // byte 24.
    Gl::DrawTriangles(batch.count, batch.first * 4);
}

// Each mask increments the stencil inside its shape, and decrements it at its end. Where the stencil equals the number
// of open masks, the content is visible.
void Painter::StencilShape(size_t mask, int depth, bool begins) {
    glEnable(GL_STENCIL_TEST);
    // The shape goes to the stencil only; its colours are drawn by DrawBatches if the mask shows
    // it.
    glColorMask(false, false, false, false);
    // Once a pixel is changed it no longer equals `depth`, so overlapping triangles of a shape
    // count once. The first mask needs a stencil of 0 to begin with.
    glStencilFunc(GL_EQUAL, depth, 255);
    glStencilOp(GL_KEEP, GL_KEEP, begins ? GL_INCR : GL_DECR);
    // The shape is the run of draw steps right after its BeginMask; the next other step ends it.
    for (size_t i = mask + 1; i < work->batches.size() && work->batches[i].step == Step::Draw; i++)
        Draw(work->batches[i], true);
    glColorMask(true, true, true, true);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Painter::DrawBatches() {
    // Holds the batch index of each open mask, the innermost last, so PopMask can find the shape
    // again.
    openMasks.clear();
    bool isShape = false;
    for (size_t i = 0; i < work->batches.size(); i++) {
        const Batch& batch = work->batches[i];
        int depth = static_cast<int>(openMasks.size());
        switch (batch.step) {
        case Step::Draw:
            // While a shape is being listed, the stencil still tests for the outer masks, so a
            // visible shape is clipped by them but not by itself.
            if (!isShape || work->batches[openMasks.back()].shows)
                Draw(batch, false);
            break;
        case Step::BeginMask:
            openMasks.push_back(i);
            isShape = true;
            break;
        case Step::EndMask:
            // The new mask is already counted in `depth`, so its shape raises pixels from depth -
            // 1. For a first mask that is 0 to 1, and the content is then drawn where the stencil
            // is 1.
            StencilShape(openMasks.back(), depth - 1, true);
            glStencilFunc(GL_EQUAL, depth, 255);
            isShape = false;
            break;
        case Step::PopMask:
            // Draws the same shape again to lower its pixels, which brings back the stencil of the
            // outer mask before the test returns to depth - 1.
            StencilShape(openMasks.back(), depth, false);
            openMasks.pop_back();
            glStencilFunc(GL_EQUAL, depth - 1, 255);
            if (openMasks.empty())
                glDisable(GL_STENCIL_TEST);
            break;
        }
    }
}
