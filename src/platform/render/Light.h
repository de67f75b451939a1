#pragma once
#include "platform/maths/Maths.h"
#include "platform/scene/Component.h"

constexpr Color candleLight{1, 0.65f, 0.25f, 1};

ENUM(LightKind, uint8_t, Sun, Point, Rectangle)

// A candle, a shot, a burst: a soft pool of light in the room. The sun lights all figures from one side.
class Light : public Component {
    DESCRIBED(Light)

public:
    ~Light() override;

    LightKind Kind() const { return kind; }
    void SetKind(LightKind newKind) { kind = newKind; }
    Color GetColor() const { return color; }
    void SetColor(Color newColor) { color = newColor; }
    float Strength() const { return strength; }
    void SetStrength(float newStrength) { strength = newStrength; }
    float Range() const { return range; } // how far it reaches
    void SetRange(float newRange) { range = newRange; }
    Vec2 Rectangle() const { return rectangle; } // what a rectangle of light covers, from its place towards -z
    // Width and strength of the shine that lies over the picture itself.
    float Glow() const { return glow; }
    void SetGlow(float width) { glow = width; }
    float GlowStrength() const { return glowStrength; }
    void SetGlowStrength(float newStrength) { glowStrength = newStrength; }
    // Seconds in which it goes out after it was switched on; 0: burns on.
    float Fades() const { return fades; }
    float FadeFactor() const; // the share of its strength that is left
    void LightUp();           // lights it anew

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
    bool shadows = false;
    float glow = 0;
    float glowStrength = 0.5f;
    float fades = 0;

    float litSince = 0;
    int activeIndex = -1;
};
