#include "platform/render/Light.h"
#include "platform/render/Seen.h"

DESCRIBE(Light, Component)
    FIELDS(kind, color, strength, range, shadows, glow, glowStrength)
END

Light::~Light() { Seen::Lights().Remove(*this); }

void Light::OnEnable() { Seen::Lights().Add(*this); }

void Light::OnDisable() { Seen::Lights().Remove(*this); }
