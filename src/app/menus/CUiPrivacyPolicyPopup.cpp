/*
 * Writes two lines with links whenever the menu opens, and reports the confirmation. Init turns
 * off closing by escape, so the player goes on through the button, whose handler runs the stored
 * action and then queues the closing.
 */
#include "app/menus/CUiPrivacyPolicyPopup.h"
#include "app/text/CTextWithHyperlinks.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Button.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CUiPrivacyPolicyPopup, CMenuBase)
    FIELDS(confirmButton, contentText, privacyAddress, termsAddress)
    ATTRIBUTES(NEEDED(confirmButton, contentText))
END

CMenuBase& CUiPrivacyPolicyPopup::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    confirmButton->clicked.Add(Bind<&CUiPrivacyPolicyPopup::OnConfirm>(this));
    contentText->Init();
    SetCanCloseByEscape(false);
    return CMenuBase::Init(manager, isResourceMenu);
}

// Builds one bullet point: the ".Hyperlink" text becomes the link, which then replaces the
// placeholder in the ".Text" text.
static std::string Line(const std::string& key, const std::string& address) {
    const CTranslation& texts = *CTranslation::Instance();
    const std::string link = "<link=" + address + ">" + texts.GetText(key + ".Hyperlink") + "</link>";
    return "* <indent=5%>" + texts.GetText(key + ".Text", link) + "</indent>";
}

void CUiPrivacyPolicyPopup::MenuOpenStart() {
    contentText->SetText(Line("Menu.PrivacyPolicy.Privacy", privacyAddress) + "\n" +
                         Line("Menu.PrivacyPolicy.Terms", termsAddress));
    CMenuBase::MenuOpenStart();
}

void CUiPrivacyPolicyPopup::OnConfirm() {
    // The action is optional, and calling an empty std::function would throw.
    if (onConfirm)
        onConfirm();
    QueuCloseThisMenu();
}
