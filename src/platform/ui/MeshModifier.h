#pragma once

struct UiMesh;

// A component beside a graphic that edits what the graphic has built.
class MeshModifier {
public:
    virtual ~MeshModifier() = default;
    virtual void ChangeMesh(UiMesh& mesh) = 0;
};
