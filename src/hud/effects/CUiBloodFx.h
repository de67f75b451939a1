#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/Delegate.h"
#include <optional>

class Camera;
class CAgentAction;
class CGameController;
class Material;
class MeshRenderer;

// Blood at the edges of the screen: a flash with each heavy hit, a slow pulse while the hero's health is low.
class CUiBloodFx final : public CExtendedBehaviour {
    DESCRIBED(CUiBloodFx)

public:
    static constexpr float LOW_HP_THRESHOLD = 0.3f;

    void Init(CGameController& gm);
    void AddAlphaImpulse(float impulse);
    void SetLowHp(bool state);
    void SetActive(bool state);
    float TotalAlpha() const; // 0: invisible, 1: maximum

    Listeners<bool> OnLowHealth;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void OnAgentAction(CAgentAction& action);
    void FillView();
    void UpdateSway();
    void UpdateAlpha();
    void ApplyAlpha();

    // authored
    float swayCorrectorSpeed = 10;
    float xSwayAmount = 12, xMaxSwayAmount = 12, xSwaySpeed = 12;
    float ySwayAmount = 8, yMaxSwayAmount = 8, ySwaySpeed = 8;
    float changeSpeed = 1.1f; // seconds per pulse
    Curve lowHpCurve;
    float alphaDecreaseSpeed = 1;
    float maxImpulse = 1; // damage that causes the maximum at once

    Ref<MeshRenderer> renderer;
    Ref<Camera> camera;
    Ref<Material> material;
    Vec2 offset;
    float alpha = 0;
    std::optional<float> lowhpPulseStartTime;
    float currentLowHpAlpha = 0;
};
