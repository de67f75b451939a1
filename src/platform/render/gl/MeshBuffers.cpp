/*
 * Keeps a copy of each drawn mesh on the graphics card. A mesh remembers the number of its slot;
 * Of finds the slot and uploads again if the mesh's version differs or the context was lost.
 * Upload packs the vertices and sorts the triangles so that those with an outline can be drawn
 * alone. Free only marks a slot as unused, and the next new mesh takes over its buffers.
 */
#include "platform/render/gl/MeshBuffers.h"
#include "platform/render/Painter.h"
#include "platform/render/gl/Vertices.h"
#include <deque>

namespace {
// A deque, because Of hands out references that must survive when a slot is added at the end. It
// is never destroyed, so that meshes can still free their slots while the program exits.
std::deque<MeshBuffers>& Slots() {
    static auto& slots = *new std::deque<MeshBuffers>;
    return slots;
}

// The layout of a vertex on the card. The two pairs of coordinates must stay adjacent, because
// Upload declares them as one attribute of four floats.
struct Point {
    Vec3 position;
    std::array<int8_t, 4> normal;
    Color32 color;
    std::array<int8_t, 4> outline;
    Vec2 coordinates, second;
    std::array<uint8_t, 4> bones, weights;
};

// Maps -most..most to -127..127 and clamps what is beyond: with a most of 2.5, 1.25 becomes 64.
std::array<int8_t, 4> Pack(const Vec3& v, float most) {
    auto pack = [&](float x) { return static_cast<int8_t>(std::lround(std::clamp(x / most, -1.0f, 1.0f) * 127)); };
    return {pack(v.x), pack(v.y), pack(v.z), 0};
}

// Fills in what the mesh lacks: a normal that points up, white with an alpha of 0, and no outline.
// The 2.5 must match the factor in the vertex shader.
Point PackPoint(const Mesh& mesh, size_t i) {
    Point p{};
    p.position = mesh.positions[i];
    p.normal = Pack(i < mesh.normals.size() ? mesh.normals[i] : Vec3{0, 1, 0}, 1);
    p.color = i < mesh.colors.size() ? mesh.colors[i] : Color{1, 1, 1, 0};
    p.outline = Pack(i < mesh.outline.size() ? mesh.outline[i] : Vec3{}, 2.5f);
    p.coordinates = i < mesh.coordinates[0].size() ? mesh.coordinates[0][i] : Vec2{};
    for (size_t set : {3, 2, 1}) // the highest set that the mesh has
        if (i < mesh.coordinates[set].size()) {
            p.second = mesh.coordinates[set][i];
            break;
        }
    BoneWeight weight = i < mesh.weights.size() ? mesh.weights[i] : BoneWeight{};
    for (size_t b = 0; b < 4; b++) {
        p.bones[b] = weight.bones[b];
        p.weights[b] = Color32::Byte(weight.weights[b]);
    }
    return p;
}
} // namespace

int MeshBuffers::SlotOf(const Mesh& mesh) {
    if (mesh.slot >= 0)
        return mesh.slot;
    auto& slots = Slots();
    auto free = std::ranges::find_if(slots, [](const MeshBuffers& slot) { return !slot.isUsed; });
    if (free == slots.end())
        free = slots.emplace(slots.end());
    free->isUsed = true;
    // Otherwise a reused slot could pass for up to date if the new mesh has the version of the
    // former one.
    free->version = 0;
    return mesh.slot = static_cast<int>(free - slots.begin());
}

const MeshBuffers& MeshBuffers::Of(const Mesh& mesh) {
    MeshBuffers& buffers = Slots()[static_cast<size_t>(SlotOf(mesh))];
    if (buffers.version != mesh.Version() || !buffers.array.IsAlive())
        buffers.Upload(mesh);
    return buffers;
}

void MeshBuffers::Free(int slot) { Slots()[static_cast<size_t>(slot)].isUsed = false; }

void MeshBuffers::Upload(const Mesh& mesh) {
    if (!array.IsAlive()) {
        GLuint made[3];
        glGenVertexArrays(1, &made[0]);
        glGenBuffers(2, &made[1]);
        array.Take(made[0]);
        points.Take(made[1]);
        indices.Take(made[2]);
    }
    version = mesh.Version();
    // Looks only at the second weight, so blended vertices must have it filled.
    isBlended = std::ranges::any_of(mesh.weights, [](const BoneWeight& weight) { return weight.weights[1] > 0; });

    std::vector<Point> packed;
    packed.reserve(mesh.positions.size());
    for (size_t i = 0; i < mesh.positions.size(); i++)
        packed.push_back(PackPoint(mesh, i));

    std::vector<uint32_t> order;
    order.reserve(mesh.indices.size());
    // Two passes put triangles with an outline first. The first corner decides: of plain,
    // outlined, plain the second comes first, so outlined is 3 and all is 9.
    for (bool wantsLine : {true, false}) {
        for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
            const uint32_t* corner = &mesh.indices[i];
            // Skips a triangle that refers to a vertex the mesh doesn't have.
            if (std::max({corner[0], corner[1], corner[2]}) >= packed.size())
                continue;
            bool hasLine = !mesh.outline.empty() && SqrLength(mesh.outline[corner[0]]) > 0;
            if (hasLine == wantsLine)
                order.insert(order.end(), corner, corner + 3);
        }
        if (wantsLine)
            outlined = static_cast<GLsizei>(order.size());
    }
    all = static_cast<GLsizei>(order.size());

    // The array must be bound first, since it records the index buffer and the attributes set
    // below.
    glBindVertexArray(array.name);
    glBindBuffer(GL_ARRAY_BUFFER, points.name);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(packed.size() * sizeof(Point)), packed.data(),
                 GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices.name);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(order.size() * 4), order.data(), GL_STATIC_DRAW);

    ReadVertices(sizeof(Point), {{VertexPart::Float, 3, offsetof(Point, position)},
                                 {VertexPart::Snorm8, 4, offsetof(Point, normal)},
                                 {VertexPart::Unorm8, 4, offsetof(Point, color)},
                                 {VertexPart::Snorm8, 4, offsetof(Point, outline)},
                                 {VertexPart::Float, 4, offsetof(Point, coordinates)},
                                 {VertexPart::Uint8, 4, offsetof(Point, bones)},
                                 {VertexPart::Unorm8, 4, offsetof(Point, weights)}});
    // Otherwise the next index buffer that is bound would replace the one in this array.
    glBindVertexArray(0);
}
