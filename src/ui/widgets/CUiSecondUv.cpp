#include "ui/widgets/CUiSecondUv.h"
#include "platform/ui/Image.h"

DESCRIBE(CUiSecondUv, Component)
    FIELDS(image)
END

void CUiSecondUv::OnCreate() {
    if (!image)
        image = Get<Image>();
}

static float Share(float value, float low, float high) { return high != low ? (value - low) / (high - low) : 0; }

void CUiSecondUv::ChangeMesh(UiMesh& mesh) {
    std::vector<UiVertex>& vertices = mesh.vertices;
    if (vertices.empty())
        return;
    if (image && image->IsSliced()) {
        // The lower left part of a sliced image comes first, the upper right one second.
        const Vec3 low = vertices[0].position;
        const Vec3 high = vertices[std::min<size_t>(6, vertices.size() - 1)].position;
        for (UiVertex& vertex : vertices)
            vertex.second = {Share(vertex.position.x, low.x, high.x), Share(vertex.position.y, low.y, high.y)};
        return;
    }
    const float filled = image ? image->Fill() : 1;
    const Vec2 corners[] = {{0, 0}, {0, 1}, {filled, 1}, {filled, 0}};
    for (size_t i = 0; i < std::min(vertices.size(), std::size(corners)); i++)
        vertices[i].second = corners[i];
}
