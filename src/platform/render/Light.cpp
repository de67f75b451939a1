#include "platform/render/Light.h"
#include "platform/render/Seen.h"
#include "platform/scene/Time.h"

DESCRIBE(Light, Component)
    FIELDS(kind, color, strength, range, carpet, shadows, glow, glowStrength, fades)
END

Light::~Light() { Seen::Lights().Remove(*this); }

void Light::OnEnable() {
    Seen::Lights().Add(*this);
    lit = Time::SinceStart();
}

float Light::Burning() const { return fades > 0 ? Clamp01(1 - (Time::SinceStart() - lit) / fades) : 1; }

void Light::Kindle() {
    SetEnabled(true);
    lit = Time::SinceStart();
}

void Light::OnDisable() { Seen::Lights().Remove(*this); }
