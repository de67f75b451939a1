/*
 * Switches a button between two looks: one flag drives the opacity of both groups, the background
 * image and the tween, so they stay in step.
 */
#include "menus/map/CRewardHint.h"
#include "app/widgets/CMultiImage.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/CanvasGroup.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CRewardHint, CExtendedBehaviour)
    FIELDS(activeGroup, inactiveGroup, background, tweener)
    ATTRIBUTES(NEEDED(activeGroup, inactiveGroup, background, tweener))
END

void CRewardHint::SetVisible(bool state) {
    activeGroup->SetAlpha(state ? 1 : 0);
    inactiveGroup->SetAlpha(state ? 0 : 1);
    background->SetImage(state ? 1 : 0);
    tweener->SetTweening(state);
}
