/*
 * Keeps the mesh of a visible element and rebuilds it only when it is asked for and outdated.
 * Changes of color or mesh just mark it. GetMesh checks this mark, the rectangle and the version
 * of a mesh set from outside; RebuildNow then runs Build, puts that mesh in place of the result
 * and lets the modifiers change it. Enabling and disabling are reported to CanvasTree, because
 * they change its list of elements.
 */
#include "platform/ui/Graphic.h"
#include "platform/core/Change.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/Texture.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/MeshModifier.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(Graphic, Component)
    FIELDS(color, material, catchesPointer)
END

Graphic::Graphic() = default;
Graphic::~Graphic() = default;

void Graphic::SetColor(const Color& newColor) {
    if (Change(color, newColor))
        MarkDirty();
}
Material* Graphic::GetMaterial() const { return material.Get(); }
void Graphic::SetMaterial(Material* newMaterial) { material = newMaterial; }

RectTransform& Graphic::GetRectTransform() const { return RectTransform::On(*this); }

void Graphic::Build(UiMesh& mesh) { mesh.AddQuad(GetRectTransform().GetRect(), {0, 0, 1, 1}, color); }

void Graphic::SetMesh(Mesh* mesh) {
    ownMesh = mesh;
    MarkDirty();
}

void Graphic::BuildFromOwnMesh(const Mesh& mesh) {
    auto& from = mesh.coordinates[0];
    // Vertices without a color take the graphic's own; other colors are multiplied by it.
    for (size_t i = 0; i < mesh.positions.size(); i++)
        builtMesh.vertices.push_back({mesh.positions[i], i < from.size() ? from[i] : Vec2{},
                                      i < mesh.colors.size() ? mesh.colors[i] * color : color, Vec2{}});
    builtMesh.indices.assign(mesh.indices.begin(), mesh.indices.end());
}

void Graphic::RebuildNow() {
    // Cleared first, so a mark set while building leads to another rebuild.
    isDirty = false;
    builtRect = GetRectTransform().GetRect();
    builtMesh.Clear();
    Build(builtMesh);
    if (Mesh* mesh = ownMesh.Get()) {
        builtMesh.vertices.clear();
        builtMesh.indices.clear();
        ownVersion = mesh->Version();
        BuildFromOwnMesh(*mesh);
    }
    // Modifiers run in the order of the components, each on the result of the one before.
    for (auto& component : GetObject().Components())
        if (component.get() != this && component->IsEnabled() && component->IsAlive())
            if (auto* modifier = dynamic_cast<MeshModifier*>(component.get()))
                modifier->ChangeMesh(builtMesh);
}

const UiMesh& Graphic::GetMesh() {
    Mesh* mesh = ownMesh.Get();
    if (isDirty || builtRect != GetRectTransform().GetRect() || (mesh && mesh->Version() != ownVersion))
        RebuildNow();
    return builtMesh;
}

void Graphic::OnFields() { MarkDirty(); }
void Graphic::OnEnable() { CanvasTree::MarkChanged(); }
void Graphic::OnDisable() { CanvasTree::MarkChanged(); }
