#pragma once
#include "platform/render/DrawList.h"
#include "platform/render/gl/MeshBuffers.h"
#include "platform/render/gl/Shaders.h"
#include "platform/render/gl/Vertices.h"

// Draws what a camera sees into the current target, like things together.
class WorldPainter {
public:
    struct Scene {
        Color background;
        Vec2 fog;                // start, end; equal: none
        std::string_view shader; // none: each its own
        float raise = 0.06f;     // how much higher than they stand figures are drawn
        float lineWidth = 0.055f;
        bool isPicture = false; // of a single figure: lit from the front, without a room
    };
    // Sends what is seen to the card, and draws what the sun sees: before the target is chosen, since a card that must
    // leave a picture and come back writes it down and reads it again.
    void Prepare(const DrawList& list, const Scene& scene);
    void Draw(const DrawList& list, const Scene& scene);
    // Materials that mean the figures' own shader are drawn with all others, whatever their values.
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
