#pragma once
#include "hud/EHealthBar.h"
#include "platform/core/Delegate.h"
#include "platform/maths/Maths.h"
#include <string>

// Implemented by fighters that can have a health bar.
class IHealthBarTarget {
public:
    virtual ~IHealthBarTarget() = default;

    virtual Vec3 HealthbarPos() const = 0;
    virtual std::string HealthBarLabel() const = 0; // may be empty
    virtual EHealthBar HealthBarId() const = 0;
    virtual float CurrentHealthPercentage() const = 0; // 0 to 1
    virtual float Health() const = 0;
    virtual Listeners<float>& OnHealthPercentageChange() = 0;
};
