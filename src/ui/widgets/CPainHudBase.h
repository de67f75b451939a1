#pragma once
#include "platform/scene/Component.h"
#include <optional>

class Image;
class RectTransform;

// Shows damage to the player: the screen flashes and an arrow points at the attacker.
class CPainHudBase : public Component {
    DESCRIBED(CPainHudBase)

public:
    void HudDamageApply(Transform* target, float damage, bool useBloodEffect);
    void DoBloodEffect(float damage);
    void SetLowHealthPulseLoop(bool state) { doLowHealthPulseLoop = state; }
    void HudDamageStop();

protected:
    void OnCreate() override { Init(); }
    void OnLateUpdate() override;
    virtual Transform* GetActiveCamera() const = 0; // the player's camera

private:
    struct CArrow {
        Ref<RectTransform> rect;
        Ref<Image> img;
        std::optional<float> angle; // none: not set yet
        void SetActive(bool state);
    };
    struct SInflictor {
        Ref<Transform> transform;
        CArrow Arrow;
        double DamageTime;
    };
    void Init();
    CArrow MakeArrow(RectTransform* rect) const;
    CArrow GetArrow();
    void Free(CArrow& arrow);
    bool IsOver(const SInflictor& inflictor) const;
    void Aim(SInflictor& inflictor, const Transform& camera);
    void UpdateFlash();

    // authored
    float painIntensity = 0.2f; // per point of damage
    float painSpeed = 0.4f;
    Ref<Image> painImage; // fullscreen
    float arrowVisibleDuration = 1.5f;
    float arrowShakeDuration = 0.125f;
    Ref<RectTransform> arrowTemplate;
    Ref<RectTransform> arrowHolder;
    int initialPoolSize = 5;
    Color painColor{0.8f, 0, 0, 0}; // current colour of the flash
    Color flashInvisibleColor{1, 0, 0, 0};
    float lowHealthPushIntensityModificator = 1;
    Color arrowColor{0.8f, 0, 0, 0};

    std::vector<SInflictor> inflictors; // one entry per attacker
    std::vector<CArrow> freeArrows;
    bool doLowHealthPulseLoop = false;
};
