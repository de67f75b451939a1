/*
 * Turns layer names into indices and joins them into masks. Each layer function looks up its index
 * on the first call and keeps it in a local static. The mask functions call those and combine the
 * results anew each time.
 */
#include "battle/CObjectLayer.h"
#include "platform/content/Layers.h"

// The function's name is also the text looked up, so renaming a function makes it ask for another
// layer.
#define LAYER(NAME)                                                                                                    \
    int CObjectLayer::NAME() {                                                                                         \
        static const int number = Layers::Index(#NAME);                                                                \
        return number;                                                                                                 \
    }
LAYER(Default)
LAYER(Enemies)
LAYER(Minion)
LAYER(MinionShield)
LAYER(EnemiesNoCollision)
LAYER(EnemiesFlying)
LAYER(Player)
LAYER(StaticGeometry)
LAYER(StaticGeometryPierceable)
LAYER(Ground)
LAYER(Projectiles)
LAYER(ShieldGuard)
LAYER(Platforms)
LAYER(Water)
LAYER(EyeSensorCollider)
LAYER(StaticEnemies)
LAYER(EnemyShield)
#undef LAYER

static LayerMask Of(std::initializer_list<int> layers) {
    // An empty list would return this default mask unchanged.
    LayerMask mask;
    for (int layer : layers)
        mask = mask | LayerMask::Of(layer);
    return mask;
}

LayerMask CObjectLayerMask::Enemies() {
    // Enemies are spread over four layers, so a query on one would miss the others. EnemyShield
    // isn't part of this mask.
    return Of({CObjectLayer::EnemiesFlying(), CObjectLayer::Enemies(), CObjectLayer::EnemiesNoCollision(),
               CObjectLayer::StaticEnemies()});
}
LayerMask CObjectLayerMask::StaticGeometry() {
    return Of({CObjectLayer::StaticGeometry(), CObjectLayer::Ground(), CObjectLayer::StaticGeometryPierceable()});
}
LayerMask CObjectLayerMask::Ground() { return Of({CObjectLayer::Ground()}); }
LayerMask CObjectLayerMask::Platforms() { return Of({CObjectLayer::Platforms()}); }
LayerMask CObjectLayerMask::Player() { return Of({CObjectLayer::Player()}); }
LayerMask CObjectLayerMask::EyeSensorCollider() { return Of({CObjectLayer::EyeSensorCollider()}); }
