#pragma once

struct UiMesh;

// Modifies the geometry of the graphic on the same object.
class MeshModifier {
public:
    virtual ~MeshModifier() = default;
    virtual void ChangeMesh(UiMesh& mesh) = 0;
};
