/*
 * Turns a renderer's shader values and its material's keywords into the look for the draw list.
 * Nothing is kept between frames: each effect follows from its start time and the level's clock.
 * The order in LookOf matters, because plain colour, hit, state and dissolving all write the tint
 * and the later one wins.
 */
#include "platform/render/VolumeLooks.h"
#include "platform/render/Renderer.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/scene/Time.h"

static Color ColorAt(const ShaderValue* value) {
    const Vec4* v = value ? std::get_if<Vec4>(value) : nullptr;
    return v ? Color{v->x, v->y, v->z, v->w} : Color::clear;
}

VolumeLook LookOf(const Renderer& renderer) {
    // Looked up once, as a name keeps its bit.
    static const uint64_t hasEffect = ShaderKeywords::BitOf("_ABILITYEFFECT_ON");
    static const uint64_t dissolves = ShaderKeywords::BitOf("_DISSOLVE_ON");
    constexpr int effectColor = Hash("_AbilityColor"), hitStart = Hash("_HitStartTime"),
                  hitStrength = Hash("_HitStrength"), hitColor = Hash("_HitColor"), leanStart = Hash("_LeanStartTime"),
                  leanDirection = Hash("_LeanDirection");
    constexpr int dissolveStart = Hash("_DissolveStartTime"), tint = Hash("_Color");
    constexpr float flashTime = 0.06f, hitTime = 0.25f, fallTime = 0.15f, dissolveTime = 0.4f, depth = 1.5f;
    constexpr float lean = 0.28f; // at the moment of a hit

    const Material* material = renderer.GetMaterial();
    VolumeLook look;
    look.castsShadow = renderer.CastsShadows();
    look.receivesShadow = renderer.ReceivesShadows();
    auto find = [&](int id) {
        // The renderer's own value hides the material's.
        const ShaderValue* own = renderer.Values().Find(id);
        return own || !material ? own : material->Values().Find(id);
    };
    auto secondsSince = [&](int id) {
        const ShaderValue* value = find(id);
        const float* start = value ? std::get_if<float>(value) : nullptr;
        // A missing start gives -1, which every effect below takes as not running.
        return start ? Time::SinceLevelLoad() - *start : -1;
    };
    if (const ShaderValue* color = find(tint))
        look.tint = ColorAt(color);
    auto fading = [](float seconds) { // from 1 to 0; begins and ends gently
        const float left = seconds < 0 ? 0 : Clamp01(1 - seconds / hitTime);
        // Halfway, at 0.125 seconds, this is 0.25 * 2 = 0.5.
        return left * left * (3 - 2 * left);
    };
    auto strength = [&] { return Clamp01(renderer.Values().GetFloat(hitStrength, 1)); };
    if (const float share = fading(secondsSince(leanStart)); share > 0) {
        const Color direction = ColorAt(find(leanDirection));
        look.lean = Vec2{direction.r, direction.g} * (lean * strength() * share);
    }
    const float hit = secondsSince(hitStart);
    if (const float share = fading(hit); share > 0) {
        // A hit colour fades over the whole hit time and replaces the white flash, which ends
        // after 0.06 seconds.
        if (const ShaderValue* color = find(hitColor)) {
            look.tint = ColorAt(color);
            look.tint.a *= share;
        } else if (hit < flashTime)
            look.flash = static_cast<uint8_t>(153 * strength()); // 60 % white at most
    }
    uint64_t keywords = material ? material->KeywordBits() : 0;
    if (keywords & hasEffect) {
        Color effect = ColorAt(find(effectColor));
        look.line = StateLine(effect);
        look.tint = Color{effect.r, effect.g, effect.b, 0.25f};
    }
    if (keywords & dissolves) {
        // Without a hit this is -1, so nothing darkens. The full 0.55 is reached 0.45 seconds
        // after the hit.
        if (hit > fallTime) // the dead darken, so that the living stand out
            look.tint = Color{0.082f, 0.086f, 0.11f, 0.55f * Clamp01((hit - fallTime) / 0.3f)};
        // After 0.1 of 0.4 seconds the progress is 0.25: dissolved is 63 and the figure has sunk
        // by 0.375.
        float progress = Clamp01(secondsSince(dissolveStart) / dissolveTime);
        look.dissolved = static_cast<uint8_t>(255 * progress);
        look.sunk = depth * progress;
    }
    return look;
}

// Burning, poisoned and frozen fighters have fixed outline colours that differ from an attack's warning.
Color32 StateLine(const Color& tint) {
    static const Color lines[] = {{1, 0.784f, 0.353f, 1}, {0.494f, 0.353f, 0.58f, 1}, {0.388f, 0.745f, 0.863f, 1}};
    // Blue is tested before green. A tint with blue 0.6 and green 0.3 gets the second colour, with
    // green 0.7 the third.
    return lines[tint.b < 0.5f ? 0 : tint.g < 0.4f ? 1 : 2];
}
