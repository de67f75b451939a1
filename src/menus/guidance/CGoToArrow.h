#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"
#include "platform/animation/Sequence.h"
#include "platform/maths/Maths.h"

class CTweener;
class RectTransform;

// Points at a button for a moment, from where it was put. Then it is free for the next one.
class CGoToArrow final : public CExtendedBehaviour {
    DESCRIBED(CGoToArrow)

public:
    void Init();
    void OnReset();
    // `offset` counts from the target's middle, in units of the canvas. No direction: that of the last time. Where the
    // arrow would lie on another button it comes from the opposite side, if that is free or holds a smaller one.
    void Set(const RectTransform& target, EtutorialArrowRotation direction, float offset);
    bool IsAvailable() const { return isAvailable; }

private:
    float HiddenFrom(const RectTransform& target, EtutorialArrowRotation side, float offset) const;
    void SetPosition(const RectTransform& target, EtutorialArrowRotation direction, float offset);
    void SetDirection(EtutorialArrowRotation direction);

    // authored
    Ref<CTweener> tweener;          // how it bobs
    Ref<RectTransform> arrowHolder; // turns about its tip; points down at 0
    float duration = 2.5f;

    Vec2 offsetVector;
    Sequence showSequence;
    bool isAvailable = true;
};
