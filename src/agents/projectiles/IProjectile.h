#pragma once
#include "platform/maths/Maths.h"

class CAgent;

// What damage rules read from a projectile, a beam or a flame.
class IProjectile {
public:
    virtual ~IProjectile() = default;

    virtual float DamageMod() const = 0;
    virtual float Damage() const = 0;
    virtual Vec3 Force() const = 0;
    virtual CAgent* Owner() const = 0; // null: none, or destroyed
    virtual Vec3 Direction() const = 0;
};
