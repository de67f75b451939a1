/*
 * Fills one row with an icon, a name and a value, and builds the name again whenever the language
 * changes.
 */
#include "hud/menus/CUiMenuEscapeStatsRow.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiMenuEscapeStatsRow, CExtendedBehaviour)
    FIELDS(icon, label, text)
    ATTRIBUTES(NEEDED(icon, label, text))
END

void CUiMenuEscapeStatsRow::Init(Sprite* sprite, std::string_view newLangKey, std::string_view newAdditionalText) {
    // Both parts are kept because RefreshLang has to put the whole label together again from them.
    langKey = newLangKey;
    additionalText = newAdditionalText;
    if (sprite)
        icon->SetSprite(sprite);
    CTranslation::Instance()->OnLanguageChanged += Bind<&CUiMenuEscapeStatsRow::RefreshLang>(this);
    // Sets the first label at once instead of waiting for a language change.
    RefreshLang(*CTranslation::Instance());
    GetObject().SetActive(true);
}

void CUiMenuEscapeStatsRow::RefreshLang(CTranslation& texts) {
    label->SetText(texts.GetText(langKey) + additionalText);
}

void CUiMenuEscapeStatsRow::SetValue(std::string_view value) { text->SetText(value); }
