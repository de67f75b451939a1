/*
 * Fills one entry of the language list: Init stores its language and shows the name, and
 * ShowChosen switches the object that marks the chosen entry.
 */
#include "app/menus/settings/CUISettingsLanguageBarIcon.h"
#include "app/menus/settings/CUISettingsLanguage.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CUISettingsLanguageBarIcon, CExtendedBehaviour)
    FIELDS(text, btn, chosen)
    ATTRIBUTES(NEEDED(text, chosen))
END

void CUISettingsLanguageBarIcon::Init(ELanguage newLanguage) {
    Language = newLanguage;
    text->SetText(CUISettingsLanguage::NameOf(newLanguage));
}

void CUISettingsLanguageBarIcon::ShowChosen(bool isChosen) { chosen->SetActive(isChosen); }
