/*
 * Fills in the numbers of the loading screen's tips and shows the one drawn for a chapter. Init
 * sets the skill points once, as they need no translation, while the perk text is fetched again
 * after each language change.
 */
#include "app/widgets/CUIGameTips.h"
#include "data/CConfigGameTips.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CResources.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Text.h"

DESCRIBE(CUIGameTips::CIngameTip)
    FIELDS(id, tip)
END

DESCRIBE(CUIGameTips, CExtendedBehaviour)
    FIELDS(tip, skillPointsPerLevelText, perkPointsText)
    ATTRIBUTES(NEEDED(skillPointsPerLevelText, perkPointsText))
END

constexpr const CConfigStaticLevelUpRewards& rewards = CConfigStaticBasicValues::levelUpRewards;

void CUIGameTips::Init() {
    // 3 points give "3x".
    skillPointsPerLevelText->SetText(Format("{0}x", rewards.skillPointsPerLevelUp));
    CTranslation& texts = *CTranslation::Instance();
    texts.OnLanguageChanged += Bind<&CUIGameTips::OnLanguageChanged>(this);
    OnLanguageChanged(texts);
}

void CUIGameTips::OnLanguageChanged(CTranslation& texts) {
    perkPointsText->SetText(texts.GetText("LoadingScreen.QuickTips.PerkPoints.Content", rewards.levelsPerPerkPoint));
}

void CUIGameTips::SetTip(EChapterId chapter) {
    const EIngameTipId shown = CResources::gameTips().GetRandomTip(chapter);
    // Every entry is set, which also hides the previous tip. If no entry has the drawn id, none
    // stays visible.
    for (const CIngameTip& one : tip)
        one.tip->SetActive(one.id == shown);
}
