/*
 * Creates a scene object from a shape's name under the given parent, then adds a renderer that
 * shows the mesh of that shape.
 */
#include "engine/scene/CGizmos.h"
#include "platform/render/MeshRenderer.h"

DESCRIBE(CGizmos, CSingleton<CGizmos>)
END

SceneObject& CGizmos::GetPrimitive(MeshShape type, Transform* parent) {
    SceneObject& object = SceneObject::Create(EnumName(type), parent);
    object.Add<MeshRenderer>()->SetMesh(Mesh::Of(type));
    return object;
}
