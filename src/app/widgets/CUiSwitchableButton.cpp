/*
 * Asks a condition on each press and calls either the success or the failure action. The text
 * colour shows the condition as of the last Refresh, so callers must refresh when it changes. A
 * press asks again and doesn't rely on the colour.
 */
#include "app/widgets/CUiSwitchableButton.h"
#include "app/IBattleHost.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiSwitchableButton, CExtendedBehaviour)
    FIELDS(text, disableDolor)
    ATTRIBUTES(NEEDED(text))
END

void CUiSwitchableButton::Init(std::function<bool()> whenActive, std::string_view tooltipLangKey,
                               std::function<void()> onSuccess, std::function<void()> onFail) {
    isInteractible = true;
    isActive = std::move(whenActive);
    langKey = tooltipLangKey;
    onSuccessClick = std::move(onSuccess);
    onFailedClick = std::move(onFail);
    // Only at the first Init, since at a later one the text may already have the disabled colour.
    if (!isInited)
        defaultColor = text->GetColor(); // remember the normal colour now, before the disabled one is set
    isInited = true;
    Refresh();
}

void CUiSwitchableButton::Refresh() {
    // Without a condition the button counts as not active.
    text->SetColor(isInited && isActive && isActive() ? defaultColor : disableDolor);
}

void CUiSwitchableButton::OnEnable() {
    if (isInited)
        Refresh();
}

void CUiSwitchableButton::OnClick(PointerEvent&) {
    const Button* button = CachedButton();
    // A component without a Button still works; only an existing one can block the press.
    if (!isInteractible || (button && !button->CanBePressed()))
        return;
    if (isInited && isActive && isActive()) {
        if (onSuccessClick)
            onSuccessClick();
        return;
    }
    // An empty key only suppresses the tooltip; the failure action still follows.
    if (!langKey.empty())
        BattleHost().ShowTooltip(CTranslation::Instance()->GetText(langKey));
    if (onFailedClick)
        onFailedClick();
}
