/*
 * Shows an ability and blocks the way to the next room meanwhile. Set takes the blocker and
 * restarts the animation; when OnUpdate sees its final state, Disable hides the panel and releases
 * the blocker. Init uses the same Disable to reach the hidden state, so it has to run before Set.
 */
#include "hud/CUiRoomCompletedGraphicsExtra.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/animation/Animator.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiRoomCompletedGraphicsExtra, CExtendedBehaviourBase)
    FIELDS(abilityIcon, text, anim)
    ATTRIBUTES(NEEDED(abilityIcon, text, anim))
END

constexpr int finishedState = Hash("Finish");

void CUiRoomCompletedGraphicsExtra::Init() {
    canvas = Get<CanvasGroup>();
    Disable();
}

void CUiRoomCompletedGraphicsExtra::Set(EAbilityId ability) {
    Level().AddMoveNextRoomBlocker(door);
    // Without a config the icon and text stay as they were, but the panel still runs and ends
    // normally.
    if (auto* config = CResources::GetAbilityConfig(ability)) {
        abilityIcon->SetSprite(config->GetSprite(Run().GetActiveAbilitiesCount(ability)));
        abilityIcon->SetColor(config->tint);
        text->SetText(CTranslation::Instance()->GetText(config->titleLangKey()));
    }
    canvas->SetAlpha(1);
    anim->SetEnabled(true);
    // Leaves the final state at once; otherwise OnUpdate could end the panel right after it opens.
    anim->Rebind();
    anim->Advance(0);
}

void CUiRoomCompletedGraphicsExtra::OnUpdate() {
    if (anim->IsEnabled() && anim->Now().state == finishedState)
        Disable();
}

void CUiRoomCompletedGraphicsExtra::Disable() {
    anim->SetEnabled(false);
    canvas->SetAlpha(0);
    door.Release();
}
