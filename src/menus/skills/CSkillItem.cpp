/*
 * Fills a list row with one skill and passes its purchase on to the menu. A row can be given
 * another skill, so Set writes the icon and texts anew and chooses between lock, maximum mark and
 * buy button by the refusal that the data reports. ShowPrice runs only when the button is shown.
 * Buy works on the data of the last Set, so the menu has to refresh the rows whenever a level
 * changes.
 */
#include "menus/skills/CSkillItem.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/records/CConfigSkill.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/FitText.h"

DESCRIBE(CSkillItem, CExtendedBehaviour)
    FIELDS(icon, currentLevel, title, description, bonusPerLevel, totalBonus, pointsPrice, silverPrice, minLevel,
           locked, maxed, buyButton, buyLook, bought, enabledText, disabledText)
    ATTRIBUTES(NEEDED(icon, currentLevel, title, description, bonusPerLevel, totalBonus, pointsPrice, silverPrice,
                      minLevel, locked, maxed, buyButton, buyLook, bought))
END
DESCRIBE(CSkillsPooledScrollRect, CScrollRectPool<CSkillItem, CSkillsMenu::CSkillData>)
END

using ERefusal = SkillRules::ERefusal;

void CSkillItem::Init() { CButtonDebugger::OnClickAddListener(buyButton.Get(), Bind<&CSkillItem::Buy>(this)); }

void CSkillItem::Set(int, const CSkillsMenu::CSkillData& newData) {
    // Must stand before the data is replaced. A row that changes to another skill drops the
    // purchase effect of the old one, while a refresh after buying, with the same skill, lets it
    // play on.
    if (newData.Id != data.Id)
        bought->Stop();
    data = newData;
    const CConfigSkill* config = CResources::GetSkillConfig(data.Id);
    const CTranslation& texts = *CTranslation::Instance();
    icon->SetSprite(config->icon.Get());
    title->SetText(texts.GetText(config->NameLangKey()));
    description->SetText(texts.GetText(config->DescriptionLangKey()));
    FitText(*description, 36);
    // Gives up two more characters to make room for the dots: with 50 as the first hidden one, 48
    // are kept. Below 2 the count would be negative, so the text stays as it is.
    if (const int hidden = description->FirstHidden(); hidden >= 2)
        description->SetText(First(description->GetText(), hidden - 2) + "...");
    // Levels are stored from 0 and shown from 1.
    currentLevel->SetText(GroupDigits(data.Level + 1));
    totalBonus->SetText(config->Stats(data.Level));
    // The effect of stored level 0 serves as the gain for each level, which fits skills that grow
    // by an even step.
    bonusPerLevel->SetText("+" + config->Stats(0));

    const ERefusal refusal = data.Refusal();
    // These two refusals show the lock with the level that opens the next step. Other refusals
    // except MaxedOut leave the button active, so that a tap can explain them.
    const bool isLocked = refusal == ERefusal::AtLimit || refusal == ERefusal::LevelTooLow;
    maxed->SetActive(refusal == ERefusal::MaxedOut);
    locked->SetActive(isLocked);
    buyButton->GetObject().SetActive(!isLocked && refusal != ERefusal::MaxedOut);
    if (isLocked)
        minLevel->SetText(GroupDigits(SkillRules::LevelThatOpens(data.Id, data.Level)));
    else if (refusal != ERefusal::MaxedOut)
        ShowPrice();
}

void CSkillItem::ShowPrice() {
    // The price belongs to the level to be bought: at stored level 3 both costs are those of 4.
    // BuySkill charges by the same number, so the two must change together.
    const int silver = SkillRules::SilverFor(data.Level + 1);
    const int points = CConfigGameValues::skills().GetSkillPrice(data.Level + 1).skillPointsCost;
    auto show = [this](Text& text, int amount, bool suffices) {
        text.SetText(GroupDigits(amount));
        text.SetColor(suffices ? enabledText : disabledText);
    };
    // Each price is coloured by its own balance, so the player sees which one falls short; the
    // button's look follows the full check.
    show(*silverPrice, silver, Account().Silver() >= silver);
    show(*pointsPrice, points, Account().FreeSkillPoints() >= points);
    buyLook->SetImage(data.Refusal() == ERefusal::None ? 0 : 1);
}

void CSkillItem::Buy() {
    if (const ERefusal refusal = data.Refusal(); refusal != ERefusal::None)
        return Explain(SkillRules::TextKey(refusal));
    bought->Tween();
    // The menu raises the level in its own list. This row holds a copy, which catches up when the
    // menu refreshes the rows.
    CMainMenu::Instance()->GetMenu<CSkillsMenu>()->BuySkill(data.Id);
}

RectTransform* CSkillItem::BuyPlate() const { return RectTransform::Of(&buyButton->GetTransform()); }
