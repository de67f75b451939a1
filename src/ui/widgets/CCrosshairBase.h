#pragma once
#include "platform/scene/Component.h"

class CCrosshairPart;

// The crosshair of one kind of weapon.
class CCrosshairBase : public Component {
    DESCRIBED(CCrosshairBase)

public:
    void Init();
    void UpdateValues(float relativePosition, const Color& color, float alpha);
    void SetMinSpread(float newMin) { min = 50 * newMin; }
    float GetSpread() const { return visualSpreadModificator; }
    const Color& DefaultColor() const { return defaultColor; }

    virtual int GetCrosshairType() const = 0;
    virtual void SetActiveState(bool state);

private:
    // authored
    std::vector<Ref<CCrosshairPart>> parts;
    float visualSpreadModificator = 5;
    Color defaultColor = Color::white;
    float min = 0; // distance of its parts at rest
};
