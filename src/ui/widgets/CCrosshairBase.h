#pragma once
#include "platform/scene/Component.h"

class CCrosshairPart;

// The crosshair of one kind of weapon.
class CCrosshairBase : public Component {
    DESCRIBED(CCrosshairBase)

public:
    void Init();
    void UpdateValues(float pReliativePosition, const Color& pColor, float pAlpha);
    void SetMinSpread(float pMin) { min = 50 * pMin; }
    float GetSpread() const { return visualSpreadModificator; }
    const Color& DefaultColor() const { return defaultColor; }

    virtual int GetCrosshairType() const = 0;
    virtual void SetActiveState(bool pState);

private:
    // authored
    std::vector<Ref<CCrosshairPart>> parts;
    float visualSpreadModificator = 5;
    Color defaultColor = Color::white;
    float min = 0; // how far its parts stand apart at rest
};
