/*
 * Combines an ability's translated title with its effect, either as coloured text in a tooltip at
 * its icon or as a message for the caller. Without a config there is no tooltip, and the message
 * is empty.
 */
#include "hud/menus/AbilityTooltip.h"
#include "app/IBattleHost.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/texts/CTranslation.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"

void ShowAbilityTooltip(EAbilityId ability, const RectTransform& sign, float widthShare) {
    const CConfigAbility* config = ability == EAbilityId::None ? nullptr : CResources::GetAbilityConfig(ability);
    if (!config)
        return;
    const CTranslation& texts = *CTranslation::Instance();
    std::string text = "<color=#446371><size=30>" + texts.GetText(config->titleLangKey()) +
                       "</color><br><br><color=#5C5849><size=28>" + config->Info() + "</color>";
    const Canvas* canvas = Canvas::Of(sign);
    float scale = canvas ? canvas->ScaleFactor() : 1;
    // The text width is in canvas units and the distance below in pixels. At a scale of 1.5, a
    // screen of 1080 pixels is 720 units wide, so a share of 0.5 gives 360; an icon of 100 units
    // gives 67.5 pixels, just under half its width.
    float screenWidth = static_cast<float>(Screen::Current().width) / scale;
    const Vec3 center = sign.WorldCenter();
    BattleHost().ShowTooltipAt({center.x, center.y}, text, screenWidth * widthShare,
                               sign.GetRect().width * scale * 0.45f);
}

std::string AbilityMessage(EAbilityId ability) {
    const CConfigAbility* config = CResources::GetAbilityConfig(ability);
    return config ? CTranslation::Instance()->GetText(config->titleLangKey()) + "<br>" + config->Info() : "";
}
