#pragma once
#include "agents/CHitzoneWithoutOwner.h"
#include "battle/CObjectLayer.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/Transform.h"

// A wall or floor that stops projectiles, fighters and sight.
inline void Solid(int layer, Vec3 center, Vec3 size) {
    SceneObject& solid = SceneObject::Create("Solid");
    solid.SetLayer(layer);
    solid.GetTransform().SetPosition(center);
    solid.Add<BoxCollider>()->SetSize(size);
    solid.Add<CHitzoneWithoutOwner>();
}
inline void Wall(Vec3 center, Vec3 size) { Solid(CObjectLayer::StaticGeometry(), center, size); }
inline void Ground() { Solid(CObjectLayer::Ground(), {}, {200, 2, 200}); } // its surface is at height 1
