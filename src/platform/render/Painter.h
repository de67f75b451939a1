#pragma once
#include "platform/maths/Maths.h"

class Texture;
class Material;

// Four bytes as the card reads them. Not premultiplied: the painter does that.
struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    constexpr Color32() = default;
    constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a) : r(r), g(g), b(b), a(a) {}
    constexpr Color32(const Color& c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr bool operator==(const Color32&) const = default;

    static constexpr uint8_t Byte(float x) { return static_cast<uint8_t>(Clamp01(x) * 255 + 0.5f); }
};

struct PaintVertex {
    Vec2 position;    // pixels of the picture, from its lower left
    Vec2 coordinates; // 0..1 of the texture, y from its lowest row
    Color32 color;
    Vec2 second; // for materials: the place inside the element, 0..1
};

struct PaintStyle {
    Texture* texture = nullptr;         // none: white
    const Material* material = nullptr; // none: the plain one
};

// Draws flat triangles over the finished picture, in the order in which they come. Neighbours that fit together are one
// draw, whatever their textures. What lies wholly under a plain colour isn't drawn.
class Painter {
public:
    static Painter& Instance();

    Size GetSize() const { return size; }

    // Indices count within these vertices. Nothing is kept: callers may reuse both lists at once.
    void Paint(const PaintStyle& style, std::span<const PaintVertex> vertices, std::span<const uint32_t> indices);

    // Only what lies inside is drawn, and inside all clips around it.
    void PushClip(Rect pixels);
    void PopClip();

    // What is painted between Begin and End is a shape (where its opacity is above a half), and hides what comes
    // outside it until PopMask. With `shows` it is painted as well.
    void BeginMask(bool shows);
    void EndMask();
    void PopMask();

    // Called by the renderer around each picture.
    void Begin(Size targetSize);
    std::span<const Rect> Changes(); // where it looks different from the one before
    void End();                      // nothing more comes
    void Draw(const Rect& part);     // over what stands there

private:
    enum class Step : uint8_t { Draw, BeginMask, EndMask, PopMask };
    struct Batch;
    struct Work;
    Painter();
    ~Painter();
    Batch& AddStep(Step step, bool shows = true);
    bool CoversAll(const PaintStyle& style, std::span<const PaintVertex> vertices) const;
    void DropPainted();
    void DrawBatches();
    bool SetScissor(const Rect& clip) const;
    void Draw(const Batch& batch, bool isShape);
    void StencilShape(size_t mask, int depth, bool begins);
    std::unique_ptr<Work> work;
    Size size;
    Rect drawnPart; // the part that is drawn now
    int masks = 0;  // around what is painted now
    std::vector<size_t> openMasks;
};
