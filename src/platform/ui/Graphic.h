#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/UiMesh.h"

class Material;
class Mesh;
class RectTransform;

// Whatever is drawn on a canvas, in the order of the tree. Derived classes build its geometry.
class Graphic : public Component {
    DESCRIBED(Graphic)

public:
    Graphic();
    ~Graphic() override;

    const Color& GetColor() const { return color; }
    void SetColor(const Color& newColor);
    // None: the plain one.
    Material* GetMaterial() const;
    void SetMaterial(Material* newMaterial);
    bool CatchesPointer() const { return catchesPointer; }
    void SetCatchesPointer(bool on) { catchesPointer = on; }

    // Fills the mesh, which is empty. A graphic that builds nothing can still catch pointers.
    virtual void Build(UiMesh& mesh);
    // Drawn in place of what the graphic builds, until none is set.
    void SetMesh(Mesh* mesh);
    // Built anew before the next picture, or at once.
    void MarkDirty() { isDirty = true; }
    void RebuildNow();
    const UiMesh& GetMesh(); // as it is drawn

    // Laid over its colours for the moment, such as a pressed button's.
    const Color& Tint() const { return tint; }
    void SetTint(const Color& newTint) { tint = newTint; }

    RectTransform& GetRectTransform() const;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class CanvasTree;
    void BuildFromOwnMesh(const Mesh& mesh);
    virtual const Material* EffectiveMaterial() const { return material.Get(); }
    // Pixels in a unit, of the canvas and here: what is made for whole pixels builds itself anew when they change.
    virtual void SetPixelScale(float, float) {}

    // authored
    Color color = Color::white;
    Ref<Material> material;
    bool catchesPointer = true;

    Color tint = Color::white;
    bool isDirty = true;
    Rect builtRect;
    Ref<Mesh> ownMesh;
    int ownVersion = 0;
    UiMesh builtMesh;
};
