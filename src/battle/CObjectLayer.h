#pragma once
#include "platform/maths/Maths.h"

// Indices of the physics layers, looked up by name once.
struct CObjectLayer {
    static int Default();
    static int Enemies();
    static int Minion();
    static int MinionShield();
    static int EnemiesNoCollision();
    static int EnemiesFlying();
    static int Player();
    static int StaticGeometry();
    static int StaticGeometryPierceable();
    static int Ground();
    static int Projectiles();
    static int ShieldGuard();
    static int Platforms();
    static int Water();
    static int EyeSensorCollider();
    static int StaticEnemies();
    static int EnemyShield();
};

// Combinations of layers for queries and hits.
struct CObjectLayerMask {
    static LayerMask Enemies();
    static LayerMask StaticGeometry(); // includes the ground
    static LayerMask Ground();
    static LayerMask Platforms();
    static LayerMask Player();
    static LayerMask EyeSensorCollider();
};
