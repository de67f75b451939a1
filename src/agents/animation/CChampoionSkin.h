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
    Animator* Anim() const { return anim.Get(); } // none for a body that only poses move

protected:
    void OnCreate() override;

private:
    // authored; a figure knows its weapon's place and its feet by their names
    Ref<Transform> weaponHolder;
    Ref<Transform> leftFeet, rightFeet;
    Ref<SkinRenderer> rend;
    Ref<Animator> anim;
};
