#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class Mesh;

struct Bounds {
    DESCRIBED(Bounds)
    Vec3 low, high;
    Vec3 Center() const { return (low + high) * 0.5f; }
    Vec3 Extent() const { return (high - low) * 0.5f; }
};

// Up to four bones that move a vertex. The weights add up to 1.
struct BoneWeight {
    DESCRIBED(BoneWeight)
    std::array<uint8_t, 4> bones{};
    std::array<float, 4> weights{1, 0, 0, 0};
};

struct MeshPiece {
    const Mesh* mesh;
    Mat4 matrix;
};

ENUM(MeshShape, uint8_t, Quad, Box, Disc)

// A triangle mesh. Vertex attributes are as long as `positions`, or empty.
class Mesh : public Record {
    DESCRIBED(Mesh)

public:
    Mesh() = default;
    ~Mesh() override;

    static Mesh* Of(MeshShape shape); // one unit wide; shared
    static Mesh* Merge(std::span<const MeshPiece> pieces);

    std::vector<Vec3> positions;
    std::vector<Vec3> normals;
    std::vector<Color> colors; // alpha 1: emissive, 0: lit
    std::vector<Vec3> outline; // offset of each vertex for the outline; zero: no outline
    std::array<std::vector<Vec2>, 4> coordinates;
    std::vector<uint32_t> indices;
    std::vector<BoneWeight> weights;
    std::vector<Mat4> restPoses; // for each bone: from the mesh to the bone in its rest pose
    Bounds bounds;

    void ComputeBounds();
    void MarkChanged() { version++; } // call it after changing the lists, to upload them again

    // For the renderer.
    int Version() const { return version; }
    mutable int slot = -1;

private:
    int version = 1;
};
