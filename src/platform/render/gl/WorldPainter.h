#pragma once
#include "platform/render/DrawList.h"
#include "platform/render/gl/MeshBuffers.h"
#include "platform/render/gl/Shaders.h"
#include "platform/render/gl/Vertices.h"

// Draws a camera's DrawList into the current target, in batches.
class WorldPainter {
public:
    struct Scene {
        Color background;
        Vec2 fog;                // start and end distance; equal: none
        std::string_view shader; // empty: each material's own
        float raise = 0.06f;     // how much figures are raised above the floor
        float lineWidth = 0.055f;
        bool isPicture = false; // an icon of a figure: lit from the front, without a room
    };
    // Uploads everything and renders the shadow map. Call it before binding the target: switching targets in between is
    // slow on mobile graphics cards.
    void Prepare(const DrawList& list, const Scene& scene);
    void Draw(const DrawList& list, const Scene& scene);
    // True for materials that use the default shader of figures, and can therefore be batched.
    static bool IsPlain(const Material* material);

private:
    struct Batch {
        const MeshBuffers* buffers;
        uint32_t first, count;
        bool isFigure, isBlended, isState, dissolves;
    };
    struct Transparent {
        float depth;
        uint32_t index;
        bool isSoft;
    };

    void Gather(const DrawList& list, const Scene& scene);
    void AddBatch(const DrawList& list, uint32_t key, float raise);
    void Append(const DrawList& list, uint32_t volume, float raise);
    void Upload();
    void DrawVolumes(const DrawList& list, const Scene& scene, ShaderUse use, bool figures, float width);
    void SetUp(const Program& program, const DrawList& list, const Scene& scene) const;
    void MakeShadowMap();
    void DrawShadows(const DrawList& list, const Scene& scene);
    void SortTransparents(const DrawList& list);
    void DrawTransparents(const DrawList& list, const Scene& scene);
    void DrawWithOwnShader(const DrawList& list, const Scene& scene, const DrawList::Volume& volume);
    void DrawQuads(const DrawList& list, const Scene& scene, const DrawList::Soft& soft, size_t first, size_t count);

    std::vector<uint32_t> firstVolumes, nextVolumes, usedKeys, ownShaderVolumes;
    std::vector<Batch> batches;
    std::vector<std::array<uint32_t, 4>> looks;
    std::vector<std::array<Vec4, 3>> rows;
    std::vector<Transparent> transparents;
    std::vector<SoftVertex> sortedQuads;
    Gl::Name boneTexture, lookTexture, shadowTexture, shadowFrame;
    int boneRows = 0, lookRows = 0;
    Vertices quadVertices{sizeof(SoftVertex),
                          {{VertexPart::Float, 3, offsetof(SoftVertex, position)},
                           {VertexPart::Float, 2, offsetof(SoftVertex, coordinates)},
                           {VertexPart::Unorm8, 4, offsetof(SoftVertex, color)},
                           {VertexPart::Uint32, 1, offsetof(SoftVertex, look)}}};
    Mat4 toShadow;
    bool hasShadows = false;
};
