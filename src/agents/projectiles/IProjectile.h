#pragma once
#include "platform/maths/Maths.h"

class CAgent;

// What a victim and the shooter's damage rules read of a shot, a beam or a burst of flame.
class IProjectile {
public:
    virtual ~IProjectile() = default;

    virtual float DamageMod() const = 0;
    virtual float Damage() const = 0;
    virtual Vec3 Force() const = 0;
    virtual CAgent* Owner() const = 0; // null: nobody, or gone
    virtual Vec3 Direction() const = 0;
};
