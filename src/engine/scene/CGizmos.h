#pragma once
#include "engine/CSingleton.h"
#include "platform/render/Mesh.h"

// Shapes that make invisible things visible during development.
class CGizmos final : public CSingleton<CGizmos> {
    DESCRIBED(CGizmos)

public:
    // It has no collider.
    static SceneObject& GetPrimitive(MeshShape type, Transform* parent);
};
