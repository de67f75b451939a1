/*
 * Builds one button for each authored language, marks the current one and hands a click to the
 * settings menu. Init creates the buttons before the base class initialises, and each opening then
 * refreshes the mark. Both click handlers check canProcessInput, which is true only from the end
 * of the opening to the start of the closing, so clicks in between are ignored. OnBuild compares
 * the authored list with the supported translations.
 */
#include "app/menus/settings/CUiMenuSettingsLanguageBar.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUISettingsLanguageBarIcon.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/TextTables.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Button.h"

DESCRIBE(CUiMenuSettingsLanguageBar::CLanguageFlag)
    FIELDS(lang)
END
DESCRIBE(CUiMenuSettingsLanguageBar, CUiMenuPersistent)
    FIELDS(iconTemplate, languages, closeButton)
    ATTRIBUTES(NEEDED(iconTemplate))
END

void CUiMenuSettingsLanguageBar::OnBuild(BuildContext& context) {
    CUiMenuPersistent::OnBuild(context);
    // CodeOf returns "en" for a language without a row in the code table, so such an entry counts
    // as English here and its own code is still reported.
    for (const std::string& code : CTranslation::GetSuppotedLanguages())
        if (std::ranges::none_of(
                languages, [&](const CLanguageFlag& one) { return CSettingsDataGlobal::CodeOf(one.lang) == code; }))
            context.Error("The language '" + code + "' can't be selected: add it to src/data/ids/ELanguage.h, " +
                              "src/app/settings/CSettingsDataGlobal.cpp and the languages of this menu",
                          this);
    // The key comes from the enum name, for example "Localization.Cs" for ELanguage::Cs, so
    // renaming an enum value also requires renaming its text.
    for (const CLanguageFlag& one : languages)
        if (const std::string name = "Localization." + EnumName(one.lang); !TextTables::Has(name))
            context.Error("English has no text '" + name + "' for this language's button", this);
}

CMenuBase& CUiMenuSettingsLanguageBar::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    BuildIcons();
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind<&CUiMenuSettingsLanguageBar::button_Close>(this));
    return CUiMenuPersistent::Init(manager, isResourceMenu);
}

void CUiMenuSettingsLanguageBar::BuildIcons() {
    for (const CLanguageFlag& flag : languages) {
        CUISettingsLanguageBarIcon* icon = Instantiate(iconTemplate.Get(), iconTemplate->GetTransform().Parent());
        icon->Init(flag.lang);
        // The lambda captures the new icon, which is how the shared handler learns which language
        // was clicked.
        CButtonDebugger::OnClickAddListener(&icon->Btn(), Bind(icon, [this, icon] { button_SelectLang(*icon); }));
        icons.push_back(icon);
    }
    // The template is only a pattern. Left active, it would remain in the list as an extra button
    // without a language.
    iconTemplate->GetObject().SetActive(false);
}

void CUiMenuSettingsLanguageBar::MenuOpenStart() {
    CUiMenuPersistent::MenuOpenStart();
    canProcessInput = false;
    // Compared at each opening, because the language may have changed since the icons were built.
    for (const auto& icon : icons)
        icon->ShowChosen(icon->Language == CSettings::Global().Language());
}

void CUiMenuSettingsLanguageBar::MenuOpenEnd() {
    CUiMenuPersistent::MenuOpenEnd();
    canProcessInput = true;
}

void CUiMenuSettingsLanguageBar::MenuCloseStart() {
    CUiMenuPersistent::MenuCloseStart();
    canProcessInput = false;
}

void CUiMenuSettingsLanguageBar::button_Close() {
    if (canProcessInput)
        QueuCloseThisMenu();
}

void CUiMenuSettingsLanguageBar::button_SelectLang(CUISettingsLanguageBarIcon& icon) {
    if (!canProcessInput)
        return;
    // The cast is unchecked: the menu registered as EMenuPersistent::Settings must be a
    // CUiMenuSettings.
    static_cast<CUiMenuSettings*>(Manager()->GetMenu(EMenuPersistent::Settings))->SetLanguage(icon.Language);
    QueuCloseThisMenu();
}
