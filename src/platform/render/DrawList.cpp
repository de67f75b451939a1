/*
 * Collects what one camera draws as entries that refer to shared arrays of bones and corners by
 * index. Begin must come first: it empties the arrays and sets the view from which depths and
 * glows are computed. Callers must fill a returned span before they add more of the same kind, as
 * growing the array may move it.
 */
#include "platform/render/DrawList.h"
#include "platform/render/Mesh.h"
#include "platform/render/SoftColors.h"

bool CameraView::Sees(const Vec3& center, float radius) const {
    if (culls)
        for (const Vec4& plane : planes)
            if (plane.x * center.x + plane.y * center.y + plane.z * center.z + plane.w < -radius)
                return false;
    return true;
}

bool CameraView::Sees(const Mesh& mesh, const Mat4& toWorld, float reach) const {
    return Sees(toWorld.Point(mesh.bounds.Center()), Length(toWorld.Direction(mesh.bounds.Extent())) * reach);
}

void DrawList::Begin(const CameraView& newView) {
    view = newView;
    volumes.clear();
    bones.clear();
    softs.clear();
    corners.clear();
    glows.clear();
}

std::span<Mat4> DrawList::AddVolume(const Mesh& mesh, size_t count, const VolumeLook& look, const Material* material,
                                    const ValueBlock* values) {
    auto first = static_cast<uint32_t>(bones.size());
    volumes.push_back({&mesh, material, values, first, static_cast<uint32_t>(count), look});
    bones.resize(first + count);
    return std::span(bones).subspan(first);
}

std::span<SoftVertex> DrawList::AddQuads(size_t count, const Vec3& center, const Material* material,
                                         const ValueBlock* values) {
    // Counted in quads, not corners: 12 corners so far give quad 3.
    auto first = static_cast<uint32_t>(corners.size() / 4);
    softs.push_back({material, values, first, static_cast<uint32_t>(count), Dot(center - view.eye, view.forward)});
    corners.resize(corners.size() + count * 4);
    return std::span(corners).subspan(first * 4);
}

void DrawList::AddGlow(const Vec3& center, float width, const Color& color, float strength) {
    if (!view.Sees(center, width / 2))
        return;
    // Spanned by the camera's right and up, so that the quad faces it.
    Vec3 x = view.right * (width / 2), y = view.up * (width / 2);
    Color32 light = Additive(color, strength);
    constexpr auto disc = static_cast<uint32_t>(SoftLook::Disc);
    glows.push_back({center - x - y, {-1, -1}, light, disc});
    glows.push_back({center - x + y, {-1, 1}, light, disc});
    glows.push_back({center + x + y, {1, 1}, light, disc});
    glows.push_back({center + x - y, {1, -1}, light, disc});
}
