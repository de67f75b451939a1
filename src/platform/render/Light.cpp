/*
 * Registers lights with the render world while they are enabled, and derives their fade-out from
 * the time they were lit.
 */
#include "platform/render/Light.h"
#include "platform/render/RenderWorld.h"
#include "platform/scene/Time.h"

DESCRIBE(Light, Component)
    FIELDS(kind, color, strength, range, rectangle, glow, glowStrength, fades)
END

Light::~Light() { RenderWorld::Lights().Remove(*this); }

void Light::OnEnable() {
    RenderWorld::Lights().Add(*this);
    litSince = Time::SinceStart();
}

float Light::FadeFactor() const {
    // With fades 2, a light lit 0.5 seconds ago has 0.75 left.
    return fades > 0 ? Clamp01(1 - static_cast<float>(Time::SinceStart() - litSince) / fades) : 1;
}

void Light::LightUp() {
    SetEnabled(true);
    litSince = Time::SinceStart();
}

void Light::OnDisable() { RenderWorld::Lights().Remove(*this); }
