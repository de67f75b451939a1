/*
 * Turns a fighter's actions and debuffs into shader values, material keywords and shadow settings.
 * Init collects the body's renderers and their own materials and listens to the agent's actions.
 * Freeze and debuffs set bits in effectCandidates, from which RefreshCurrentEffect picks the one
 * tint to show. Values gather in a shared block that is sent to the renderers as a whole, while
 * keywords go directly to the materials. Returning to the pool clears the tint, and taking the
 * body out again resets its hit and lean times.
 */
#include "agents/effects/CShaderEffectBehavir.h"
#include "agents/CAgent.h"
#include "ai/CAgentEnemy.h"
#include "ai/bosses/CBossPattern.h"
#include "data/records/CConfigAi.h"
#include "platform/render/Particles.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "services/CSoundEngine.h"

DESCRIBE(CShaderEffectBehavir, CExtendedBehaviour)
    FIELDS(shadowCasterRenderers, dissolveDelay)
END

constexpr uint32_t freezeSound = 1041658874, poisonSound = 1776210087, blazeSound = 3895718117;

namespace {
struct Tint {
    EMeshEffectId effect;
    Color color;
};
// The first active effect wins.
constexpr Tint tints[] = {{EMeshEffectId::Freeze, {0, 0.72f, 1, 1}},
                          {EMeshEffectId::Blaze, {1, 0.1f, 0, 1}},
                          {EMeshEffectId::Poison, {0.7f, 0, 1, 1}}};
// Blaze is bit 2, Poison 4 and Freeze 8. None gives 1, which matches no tint.
constexpr uint32_t BitOf(EMeshEffectId effect) { return 1u << static_cast<int>(effect); }
} // namespace

void CShaderEffectBehavir::OnBuild(BuildContext&) {
    // An authored list is left as it is; only an empty one is filled.
    if (shadowCasterRenderers.empty())
        for (Renderer* renderer : AllInChildren<Renderer>(true))
            if (renderer->CastsShadows())
                shadowCasterRenderers.push_back(renderer);
}

// Meant for one call per body, as a second would append the same renderers and materials again.
void CShaderEffectBehavir::Init(CAgent* agent) {
    owner = agent;
    agent->AgentActionHandler.OnAgentAction.Add(Bind<&CShaderEffectBehavir::OnAgentAction>(this));
    constexpr float ofBosses = 0.25f; // bosses are hit all the time and would only flicker
    if (auto* fighter = dynamic_cast<CAgentAi*>(agent); fighter && fighter->Config->isBoss)
        mpb.Set(CVarying::HitStrength, ofBosses);
    for (Renderer* renderer : AllInChildren<Renderer>(true)) {
        // Neither the smoke of the death effect nor a boss's band on the floor, which dissolves at a time of its own.
        if (dynamic_cast<Particles*>(renderer) || renderer->InParents<CBossPattern>(true))
            continue;
        renderers.push_back(renderer);
        materials.push_back(renderer->OwnMaterial()); // a shared material would tint all enemies of this kind
    }
}

void CShaderEffectBehavir::OnReturnToPool() {
    // Effects that were still active must not tint the next use of this body.
    effectCandidates = 0;
    RefreshCurrentEffect();
}

void CShaderEffectBehavir::OnGetFromPool() {
    SetActiveRenderers(true);
    // Both start times are put before the level's start, replacing those of the previous use. The
    // lean time is only stored; the SetValue below sends both.
    mpb.Set(CVarying::LeanStartTime, -10.0f);
    SetValue(CVarying::HitStartTime, -10.0f);
}

void CShaderEffectBehavir::OnAgentAction(CAgentAction& action) {
    float now = Time::SinceLevelLoad();
    // Freeze is handled before the check for active actions, because its end must remove the tint
    // as well.
    if (action.ActionType() == EAgentActionType::Freeze) {
        if (action.IsActive())
            CSoundEngine::PlaySound(freezeSound, &GetObject());
        return Apply(EMeshEffectId::Freeze, action.IsActive());
    }
    if (!action.IsActive())
        return;
    switch (action.ActionType()) {
    case EAgentActionType::Pain:
        SetValue(CVarying::HitStartTime, now);
        break;
    case EAgentActionType::Die:
        if (auto* enemy = dynamic_cast<CAgentEnemy*>(owner.Get()); enemy && enemy->Config->doDissolveOnDie) {
            SetKeyword("_DISSOLVE_ON", true);
            // With a delay of 1, a death at 20 sets the dissolve's start to 21.
            SetValue(CVarying::StartTimeValue, now + dissolveDelay);
        }
        SetActiveShadows(false);
        // Drops all effects at once, so a corpse isn't tinted even if its debuffs never report
        // their end.
        effectCandidates = 0;
        RefreshCurrentEffect();
        break;
    case EAgentActionType::Teleport: // sent at each spawn
        // Undoes what death has switched, since the same body is used again.
        SetKeyword("_DISSOLVE_ON", false);
        SetActiveShadows(true);
        break;
    default:
        break;
    }
}

void CShaderEffectBehavir::Lean(Vec3 impact) {
    // Height is ignored, so a purely vertical impact has no direction and causes no lean.
    const Vec2 direction = Normalized(Vec2{impact.x, impact.z});
    if (direction == Vec2{} || currentEffectId == EMeshEffectId::Freeze) // the frozen don't move
        return;
    // Stored first, so that the direction and the start time reach the renderers together.
    mpb.Set(CVarying::LeanDirection, direction);
    SetValue(CVarying::LeanStartTime, Time::SinceLevelLoad());
}

void CShaderEffectBehavir::OnDebuffStart(EDebuffType type) {
    if (type == EDebuffType::Poison)
        CSoundEngine::PlaySound(poisonSound, &GetObject());
    else if (type == EDebuffType::Blaze)
        CSoundEngine::PlaySound(blazeSound, &GetObject());
    Apply(EffectOf(type), true);
}

void CShaderEffectBehavir::OnDebuffEnd(EDebuffType type) { Apply(EffectOf(type), false); }

// Other debuffs map to None and leave the body untinted.
EMeshEffectId CShaderEffectBehavir::EffectOf(EDebuffType type) {
    return type == EDebuffType::Poison  ? EMeshEffectId::Poison
           : type == EDebuffType::Blaze ? EMeshEffectId::Blaze
                                        : EMeshEffectId::None;
}

void CShaderEffectBehavir::Apply(EMeshEffectId effect, bool state) {
    // Poison and Freeze together make 4 | 8 = 12 and show Freeze. When Freeze ends, 4 remains and
    // the poison tint comes back.
    effectCandidates = state ? effectCandidates | BitOf(effect) : effectCandidates & ~BitOf(effect);
    RefreshCurrentEffect();
}

void CShaderEffectBehavir::RefreshCurrentEffect() {
    const Tint* shown = nullptr;
    for (const Tint& tint : tints)
        if (!shown && (effectCandidates & BitOf(tint.effect)))
            shown = &tint;
    EMeshEffectId effect = shown ? shown->effect : EMeshEffectId::None;
    // Nothing is sent to the renderers or materials while the winner stays the same.
    if (effect == currentEffectId)
        return;
    currentEffectId = effect;
    // Without an effect the old color stays in the block; switching off the keyword is enough.
    if (shown)
        SetValue(CVarying::MeshEffectColor, shown->color);
    SetKeyword("_ABILITYEFFECT_ON", shown != nullptr);
}

void CShaderEffectBehavir::SetActiveRenderers(bool state) {
    for (const Ref<Renderer>& renderer : renderers)
        if (renderer)
            renderer->SetEnabled(state);
}

void CShaderEffectBehavir::SetActiveShadows(bool state) {
    // Works on its own list, which may differ from the renderers that are tinted.
    for (const Ref<Renderer>& renderer : shadowCasterRenderers)
        if (renderer)
            renderer->SetCastsShadows(state);
}

void CShaderEffectBehavir::SetKeyword(std::string_view keyword, bool state) {
    for (const Ref<Material>& material : materials)
        if (material)
            material->SetKeyword(keyword, state);
}

void CShaderEffectBehavir::ApplyValues() {
    // Sends the whole block, including values that were only stored with mpb.Set.
    for (const Ref<Renderer>& renderer : renderers)
        if (renderer)
            renderer->SetValues(mpb);
}
