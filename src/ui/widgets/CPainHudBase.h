#pragma once
#include "platform/scene/Component.h"
#include <optional>

class Image;
class RectTransform;

// Shows that it hurts: the screen flashes, and an arrow points at whoever did it.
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
    virtual Transform* GetActiveCamera() const = 0; // through which the player looks

private:
    struct CArrow {
        Ref<RectTransform> rect;
        Ref<Image> img;
        std::optional<float> angle; // none: not aimed yet
        void SetActive(bool state);
    };
    struct SInflictor {
        Ref<Transform> transform;
        CArrow Arrow;
        float DamageTime;
    };
    void Init();
    CArrow MakeArrow(RectTransform* rect) const;
    CArrow GetArrow();
    void Free(CArrow& arrow);
    bool IsOver(const SInflictor& inflictor) const;
    void Aim(SInflictor& inflictor, const Transform& camera);
    void UpdateFlash();

    // authored
    float painIntensity = 0.2f; // for each point of damage
    float painSpeed = 0.4f;
    Ref<Image> painImage; // over the whole screen
    float arrowVisibleDuration = 1.5f;
    float arrowShakeDuration = 0.125f;
    Ref<RectTransform> arrowTemplate;
    Ref<RectTransform> arrowHolder;
    int initialPoolSize = 5;
    Color painColor{0.8f, 0, 0, 0}; // of the flash, as it is now
    Color flashInvisibleColor{1, 0, 0, 0};
    float lowHealthPushIntensityModificator = 1;
    Color arrowColor{0.8f, 0, 0, 0};

    std::vector<SInflictor> inflictors; // each attacker once
    std::vector<CArrow> freeArrows;
    bool doLowHealthPulseLoop = false;
};
