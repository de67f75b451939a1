#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class Particles;
class Renderer;

// A thing, an island or a heap of coins that menus show. There is one of each: a screen borrows it from
// CMenuModelManager and gives it back. Who takes it leaves the last screen without.
class CMenu3DModel : public CExtendedBehaviour {
    DESCRIBED(CMenu3DModel)

public:
    // It rests hidden until somebody shows it. The factors are those of its two sizes to the one that was drawn.
    virtual void Init(float newMenuScale, float newCrateScale);
    void InitAs(const CMenu3DModel& original); // a copy has only what was authored

    void SetFront(float newTurn) { turn = newTurn; } // its best side, for whoever turns it by 110 degrees
    void Set(Transform& parent);                     // stands there and is seen
    void SetMenuScale();
    void SetCrateScale(float size); // grows about its middle
    void ReturnToManager();
    void SetVisible(bool state);

private:
    void Scale(float factor);
    void Find();

    std::vector<Ref<Renderer>> renderers;
    std::vector<Ref<Particles>> particleSystems;
    Vec3 originalScale;
    float menuScale = 1, crateScale = 1;
    float turn = 0;
};
