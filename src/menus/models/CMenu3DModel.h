#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class Particles;
class Renderer;

// A model of an item, a chapter or a currency that menus show. Each exists once: a menu borrows it from
// CMenuModelManager and returns it. Borrowing it again takes it from the previous menu.
class CMenu3DModel : public CExtendedBehaviour {
    DESCRIBED(CMenu3DModel)

public:
    // Stays hidden until Set. The factors scale the authored model for menus and for crates.
    virtual void Init(float newMenuScale, float newCrateScale);
    void InitAs(const CMenu3DModel& original); // for a copy, which has only the authored values

    // The rotation that shows its front in a holder turned by 110 degrees.
    void SetFront(float newTurn) { turn = newTurn; }
    void Set(Transform& parent); // attaches it to the parent and shows it
    void SetMenuScale();
    void SetCrateScale(float size); // scales around its centre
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
