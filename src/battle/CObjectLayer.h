#pragma once
#include "platform/maths/Maths.h"

// The numbers of the battle's layers, looked up once by their names.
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

// What belongs together when somebody looks or shoots.
struct CObjectLayerMask {
    static LayerMask Enemies();
    static LayerMask StaticGeometry(); // the ground, too
    static LayerMask Ground();
    static LayerMask Platforms();
    static LayerMask Player();
    static LayerMask EyeSensorCollider();
};
