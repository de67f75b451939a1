#pragma once
#include "platform/maths/Maths.h"

class Texture;
class Material;

// 8 bits per channel, not premultiplied.
struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    constexpr Color32() = default;
    constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a) : r(r), g(g), b(b), a(a) {}
    constexpr Color32(const Color& c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr bool operator==(const Color32&) const = default;

    static constexpr uint8_t Byte(float x) { return static_cast<uint8_t>(Clamp01(x) * 255 + 0.5f); }
};

struct PaintVertex {
    Vec2 position;    // pixels of the target, from the lower left
    Vec2 coordinates; // in the texture, 0..1, from the lower left
    Color32 color;
    Vec2 second; // position inside the element, 0..1, for materials
};

struct PaintStyle {
    Texture* texture = nullptr;         // null: white
    const Material* material = nullptr; // null: the default one
};

// Draws 2D triangles over the rendered image, in the order of the calls. Consecutive ones with the same state are one
// draw call, and small ones even if their textures differ. Everything below a full-screen opaque colour is skipped.
class Painter {
public:
    static Painter& Instance();

    // Indices refer to these vertices. Both lists are copied.
    void Paint(const PaintStyle& style, std::span<const PaintVertex> vertices, std::span<const uint32_t> indices);

    // Limits drawing to this rectangle and all outer clips.
    void PushClip(Rect pixels);
    void PopClip();

    // What is painted between BeginMask and EndMask defines a shape by the alpha of its textures (above 0.5). Until
    // PopMask, everything outside it is hidden. With `shows` the shape itself is drawn too.
    void BeginMask(bool shows);
    void EndMask();
    void PopMask();

    // Called by the renderer in each frame, in this order.
    void Begin(Size targetSize);
    std::span<const Rect> Changes(); // areas that differ from the previous frame
    void End();                      // uploads everything
    void Draw(const Rect& part);     // redraws this area of the current target

private:
    enum class Step : uint8_t { Draw, BeginMask, EndMask, PopMask };
    struct Batch;
    struct Work;
    Painter();
    ~Painter();
    Batch& AddStep(Step step, bool shows = true);
    bool JoinsLast(const PaintStyle& style, const Rect& clip, float pixels) const;
    bool CoversAll(const PaintStyle& style, std::span<const PaintVertex> vertices) const;
    void DropPainted();
    void DrawBatches();
    bool SetScissor(const Rect& clip) const;
    void Draw(const Batch& batch, bool isShape);
    void StencilShape(size_t mask, int depth, bool begins);
    std::unique_ptr<Work> work;
    Size size;
    Rect drawnPart; // area of the current Draw
    int masks = 0;  // currently open ones
    std::vector<size_t> openMasks;
};
