/*
 * Shows the ability of one card and lights or enlarges the card on request. Init stores the
 * reward, and Refresh passes it on to the icon, which reads the hero's copies again.
 */
#include "hud/menus/CUiMenuAirDropElementBase.h"
#include "data/CResources.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Image.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CUiMenuAirDropElementBase, CExtendedBehaviour)
    FIELDS(icon, backgroundImage)
    ATTRIBUTES(NEEDED(icon, backgroundImage))
END

constexpr Color ITEM_COLOR{216 / 255.0f, 219 / 255.0f, 204 / 255.0f, 1};

void CUiMenuAirDropElementBase::Init(SAirDropReward reward) {
    Reward = reward;
    GetTransform().SetLocalScale({1, 1, 1}); // it may have been enlarged when it was won
    Refresh();
}

void CUiMenuAirDropElementBase::Refresh() { icon->SetAbility(Reward.ability); }

std::string CUiMenuAirDropElementBase::Title() const {
    const CConfigAbility* config = CResources::GetAbilityConfig(Reward.ability);
    return config ? CTranslation::Instance()->GetText(config->titleLangKey()) : "";
}

void CUiMenuAirDropElementBase::SetFramed(bool isFramed) {
    float light = isFramed ? 0.3f : 0;
    // Adds the same amount to each channel, so red goes from about 0.85 to 1.15 in the frame. The
    // colour is computed from the constant, so repeated calls don't add up.
    backgroundImage->SetColor({ITEM_COLOR.r + light, ITEM_COLOR.g + light, ITEM_COLOR.b + light, 1});
}

void CUiMenuAirDropElementBase::OnAnimation() {
    // The tweener is optional. Without one nothing plays and IsAnimating returns false, so a
    // caller that waits for the end doesn't hang.
    if (auto* tweener = Get<CTweener>())
        tweener->Tween();
}

bool CUiMenuAirDropElementBase::IsAnimating() const {
    auto* tweener = Get<CTweener>();
    return tweener && tweener->IsTweening();
}
