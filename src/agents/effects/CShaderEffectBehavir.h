#pragma once
#include "data/ids/EDebuffType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/animation/Hash.h"
#include "platform/render/Material.h"

class BuildContext;
class CAgent;
class CAgentAction;
class Renderer;

ENUM(EMeshEffectId, int32_t, None = 0, Blaze = 1, Poison = 2, Freeze = 3)

// Shows hits and effects on a body: flashes when hit, tints for fire, poison and frost, dissolves on death.
class CShaderEffectBehavir final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CShaderEffectBehavir)

public:
    // Parameters of the body's shader.
    struct CVarying {
        static constexpr int MeshEffectColor = Hash("_AbilityColor");
        static constexpr int HitStartTime = Hash("_HitStartTime");
        static constexpr int HitStrength = Hash("_HitStrength");
        static constexpr int HitColor = Hash("_HitColor"); // instead of white
        static constexpr int LeanStartTime = Hash("_LeanStartTime");
        static constexpr int LeanDirection = Hash("_LeanDirection"); // x and z
        static constexpr int StartTimeValue = Hash("_DissolveStartTime");
    };

    void Init(CAgent* agent);
    void OnDebuffStart(EDebuffType type);
    void OnDebuffEnd(EDebuffType type);
    void Lean(Vec3 impact); // in the direction of an impact, for a moment

    void SetActiveRenderers(bool state);
    void SetActiveShadows(bool state);
    template <class T> void SetValue(int hash, const T& value) {
        mpb.Set(hash, value);
        ApplyValues();
    }
    void SetKeyword(std::string_view keyword, bool state);

    void OnBuild(BuildContext& context); // collects the renderers that cast shadows

    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override;

private:
    void OnAgentAction(CAgentAction& action);
    void Apply(EMeshEffectId effect, bool state); // adds or removes an active effect
    void RefreshCurrentEffect();
    static EMeshEffectId EffectOf(EDebuffType type);
    void ApplyValues();

    // authored
    std::vector<Ref<Renderer>> shadowCasterRenderers;
    float dissolveDelay = 1;

    std::vector<Ref<Renderer>> renderers;
    std::vector<Ref<Material>> materials; // copies owned by this body
    ValueBlock mpb;
    Ref<CAgent> owner;
    EMeshEffectId currentEffectId = EMeshEffectId::None;
    uint32_t effectCandidates = 0; // one bit per active effect
};
