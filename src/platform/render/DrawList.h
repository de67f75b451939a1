#pragma once
#include "platform/maths/Maths.h"
#include "platform/render/Painter.h"

class Camera;
class Material;
class Mesh;
class ValueBlock;

// How one volume differs from its neighbours of the same mesh.
struct VolumeLook {
    Color32 tint{0, 0, 0, 0}; // mixed over its colours by its opacity
    uint8_t flash = 0;        // towards chalk
    uint8_t dissolved = 0;
    float sunk = 0;           // into the floor, in units
    Color32 line{0, 0, 0, 0}; // the wider outline of a state
    bool isFigure = false;    // figures stand in front of the outlines of states, the room behind them
    bool isRaised = true;     // a little, so that the line under its feet shows
    bool castsShadow = true, receivesShadow = true;
};

// Sparks, bands and shines: flat quads that are drawn after all volumes, the far ones first.
struct SoftVertex {
    Vec3 position;
    Vec2 coordinates; // -1..1 over the quad
    Color32 color;    // premultiplied; opacity 0 adds light
    uint32_t look;    // SoftLook
};
ENUM(SoftLook, uint8_t, Flat, Disc, Picture)

struct CameraView {
    Vec3 eye, right, up, forward;
    Mat4 toClip;
    LayerMask sees;
    std::array<Vec4, 5> planes; // what lies behind one of them is not seen
    bool culls = true;

    bool Sees(const Vec3& center, float radius) const;
    // Poses may stretch a mesh to `reach` times its size at rest.
    bool Sees(const Mesh& mesh, const Mat4& toWorld, float reach = 1) const;
};

// What one camera sees, gathered so that like things are drawn together. Nothing is allocated once it is warm.
class DrawList {
public:
    void Begin(const CameraView& newView);
    const CameraView& View() const { return view; }

    // Bones are complete: from the mesh at rest to the world. A stiff mesh has one.
    std::span<Mat4> AddVolume(const Mesh& mesh, size_t bones, const VolumeLook& look,
                              const Material* material = nullptr, const ValueBlock* values = nullptr);
    // Four corners for each quad, going round. Without a material they are plain colour.
    std::span<SoftVertex> AddQuads(size_t count, const Vec3& center, const Material* material = nullptr,
                                   const ValueBlock* values = nullptr);

    // A shine that lies over everything.
    void AddGlow(const Vec3& center, float width, const Color& color, float strength);
    void AddCandleGlow(const Vec3& flame, const Color& color) { AddGlow(flame, 4.6f, color, 0.5f); }

    struct Volume {
        const Mesh* mesh;
        const Material* material; // null: the figures' own shader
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
