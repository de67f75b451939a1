#pragma once
#include "platform/render/DrawList.h"
#include "platform/render/gl/MeshBuffers.h"
#include "platform/render/gl/Shaders.h"

// Draws what a camera sees into the current target, like things together.
class WorldPainter {
public:
    struct Scene {
        Color background;
        float vignette = 0;
        Vec2 fog;                // start, end; equal: none
        std::string_view shader; // none: each its own
        float raise = 0.06f;     // how much higher than they stand figures are drawn
        float lineWidth = 0.055f;
        bool isPicture = false; // of a single figure: lit from the front, without a room
    };
    void Draw(const DrawList& list, const Scene& scene);

private:
    struct Batch {
        const MeshBuffers* buffers;
        uint32_t first, count;
        bool isFigure, isBlended, isState, dissolves;
    };
    struct Later {
        float depth;
        uint32_t index;
        bool isSoft;
    };

    void Gather(const DrawList& list, const Scene& scene);
    void AddBatch(const DrawList& list, uint32_t key, float raise);
    void Append(const DrawList& list, uint32_t volume, float raise);
    void Send();
    void DrawVolumes(const DrawList& list, const Scene& scene, ShaderUse use, bool figures, float width);
    void SetUp(const Program& program, const DrawList& list, const Scene& scene) const;
    void DrawShadows(const DrawList& list, const Scene& scene);
    void DrawLater(const DrawList& list, const Scene& scene);

    std::vector<uint32_t> heads, next, touched, special;
    std::vector<Batch> batches;
    std::vector<std::array<uint32_t, 4>> looks;
    std::vector<std::array<Vec4, 3>> rows;
    std::vector<Later> later;
    std::vector<SoftVertex> sorted;
    Gl::Name boneTexture, lookTexture, softArray, shadowTexture, shadowFrame;
    int boneRows = 0, lookRows = 0;
    Gl::Stream softCorners{GL_ARRAY_BUFFER};
    Mat4 toShadow;
    bool hasShadows = false;
};
