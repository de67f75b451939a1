#pragma once
#include "platform/scene/Component.h"

class CCrosshairBase;

// Shows the crosshair of the current weapon and adjusts it to the weapon's spread.
class CCrosshairControllerBase : public Component {
    DESCRIBED(CCrosshairControllerBase)

public:
    void Init();
    void EnableCrosshair(int crosshairId);
    void SetSpread(float spread);
    void SetColor(const Color& color) { targetColor = color; }
    void EnableSpecialGraphics(bool state) { targetAlpha = state ? 1 : 0; }
    virtual void SetCrossharActive(bool state);
    // Hidden while at least one object has disabled it.
    void SetCanActivate(bool state, Object* object);
    void LogBlockers() const;

    Ref<CCrosshairBase> CurrentActive;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;

private:
    CCrosshairBase* Find(int id) const;

    // authored
    std::vector<Ref<CCrosshairBase>> crosshairs;
    float lerpSpeed = 7;
    float maxRecoil = 25;
    float sizeModificator = 1;

    std::vector<Ref<Object>> crosshairBlockers;
    bool isInited = false;
    float targetSize = 0, currentSize = 0;
    Color targetColor = Color::white, currentColor = Color::clear;
    float targetAlpha = 0, currentAlpha = 0;
};
