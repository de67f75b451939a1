#pragma once
#include "engine/CExtendedBehaviour.h"

class Animator;
class SkinRenderer;

// The body of a champion in a battle: one skeleton and one skin, onto which his clothes are merged.
class CChampoionSkin final : public CExtendedBehaviour {
    DESCRIBED(CChampoionSkin)

public:
    Transform* WeaponHolder() const { return weaponHolder.Get(); }
    Transform* LeftFeet() const { return leftFeet.Get(); }
    Transform* RightFeet() const { return rightFeet.Get(); }
    SkinRenderer* Rend() const { return rend.Get(); }
    Animator* Anim() const { return anim.Get(); } // null for a body that is moved by poses only

protected:
    void OnCreate() override;

private:
    // authored; where they are empty, the figure's joints are used
    Ref<Transform> weaponHolder;
    Ref<Transform> leftFeet, rightFeet;
    Ref<SkinRenderer> rend;
    Ref<Animator> anim;
};
