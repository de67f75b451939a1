#include "hud/menus/CUiMenuLuckyWheelElementBase.h"
#include "platform/interface/Text.h"
#include "platform/scene/Transform.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CUiMenuLuckyWheelElementBase, CExtendedBehaviourBase)
    FIELDS(text, pulseTweener, scaleTweener)
END

void CUiMenuLuckyWheelElementBase::Init(const SLuckyWheelReward& pReward, Transform& pTrans) {
    reward = pReward;
    for (const Ref<CTweener>& tweener : {pulseTweener, scaleTweener})
        if (tweener) {
            tweener->Stop();
            tweener->GetTransform().SetLocalScale({1, 1, 1});
        }
    Transform& own = GetTransform();
    own.SetParent(&pTrans, Keep::Local);
    own.SetLocalPosition({});
    own.SetLocalRotation({});
}

void CUiMenuLuckyWheelElementBase::DoPulse() {
    if (pulseTweener)
        pulseTweener->Tween();
}

void CUiMenuLuckyWheelElementBase::DoScale() {
    if (scaleTweener)
        scaleTweener->Tween();
}
