/*
 * Shows the name of the current language and switches to another one through the bundle loader.
 * SetValue keeps the latest choice in `wanted` and gives the loader one callback for success and
 * one for failure. Both compare their own language with `wanted`, so an outdated request neither
 * changes the setting nor reports an error.
 */
#include "app/menus/settings/CUISettingsLanguage.h"
#include "app/CBaseGame.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CUISettingsLanguage, CUISettingsElementBase)
    FIELDS(text, button, loader)
    ATTRIBUTES(NEEDED(text, loader))
END

// Language names are only in the English table.
const std::string& CUISettingsLanguage::NameOf(ELanguage language) {
    return CTranslation::Instance()->GetText("Localization." + EnumName(language));
}

void CUISettingsLanguage::Init() {
    CButtonDebugger::OnClickAddListener(button.Get(), Bind<&CUISettingsLanguage::button_Open>(this));
}

void CUISettingsLanguage::button_Open() {
    CBaseGame::Instance()->PersistentMenuManager().OpenMenu(EMenuPersistent::SettingsLanguageBar);
}

void CUISettingsLanguage::Refresh() { text->SetText(NameOf(CSettings::Global().Language())); }

void CUISettingsLanguage::SetValue(ELanguage newLanguage, std::function<void()> onFinalize) {
    wanted = newLanguage;
    auto apply = [this, newLanguage, onFinalize = std::move(onFinalize)] {
        // If A is chosen and then B, `wanted` is B when A arrives: the font of A is unloaded and
        // the setting stays as it is.
        if (newLanguage != wanted) // another one was chosen meanwhile
            return CFontAssetMappings::Instance()->UnloadFont(newLanguage);
        CSettings::Global().SetLanguage(newLanguage);
        if (CLanguageBundleLoader::GetNeededLanguageBundle(newLanguage) != 0)
            CSettings::Global().SetLangBundleInited();
        // Runs after the language is stored, so that the caller can refresh its own texts in the
        // new language. It may be empty.
        if (onFinalize)
            onFinalize();
        Refresh();
    };
    loader->LoadBundleIfNeeded(newLanguage, std::move(apply), [this, newLanguage] { OnFailed(newLanguage); });
}

void CUISettingsLanguage::OnFailed(ELanguage language) {
    // The stored language was not touched, so a failure needs only a message, and only for the
    // latest choice.
    if (language == wanted)
        CBaseGame::Instance()->PersistentMenuManager().Ask([](CUiMenuDialog& dialog) {
            dialog.InitAsOneButton(nullptr, "Menu.Settings.LanguageFailed").SetHeaderText("Menu.Settings.Language");
        });
}
