/*
 * Holds a copy of one reward and attaches itself to a point of the wheel, so that it turns along.
 * Elements are reused, so Init has to undo whatever the last use left behind.
 */
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CUiMenuLuckyWheelElementBase, CExtendedBehaviourBase)
    FIELDS(text, pulseTweener, scaleTweener)
    ATTRIBUTES(NEEDED(pulseTweener, scaleTweener))
END

void CUiMenuLuckyWheelElementBase::Init(const SLuckyWheelReward& newReward, Transform& trans) {
    reward = newReward;
    // An element that shrank in DoScale would stay small in its next use. The tween is stopped
    // first, or it could overwrite the restored scale.
    for (const Ref<CTweener>& tweener : {pulseTweener, scaleTweener})
        if (tweener) {
            tweener->Stop();
            tweener->GetTransform().SetLocalScale({1, 1, 1});
        }
    Transform& own = GetTransform();
    own.SetParent(&trans, Keep::Local);
    own.SetLocalPosition({});
    own.SetLocalRotation({});
}

void CUiMenuLuckyWheelElementBase::DoPulse() { pulseTweener->Tween(); }

void CUiMenuLuckyWheelElementBase::DoScale() { scaleTweener->Tween(); }

void CUiMenuLuckyWheelElementBase::Grow() {
    // The same transform that DoScale animates, so Init resets both effects.
    Transform& body = scaleTweener->GetTransform();
    body.SetLocalScale({0, 0, 1});
    Tweens::Scale(&body, {1, 1, 1}, 0.15f).RealTime();
}
