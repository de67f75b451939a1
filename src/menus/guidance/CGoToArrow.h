#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"
#include "platform/animation/Sequence.h"
#include "platform/maths/Maths.h"

class CTweener;
class RectTransform;

// An arrow that points at a button for some seconds, or until the button moves away, and then returns to its pool.
class CGoToArrow final : public CExtendedBehaviour {
    DESCRIBED(CGoToArrow)

public:
    void Init();
    void OnReset();
    // `offset` is the distance from the target's centre in canvas units. Direction None keeps the last direction. If
    // the arrow would cover another button, it comes from the opposite side, unless that covers a larger one.
    void Set(const RectTransform& target, EtutorialArrowRotation direction, float offset);
    bool IsAvailable() const { return isAvailable; }

private:
    void OnLateUpdate() override;
    float HiddenFrom(const RectTransform& target, EtutorialArrowRotation side, float offset) const;
    void SetPosition(const RectTransform& target, EtutorialArrowRotation direction, float offset);
    void SetDirection(EtutorialArrowRotation direction);

    // authored
    Ref<CTweener> tweener;          // its bobbing animation
    Ref<RectTransform> arrowHolder; // rotates around its tip; points down at 0
    float duration = 2.5f;

    Ref<const RectTransform> pointed;
    Vec3 pointedPosition;
    Vec2 offsetVector;
    Sequence showSequence;
    bool isAvailable = true;
    bool isLeaving = false;
};
