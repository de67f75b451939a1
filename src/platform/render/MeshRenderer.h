#pragma once
#include "platform/render/Renderer.h"

// A mesh without bones, drawn at its object's transform.
class MeshRenderer : public Renderer {
    DESCRIBED(MeshRenderer)

public:
    virtual Mesh* GetMesh() const { return mesh.Get(); }
    void SetMesh(Mesh* newMesh) { mesh = newMesh; }
    void Collect(DrawList& list) override;

protected:
    // authored
    Ref<Mesh> mesh;
};
