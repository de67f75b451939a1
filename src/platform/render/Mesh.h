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

// Up to four bones that move a point; the weights add up to 1.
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

// Triangles. Lists are as long as positions, or empty.
class Mesh : public Record {
    DESCRIBED(Mesh)

public:
    Mesh() = default;
    ~Mesh() override;

    static Mesh* Of(MeshShape shape); // one unit wide, made once
    static Mesh* Merge(std::span<const MeshPiece> pieces);

    std::vector<Vec3> positions;
    std::vector<Vec3> normals;
    std::vector<Color> colors; // alpha 1 shines by itself, 0 takes light
    std::vector<Vec3> outline; // how far each point moves outwards for the line around the mesh; zero: none
    std::array<std::vector<Vec2>, 4> coordinates;
    std::vector<uint32_t> indices;
    std::vector<BoneWeight> weights;
    std::vector<Mat4> restPoses; // for each bone, from the mesh to the bone at rest
    Bounds bounds;

    Mesh* Copy() const;
    void ComputeBounds();
    void MarkChanged() { version++; } // after a change of the lists: they are sent to the card anew

    // For the renderer.
    int Version() const { return version; }
    mutable int slot = -1;

private:
    int version = 1;
};
