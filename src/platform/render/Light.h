#pragma once
#include "platform/maths/Maths.h"
#include "platform/scene/Component.h"

constexpr Color candleLight{1, 0.65f, 0.25f, 1};

ENUM(LightKind, uint8_t, Sun, Point, Rectangle)

// Point and Rectangle light up an area of the room, Sun all figures from one side.
class Light : public Component {
    DESCRIBED(Light)

public:
    ~Light() override;

    LightKind Kind() const { return kind; }
    Color GetColor() const { return color; }
    void SetColor(Color newColor) { color = newColor; }
    float Strength() const { return strength; }
    void SetStrength(float newStrength) { strength = newStrength; }
    float Range() const { return range; } // radius
    void SetRange(float newRange) { range = newRange; }
    Vec2 Rectangle() const { return rectangle; } // size of the lit area, which extends from the object towards -z
    // Width and strength of the glow drawn over the image.
    float Glow() const { return glow; }
    void SetGlow(float width) { glow = width; }
    float GlowStrength() const { return glowStrength; }
    void SetGlowStrength(float newStrength) { glowStrength = newStrength; }
    // Seconds of the fade-out after the light was enabled; 0: stays on.
    float Fades() const { return fades; }
    float FadeFactor() const; // remaining strength, 0..1
    void LightUp();           // enables it and restarts the fade-out

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    template <class> friend class ActiveList;
    // authored
    LightKind kind = LightKind::Point;
    Color color = candleLight;
    float strength = 0.6f;
    float range = 8.5f;
    Vec2 rectangle{4, 8};
    float glow = 0;
    float glowStrength = 0.5f;
    float fades = 0;

    double litSince = 0;
    int activeIndex = -1;
};
