#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/UiMesh.h"

class Material;
class Mesh;
class RectTransform;

// Base of everything that is drawn on a canvas. Derived classes build the geometry.
class Graphic : public Component {
    DESCRIBED(Graphic)

public:
    Graphic();
    ~Graphic() override;

    const Color& GetColor() const { return color; }
    void SetColor(const Color& newColor);
    // Null: the default material.
    Material* GetMaterial() const;
    void SetMaterial(Material* newMaterial);
    bool CatchesPointer() const { return catchesPointer; }
    void SetCatchesPointer(bool on) { catchesPointer = on; }

    // Fills an empty mesh. A graphic without geometry still receives pointers.
    virtual void Build(UiMesh& mesh);
    // Replaces the built geometry until it is set to null.
    void SetMesh(Mesh* mesh);
    // MarkDirty rebuilds before the next frame, RebuildNow immediately.
    void MarkDirty() { isDirty = true; }
    void RebuildNow();
    const UiMesh& GetMesh(); // up to date

    // Multiplied with the colours, for example of a pressed button.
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
    // Pixels per unit, of the canvas and of this element. Graphics made for whole pixels are rebuilt when they change.
    virtual void SetPixelScale(float, float) {}

    // authored
    Color color = Color::white;
    Ref<Material> material;
    bool catchesPointer = false; // true: receives presses and drags, so that they don't reach what is behind it

    Color tint = Color::white;
    bool isDirty = true;
    Rect builtRect;
    Ref<Mesh> ownMesh;
    int ownVersion = 0;
    UiMesh builtMesh;
};
