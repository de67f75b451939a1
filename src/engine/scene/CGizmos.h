#pragma once
#include "engine/CSingleton.h"
#include "platform/render/Mesh.h"

// Shapes that show what cannot be seen, while the game is made.
class CGizmos final : public CSingleton<CGizmos> {
    DESCRIBED(CGizmos)

public:
    // It meets nothing: it has no collider.
    static SceneObject& GetPrimitive(MeshShape type, Transform* parent);
};
