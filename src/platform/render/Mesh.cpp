/*
 * Builds meshes in code and keeps their bounds. The simple shapes are made once and shared, while
 * Merge bakes several meshes with their matrices into a new one. Both fill the parallel attribute
 * lists so that each stays empty or as long as the positions.
 */
#include "platform/render/Mesh.h"
#include "platform/render/gl/MeshBuffers.h"

DESCRIBE(Bounds)
    FIELDS(low, high)
END

DESCRIBE(BoneWeight)
    FIELDS(bones, weights)
END

DESCRIBE(Mesh, Record)
    FIELDS(positions, normals, colors, outline, coordinates, indices, weights, restPoses, bounds)
END

Mesh::~Mesh() {
    // A negative slot means that the mesh holds no buffers, so there is nothing to free.
    if (slot >= 0)
        MeshBuffers::Free(slot);
}

void Mesh::ComputeBounds() {
    bounds = {};
    if (positions.empty())
        return;
    // Starts at a real point instead of zero, or the bounds of a mesh far from the origin would
    // reach back to it.
    bounds = {positions[0], positions[0]};
    for (const Vec3& p : positions)
        for (int axis = 0; axis < 3; axis++) {
            bounds.low[axis] = std::min(bounds.low[axis], p[axis]);
            bounds.high[axis] = std::max(bounds.high[axis], p[axis]);
        }
}

namespace {

// Adds a flat face with four corners of its own. Faces don't share corners, because each needs its
// own normal at an edge.
void AddFace(Mesh& mesh, const std::array<Vec3, 4>& corners) {
    auto first = static_cast<uint32_t>(mesh.positions.size());
    // The order of the corners decides the side: for the quad, (0, 1, 0) x (1, 1, 0) gives (0, 0,
    // -1).
    Vec3 normal = Normalized(Cross(corners[1] - corners[0], corners[2] - corners[0]));
    constexpr Vec2 coordinates[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    for (size_t i = 0; i < 4; i++) {
        mesh.positions.push_back(corners[i]);
        mesh.normals.push_back(normal);
        mesh.coordinates[0].push_back(coordinates[i]);
    }
    // Two triangles that share the diagonal from corner 0 to 2. For a second face, `first` is 4
    // and they are 4, 5, 6 and 4, 6, 7.
    for (uint32_t i : {0u, 1u, 2u, 0u, 2u, 3u})
        mesh.indices.push_back(first + i);
}

Mesh* MakeQuad() {
    auto* mesh = new Mesh;
    AddFace(*mesh, {Vec3{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}});
    return mesh;
}

Mesh* MakeBox() {
    auto* mesh = new Mesh;
    for (int turn = 0; turn < 6; turn++) {
        // The same front face is turned around y for the four sides, then around x for the top and
        // bottom.
        Quat to = turn < 4 ? Euler(0, 90.0f * static_cast<float>(turn), 0) : Euler(turn == 4 ? 90 : -90, 0, 0);
        std::array<Vec3, 4> corners{
            Vec3{-0.5f, -0.5f, -0.5f}, {-0.5f, 0.5f, -0.5f}, {0.5f, 0.5f, -0.5f}, {0.5f, -0.5f, -0.5f}};
        for (Vec3& corner : corners)
            corner = to * corner;
        AddFace(*mesh, corners);
    }
    return mesh;
}

Mesh* MakeDisc() {
    auto* mesh = new Mesh;
    constexpr uint32_t sides = 24;
    for (uint32_t i = 0; i < sides; i++) {
        float angle = static_cast<float>(i) * 2 * pi / sides;
        Vec2 at{std::sin(angle) / 2, std::cos(angle) / 2};
        mesh->positions.push_back({at.x, 0, at.y});
        mesh->normals.push_back({0, 1, 0});
        mesh->coordinates[0].push_back(at + Vec2{0.5f, 0.5f});
        // A fan around corner 0. It needs two earlier corners, so 24 corners give 22 triangles.
        if (i >= 2)
            mesh->indices.insert(mesh->indices.end(), {0, i - 1, i});
    }
    return mesh;
}

} // namespace

Mesh* Mesh::Of(MeshShape shape) {
    // Must be in the order of MeshShape, which serves as the index. Callers share these meshes, so
    // a change to one shows wherever it is used.
    static std::array<Mesh*, 3> made{MakeQuad(), MakeBox(), MakeDisc()};
    Mesh* mesh = made[static_cast<size_t>(shape)];
    mesh->ComputeBounds();
    return mesh;
}

Mesh* Mesh::Merge(std::span<const MeshPiece> pieces) {
    auto* merged = new Mesh;
    size_t points = 0, allPoints = 0, allIndices = 0;
    for (const MeshPiece& piece : pieces) {
        allPoints += piece.mesh->positions.size();
        allIndices += piece.mesh->indices.size();
    }
    merged->indices.reserve(allIndices);
    // If only some meshes have an attribute, the others get its default.
    auto append = [&](auto& all, const auto& part, size_t size, auto change, const auto& usual) {
        if (part.empty() && all.empty())
            return;
        all.reserve(allPoints);
        // Fills in for the earlier meshes that lacked the attribute. If 4 points without colours
        // precede 3 coloured ones, the list first grows to 4 defaults and then to 7 entries.
        all.resize(points, usual);
        for (const auto& value : part)
            all.push_back(change(value));
        // Fills in for this mesh if it lacks an attribute that an earlier one had.
        all.resize(points + size, usual);
    };
    auto same = [](const auto& value) { return value; };
    for (const MeshPiece& piece : pieces) {
        const Mesh& mesh = *piece.mesh;
        size_t size = mesh.positions.size();
        auto direction = [&](const Vec3& v) {
            Vec3 turned = piece.matrix.Direction(v);
            float length = Length(turned);
            // Keeps the length from before the matrix, so that scaling a piece doesn't thicken its
            // outline: 0.02 doubled to 0.04 is multiplied by 0.02 / 0.04. A zero vector stays as
            // it is, which avoids dividing by 0.
            return length > 0 ? turned * (Length(v) / length) : turned;
        };
        for (uint32_t index : mesh.indices)
            merged->indices.push_back(index + static_cast<uint32_t>(points));
        append(
            merged->positions, mesh.positions, size, [&](const Vec3& v) { return piece.matrix.Point(v); }, Vec3{});
        append(merged->normals, mesh.normals, size, direction, Vec3{0, 1, 0});
        append(merged->outline, mesh.outline, size, direction, Vec3{});
        append(merged->colors, mesh.colors, size, same, Color{1, 1, 1, 0});
        for (size_t i = 0; i < mesh.coordinates.size(); i++)
            append(merged->coordinates[i], mesh.coordinates[i], size, same, Vec2{});
        append(merged->weights, mesh.weights, size, same, BoneWeight{});
        // Must come last, since the indices and each append above take `points` as the start of
        // this mesh.
        points += size;
    }
    if (!pieces.empty()) // all of them use the same bones
        merged->restPoses = pieces[0].mesh->restPoses;
    merged->ComputeBounds();
    return merged;
}
