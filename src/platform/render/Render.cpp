/*
 * Gives the rest of the program direct drawing, global render settings, static mesh merging,
 * screenshots and the hook for the interface. The direct drawing calls do nothing without a
 * window, so callers needn't check for one. With one, they pick the material's shader program, set
 * its values and the GL state, and then draw at once into the current target. Settings, shader
 * globals, keywords and the interface callback are static state shared by all callers.
 */
#include "platform/render/Render.h"
#include "platform/core/Log.h"
#include "platform/render/DebugLines.h"
#include "platform/render/FrameRenderer.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/render/gl/MeshBuffers.h"
#include "platform/render/gl/QuadIndices.h"
#include "platform/render/gl/Shaders.h"
#include "platform/render/gl/Vertices.h"
#include "platform/scene/Frame.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Files.h"
#include <map>

namespace {
struct Settings {
    int quality = 3;
    int pixelLights = 4;
    float shadowDistance = 40;
    Vec2 fog;
};
Settings settings;
// The comma expression registers the reset during static initialisation; the bool exists only for
// that. The reset covers these settings, but not keywords, shader globals or the interface
// callback.
const bool isRegistered [[maybe_unused]] = (Frame::AddReset([] { settings = {}; }), true);

// Clears state that earlier drawing may have left behind, so that these draws cover the target in
// call order, whatever its depth buffer holds.
void SetState(const Program& program) {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_SCISSOR_TEST);
    program.Blend();
}
} // namespace

bool Render::HasWindow() { return Gl::IsReady(); }

void Render::DebugLine(Vec3 a, Vec3 b, Color color, float seconds) {
    if (HasWindow())
        DebugLines::Add(a, b, color, seconds);
}

void Render::DrawMesh(Mesh& mesh, Material& material, int pass, const Mat4& toClip) {
    if (!HasWindow())
        return;
    const MeshBuffers& buffers = MeshBuffers::Of(mesh);
    const Program& program = Shaders::Of(material, ShaderUse::Place, pass);
    program.Use();
    program.SetAll(&material, nullptr);
    // The caller's matrix must already lead from the mesh's space all the way to clip space, as no
    // camera is applied here.
    program.Set(Hash("v_matrix"), toClip);
    program.Set(Hash("v_toClip"), Mat4{});
    SetState(program);
    glBindVertexArray(buffers.Array());
    Gl::DrawTriangles(static_cast<size_t>(buffers.all));
    // Unbinding keeps later index buffer bindings from changing this mesh's array, since OpenGL
    // stores them in the bound vertex array.
    glBindVertexArray(0);
}

void Render::DrawQuads(Material& material, std::span<const Quad> quads) {
    if (!HasWindow() || quads.empty())
        return;
    // Created at the first call that gets past the window check, because it needs OpenGL, and
    // refilled by later calls. The parts must match the layout of QuadCorner.
    static Vertices vertices(sizeof(QuadCorner), {{VertexPart::Float, 3, offsetof(QuadCorner, position)},
                                                  {VertexPart::Float, 2, offsetof(QuadCorner, coordinates)},
                                                  {VertexPart::Float, 4, offsetof(QuadCorner, color)}});
    const Program& program = Shaders::Of(material, ShaderUse::Quad);
    program.Use();
    program.SetAll(&material, nullptr);
    SetState(program);
    vertices.Fill(quads.data(), quads.size_bytes());
    BindQuadIndices(quads.size());
    // Two triangles per quad, with shared corners: 3 quads have 12 corners and 18 indices.
    Gl::DrawTriangles(quads.size() * 6);
    glBindVertexArray(0);
}

void Render::PutGlobal(int id, const ShaderValue& value) { Shaders::Globals().Put(id, value); }

void Render::SetKeyword(std::string_view name, bool on) {
    uint64_t bit = ShaderKeywords::BitOf(name);
    uint64_t& keywords = Shaders::GlobalKeywords();
    // Changes only this keyword's bit and leaves the others as they are.
    keywords = on ? keywords | bit : keywords & ~bit;
}

bool Render::HasKeyword(std::string_view name) { return Shaders::GlobalKeywords() & ShaderKeywords::BitOf(name); }

void Render::SetQuality(int quality) { settings.quality = quality; }
int Render::Quality() { return settings.quality; }
void Render::SetPixelLights(int most) { settings.pixelLights = most; }
float Render::ShadowDistance() { return settings.shadowDistance; }
void Render::SetShadowDistance(float distance) { settings.shadowDistance = distance; }
Vec2 Render::Fog() { return settings.fog; }
void Render::SetFog(float start, float end) { settings.fog = {start, end}; }

// Combines meshes without bones by their material, and disables their original renderers.
void Render::MergeStatic(std::span<SceneObject* const> objects, SceneObject& root) {
    // A list instead of a map by pointer: the merged objects are created in the order in which
    // their materials first appear, not by memory address.
    std::vector<std::pair<Material*, std::vector<MeshPiece>>> groups;
    Mat4 toRoot = root.GetTransform().ToLocal();
    for (SceneObject* object : objects) {
        // Null, inactive and disabled entries are skipped. As merged renderers get disabled below,
        // a second call with the same objects doesn't merge them twice.
        auto* renderer = object && object->IsActiveInTree() ? object->Get<MeshRenderer>() : nullptr;
        const Mesh* mesh = renderer && renderer->IsEnabled() ? renderer->GetMesh() : nullptr;
        // A mesh with a single rest pose still counts as static; with several, its parts could
        // move separately.
        if (!mesh || mesh->restPoses.size() > 1)
            continue;
        Material* material = renderer->GetMaterial();
        auto group = std::ranges::find_if(groups, [&](const auto& g) { return g.first == material; });
        if (group == groups.end())
            group = groups.insert(groups.end(), {material, {}});
        // From the object's space through the world into the root's, so the merged mesh follows
        // the root. With an unrotated, unscaled root at x = 3, an object at x = 5 ends up at 2.
        group->second.push_back({mesh, toRoot * object->GetTransform().ToWorld()});
        renderer->SetEnabled(false);
    }
    for (auto& [material, pieces] : groups) {
        SceneObject& merged = SceneObject::Create("Merged", &root.GetTransform());
        merged.GetTransform().SetLocalPosition({});
        merged.SetLayer(root.Layer());
        auto* renderer = merged.Add<MeshRenderer>();
        renderer->SetMesh(Mesh::Merge(pieces));
        renderer->SetMaterial(material);
    }
}

bool Render::SaveScreenshot(std::string_view path) {
    RenderTexture* screen = FrameRenderer::Screen();
    std::unique_ptr<Texture> shown(screen ? screen->ToTexture() : nullptr);
    // False if there is no screen image yet or the file can't be written.
    return shown && Files::Write(path, shown->ToPng());
}

// Set by static initialisers, so it must be created at first use.
static std::function<void(Painter&)>& Interface() {
    static std::function<void(Painter&)> paint;
    return paint;
}
// Returns the previous callback, so that the caller can restore it or call it from the new one. An
// empty function removes the interface.
std::function<void(Painter&)> Render::SetInterface(std::function<void(Painter&)> paint) {
    return std::exchange(Interface(), std::move(paint));
}

void Render::DrawInterface(Painter& painter) {
    // Calling an empty std::function would throw.
    if (Interface())
        Interface()(painter);
}
