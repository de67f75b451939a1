#pragma once
#include "platform/maths/Maths.h"
#include "platform/render/Painter.h"

class Material;
class Mesh;
class ValueBlock;

// Appearance of one mesh instance.
struct VolumeLook {
    Color32 tint{0, 0, 0, 0}; // blended over the colours by its alpha
    uint8_t flash = 0;        // how much the colours turn white, 0..255
    uint8_t dissolved = 0;
    float sunk = 0;           // depth below the floor, in units
    Vec2 lean;                // moves each point along x and z, in units per unit of height
    Color32 line{0, 0, 0, 0}; // wide outline that shows a state
    bool isFigure = false;    // drawn in front of the state outlines; the room is behind them
    bool isRaised = true;     // slightly above the floor, so that the outline at the feet is visible
    bool castsShadow = true, receivesShadow = true;
};

// Corner of a transparent quad: particles, ribbons, glows. They are drawn after all meshes, farthest first.
struct SoftVertex {
    Vec3 position;
    Vec2 coordinates; // on the quad, -1..1
    Color32 color;    // premultiplied; alpha 0: additive
    uint32_t look;    // SoftLook
};
ENUM(SoftLook, uint8_t, Flat, Disc, Picture)

struct CameraView {
    Vec3 eye, right, up, forward;
    Mat4 toClip;
    LayerMask sees;
    std::array<Vec4, 5> planes; // nothing behind one of them is visible
    bool culls = true;

    bool Sees(const Vec3& center, float radius) const;
    // `reach`: how much poses may enlarge the mesh
    bool Sees(const Mesh& mesh, const Mat4& toWorld, float reach = 1) const;
};

// Everything that one camera draws, collected for batching. Doesn't allocate once its lists have grown.
class DrawList {
public:
    void Begin(const CameraView& newView);
    const CameraView& View() const { return view; }

    // Returns the bone matrices to fill: from the mesh in its rest pose to world space. A mesh without bones has one.
    std::span<Mat4> AddVolume(const Mesh& mesh, size_t bones, const VolumeLook& look,
                              const Material* material = nullptr, const ValueBlock* values = nullptr);
    // Returns the corners to fill, four per quad, in circular order. Without a material they are plain colour.
    std::span<SoftVertex> AddQuads(size_t count, const Vec3& center, const Material* material = nullptr,
                                   const ValueBlock* values = nullptr);

    // A light effect that is drawn over everything else.
    void AddGlow(const Vec3& center, float width, const Color& color, float strength);
    void AddCandleGlow(const Vec3& flame, const Color& color) { AddGlow(flame, 4.6f, color, 0.5f); }

    struct Volume {
        const Mesh* mesh;
        const Material* material; // null: the default shader of figures
        const ValueBlock* values;
        uint32_t firstBone, bones;
        VolumeLook look;
    };
    struct Soft {
        const Material* material;
        const ValueBlock* values;
        uint32_t firstQuad, quads;
        float depth;
    };
    std::vector<Volume> volumes;
    std::vector<Mat4> bones;
    std::vector<Soft> softs;
    std::vector<SoftVertex> corners;
    std::vector<SoftVertex> glows;

private:
    CameraView view;
};
